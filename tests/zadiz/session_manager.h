/*
 * Plays the session manager's side of X11 session management inside the test process, so that a
 * test can log a program out. The constructor opens the listening sockets and keeps the local one,
 * whose address the program needs. waitForProgram() has to come first, since askToSave() and
 * logOut() use the client it brings in. Messages are handled only while one of the two waiting
 * calls runs: libSM's callbacks then set the flags that end the wait. Those callbacks hold a
 * pointer to the object, so it must stay where it was made.
 */
#pragma once
#include <QtTest>
// After Qt, whose names these headers would redefine.
#include <X11/SM/SMlib.h>
#include <poll.h>

/// The desktop's part in a logout, for one program that has its address in SESSION_MANAGER.
class SessionManager {
  public:
    SessionManager() {
        const auto trust = [](char*) { return 1; };
        char error[256];
        // libICE's default handler exits the process, which would take the test down too.
        IceSetIOErrorHandler([](IceConn) {});  // the program ends without a farewell
        if (!SmsInitialize("test", "1", welcome, this, trust, sizeof error, error) ||
            !IceListenForConnections(&count_, &listeners_, sizeof error, error))
            qFatal("%s", error);
        for (int i = 0; i < count_; ++i) {
            char* address = IceGetListenConnectionString(listeners_[i]);
            if (QByteArray(address).startsWith("unix/")) {
                address_ = address;
                local_ = listeners_[i];
                // Lets the program in without an authentication cookie.
                IceSetHostBasedAuthProc(local_, trust);
            }
            free(address);
        }
    }
    ~SessionManager() {
        if (client_) SmsCleanUp(client_);
        if (connection_) IceCloseConnection(connection_);
        IceFreeListenObjs(count_, listeners_);
    }

    const QString& address() const { return address_; }
    bool waitForProgram() {
        // Checked first, as accepting would block if no program ever came.
        if (!isReadable(IceGetListenConnectionNumber(local_))) return false;
        IceAcceptStatus status;
        connection_ = IceAcceptConnection(local_, &status);
        IceSetShutdownNegotiation(connection_, False);
        return waitFor(isRegistered_);
    }
    /// Until the program answers that it has saved.
    bool askToSave() {
        SmsSaveYourself(client_, SmSaveGlobal, True, SmInteractStyleNone, False);
        return waitFor(hasSaved_);
    }
    void logOut() { SmsDie(client_); }

  private:
    static int welcome(SmsConn client, SmPointer self, unsigned long* mask, SmsCallbacks* calls,
                       char**) {
        static_cast<SessionManager*>(self)->client_ = client;
        *mask = ~0UL;
        *calls = {};
        calls->register_client = {[](SmsConn client, SmPointer self, char*) {
                                      char name[] = "tavoren";
                                      static_cast<SessionManager*>(self)->isRegistered_ = true;
                                      return SmsRegisterClientReply(client, name);
                                  },
                                  self};
        calls->save_yourself_done = {[](SmsConn, SmPointer self, int) {
                                         static_cast<SessionManager*>(self)->hasSaved_ = true;
                                     },
                                     self};
        // The receiver owns the properties and has to free both them and their array.
        calls->set_properties.callback = [](SmsConn, SmPointer, int count, SmProp** properties) {
            std::for_each_n(properties, count, SmFreeProperty);
            free(properties);
        };
        calls->delete_properties.callback = [](SmsConn, SmPointer, int count, char** names) {
            SmFreeReasons(count, names);
        };
        return 1;
    }
    static bool isReadable(int file) {
        pollfd wanted{file, POLLIN, 0};
        return poll(&wanted, 1, 60000) == 1;
    }
    // The flag is a reference because a callback changes it inside IceProcessMessages(). A minute
    // of silence or a lost connection ends the wait with the flag still false.
    bool waitFor(const bool& flag) {
        while (!flag && isReadable(IceConnectionNumber(connection_)) &&
               IceProcessMessages(connection_, nullptr, nullptr) == IceProcessMessagesSuccess) {
        }
        return flag;
    }

    int count_ = 0;
    IceListenObj *listeners_ = nullptr, local_ = nullptr;
    IceConn connection_ = nullptr;
    SmsConn client_ = nullptr;
    QString address_;
    // Only ever set, not cleared, so one object serves one logout.
    bool isRegistered_ = false, hasSaved_ = false;
};
