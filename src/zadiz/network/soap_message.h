#pragma once
#include <QList>
#include <QString>
#include <optional>

#include "runtime/runtime_error.h"
#include "zadiz/network/waiting.h"

/// Any failure of a SOAP call: of the transport, of the answer's form, or the service's own fault.
struct soapexception : RuntimeError {
    using RuntimeError::RuntimeError;
};

/// The text of an answer in the encoding that it declares, UTF-8 if none. Nothing when a letter
/// would be lost.
std::optional<QString> soapText(const QByteArray& answer);

/// One call in SOAP 1.1, document style and literal: an element named after the operation with one
/// child for each argument, all in the service's namespace.
struct SoapCall {
    using Arguments = QList<std::pair<QString, QString>>;

    QString space, operation;
    Arguments arguments;

    QString action() const { return space + '/' + operation; }
    QByteArray envelope() const;
    /// The text of the answer's element named after the operation and "Result"; empty when there is
    /// none. Throws a soapexception for a fault, for what is not a whole envelope, and when it gets
    /// late.
    QString resultIn(const QString& answer, const Condition& isLate) const;
};
