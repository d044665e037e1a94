// Connections, and the sockets that listen for them.
#include <QCoreApplication>
#include <QNetworkProxy>
#include <QPointer>
#include <QTcpServer>
#include <QTcpSocket>
#include <optional>

#include "zadiz/network/n_winsock.h"
#include "zadiz/network/reset_watch.h"

/// A connection or a listening socket.
struct n_winsock::Socket {
    /// Notes the peer, which Qt forgets when it closes.
    void connected() {
        peer = stream->peerAddress();
        peerPort = stream->peerPort();
        watch.emplace(stream->socketDescriptor());
        // Or Qt would take in all that a peer sends, whether it is read or not.
        stream->setReadBufferSize(8 * max_recv_buffer);
    }
    bool isOver() const { return stream->state() == QAbstractSocket::UnconnectedState; }
    /// None while it lasts, and after the peer's orderly close.
    Error error() const {
        if (!stream || !isOver()) return socket_errors::None;
        const Error error = socket_errors::fromQt(stream->error());
        return error == socket_errors::Reset && !watch->wasReset() ? socket_errors::None : error;
    }
    int option(QAbstractSocket::SocketOption option) const {
        return stream ? std::max(0, stream->socketOption(option).toInt()) : 0;
    }
    void announce(int handle) {
        if (isAnnounced || !window || !server->hasPendingConnections()) return;
        isAnnounced = true;
        QCoreApplication::postEvent(window, new SocketNotice(message, handle));
    }

    std::unique_ptr<QTcpSocket> stream;
    std::optional<ResetWatch> watch;  ///< once it is connected
    QHostAddress peer;
    int peerPort = 0;
    bool waitsForData = true;

    std::unique_ptr<QTcpServer> server;
    QPointer<QObject> window;
    int message = 0;
    bool isAnnounced = false;
};

int n_winsock::add(std::shared_ptr<Socket> socket) {
    int handle = 1;
    while (sockets_.contains(handle))
        ++handle;
    sockets_[handle] = std::move(socket);
    return handle;
}

std::shared_ptr<n_winsock::Socket> n_winsock::socket(const char* operation, int handle) {
    if (sockets_.contains(handle)) return sockets_[handle];
    if (isStarted(operation)) fail(operation, socket_errors::NoSocket);
    return nullptr;
}

std::shared_ptr<n_winsock::Socket> n_winsock::connection(const char* operation, int handle) {
    const auto found = socket(operation, handle);
    if (!found || found->stream) return found;
    fail(operation, socket_errors::NotConnected);
    return nullptr;
}

// ---- Connections ----

int n_winsock::of_connect(const QString& as_hostname, int ai_port) {
    const char* const operation = "of_Connect";
    const QHostAddress address = firstAddress(operation, as_hostname);
    if (address.isNull()) return invalid_socket;

    const auto link = std::make_shared<Socket>();
    link->stream = std::make_unique<QTcpSocket>();
    QTcpSocket& stream = *link->stream;
    stream.setProxy(QNetworkProxy::NoProxy);
    QObject::connect(&stream, &QTcpSocket::connected, [own = link.get()] { own->connected(); });
    stream.connectToHost(address, quint16(ai_port));
    if (!wait(operation, [&] { return link->peerPort || link->isOver(); })) return invalid_socket;
    if (link->peerPort) return add(link);
    fail(operation, socket_errors::fromQt(stream.error()));
    return invalid_socket;
}

int n_winsock::of_send(int aui_socket, const QByteArray& ablob_data) {
    const char* const operation = "of_Send";
    const auto link = connection(operation, aui_socket);
    if (!link) return -1;
    QTcpSocket& stream = *link->stream;

    // Counted, as Qt also empties its buffer when the connection breaks.
    qint64 sent = 0;
    const QObject counter;
    QObject::connect(&stream, &QTcpSocket::bytesWritten, &counter, [&](qint64 n) { sent += n; });
    if (!link->isOver()) stream.write(ablob_data);
    stream.flush();
    if (!wait(operation, [&] { return sent >= ablob_data.size() || link->isOver(); })) return -1;
    if (sent >= ablob_data.size()) return int(ablob_data.size());
    fail(operation, socket_errors::fromQt(stream.error()));
    return -1;
}

int n_winsock::of_send(int aui_socket, const QString& as_data) {
    return of_send(aui_socket, toWire(as_data));
}

