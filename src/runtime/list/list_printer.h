#pragma once
#include <vector>

#include "runtime/list/list_content.h"

class QPrinter;

/// Puts all rows of a list on pages: the header on top of each, the footer at its end. What is
/// higher than a page goes on on the next one, between two lines of text; a picture is shrunk to
/// the page instead.
class ListPrinter {
  public:
    ListPrinter(const ListLayout& layout, const Table& table, int currentRow, QPrinter& printer);
    /// Prints the pages that the printer is set to, in its order and copies. Gives an error text.
    QString print();
    int pageCount() const { return int(pages_.size()); }

  private:
    struct Page {
        int from, to;  ///< heights in the scrolling part
    };
    void divide();
    int breakBefore(int from, int to);
    bool isBlank(const Page& page);
    std::vector<int> chosenPages() const;
    void draw(QPainter& painter, const Page& page);

    const ListLayout& layout_;
    QPrinter& printer_;
    QSize paper_;  ///< in pixels of the screen
    int room_;     ///< for the rows, between header and footer
    ListContent content_;
    std::vector<Page> pages_;
};
