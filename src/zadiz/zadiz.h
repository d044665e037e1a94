#pragma once
#include "runtime/window/handler.h"

/// The application object: start-up and the error log.
class zadiz {
  public:
    /// Everything from the working directory to the shown main window. False when the program
    /// cannot run, after it has told why.
    bool open();
    /// Appends a run-time error to "error_log.txt" in the working directory and shows it.
    void systemerror(const ErrorReport& error);

  private:
    void readVersions();
    void loadSuras();
    bool loadVerses();
    void showLastReadVerse();
    void showMessageOfTheDay();
};
