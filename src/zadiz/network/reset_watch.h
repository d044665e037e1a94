#pragma once
#include <QtGlobal>

/// Tells a connection that the peer has reset from one that it has closed in good order. Qt reports
/// both as a close and gives its socket up at once, so this holds a second handle to that socket,
/// which stays open for as long as the watch lives. Only on Unix; elsewhere it sees no reset.
class ResetWatch {
  public:
    /// Of a connected socket.
    explicit ResetWatch(qintptr descriptor);
    ResetWatch(const ResetWatch&) = delete;
    ~ResetWatch();

    bool wasReset() const;

  private:
    int handle_ = -1;
};
