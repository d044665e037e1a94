/*
 * Answers HTTP requests on a local socket. Data arriving on a connection leads to answer, which
 * waits for a whole request, records it and hands the socket to the behaviour kept for its path.
 * Behaviours are closures with their own copy of the bytes and differ in how they leave the
 * connection.
 */
#include "support/fake_host.h"

#include <sys/socket.h>

#include <QRegularExpression>

FakeHost::FakeHost() {
    if (!server_.listen(QHostAddress::LocalHost)) qFatal("The fake host cannot listen");
    QObject::connect(&server_, &QTcpServer::newConnection, [this] {
        while (QTcpSocket* client = server_.nextPendingConnection())
            QObject::connect(client, &QTcpSocket::readyRead, [=, this] { answer(*client); });
    });
}

void FakeHost::answer(QTcpSocket& client) {
    static const QRegularExpression length(R"(Content-Length: (\d+))",
                                           QRegularExpression::CaseInsensitiveOption);
    const QByteArray request = client.peek(client.bytesAvailable());
    const qsizetype head = request.indexOf("\r\n\r\n");
    // Peeking left the bytes in the socket, so an incomplete request is simply looked at again on
    // the next readyRead. Without a Content-Length the capture is empty and counts as 0.
    if (head < 0 || request.size() < head + 4 + length.match(request).captured(1).toInt()) return;
    requests << client.readAll();
    paths << request.split(' ').value(1);
    behaviours_.value(paths.last(), sends(whole("", "404 Not Found")))(client);
}

// Finished sockets may remain as children of the server, so their state decides.
int FakeHost::openConnections() const {
    return int(std::ranges::count(server_.findChildren<QTcpSocket*>(), QTcpSocket::ConnectedState,
                                  &QTcpSocket::state));
}

QByteArray FakeHost::whole(const QByteArray& body, const QByteArray& status) {
    return "HTTP/1.1 " + status + "\r\nContent-Length: " + QByteArray::number(body.size()) +
           "\r\n\r\n" + body;
}

FakeHost::Behaviour FakeHost::sends(const QByteArray& bytes) {
    return [bytes](QTcpSocket& client) {
        client.write(bytes);
        client.disconnectFromHost();
    };
}

FakeHost::Behaviour FakeHost::resets(const QByteArray& bytes) {
    return [bytes](QTcpSocket& client) {
        // Lingering for zero seconds makes the close a reset; it must be set before sends closes.
        const linger notAtAll{.l_onoff = 1, .l_linger = 0};
        setsockopt(int(client.socketDescriptor()), SOL_SOCKET, SO_LINGER, &notAtAll,
                   sizeof notAtAll);
        sends(bytes)(client);
    };
}

FakeHost::Behaviour FakeHost::stalls(const QByteArray& bytes) {
    return [bytes](QTcpSocket& client) { client.write(bytes); };
}

FakeHost::Behaviour FakeHost::floods(const QByteArray& bytes) {
    return [bytes](QTcpSocket& client) {
        // Refills only when the buffer is empty, so memory stays bounded. The first bytes start
        // the cycle and must not be empty.
        QObject::connect(&client, &QTcpSocket::bytesWritten, [&client] {
            if (client.bytesToWrite() == 0) client.write(QByteArray(256 * 1024, 'x'));
        });
        client.write(bytes);
    };
}
