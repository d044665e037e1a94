#include "zadiz/network/reset_watch.h"

#ifdef Q_OS_UNIX
#include <fcntl.h>
#include <sys/socket.h>
#include <unistd.h>

ResetWatch::ResetWatch(qintptr descriptor) : handle_(fcntl(int(descriptor), F_DUPFD_CLOEXEC, 0)) {}

ResetWatch::~ResetWatch() {
    if (handle_ >= 0) close(handle_);
}

/// After an orderly close our own half is still open, and the socket still has its peer.
bool ResetWatch::wasReset() const {
    sockaddr_storage peer;
    socklen_t size = sizeof peer;
    return handle_ >= 0 && getpeername(handle_, reinterpret_cast<sockaddr*>(&peer), &size) != 0;
}
#else
ResetWatch::ResetWatch(qintptr) {}
ResetWatch::~ResetWatch() = default;
bool ResetWatch::wasReset() const { return false; }
#endif
