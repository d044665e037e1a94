#include "zadiz/network/soapconnection.h"

#include <QUrl>

#include "runtime/files/safe_file.h"
#include "zadiz/network/http_exchange.h"

namespace {
/// Several times the whole translation.
constexpr qsizetype kLongestAnswer = 8 * 1024 * 1024;
}  // namespace

bool soapconnection::bindTo(const QString& path) {
    host_ = soapHost();
    path_ = path;
    QUrl address;
    address.setHost(host_.name);
    return !address.host().isEmpty() && host_.port != 0;
}

QString soapconnection::call(const SoapCall& call) const {
    const QByteArray envelope = call.envelope();
    const QStringList head = {
        "POST " + path_ + " HTTP/1.0",
        "Host: " + host_.name + (host_.port == 80 ? "" : ':' + QString::number(host_.port)),
        "Content-Type: text/xml; charset=utf-8",
        "Content-Length: " + QString::number(envelope.size()),
        "SOAPAction: \"" + call.action() + '"',
    };
    n_winsock winsock;
    winsock.of_setmessagebox(false);
    const Condition isLate = after(timeLimits.soapCall);
    winsock.giveUpWhen(isLate);
    HttpAnswer answer(kLongestAnswer, HttpAnswer::AnyStatus);  // a fault belongs in the log too
    const auto body =
        httpExchange(winsock, host_, head.join("\r\n").toUtf8() + "\r\n\r\n" + envelope, answer);
    if (!body) throw soapexception("No whole answer has come. " + winsock.is_msgtext);

    const auto text = soapText(*body);
    // If it cannot be saved, whoever reads the log finds none and says so.
    if (!logFile_.isEmpty()) saveFile(logFile_, text ? text->toUtf8() : *body);
    if (!text) throw soapexception("The answer's letters cannot be read.");
    if (!answer.isSuccess()) throw soapexception("The answer's status is not 200.");
    return call.resultIn(*text, isLate);
}
