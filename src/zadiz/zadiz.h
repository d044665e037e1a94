#pragma once
#include <future>
#include <memory>

#include "runtime/window/handler.h"

class Table;

/// The application object: start-up and the error log.
class zadiz {
  public:
    /// Everything from the working directory to the shown main window. False when the program
    /// cannot run, after it has told why.
    bool open();
    /// Appends a run-time error to "error_log.txt" in the working directory and shows it.
    void systemerror(const ErrorReport& error);

  private:
    struct ReadVerses {
        std::shared_ptr<Table> table;
        QString fault;  ///< empty when the file is sound
    };

    static std::future<ReadVerses> readVersesMeanwhile();
    void readVersions();
    void loadSuras();
    bool loadVerses(const ReadVerses& read);
    void showLastReadVerse();
    void showMessageOfTheDay();
};
