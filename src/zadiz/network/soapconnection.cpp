#include "zadiz/network/soapconnection.h"

#include <QNetworkAccessManager>
#include <QNetworkProxy>
#include <QNetworkReply>

#include "runtime/files/safe_file.h"
#include "zadiz/network/hosts.h"
#include "zadiz/network/waiting.h"

namespace {
/// Several times the whole translation.
constexpr qint64 kLongestAnswer = 8 * 1024 * 1024;
}  // namespace

bool soapconnection::bindTo(const QString& path) {
    const Host host = soapHost();
    endpoint_ = QUrl("http:" + path);
    endpoint_.setHost(host.name);
    endpoint_.setPort(host.port);
    return !endpoint_.host().isEmpty() && host.port != 0;
}

QString soapconnection::call(const SoapCall& call) const {
    QNetworkRequest request(endpoint_);
    request.setHeader(QNetworkRequest::ContentTypeHeader, "text/xml; charset=utf-8");
    request.setRawHeader("SOAPAction", '"' + call.action().toUtf8() + '"');
    // Or Qt would unpack an answer, to whatever size.
    request.setRawHeader("Accept-Encoding", "identity");

    QNetworkAccessManager network;
    network.setProxy(QNetworkProxy::NoProxy);
    network.setRedirectPolicy(QNetworkRequest::ManualRedirectPolicy);
    QNetworkReply& reply = *network.post(request, call.envelope());  // it ends with the manager
    reply.setReadBufferSize(kLongestAnswer + 1);
    const auto isTooLong = [&] { return reply.bytesAvailable() > kLongestAnswer; };
    if (waitUntil([&] { return reply.isFinished(); }, timeLimits.soapCall, isTooLong) !=
        Waited::Done)
        throw soapexception("The service's answer did not end.");

    const int status = reply.attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    const QByteArray answer = reply.readAll();
    // Who needs the log finds out that it is missing.
    if (status && !logFile_.isEmpty()) saveFile(logFile_, answer);
    if (reply.error()) throw soapexception(reply.errorString());
    if (status != 200) throw soapexception(QStringLiteral("HTTP status %1.").arg(status));
    return call.resultIn(answer);
}
