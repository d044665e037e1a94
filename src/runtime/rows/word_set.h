#pragma once
#include <QString>
#include <bitset>
#include <vector>

/// Looks for any of many words in a text, in one pass however many they are.
class WordSet {
  public:
    /// None may be empty.
    explicit WordSet(std::vector<QString> words);
    bool isAnyIn(const QString& text) const;

  private:
    std::vector<QString> words_;   ///< in order; none is the beginning of another
    std::bitset<256> beginnings_;  ///< the low bytes of their first letters
};
