#pragma once
#include <optional>
#include <vector>

#include "runtime/window/control.h"

/// One series of whole numbers as flat columns or as a line. Every point has a place of its own,
/// also under a category that came before; one without a value leaves its place empty. The values
/// axis runs from 0 in round steps, and as many categories are written as have room.
class Chart : public Control<QWidget> {
  public:
    enum Type { Columns = 0, Line = 15 };
    struct Point {
        QString category;
        std::optional<int> value;
    };
    struct Series {
        QString name, categoryLabel, valuesLabel;
        std::vector<Point> points;
    };

    Chart(QWidget* parent, const char* name);

    const Series& series() const { return series_; }
    void setSeries(Series series);
    Type type() const { return type_; }
    void setType(Type type);

    Event<void()> clicked{this, "clicked"};

  protected:
    void paintEvent(QPaintEvent* event) override;
    void mousePressEvent(QMouseEvent* event) override;

  private:
    Series series_;
    Type type_ = Columns;
};
