#pragma once
#include <QString>

class DataWindow;

/// Reads the word-meaning file of every sura, once at start-up. A sura without a readable file has
/// no word meanings.
int f_kelimeleri_yukle();

/// Fills a word pane with the words of a verse and their meanings. Gives them as text too, a line
/// each.
QString f_kelimeler(DataWindow& pane, int sure, int ayet);
/// The same lines, and nothing else; also known to list expressions.
QString f_kelimeler_compute(int sure, int ayet);
