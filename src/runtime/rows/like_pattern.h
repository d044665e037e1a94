#pragma once
#include <QString>

/// What stands behind "like": % is any run of characters, _ is any single one, \ before one of
/// these three makes it an ordinary character. Upper and lower case differ.
class LikePattern {
  public:
    explicit LikePattern(const QString& pattern);
    bool matches(QStringView text) const;
    /// The word of a pattern like '%word%', which asks no more than that a text contains it; null
    /// for any other pattern.
    const QString& containedWord() const { return word_; }

    /// A text that stands for itself inside a pattern.
    static QString escaped(const QString& text);

  private:
    QString characters_;
    QString kinds_;  ///< of each character: '%', '_' or ' ' for an ordinary one
    QString word_;
};
