#include "zadiz/network/socket_errors.h"

#include <QHash>

namespace socket_errors {
Code fromQt(QAbstractSocket::SocketError error) {
    static const QHash<QAbstractSocket::SocketError, Code> codes = {
        {QAbstractSocket::ConnectionRefusedError, Refused},
        {QAbstractSocket::RemoteHostClosedError, Reset},
        {QAbstractSocket::HostNotFoundError, HostNotFound},
        {QAbstractSocket::SocketAccessError, Denied},
        {QAbstractSocket::SocketTimeoutError, TimedOut},
        {QAbstractSocket::DatagramTooLargeError, TooLarge},
        {QAbstractSocket::AddressInUseError, AddressInUse},
        {QAbstractSocket::SocketAddressNotAvailableError, BadAddress},
    };
    return codes.value(error, Unreachable);
}

QString text(qint64 code) {
    static const QHash<qint64, QString> texts = {
        {Denied, "Access to the socket is denied."},
        {TooLong, "The name is too long."},
        {Invalid, "An argument is invalid."},
        {WouldBlock, "Nothing is waiting on the socket."},
        {NoSocket, "The handle is not an open socket."},
        {TooLarge, "The datagram is too large."},
        {AddressInUse, "The address is already in use."},
        {BadAddress, "The address is not valid."},
        {Unreachable, "The network cannot be reached."},
        {Reset, "The remote host has closed the connection."},
        {NotConnected, "The socket is not connected."},
        {TimedOut, "The remote host did not answer in time."},
        {Refused, "The remote host refused the connection."},
        {NotStarted, "Sockets have not been started."},
        {HostNotFound, "No such host is known."},
    };
    return texts.value(code);
}
}  // namespace socket_errors
