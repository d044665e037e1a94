#pragma once
#include <QString>

/// Looks for a word in the lower case of texts (see lowerText) without making it. That is several
/// times as fast as the libraries' ways to ignore case, and needs no memory.
///
/// It picks the word's two rarest letters, skips the blocks of a text in which they nowhere stand
/// at their distance, and compares the whole word only in the others. QString::contains(), or
/// indexOf() for the rarest letter, takes two to eight times as long on the verses.
class WordFinder {
  public:
    /// In lower case and not empty.
    explicit WordFinder(const QString& word);
    bool isIn(const QString& text) const;

    /// A letter of the word, and in which bits its capitals do not differ from it.
    struct Letter {
        qsizetype place = 0;
        char16_t letter = 0, bits = 0;
        int difference(char16_t other) const { return (other ^ letter) & bits; }
    };

  private:
    Letter letterAt(qsizetype place) const;
    bool isAt(const char16_t* text) const;

    QString word_;
    Letter first_, second_;  ///< two that tell more about a place than the others
};
