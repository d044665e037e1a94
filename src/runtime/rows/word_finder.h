#pragma once
#include <QString>

/// Looks for a word in the lower case of texts (see lowerText) without making it. That is several
/// times as fast as the libraries' ways to ignore case, and needs no memory.
///
/// It picks the word's two rarest letters as clues, skips the blocks of a text in which they
/// nowhere stand at their distance, and compares the whole word only in the others.
/// QString::contains(), or indexOf() for the rarest letter, takes two to eight times as long on the
/// verses.
class WordFinder {
  public:
    /// In lower case and not empty.
    explicit WordFinder(const QString& word);
    bool isIn(const QString& text) const;

    /// One letter of the word, as a quick test of a place in a text. Its capitals pass too, and so
    /// do a few other letters.
    struct Clue {
        qsizetype offset = 0;  ///< from the beginning of the word
        char16_t letter = 0;
        char16_t mask = 0;  ///< the bits that the letter and its capitals have in common

        /// 0 where the word may begin. A number, so that two clues are joined without a branch.
        int mismatch(const char16_t* place) const { return (place[offset] ^ letter) & mask; }
    };

  private:
    Clue clueAt(qsizetype offset) const;

    QString word_;
    Clue rarest_, nextRarest_;
};
