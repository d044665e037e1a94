#pragma once
#include <QEvent>
#include <QHostAddress>
#include <QStringList>
#include <map>
#include <memory>

#include "zadiz/network/socket_errors.h"
#include "zadiz/network/waiting.h"

class QHostInfo;

/// Posted to the window of n_winsock::of_listen() when a connection waits to be accepted.
struct SocketNotice : QEvent {
    static constexpr int kAccept = 8;
    SocketNotice(int message, int socket) : QEvent(Type(message)), wparam(socket) {}

    int wparam;            ///< the listening socket
    int lparam = kAccept;  ///< an error would stand in the high word
};

/// IPv4 sockets whose operations return when they are done. Events run while one waits, for no
/// longer than timeLimits.silence. Every failure is reported through of_logerror(), by default in a
/// message box, before the operation gives its failure value.
///
/// Sockets are numbers from 1 that belong to one object; they end with it. Of a port the low 16
/// bits count, so that it may be given as a negative number.
class n_winsock {
  public:
    static constexpr int invalid_socket = 0, socket_error = 65535;
    static constexpr int max_recv_buffer = 32766;
    static constexpr int iinfo = 0, idebug = 1, ierror = 2;

    n_winsock() = default;
    n_winsock(const n_winsock&) = delete;

    /// All that touches the network fails before the one and after the other. Both give 0.
    int of_startup();
    int of_cleanup();
    QString of_getdescription() const { return description_; }
    /// Whether texts travel as UTF-16 (as at first) or in Windows-1254.
    void of_setunicode(bool ab_send, bool ab_recv);
    /// As soon as this holds, whatever would wait fails without a report.
    void giveUpWhen(Condition isUnwanted) { isUnwanted_ = std::move(isUnwanted); }

    // Reports. The error log is Qt's message log; while it is on there is no box.
    void of_setmessagebox(bool ab_messagebox) { ib_messagebox = ab_messagebox; }
    void of_seterrorlog(bool ab_errorlog) { ib_errorlog = ab_errorlog; }
    void of_logerror(int ai_msglevel, const QString& as_msgtext);
    QString of_getlasterror() const;
    static QString of_geterrormsg(quint32 aul_error) { return socket_errors::text(aul_error); }
    QString is_msgtext;  ///< of the last report
    int ii_msglevel = 0;

    // Texts
    /// Lines of 64 characters, each ending in CR LF.
    static QString of_encode64(const QByteArray& ablob_data);
    /// Empty for what is not Base64.
    static QByteArray of_decode64(const QString& as_encoded);
    /// The pieces between separators without the blanks around them, empty ones too, and how many.
    static int of_parse(const QString& as_text, const QString& as_sep, QStringList& as_array);

    // Connections. Sending and receiving give the number of bytes, or -1.
    /// To the first address of the host; invalid_socket on failure.
    int of_connect(const QString& as_hostname, int ai_port);
    int of_send(int aui_socket, const QByteArray& ablob_data);
    int of_send(int aui_socket, const QString& as_data);
    /// What has arrived, up to max_recv_buffer; 0 when the peer has closed and all is read.
    int of_recv(int aui_socket, QByteArray& ablob_data);
    /// The text is null after a failure.
    int of_recv(int aui_socket, QString& as_data);
    int of_getpeername(int aui_socket, QString& as_ipaddress, int& ai_port);
    /// 0, and the handle becomes invalid_socket; or -1.
    int of_close(int& aui_socket);
    /// SO_ERROR, SO_RCVBUF, SO_SNDBUF or SO_TYPE in any letter case; 0 on failure.
    int of_getsockopt(int aui_socket, const QString& as_optname);

    // Listening
    /// On the first address of this computer's name; invalid_socket on failure. The window gets a
    /// SocketNotice of the type 1023 + ai_event, and the next one only after of_accept().
    int of_listen(int ai_port, QObject* al_handle, int ai_event);
    /// socket_error when no connection waits. Receiving on the new socket does not wait either.
    int of_accept(int aui_socket, QString& as_ipaddress);

    // Datagrams, each on a socket of its own. They give the number of bytes, or -1.
    /// To a dotted address; names are not looked up.
    int of_sendto(const QString& as_ipaddress, int ai_port, const QByteArray& ablob_data);
    int of_sendto(const QString& as_ipaddress, int ai_port, const QString& as_data);
    /// The size of the data on entry is the most that is taken; a larger datagram is a failure.
    int of_recvfrom(int ai_port, QByteArray& ablob_data, QString& as_ipaddress);
    /// Two bytes are taken for each character on entry. The text is null after a failure.
    int of_recvfrom(int ai_port, QString& as_data, QString& as_ipaddress);

    // Names. Those of this computer and of the user are 32 blanks after a failure, the others
    // empty.
    QString of_gethostname();
    QString of_gethostname(const QString& as_ipaddress);
    QString of_getipaddress(const QString& as_hostname);
    QString of_getuserid();

  private:
    struct Socket;
    using Error = socket_errors::Code;

    /// Reports the failure of an operation.
    void fail(const char* operation, Error error);
    void report(const char* operation, const QString& text);
    // These report their failure under the operation's name, and give false or null.
    bool isStarted(const char* operation);
    bool wait(const char* operation, const Condition& isDone);
    bool lookUp(const char* operation, const QString& name, QHostInfo& found);
    QHostAddress firstAddress(const char* operation, const QString& name);
    /// Shared, as a handler that runs during a wait may close it.
    std::shared_ptr<Socket> socket(const char* operation, int handle);
    std::shared_ptr<Socket> connection(const char* operation, int handle);

    int add(std::shared_ptr<Socket> socket);
    /// Null for a text that is no dotted address.
    static QHostAddress dottedAddress(const QString& text);
    QByteArray toWire(const QString& text) const;
    /// Null after a failed receive.
    QString fromWire(int count, const QByteArray& bytes) const;

    bool ib_initialized = false;
    bool ib_send_unicode = true, ib_recv_unicode = true;
    bool ib_errorlog = false, ib_messagebox = true;
    QString description_;
    Error lastError_ = socket_errors::None;
    Condition isUnwanted_;
    std::map<int, std::shared_ptr<Socket>> sockets_;
};
