#include "runtime/rows/word_finder.h"

#include <algorithm>
#include <numeric>
#include <vector>

#include "runtime/text.h"

// Compiles a function twice, so that processors that can compare twice as many letters at once do.
#if defined(__GNUC__) && defined(__x86_64__) && defined(__ELF__) && !defined(__SANITIZE_ADDRESS__)
#define FOR_EACH_PROCESSOR [[gnu::target_clones("default", "avx2")]]
#else
#define FOR_EACH_PROCESSOR
#endif

namespace {
using Clue = WordFinder::Clue;

constexpr qsizetype kBlock = 32;  ///< places that are tested at once

/// The larger, the less a letter tells about a place. "i" comes last because it has two capitals.
qsizetype frequency(QChar letter) {
    static const QString rareToCommon = QStringLiteral("jfvcöpğhçgzşbüotsukymdlrnı eai");
    return rareToCommon.indexOf(letter);
}

/// Whether both clues fit at some place of a block. The loop has no early way out, so that
/// compilers turn it into a few instructions.
inline bool mayBeginInBlock(const char16_t* block, Clue a, Clue b) {
    char16_t least = 1;
    for (qsizetype i = 0; i < kBlock; ++i)
        least = std::min(least, char16_t(a.mismatch(block + i) | b.mismatch(block + i)));
    return least == 0;
}

/// Whether the word begins at one of so many places, tried one by one.
inline bool beginsWithin(const char16_t* text, qsizetype places, const QString& word, Clue clue) {
    const auto isSame = [](QChar a, char16_t b) { return a.unicode() == lowerLetter(b); };
    for (const char16_t* place = text; place < text + places; ++place)
        if (clue.mismatch(place) == 0 && std::equal(word.begin(), word.end(), place, isSame))
            return true;
    return false;
}

/// The same block by block, for at least a block of places.
FOR_EACH_PROCESSOR bool beginsWithinBlocks(const char16_t* text, qsizetype places,
                                           const QString& word, Clue a, Clue b) {
    const char16_t* const last = text + places - kBlock;
    for (const char16_t* block = text; block < last; block += kBlock)
        if (mayBeginInBlock(block, a, b) && beginsWithin(block, kBlock, word, a)) return true;
    // The last block ends with the places, and so may reach back into the one before.
    return mayBeginInBlock(last, a, b) && beginsWithin(last, kBlock, word, a);
}
}  // namespace

WordFinder::WordFinder(const QString& word) : word_(word) {
    std::vector<qsizetype> offsets(size_t(word.size()));
    std::iota(offsets.begin(), offsets.end(), 0);
    std::stable_sort(offsets.begin(), offsets.end(), [&](qsizetype a, qsizetype b) {
        return frequency(word[a]) < frequency(word[b]);
    });
    rarest_ = clueAt(offsets[0]);
    nextRarest_ = offsets.size() > 1 ? clueAt(offsets[1]) : rarest_;
}

WordFinder::Clue WordFinder::clueAt(qsizetype offset) const {
    const char16_t letter = word_[offset].unicode();
    int differing = letter ^ word_[offset].toUpper().unicode();
    if (letter == u'i') differing |= letter ^ u'İ';
    return {offset, letter, char16_t(~differing)};
}

bool WordFinder::isIn(const QString& text) const {
    const auto* const letters = reinterpret_cast<const char16_t*>(text.constData());
    const qsizetype places = text.size() - word_.size() + 1;  // at which the word could begin
    if (places < 1) return false;
    return places < kBlock ? beginsWithin(letters, places, word_, rarest_)
                           : beginsWithinBlocks(letters, places, word_, rarest_, nextRarest_);
}
