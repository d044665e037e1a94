#pragma once
#include <QString>
#include <optional>

// Letter case, the order and the direction of texts, and numbers in texts.
//
// QString::toLower() turns İ into two characters and so shifts every later place in the text. The
// functions here map each character to exactly one.

/// Lower case for captions, theme names and searches: I becomes i, and so does İ.
QString lowerText(const QString& text);
char16_t lowerLetter(char16_t letter);
QString upperText(const QString& text);
/// Lower case the Turkish way, for names that people gave: I becomes ı, İ becomes i.
QString lowerTurkish(const QString& text);
QString upperTurkish(const QString& text);

/// Less than 0, 0 or more than 0, in the order of the Turkish alphabet.
int compareTurkish(const QString& a, const QString& b);

/// Whether it begins and ends in a script such as Arabic. A list of Arabic words with their
/// meanings is read from the left.
bool isReadFromRight(const QString& text);

/// Whole number at the start of a text, 0 when there is none or it is out of range.
int wholeNumber(const QString& text);
/// Plain digits with an optional sign or fraction and nothing else but blanks around them.
bool isNumberText(const QString& text);
/// The number that such a text (in UTF-8) stands for.
std::optional<double> readNumber(QByteArrayView text);
/// The shortest such text that is read as exactly this number.
QByteArray exactDigits(double number);
