#pragma once
#include <QHash>
#include <QTcpServer>
#include <QTcpSocket>

/// A web server on this computer that answers as a test tells it to, while the test lets events
/// run. A path that it has not been told about is not found.
class FakeHost {
  public:
    /// Does what it likes with a connection whose request has arrived.
    using Behaviour = std::function<void(QTcpSocket&)>;

    FakeHost();

    int port() const { return server_.serverPort(); }
    /// "127.0.0.1:40123", as "zadiz.ini" names a host.
    QByteArray name() const { return "127.0.0.1:" + QByteArray::number(port()); }
    /// From now on connections are refused.
    void die() { server_.close(); }

    void serve(const QString& path, const QByteArray& body) { on(path, sends(whole(body))); }
    void on(const QString& path, const Behaviour& behaviour) { behaviours_[path] = behaviour; }

    /// An answer with its head.
    static QByteArray whole(const QByteArray& body, const QByteArray& status = "200 OK");
    /// These bytes, and then it closes.
    static Behaviour sends(const QByteArray& bytes);
    /// These bytes, and then it resets the connection.
    static Behaviour resets(const QByteArray& bytes);
    /// These bytes, and then nothing.
    static Behaviour stalls(const QByteArray& bytes = {});
    /// These bytes, and then letters for as long as they are taken.
    static Behaviour floods(const QByteArray& bytes);

    int openConnections() const;

    QList<QByteArray> requests;  ///< as they came, with their bodies
    QStringList paths;           ///< of these requests

  private:
    void answer(QTcpSocket& client);

    QTcpServer server_;
    QHash<QString, Behaviour> behaviours_;
};
