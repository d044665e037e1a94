#include "runtime/rows/word_finder.h"

#include <algorithm>
#include <vector>

#include "runtime/text.h"

// Processors that can compare twice as many letters at once do so.
#if defined(__GNUC__) && defined(__x86_64__) && defined(__ELF__) && !defined(__SANITIZE_ADDRESS__)
#define FOR_EACH_PROCESSOR [[gnu::target_clones("default", "avx2")]]
#else
#define FOR_EACH_PROCESSOR
#endif

namespace {
constexpr qsizetype kBlock = 32;  ///< places that are compared at once

/// The larger, the less a letter tells about a place. "i" comes last because it has two capitals.
qsizetype frequency(QChar letter) {
    static const QString rareToCommon = QStringLiteral("jfvcöpğhçgzşbüotsukymdlrnı eai");
    return rareToCommon.indexOf(letter);
}

/// The first block from a place on in which both letters may stand as in the word; the last block
/// begins at "last". Larger than that when there is none.
FOR_EACH_PROCESSOR qsizetype nextBlock(const char16_t* text, qsizetype from, qsizetype last,
                                       WordFinder::Letter a, WordFinder::Letter b) {
    while (true) {
        char16_t fitting = 0;  // compilers turn this loop into a few instructions
        for (qsizetype i = from; i < from + kBlock; ++i)
            fitting += (a.difference(text[i + a.place]) | b.difference(text[i + b.place])) == 0;
        if (fitting > 0) return from;
        if (from == last) return last + 1;
        from = std::min(from + kBlock, last);
    }
}
}  // namespace

WordFinder::WordFinder(const QString& word) : word_(word) {
    std::vector<qsizetype> places;
    for (qsizetype place = 0; place < word.size(); ++place)
        places.push_back(place);
    std::stable_sort(places.begin(), places.end(), [&](qsizetype a, qsizetype b) {
        return frequency(word[a]) < frequency(word[b]);
    });
    first_ = letterAt(places.front());
    second_ = letterAt(places[places.size() > 1 ? 1 : 0]);
}

WordFinder::Letter WordFinder::letterAt(qsizetype place) const {
    const char16_t letter = word_[place].unicode();
    int differing = letter ^ word_[place].toUpper().unicode();
    if (letter == u'i') differing |= letter ^ u'İ';
    return {place, letter, char16_t(~differing)};
}

bool WordFinder::isIn(const QString& text) const {
    const auto* const begin = reinterpret_cast<const char16_t*>(text.constData());
    const qsizetype places = text.size() - word_.size() + 1;
    const auto isBetween = [&](qsizetype from, qsizetype to) {
        for (; from < to; ++from) {
            if (first_.difference(begin[from + first_.place]) == 0 && isAt(begin + from))
                return true;
        }
        return false;
    };
    if (places < kBlock) return isBetween(0, places);
    const qsizetype last = places - kBlock;  // it may reach back into the block before
    for (qsizetype from = 0; from < places; from += kBlock) {
        from = nextBlock(begin, std::min(from, last), last, first_, second_);
        if (from <= last && isBetween(from, from + kBlock)) return true;
    }
    return false;
}

bool WordFinder::isAt(const char16_t* text) const {
    return std::equal(word_.begin(), word_.end(), text,
                      [](QChar a, char16_t b) { return a.unicode() == lowerLetter(b); });
}
