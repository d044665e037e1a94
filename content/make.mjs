// Makes the texts of a program folder from the published packages: make.mjs PACKAGES FOLDER.
// Made again, it renews the texts and keeps what the user has added to the verses.

import fs from 'node:fs';
import path from 'node:path';
import { suras } from './suras.mjs';
import { searchForm, sharedRange, translation, transliteration } from './texts.mjs';

const [packages, folder] = process.argv.slice(2).map(name => path.resolve(name));
const { findJuz, findPage, getSurahMeta } = await import(`${packages}/quran-meta/dist/hafs.js`);

const columns = ['db_id', 'sure_no', 'ayet_no', 'ayet_text', 'ayet_text2', 'ayet_text3',
    'ayet_text_arama', 'ayet_text2_arama', 'secim', 'yildiz', 'yildiz_secim', 'etiket',
    'etiket_resim', 'ilgi', 'ilgi_resim', 'aciklama', 'aciklama_renk', 'grup_sira', 'ust_grup'];

const mainDataSet = 150;  // the db_id of the reader's own table

// From "secim" on the columns are the user's. This is what they hold at first.
const unmarked = ['', 'bookmark.png', 0, '', 'kllckety.png', '', 'run2.png', '', 0, '', 0];

// Data set, colour of its label (0x00BBGGRR), language in the package, file name.
const otherTranslations = [
    [151, 0x800000, 'bn', 'Bengalce - Muhiuddin Han'],
    [152, 0x000080, 'zh', 'Çince - Muhammed Makin'],
    [153, 0x006400, 'id', 'Endonezce - Din İşleri Bakanlığı'],
    [154, 0x800080, 'fr', 'Fransızca - Muhammed Hamidullah'],
    [155, 0x004080, 'en', 'İngilizce - Sahih International'],
    [156, 0x808000, 'es', 'İspanyolca - Muhammed İsa García'],
    [157, 0x400080, 'sv', 'İsveççe - Knut Bernström'],
    [158, 0x404040, 'ru', 'Rusça - Elmir Kuliyev'],
    [159, 0x008080, 'ur', 'Urduca - Mevdûdî'],
];

// A first start reads in comfortable letters and lists media instead of the program's own files.
// The colours and switches are as the presentation has them anyway; unnamed, "Ayarlar" shows the
// colours as black and the switches as ticked, and its first "Tamam" would switch them all on.
const firstSettings = ['ana_zoom=120', 'media_path=Medya', `detay_arka_plan_renk=${0xFFFFFF}`,
    `detay_latince_renk=${0x008080}`, 'detay_meal_renk=0', 'detay_sure_renk=0',
    `detay_ekran_yazi_renk=${0x008080}`, `detay_ekran_bilgi_yazi_renk=${0x575757}`,
    'otomatik_detaya_yansit=0', 'detay_arka_plan=0', 'detay_brush_mode=0', 'detay_ayet_bilgi=0',
    'video_uyari_mesaji=0'];

/// Every verse in a language of the package, with the numbers of its sura and its own.
function published(language) {
    const file = `${packages}/quran-json/dist/quran_${language}.json`;
    return JSON.parse(fs.readFileSync(file)).flatMap(
        sura => sura.verses.map(verse => ({ ...verse, sura: sura.id })));
}

function toCsv(records) {
    const field = value => /[",\r\n]/.test(value) ? `"${value.replaceAll('"', '""')}"` : value;
    return records.map(record => record.map(field).join(',') + '\n').join('');
}

function fromCsv(text) {
    const records = [[]];
    for (const [, quoted, plain, end] of
        text.matchAll(/(?:"((?:[^"]|"")*)"|([^",\r\n]*))(,|\r?\n|$)/g)) {
        records.at(-1).push(quoted?.replaceAll('""', '"') ?? plain);
        if (end !== ',') records.push([]);
    }
    return records.filter(record => record.length > 1);
}

