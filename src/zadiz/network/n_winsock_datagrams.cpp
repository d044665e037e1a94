// Single datagrams.
#include <QNetworkDatagram>
#include <QNetworkProxy>
#include <QUdpSocket>

#include "zadiz/network/n_winsock.h"

int n_winsock::of_sendto(const QString& as_ipaddress, int ai_port, const QByteArray& ablob_data) {
    const char* const operation = "of_SendTo";
    if (!isStarted(operation)) return -1;
    // Qt reports success for a datagram to no address, and would send one to everybody.
    const QHostAddress address = dottedAddress(as_ipaddress);
    if (address.isNull() || address.isBroadcast()) {
        fail(operation, socket_errors::BadAddress);
        return -1;
    }
    QUdpSocket sender;
    sender.setProxy(QNetworkProxy::NoProxy);
    const qint64 count = sender.writeDatagram(ablob_data, address, quint16(ai_port));
    if (count >= 0) return int(count);
    fail(operation, socket_errors::fromQt(sender.error()));
    return -1;
}

int n_winsock::of_sendto(const QString& as_ipaddress, int ai_port, const QString& as_data) {
    return of_sendto(as_ipaddress, ai_port, toWire(as_data));
}

int n_winsock::of_recvfrom(int ai_port, QByteArray& ablob_data, QString& as_ipaddress) {
    const char* const operation = "of_RecvFrom";
    if (!isStarted(operation)) return -1;
    QUdpSocket receiver;
    receiver.setProxy(QNetworkProxy::NoProxy);
    if (!receiver.bind(QHostAddress::AnyIPv4, quint16(ai_port), QUdpSocket::DontShareAddress)) {
        fail(operation, socket_errors::fromQt(receiver.error()));
        return -1;
    }
    if (!wait(operation, [&] { return receiver.hasPendingDatagrams(); })) return -1;
    const QNetworkDatagram datagram = receiver.receiveDatagram();
    if (!datagram.isValid() || datagram.data().size() > ablob_data.size()) {
        fail(operation, datagram.isValid() ? socket_errors::TooLarge
                                           : socket_errors::fromQt(receiver.error()));
        return -1;
    }
    ablob_data = datagram.data();
    as_ipaddress = datagram.senderAddress().toString();
    return int(ablob_data.size());
}

int n_winsock::of_recvfrom(int ai_port, QString& as_data, QString& as_ipaddress) {
    QByteArray bytes(2 * as_data.size(), '\0');
    const int count = of_recvfrom(ai_port, bytes, as_ipaddress);
    as_data = fromWire(count, bytes);
    return count;
}
