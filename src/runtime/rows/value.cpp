#include "runtime/rows/value.h"

#include <QLocale>

#include "runtime/text.h"

double Value::numberInText() const { return readNumber(text_.toUtf8()).value_or(0); }

QString Value::text() const {
    if (!isNumber()) return text_;
    if (std::trunc(number_) == number_ && std::abs(number_) < 1e15)
        return QString::number(qint64(number_));
    // 15 digits, so that 0.1 + 0.2 reads 0.3
    return QString::number(QString::number(number_, 'g', 15).toDouble(), 'f',
                           QLocale::FloatingPointShortest);
}
