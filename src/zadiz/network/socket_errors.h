#pragma once
#include <QAbstractSocket>

/// Why an operation of n_winsock failed, under the same number and text on every system.
namespace socket_errors {
enum Code {
    None = 0,
    Denied = 10013,
    TooLong = 10014,
    Invalid = 10022,
    WouldBlock = 10035,
    NoSocket = 10038,
    TooLarge = 10040,
    AddressInUse = 10048,
    BadAddress = 10049,
    Unreachable = 10051,
    Reset = 10054,
    NotConnected = 10057,
    TimedOut = 10060,
    Refused = 10061,
    NotStarted = 10093,
    HostNotFound = 11001,
};

Code fromQt(QAbstractSocket::SocketError error);
/// Empty for a number that is none of these.
QString text(qint64 code);
}  // namespace socket_errors
