#pragma once
#include <QString>
#include <source_location>
#include <stdexcept>

/// A fault of the running handler, such as reading a row that does not exist. It ends the handler;
/// whoever called the handler reports it (see window/handler.h) and the program goes on.
class RuntimeError : public std::runtime_error {
  public:
    explicit RuntimeError(const QString& text, int number = 1,
                          std::source_location where = std::source_location::current())
        : std::runtime_error(text.toStdString()), number(number), line(int(where.line())) {}

    QString text() const { return QString::fromUtf8(what()); }

    int number;
    int line;
};