int n_winsock::of_recv(int aui_socket, QByteArray& ablob_data) {
    const char* const operation = "of_Recv";
    ablob_data.clear();
    const auto link = connection(operation, aui_socket);
    if (!link) return -1;
    QTcpSocket& stream = *link->stream;

    const auto isReady = [&] { return stream.bytesAvailable() > 0 || link->isOver(); };
    if (!link->waitsForData && !isReady() && !stream.waitForReadyRead(0) && !isReady()) {
        fail(operation, socket_errors::WouldBlock);
        return -1;
    }
    if (!wait(operation, isReady)) return -1;
    // What came before the end is delivered first.
    if (stream.bytesAvailable() > 0) ablob_data = stream.read(max_recv_buffer);
    if (!ablob_data.isEmpty() || !link->error()) return int(ablob_data.size());
    fail(operation, link->error());
    return -1;
}

int n_winsock::of_recv(int aui_socket, QString& as_data) {
    QByteArray bytes;
    const int count = of_recv(aui_socket, bytes);
    as_data = fromWire(count, bytes);
    return count;
}

int n_winsock::of_getpeername(int aui_socket, QString& as_ipaddress, int& ai_port) {
    const auto link = connection("of_getpeername", aui_socket);
    if (!link) return -1;
    as_ipaddress = link->peer.toString();
    ai_port = link->peerPort;
    return 0;
}

int n_winsock::of_close(int& aui_socket) {
    if (!socket("of_Close", aui_socket)) return -1;
    sockets_.erase(std::exchange(aui_socket, invalid_socket));
    return 0;
}

int n_winsock::of_getsockopt(int aui_socket, const QString& as_optname) {
    const char* const operation = "of_GetSockOpt";
    constexpr int sock_stream = 1;
    using Stream = QAbstractSocket;
    static const std::map<QString, int (*)(const Socket&)> options = {
        {"SO_ERROR", [](const Socket& s) { return int(s.error()); }},
        {"SO_RCVBUF",
         [](const Socket& s) { return s.option(Stream::ReceiveBufferSizeSocketOption); }},
        {"SO_SNDBUF", [](const Socket& s) { return s.option(Stream::SendBufferSizeSocketOption); }},
        {"SO_TYPE", [](const Socket&) { return sock_stream; }},
    };
    const auto option = options.find(as_optname.toUpper());
    if (option == options.end()) {
        report(operation, "Invalid Option Provided: " + as_optname);
        return 0;
    }
    const auto found = socket(operation, aui_socket);
    return found ? option->second(*found) : 0;
}

// ---- Listening ----

int n_winsock::of_listen(int ai_port, QObject* al_handle, int ai_event) {
    const char* const operation = "of_Listen";
    const auto listener = std::make_shared<Socket>();
    listener->window = al_handle;
    listener->message = quint16(ai_event + 1023u);
    // Qt would take a lower number for one of its own events.
    if (!al_handle || listener->message < QEvent::User) {
        fail(operation, socket_errors::Invalid);
        return invalid_socket;
    }
    const QHostAddress address = firstAddress(operation, of_gethostname());
    if (address.isNull()) return invalid_socket;

    listener->server = std::make_unique<QTcpServer>();
    QTcpServer& server = *listener->server;
    server.setProxy(QNetworkProxy::NoProxy);
    server.setListenBacklogSize(10);
    if (!server.listen(address, quint16(ai_port))) {
        fail(operation, socket_errors::fromQt(server.serverError()));
        return invalid_socket;
    }
    const int handle = add(listener);
    QObject::connect(&server, &QTcpServer::newConnection,
                     [own = listener.get(), handle] { own->announce(handle); });
    return handle;
}

int n_winsock::of_accept(int aui_socket, QString& as_ipaddress) {
    const char* const operation = "of_Accept";
    const auto listener = socket(operation, aui_socket);
    if (!listener) return socket_error;
    QTcpServer* server = listener->server.get();
    if (!server) {
        fail(operation, socket_errors::Invalid);
        return socket_error;
    }

    // A connection that is found only now is taken at once, and needs no notice.
    listener->isAnnounced = true;
    if (!server->hasPendingConnections()) server->waitForNewConnection(0);
    const auto link = std::make_shared<Socket>();
    link->stream.reset(server->nextPendingConnection());
    listener->isAnnounced = false;
    listener->announce(aui_socket);
    if (!link->stream) {
        fail(operation, socket_errors::WouldBlock);
        return socket_error;
    }
    link->stream->setParent(nullptr);  // it outlasts the listening socket
    link->waitsForData = false;
    link->connected();
    as_ipaddress = link->peer.toString();
    return add(link);
}
