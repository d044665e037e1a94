#include "runtime/rows/word_set.h"

#include <algorithm>

WordSet::WordSet(std::vector<QString> words) : words_(std::move(words)) {
    std::sort(words_.begin(), words_.end());
    // A text with "2550" has "255" too, so of the two only the shorter, which comes first, is kept.
    const auto isCovered = [](const QString& word, const QString& next) {
        return next.startsWith(word);
    };
    words_.erase(std::unique(words_.begin(), words_.end(), isCovered), words_.end());
    for (const QString& word : words_)
        beginnings_.set(word.front().cell());
}

bool WordSet::isAnyIn(const QString& text) const {
    for (qsizetype place = 0; place < text.size(); ++place) {
        if (!beginnings_[text[place].cell()]) continue;
        // If a word stands here, it is the last one in the order that is not behind this text.
        const QStringView rest = QStringView(text).sliced(place);
        const auto next = std::upper_bound(words_.begin(), words_.end(), rest);
        if (next != words_.begin() && rest.startsWith(*(next - 1))) return true;
    }
    return false;
}
