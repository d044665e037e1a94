#pragma once
#include <QList>
#include <QString>

#include "runtime/runtime_error.h"

/// Any failure of a SOAP call: of the transport, of the answer's form, or the service's own fault.
struct soapexception : RuntimeError {
    using RuntimeError::RuntimeError;
};

/// One call in SOAP 1.1, document style and literal: an element named after the operation with one
/// child for each argument, all in the service's namespace.
struct SoapCall {
    using Arguments = QList<std::pair<QString, QString>>;

    QString space, operation;
    Arguments arguments;

    QString action() const { return space + '/' + operation; }
    QByteArray envelope() const;
    /// The text of the answer's element named after the operation and "Result"; empty when there is
    /// none. Throws a soapexception for a fault, and for what is not a whole envelope.
    QString resultIn(const QByteArray& answer) const;
};
