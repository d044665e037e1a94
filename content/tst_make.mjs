// What the user has added to the verses must outlive every new making of the texts.

import assert from 'node:assert';
import { execFileSync, spawnSync } from 'node:child_process';
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import test from 'node:test';
import { fileURLToPath } from 'node:url';
import { sharedRange, translation } from './texts.mjs';

const maker = fileURLToPath(new URL('make.mjs', import.meta.url));
const folder = fs.mkdtempSync(path.join(os.tmpdir(), 'tavoren-'));
test.after(() => fs.rmSync(folder, { recursive: true }));
const table = path.join(folder, 'dederev.csv');
const read = () => fs.readFileSync(table, 'utf8');

/// Packages of the same form as the published ones, with one sura of two verses.
function make(word) {
    const texts = `${folder}/packages/quran-json/dist`;
    const facts = `${folder}/packages/quran-meta/dist`;
    for (const place of [texts, facts]) fs.mkdirSync(place, { recursive: true });
    fs.writeFileSync(`${folder}/packages/quran-meta/package.json`, '{ "type": "module" }');
    fs.writeFileSync(`${facts}/hafs.js`, 'export const findJuz = () => 1, findPage = () => 1,' +
        'getSurahMeta = () => ({ ayahCount: 2, surahOrder: 1 });');
    const verses = [1, 2].map(id => ({ id, translation: `${word}, ${id}`, transliteration: word }));
    for (const language of 'transliteration tr bn zh id fr en es sv ru ur'.split(' '))
        fs.writeFileSync(`${texts}/quran_${language}.json`, JSON.stringify([{ id: 1, verses }]));
    execFileSync('node', [maker, `${folder}/packages`, folder], { stdio: 'pipe' });
}

const marked = '"bookmark2.png",1,|255|65280,kllckety2.png,"|2,255",run.png';

test('texts are renewed, marks are kept', () => {
    make('eski');
    fs.writeFileSync(table, read().replace(/(1,2,.*)bookmark.png.*run2.png/, `$1${marked}`));
    make('yeni');
    assert.match(read(), /1,2,"yeni, 2",.*,bookmark2.png,1,\|255\|65280,kllckety2.png,"\|2,255"/);
    assert.doesNotMatch(read(), /eski/);
});

test('marks are also kept from a table that lacks the last column', () => {
    const whole = read();
    fs.writeFileSync(table, whole.replace(/,[^,]*$/gm, ''));
    make('yeni');
    assert.equal(read(), whole);
});

test('the first settings name a media folder that is there', () => {
    make('yeni');
    const settings = fs.readFileSync(path.join(folder, 'zadiz.ini'), 'utf8');
    assert.ok(fs.statSync(path.join(folder, settings.match(/media_path=(.+)/)[1])).isDirectory());
});

test('corrections are asked for again', () => {
    const settings = path.join(folder, 'zadiz.ini');
    fs.writeFileSync(settings, '[GENEL]\r\nweb_guncelleme_versiyonu=12034\r\nweb_host=ağ\r\n');
    make('yeni');
    assert.equal(fs.readFileSync(settings, 'utf8'), '[GENEL]\r\nweb_host=ağ\r\n');
});

test('a damaged table stays as it is', () => {
    const whole = read();
    const cut = whole.slice(0, -60);
    const withVerseTwice = whole + whole.split('\n').at(-2).replace('|65280', '') + '\n';
    for (const damaged of [cut, withVerseTwice]) {
        fs.writeFileSync(table, damaged);
        make('son');
        assert.equal(read(), damaged);
    }
    fs.writeFileSync(table, whole);
});

test('a lost table comes back with the marks of its copy', () => {
    fs.renameSync(table, path.join(folder, 'yedek.dederev.csv'));
    make('son');
    assert.match(read(), /1,2,"son, 2",.*bookmark2.png,1,/);
});

test('a quotation gets back the mark it has lost, and no other', () => {
    for (const [published, mended = published] of [
        ['Girin" der', '"Girin" der'],
        ['Musa: "Girin', 'Musa: "Girin"'],
        ['Salih: " İşte belge" dedi'],
        ['Onlara "Allah"a kulluk edin" dedik'],
    ]) assert.equal(translation(published), mended);
});

test('verses that share a translation name their range, within one sura', () => {
    const verses = [[1, 1, 'a'], [1, 2, 'b'], [1, 3, 'b'], [1, 4, 'b'], [2, 1, 'b']]
        .map(([sura, id, translation]) => ({ sura, id, translation }));
    assert.deepEqual(verses.map((_, i) => sharedRange(verses, i)),
        ['', '(2-4) ', '(2-4) ', '(2-4) ', '']);
});

test('the folder of an open program is left alone', () => {
    const name = fs.readFileSync('/proc/self/comm', 'utf8');
    fs.writeFileSync(path.join(folder, 'zadiz.lock'), `${process.pid}\n${name}`);
    const before = read();
    const fill = spawnSync(fileURLToPath(new URL('fill', import.meta.url)), [folder]);
    assert.match(fill.stderr.toString(), /is open/);
    assert.equal(read(), before);
});
