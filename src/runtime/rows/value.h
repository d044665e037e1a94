#pragma once
#include <QString>
#include <cmath>
#include <limits>
#include <utility>

/// What a cell or an expression holds: a number, a text or nothing. Nothing (null) is neither ""
/// nor 0.
class Value {
  public:
    Value() = default;
    Value(int number) : number_(number) {}
    Value(qint64 number) : number_(double(number)) {}
    Value(double number) : number_(number) {}
    Value(bool truth) : number_(truth) {}
    Value(QString text) : text_(std::move(text)) {}
    Value(const char* utf8) : Value(QString::fromUtf8(utf8)) {}

    bool isNull() const { return !isNumber() && !isText(); }
    bool isNumber() const { return !std::isnan(number_); }
    bool isText() const { return !text_.isNull(); }

    /// A number as it is, a text that reads as a number, otherwise 0.
    double number() const { return isNumber() ? number_ : numberInText(); }
    /// Cut toward zero; 0 when it does not fit.
    int integer() const {
        const double value = number();
        return value > -0x1p31 - 1 && value < 0x1p31 ? int(value) : 0;
    }
    /// A text as it is, a number in plain digits, a null text for null.
    QString text() const;
    /// The text without a copy; a null text when this is no text.
    const QString& rawText() const { return text_; }
    /// A number other than 0. Null is not true.
    bool isTrue() const { return isNumber() && number_ != 0; }

    /// Equal in kind and content; two nulls are equal here, which in an expression they are not.
    bool operator==(const Value& other) const {
        return isNumber() ? number_ == other.number_
                          : !other.isNumber() && isText() == other.isText() && text_ == other.text_;
    }

  private:
    double numberInText() const;

    double number_ = std::numeric_limits<double>::quiet_NaN();  ///< NaN when this is no number
    QString text_;                                              ///< null when this is no text
};
