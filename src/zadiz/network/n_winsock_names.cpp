// The names of hosts and of the user.
#include <QHostInfo>

#include "zadiz/network/n_winsock.h"

#ifdef Q_OS_UNIX
#include <pwd.h>
#include <unistd.h>
#endif

namespace {
/// A name of this computer or its user is shorter.
constexpr int kNameRoom = 32;

QString userName() {
#ifdef Q_OS_UNIX
    if (const passwd* user = getpwuid(geteuid())) return QString::fromLocal8Bit(user->pw_name);
#endif
    return qEnvironmentVariable("USERNAME");
}
}  // namespace

QHostAddress n_winsock::dottedAddress(const QString& text) {
    const QHostAddress address(text);
    return address.protocol() == QAbstractSocket::IPv4Protocol ? address : QHostAddress();
}

bool n_winsock::lookUp(const char* operation, const QString& name, QHostInfo& found) {
    bool isAnswered = false;
    QObject asker;  // an answer that comes too late finds it gone
    QHostInfo::lookupHost(name, &asker, [&](const QHostInfo& answer) {
        found = answer;
        isAnswered = true;
    });
    return wait(operation, [&] { return isAnswered; });
}

QHostAddress n_winsock::firstAddress(const char* operation, const QString& name) {
    if (!isStarted(operation)) return {};
    // Qt would ask the name server for the name of an address.
    if (const QHostAddress address = dottedAddress(name); !address.isNull()) return address;
    QHostInfo found;
    if (!name.trimmed().isEmpty() && !lookUp(operation, name, found)) return {};
    for (const QHostAddress& address : found.addresses())
        if (address.protocol() == QAbstractSocket::IPv4Protocol) return address;
    fail(operation, socket_errors::HostNotFound);
    return {};
}

QString n_winsock::of_getipaddress(const QString& as_hostname) {
    return firstAddress("of_GetIPAddress", as_hostname).toString();
}

QString n_winsock::of_gethostname() {
    const QString name = QHostInfo::localHostName();
    if (ib_initialized && name.size() < kNameRoom) return name;
    fail("of_GetHostName", ib_initialized ? socket_errors::TooLong : socket_errors::NotStarted);
    return QString(kNameRoom, ' ');
}

QString n_winsock::of_gethostname(const QString& as_ipaddress) {
    const char* const operation = "of_GetHostName";
    const QHostAddress address = dottedAddress(as_ipaddress);
    if (address.toIPv4Address() == 0) {
        report(operation, "The given IP Address is invalid!");
        return {};
    }
    QHostInfo found;
    if (!isStarted(operation) || !lookUp(operation, address.toString(), found)) return {};
    // Where no name is registered, Qt gives the address back.
    if (found.error() == QHostInfo::NoError && found.hostName() != address.toString())
        return found.hostName();
    fail(operation, socket_errors::HostNotFound);
    return {};
}

QString n_winsock::of_getuserid() {
    const QString name = userName();
    if (!name.isEmpty() && name.size() < kNameRoom) return name;
    const Error error = name.isEmpty() ? socket_errors::Invalid : socket_errors::TooLong;
    of_logerror(ierror, "Network Error in of_GetUserid: " + of_geterrormsg(error));
    return QString(kNameRoom, ' ');
}
