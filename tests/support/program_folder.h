#pragma once
#include "support/working_folder.h"

/// A program folder for one test: 114 suras with their true verse counts, and 6236 verses with
/// made-up texts. Sura 2 is "Bada", and 2:4 reads "Sure 2 ayet 4 iman edenler". So that searches
/// have known answers, ", sular ve ırmaklar" follows where the two numbers add up to a multiple of
/// 7, and " Allah'ın öğüdü" in every 100th verse of a sura.
class ProgramFolder : public WorkingFolder {
  public:
    ProgramFolder();

    static int verseCount(int sure);
};
