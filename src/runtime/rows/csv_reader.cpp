/*
 * Splits a text in memory into records. next() goes from field to field, and a field points
 * straight into the text unless doubled quotes forced an unescaped copy. place_ only moves
 * forward, and the line end is searched again only after place_ has passed it, so many fields on a
 * line cost one search.
 */
#include "runtime/rows/csv_reader.h"

#include <algorithm>
#include <cstring>

namespace {
/// The end when there is none.
const char* find(char character, const char* from, const char* end) {
    const void* found = from == end ? nullptr : memchr(from, character, size_t(end - from));
    return found ? static_cast<const char*>(found) : end;
}
}  // namespace

CsvReader::CsvReader(QByteArrayView text)
    : begin_(text.begin()),
      end_(text.end()),
      record_(begin_),
      place_(begin_),
      lineEnd_(find('\n', begin_, end_)) {}

int CsvReader::line() const { return 1 + int(std::count(begin_, record_, '\n')); }

const char* CsvReader::lineEnd() {
    if (lineEnd_ < place_) lineEnd_ = find('\n', place_, end_);
    return lineEnd_;
}

bool CsvReader::next() {
    if (place_ == end_) return false;
    fields_.clear();
    fault_ = QString();
    record_ = place_;
    while (true) {
        if (place_ < end_ && *place_ == '"') {
            readQuoted();
        } else {
            readPlain();
        }
        if (!fault_.isNull() || place_ == lineEnd()) break;
        // After a trailing comma the loop runs once more and adds an empty field: "a," has two.
        ++place_;  // the comma
    }
    // After a fault this skips the rest of the line, so the next record starts on a new one.
    place_ = std::min(lineEnd() + 1, end_);
    // No text holds such bytes: a power cut leaves them where the disk had not been written yet.
    if (fault_.isNull() && find('\0', record_, place_) != place_)
        fault_ = "sıfırlanmış baytlar var";
    return true;
}

void CsvReader::readPlain() {
    const char* const begin = place_;
    place_ = find(',', begin, lineEnd());
    const bool endsInReturn = place_ == lineEnd() && place_ > begin && place_[-1] == '\r';
    fields_.push_back(QByteArray::fromRawData(begin, place_ - begin - endsInReturn));
}

void CsvReader::readQuoted() {
    QByteArray unescaped;  // up to the last doubled quote, with one of the two
    const char* begin = ++place_;
    while ((place_ = find('"', place_, end_)) != end_) {
        if (place_ + 1 == end_ || place_[1] != '"') break;
        // For "a""b" this appends a and one quote, then begin moves behind both quotes; the b
        // comes as rest.
        unescaped.append(begin, place_ + 1 - begin);
        begin = place_ += 2;
    }
    if (place_ == end_) {
        isCut_ = true;
        fault_ = "açılan tırnak kapatılmamış";
        return;
    }
    const QByteArray rest = QByteArray::fromRawData(begin, place_ - begin);
    fields_.push_back(unescaped.isEmpty() ? rest : unescaped + rest);
    ++place_;
    if (place_ < end_ && *place_ == '\r') ++place_;
    if (place_ != lineEnd() && *place_ != ',') fault_ = "kapanan tırnaktan sonra virgül bekleniyor";
}
