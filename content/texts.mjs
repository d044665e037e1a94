// What the published texts need before people read and search them. Words stay as they are.

/// The package leaves out footnotes but not their numbers, "Allah357)", and has put a "(" in front
/// of the text to pair one up.
function withoutFootnotes(text) {
    const cleaned = text.replace(/ ?\d+\)/g, '');
    const unpaired = cleaned.split('(').length > cleaned.split(')').length;
    return unpaired ? cleaned.replace(/^\(/, '') : cleaned;
}

/// The package has cut the marks off both ends of its texts. Where a quotation has lost one of its
/// two marks so, it gets it back.
function withOuterQuotes(text) {
    let depth = 0, lowest = 0, last = 0;
    for (const { index } of text.matchAll(/"/g)) {
        const [before, after] = [text.slice(0, index), text.slice(index + 1)];
        if (before.endsWith('Allah') && /^\p{Ll}/u.test(after)) continue;  // meant as an apostrophe
        const opens = /(^|[\s([:'-])$/.test(before) && /^[^\s.,;:!?)]/.test(after) ||
            /[:,] $/.test(before) && /^ \p{Lu}/u.test(after);
        last = opens ? 1 : -1;
        depth += last;
        lowest = Math.min(lowest, depth);
    }
    return (lowest < 0 ? '"' : '') + text + (last > 0 ? '"' : '');
}

export function translation(published) {
    const text = published.replaceAll('\u00AD', '').replace(/\s+/g, ' ').trim();
    return withOuterQuotes(withoutFootnotes(text));
}

/// The translators rendered some verses together, and each of them has the whole text. Printed
/// editions put their numbers in front, "(124-135) "; that is what this gives, or nothing.
export function sharedRange(verses, i) {
    const shares = k => verses[k]?.sura === verses[i].sura &&
        verses[k].translation === verses[i].translation;
    let first = i, last = i;
    while (shares(first - 1)) --first;
    while (shares(last + 1)) ++last;
    return first === last ? '' : `(${verses[first].id}-${verses[last].id}) `;
}

/// "AA" stands for the letter ayn.
export function transliteration(published) {
    const text = published.replace(/alnnasm$/, 'alnnasi').replaceAll('AA', "'");
    return text.replace(/\p{L}/u, letter => letter.toUpperCase());
}

const plainLetters = { ç: 'c', ğ: 'g', ı: 'i', ö: 'o', ş: 's', ü: 'u' };

/// The words in small letters with blanks around them, so that whole words can be searched, in each
/// way they may be typed: with an apostrophe left out or as the end of a word, and both without
/// Turkish letters. " musaya öğüt | musa ya öğüt | musaya ogut | musa ya ogut "
/// src/zadiz/content/search_filter.cpp does the same to what is typed.
export function searchForm(text) {
    const small = text.normalize().replaceAll('I', 'ı').replaceAll('İ', 'i').toLowerCase()
        .replaceAll('â', 'a').replaceAll('î', 'i').replaceAll('û', 'u');
    const forms = ['', ' '].map(
        gap => small.replace(/['’‘`´ʼ]/g, gap).match(/[\p{L}\p{N}]+/gu).join(' '));
    const plain = forms.map(words => words.replace(/[çğıöşü]/g, letter => plainLetters[letter]));
    return [...new Set([...forms, ...plain])].map(form => ` ${form} `).join('|');
}