/// A file is replaced only once the new one is complete.
function save(name, text) {
    const unfinished = path.join(folder, `${name}.part`);
    fs.writeFileSync(unfinished, text);
    const file = fs.openSync(unfinished);
    fs.fsyncSync(file);
    fs.closeSync(file);
    fs.renameSync(unfinished, path.join(folder, name));
}

function suraTable() {
    return suras.map(([name, meaning], i) => {
        const { ayahCount, surahOrder } = getSurahMeta(i + 1);
        const search = searchForm(name.replaceAll("'", '')).split('|').at(-1).trim();
        return [i + 1, name, ayahCount, meaning, search, surahOrder, findPage(i + 1, 1),
            findJuz(i + 1, 1), 0, 0, 0];
    });
}

function verseTable() {
    const spoken = published('transliteration');
    return published('tr').map((verse, i, verses) => {
        const text = translation(verse.translation);
        const sound = transliteration(spoken[i].transliteration);
        return [mainDataSet, verse.sura, verse.id, sharedRange(verses, i) + text, sound, '',
            searchForm(text), searchForm(sound.toLowerCase()), ...unmarked];
    });
}

/// The rows of a translation; its number also sorts it behind the main data set.
function translationTable(id, colour, language) {
    return published(language).map(verse => [id, verse.sura, verse.id,
        translation(verse.translation), ...Array(12).fill(''), colour, '', id]);
}

/// The new table with the user's columns of the old one, or null if the old one is not whole. The
/// old one may be from before the last columns were added.
function withUserColumns(verses, old) {
    const place = record => record.slice(0, 3).join();
    const [heading = [], ...all] = fromCsv(old);
    const records = all.filter(
        record => record.length === heading.length && Number(record[0]) === mainDataSet);
    const oldOnes = new Map(records.map(record => [place(record), record]));
    // Of a verse that is there twice, the notes of one row would be lost.
    if (records.length !== verses.length || !verses.every(verse => oldOnes.has(place(verse))))
        return null;
    const firstOfUser = columns.indexOf('secim');
    return verses.map(verse => verse.map(
        (value, i) => i < firstOfUser ? value : oldOnes.get(place(verse))[i] ?? value));
}

/// The new texts hold none of the content service's corrections: the program must ask for all again.
function forgetCorrections() {
    const file = path.join(folder, 'zadiz.ini');
    if (!fs.existsSync(file)) return;
    // Byte for byte, as the file need not be UTF-8.
    const old = fs.readFileSync(file, 'latin1');
    const kept = old.replace(/^[ \t]*web_guncelleme_versiyonu[ \t]*=.*\r?\n?/gim, '');
    if (kept !== old) save('zadiz.ini', Buffer.from(kept, 'latin1'));
}

/// A missing table comes back with what the program's own copy of it holds.
function saveVerses(verses) {
    save('dederev_bos.csv', toCsv([columns, ...verses]));
    const [own, copy] = ['dederev.csv', 'yedek.dederev.csv'].map(name => path.join(folder, name));
    const old = [own, copy].find(file => fs.existsSync(file));
    const renewed = old && withUserColumns(verses, fs.readFileSync(old, 'utf8'));
    if (!renewed && old === own) return console.error(`${own} is damaged and stays as it is.`);
    forgetCorrections();
    save('dederev.csv', toCsv([columns, ...(renewed ?? verses)]));
}

fs.mkdirSync(path.join(folder, 'mealler'), { recursive: true });
save('sureler.csv', toCsv(suraTable()));
saveVerses(verseTable());
for (const [id, colour, language, name] of otherTranslations)
    save(`mealler/${name}.csv`, toCsv(translationTable(id, colour, language)));
if (!fs.existsSync(path.join(folder, 'zadiz.ini'))) {
    fs.mkdirSync(path.join(folder, 'Medya'), { recursive: true });
    save('zadiz.ini', ['[GENEL]', ...firstSettings, ''].join('\r\n'));
}
if (!fs.existsSync(path.join(folder, 'etiketler'))) {
    fs.mkdirSync(path.join(folder, 'etiketler'));
    save('etiketler/Genel.csv', '');
}
