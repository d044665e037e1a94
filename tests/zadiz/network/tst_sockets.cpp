// The socket wrapper and the download, over this computer's own address.
#include <QUdpSocket>
#include <QtTest>

#include "support/answers.h"
#include "support/fake_host.h"
#include "support/working_folder.h"
#include "zadiz/network/f_download.h"
#include "zadiz/network/f_is_connected_net.h"
#include "zadiz/network/hosts.h"
#include "zadiz/network/http_answer.h"
#include "zadiz/network/n_winsock.h"

using namespace std::chrono_literals;
// Lets the type be a column of test data, as badHost_data() needs.
Q_DECLARE_METATYPE(FakeHost::Behaviour)

namespace {
const QString kHere = "127.0.0.1";
// The head states no length, so a body after it runs until the host closes the connection.
const QByteArray kHead = "HTTP/1.0 200 OK\r\n\r\n";

// The temporary host gives its port up at the end of the statement, so the number returned belongs
// to a port on which nothing listens any more.
int freePort() { return FakeHost().port(); }

/// "of_Connect" for each box that tells of a failure in that operation.
QString failures(Answers& answers) {
    // Takes the texts and empties the record, so each call tells only what came since the last
    // one. Boxes of another form do not match the pattern and come back whole.
    QStringList operations = answers.texts();
    answers.asked.clear();
    static const QRegularExpression box(R"(^Winsock Error Msg: Winsock Error in (\w+): .+)");
    return operations.replaceInStrings(box, "\\1").join(' ');
}

// Records the notices a listening socket posts to its window. The cast is unchecked, so nothing
// else may post custom events to this object.
struct Listener : QObject {
    void customEvent(QEvent* event) override {
        const auto* notice = static_cast<SocketNotice*>(event);
        notices << QList<int>{notice->type(), notice->wparam, notice->lparam};
    }
    QList<QList<int>> notices;
};
}  // namespace

class tst_sockets : public QObject {
    Q_OBJECT

    const WorkingFolder folder_;
    // Declared before the socket wrapper, so it is destroyed after it and can still answer a box
    // raised while the wrapper goes.
    Answers answers_;
    n_winsock winsock_;

    // With a file name the body goes to that file and the blob stays as it was; with an empty name
    // it goes to the blob.
    static int download(const FakeHost& host, const QString& file, QByteArray& blob) {
        return f_download(kHere, "a", host.port(), "", "", false, file, blob);
    }

  private slots:
    void init() {
        // Sets the whole structure anew, because some tests shorten a limit and the next one must
        // not inherit it.
        timeLimits = {.silence = 60s};
        winsock_.of_startup();
        winsock_.of_setunicode(true, true);
    }
    void cleanup() {
        winsock_.of_cleanup();
        // A test has to collect the failures it expects; what remains here counts as unexpected.
        // The wait cursor must also have been given back.
        QCOMPARE(failures(answers_), "");
        QVERIFY(!QApplication::overrideCursor());
    }

    void reports() {
        n_winsock winsock;
        QCOMPARE(winsock.of_getdescription(), "");
        QCOMPARE(winsock.of_getlasterror(), "An unknown error has occurred!");
        QCOMPARE(winsock.of_geterrormsg(4711), "");
        QCOMPARE(winsock.of_connect(kHere, 80), 0);  // not started
        QCOMPARE(answers_.asked.last().icon, questions::Stop);
        QCOMPARE(failures(answers_), "of_Connect");

        winsock.of_logerror(7, "a");
        winsock.of_logerror(1, "b");
        winsock.of_seterrorlog(true);
        // The message must be announced before it is logged, and the test fails if it does not
        // come.
        QTest::ignoreMessage(QtWarningMsg, "n_winsock (Error)->c");
        winsock.of_logerror(2, "c");
        winsock.of_seterrorlog(false);
        winsock.of_setmessagebox(false);
        winsock.of_logerror(0, "d");
        QCOMPARE(winsock.is_msgtext, "d");
        // Only the first two calls open a box: "c" went to the log instead, and "d" came after
        // boxes had been turned off, so just the message text holds it.
        QCOMPARE(failures(answers_), "Winsock Msg Level 7: a Winsock Debug Msg: b");
    }

    void base64() {
        QCOMPARE(n_winsock::of_encode64(""), "");
        QCOMPARE(n_winsock::of_encode64("a"), "YQ==\r\n");
        // 48 bytes are 16 groups of three and give a full line of 64 characters. The 49th byte
        // starts a new line, and each line, the last included, ends in a line break.
        const QString line = QString("YWFh").repeated(16) + "\r\n";
        QCOMPARE(n_winsock::of_encode64(QByteArray(48, 'a')), line);
        QCOMPARE(n_winsock::of_encode64(QByteArray(49, 'a')), line + "YQ==\r\n");
        QCOMPARE(n_winsock::of_decode64(line + "YQ==\r\n"), QByteArray(49, 'a'));
        QCOMPARE(n_winsock::of_decode64("YW*h"), "");
    }

    void splitting() {
        // An empty text has no pieces, but one of spaces has a single empty piece. Spaces around a
        // piece are cut while a tab stays, and the old content of the list must be gone.
        const std::pair<QString, QStringList> cases[] = {
            {"", {}},     {"a,,b", {"a", "", "b"}},    {",a,", {"", "a", ""}},
            {"  ", {""}}, {" a , b\t ", {"a", "b\t"}}, {" a b ", {"a b"}}};
        for (const auto& [text, expected] : cases) {
            QStringList pieces = {"old"};
            QCOMPARE(n_winsock::of_parse(text, ",", pieces), expected.size());
            QCOMPARE(pieces, expected);
        }
    }

    void connection() {
        QTcpServer server;
        QVERIFY(server.listen(QHostAddress::LocalHost));
        // The port passes through a signed 16-bit number: 50000 arrives as -15536 and must still
        // reach the server.
        int socket = winsock_.of_connect("localhost", qint16(server.serverPort()));
        QTRY_VERIFY(server.hasPendingConnections());
        QTcpSocket& peer = *server.nextPendingConnection();

        // Two characters take four bytes as UTF-16, and two once Unicode is switched off for
        // sending. With the 32767 bytes that follow, the peer gets 4 + 2 + 32767 = 32773.
        QCOMPARE(winsock_.of_send(socket, QString("ağ")), 4);
        winsock_.of_setunicode(false, true);
        QCOMPARE(winsock_.of_send(socket, QString("ağ")), 2);
        QCOMPARE(winsock_.of_send(socket, QByteArray(32767, 'x')), 32767);
        QTRY_COMPARE(peer.bytesAvailable(), 32773);
        // The first four bytes are the UTF-16 text with the low byte first, then come "a" and 0xf0
        // in the single-byte form, then the first "x". The literal is split because the "a" would
        // otherwise be read as a further hex digit, and the length is stated because of the zero
        // byte.
        QCOMPARE(peer.readAll().left(7), QByteArray("a\0\x1f\x01"
                                                    "a\xf0x",
                                                    7));

        QCOMPARE(winsock_.of_getsockopt(socket, "so_type"), 1);
        QCOMPARE(winsock_.of_getsockopt(socket, "SO_ERROR"), 0);
        QVERIFY(winsock_.of_getsockopt(socket, "SO_RCVBUF") > 0);
        QVERIFY(winsock_.of_getsockopt(socket, "SO_SNDBUF") > 0);
        QCOMPARE(winsock_.of_getsockopt(socket, "so_none"), 0);
        QVERIFY(winsock_.is_msgtext.endsWith(": Invalid Option Provided: so_none"));

        // Four bytes make two UTF-16 characters, as receiving still uses Unicode. After that, 0
        // with an empty text means that the peer has closed, while -1 with a null text means a
        // failure.
        peer.write("a\0b\0", 4);
        peer.disconnectFromHost();
        QString text, address;
        QCOMPARE(winsock_.of_recv(socket, text), 4);
        QCOMPARE(text, "ab");
        QCOMPARE(winsock_.of_recv(socket, text), 0);
        QVERIFY(text.isEmpty() && !text.isNull());
        int port = 0;
        QCOMPARE(winsock_.of_getpeername(socket, address, port), 0);
        QCOMPARE(address, kHere);
        QCOMPARE(port, server.serverPort());
        QCOMPARE(winsock_.of_send(socket, text + "late"), -1);

        // Closing sets the caller's variable to 0, so the second close and the read after it fail
        // instead of reaching a socket that is gone.
        QCOMPARE(winsock_.of_close(socket), 0);
        QCOMPARE(socket, 0);
        QCOMPARE(winsock_.of_close(socket), -1);
        QCOMPARE(winsock_.of_recv(socket, text), -1);
        QVERIFY(text.isNull());
        QCOMPARE(winsock_.of_connect(kHere, freePort()), 0);
        QCOMPARE(winsock_.of_connect("", 80), 0);
        QCOMPARE(failures(answers_),
                 "of_GetSockOpt of_Send of_Close of_Recv of_Connect of_Connect");
    }

    void names() {
        QCOMPARE(winsock_.of_getipaddress("localhost"), kHere);
        QCOMPARE(winsock_.of_getipaddress(winsock_.of_gethostname(kHere)), kHere);
        QVERIFY(!winsock_.of_getuserid().trimmed().isEmpty());
        // Each call must give an empty name and one failure. "::1" is a valid IPv6 address, but
        // only the IPv4 form is taken here.
        for (const char* invalid : {"0.0.0.0", "1.2.3.x", "::1", ""}) {
            QCOMPARE(winsock_.of_gethostname(invalid), "");
            QVERIFY(winsock_.is_msgtext.endsWith(": The given IP Address is invalid!"));
            QCOMPARE(failures(answers_), "of_GetHostName");
        }
        QCOMPARE(n_winsock().of_gethostname(), QString(32, ' '));  // not started
        QCOMPARE(failures(answers_), "of_GetHostName");
    }

    void listening() {
        const QString own = winsock_.of_getipaddress(winsock_.of_gethostname());
        if (own.isEmpty()) {
            // cleanup() runs after a skip too and would report the failed look-up, so the record
            // is emptied first.
            answers_.asked.clear();
            QSKIP("This computer's name has no address.");
        }
        Listener window;
        const int port = freePort();
        int server = winsock_.of_listen(port, &window, 75);
        QString address = "old";
        // The port is taken, so listening again gives 0. Accepting with nobody waiting gives 65535
        // and leaves the address untouched.
        QCOMPARE(winsock_.of_listen(port, &window, 1), 0);
        QCOMPARE(winsock_.of_accept(server, address), 65535);
        QCOMPARE(address, "old");
        QCOMPARE(failures(answers_), "of_Listen of_Accept");

        // The second connection is announced only when the first has been taken.
        const int first = winsock_.of_connect(own, port);
        winsock_.of_connect(own, port);
        // Two clients have connected, yet only one notice may be there; accepting the first brings
        // the second.
        QTRY_COMPARE(window.notices, (QList<QList<int>>{{1098, server, 8}}));
        const int accepted = winsock_.of_accept(server, address);
        QVERIFY(!QHostAddress(address).isNull());
        QTRY_COMPARE(window.notices.size(), 2);
        QCOMPARE(winsock_.of_close(server), 0);

        QString text;
        // Reading from an accepted socket does not wait: with nothing sent yet it fails at once.
        // That is why its text is polled for below, while the connecting side reads directly.
        QCOMPARE(winsock_.of_recv(accepted, text), -1);
        QCOMPARE(failures(answers_), "of_Recv");
        winsock_.of_send(accepted, QString("selam"));
        winsock_.of_recv(first, text);
        QCOMPARE(text, "selam");
        winsock_.of_send(first, QString("aleyküm"));
        QVERIFY(QTest::qWaitFor([&] { return winsock_.of_recv(accepted, text) > 0; }));
        QCOMPARE(text, "aleyküm");
        // Each poll that came too early may have left a failure, and their number depends on
        // timing.
        answers_.asked.clear();
    }

    void datagrams() {
        const int port = freePort();
        QString text, sender;
        // The sending is put off until events are processed, so that the receiver is already
        // waiting on the port when the datagram leaves. The length of the text passed in sets the
        // room for the answer.
        const auto receive = [&](const QString& sent, const QString& room) {
            QTimer::singleShot(0, this, [&] { winsock_.of_sendto(kHere, port, sent); });
            return winsock_.of_recvfrom(port, text = room, sender);
        };
        // Room for two characters is four bytes. "abc" needs six as UTF-16 and is refused, "ağ"
        // just fits, and without Unicode the four characters of "ağaç" fit as well. An empty
        // datagram is a success with 0 bytes and a known sender.
        QCOMPARE(receive("abc", "12"), -1);
        QVERIFY(text.isNull() && sender.isEmpty());
        QCOMPARE(receive("", ""), 0);
        QVERIFY(!text.isNull() && sender == kHere);
        QCOMPARE(receive("ağ", "12"), 4);
        QCOMPARE(text, "ağ");
        winsock_.of_setunicode(false, false);
        QCOMPARE(receive("ağaç", "12"), 4);
        QCOMPARE(text, "ağaç");

        // The target has to be an address, not a name, and 70000 bytes are more than one UDP
        // datagram can carry.
        QCOMPARE(winsock_.of_sendto("localhost", port, text), -1);
        QCOMPARE(winsock_.of_sendto(kHere, port, QByteArray(70000, 'x')), -1);
        QUdpSocket other;
        // While another socket holds the port, receiving on it must fail.
        QVERIFY(other.bind(QHostAddress::AnyIPv4, quint16(port)));
        QCOMPARE(winsock_.of_recvfrom(port, text, sender), -1);
        QCOMPARE(failures(answers_), "of_RecvFrom of_SendTo of_SendTo of_RecvFrom");
    }

    void request() {
        FakeHost host;
        QByteArray blob;
        download(host, "", blob);
        // The user name, a colon and the empty password make 49 bytes, one more than fits a line
        // of of_encode64(). In the header the code must run on without that line break, which
        // would end the header early.
        f_download(kHere, "ses/1.mp3", host.port(), QString(48, 'a'), "", true, "", blob);
        QCOMPARE(
            host.requests,
            (QByteArrayList{"GET /a HTTP/1.0\r\nHost: 127.0.0.1\r\n\r\n",
                            "GET /ses/1.mp3 HTTP/1.0\r\nHost: 127.0.0.1\r\nAuthorization: Basic " +
                                QByteArray("YWFh").repeated(16) + "Og==\r\n\r\n"}));
        QCOMPARE(f_download("", "a", 0, "", "", false, "", blob), -1);
        QCOMPARE(f_download(kHere, "a", 0, "", "", false, "", blob), -1);
        QCOMPARE(failures(answers_),
                 "Edit Error: Server Host Name is required! Edit Error: Server Port is required!");
    }

    void answer_data() {
        QTest::addColumn<QByteArray>("bytes");
        QTest::addColumn<QByteArray>("body");
        const auto with = [](const QByteArray& line) {
            return "HTTP/1.1 200 OK\r\n" + line + "\r\n\r\nabc";
        };
        // Stands for "no body given"; none of the accepted bodies has this text.
        const QByteArray refused = "refused";
        // A stated length is a minimum: 2 with three bytes gives all three, 4 with three bytes is
        // refused. The header name counts in any case but only as a whole, and the status must be
        // exactly 200 in the first line. The long body has 11 bytes against the limit of 10 set in
        // answer().
        const std::tuple<const char*, QByteArray, QByteArray> cases[] = {
            {"to the close", kHead + "a\r\n\r\nb", "a\r\n\r\nb"},
            {"empty", kHead, ""},
            {"another reason", "HTTP/1.1 200 Tamam\r\n\r\nabc", "abc"},
            {"longer than stated", with("Content-Length: 2"), "abc"},
            {"another length", with("X-Content-Length: 4"), "abc"},
            {"cut", with("content-length:4"), refused},
            {"no end to the length", with("Content-Length: 99999999999999999999"), refused},
            {"in chunks", with("transfer-encoding: chunked"), refused},
            {"404", "HTTP/1.0 404 Not Found\r\nX: 200 OK\r\n\r\nabc", refused},
            {"2000", "HTTP/1.0 2000 OK\r\n\r\nabc", refused},
            {"half a head", "HTTP/1.0 200 OK\r\n", refused},
            {"nothing", "", refused},
            {"long head", with(QByteArray(HttpAnswer::kLongestHead, 'x')), refused},
            {"long body", kHead + QByteArray(11, 'x'), refused},
        };
        for (const auto& [name, bytes, body] : cases)
            QTest::newRow(name) << bytes << body;
    }
    void answer() {
        QFETCH(QByteArray, bytes);
        // The same bytes are fed singly, in sevens and in one piece, so the end of the head and
        // the header lines are cut at many places without changing the result.
        for (const int block : {1, 7, 100000}) {
            HttpAnswer answer(10);
            for (qsizetype at = 0; at < bytes.size(); at += block)
                answer.add(bytes.mid(at, block));
            QTEST(answer.body().value_or("refused"), "body");
        }
    }

    void delivery() {
        FakeHost host;
        QByteArray body, blob = "old";
        // Nearly two million bytes with a zero after each number: too much for one read, and text
        // handling that stops at a zero would show.
        for (int i = 0; i < 300000; ++i)
            body += QByteArray::number(i) + '\0';
        host.serve("/a", body);
        QCOMPARE(download(host, "no folder/file", blob), -1);
        QCOMPARE(download(host, "file", blob), 0);
        QVERIFY(folder_.read("file") == body && blob == "old");

        QByteArray inner;
        // The inner download starts from the event loop while the outer one waits, so the two must
        // not share a buffer.
        QTimer::singleShot(0, this, [&] { download(host, "", inner); });
        QCOMPARE(download(host, "", blob), 0);
        QVERIFY(blob == body && inner == body);
    }

    void badHost_data() {
        QTest::addColumn<FakeHost::Behaviour>("behaviour");
        QTest::addColumn<bool>("isSilent");
        QTest::newRow("cut") << FakeHost::sends(FakeHost::whole("abc").chopped(1)) << false;
        QTest::newRow("closes") << FakeHost::sends("") << false;
        // The host keeps the connection open after its refusal. The download has to give up on the
        // status itself, since waiting would end in a reported silence.
        QTest::newRow("moved") << FakeHost::stalls("HTTP/1.0 301 Moved\r\n\r\n") << false;
        QTest::newRow("endless head") << FakeHost::floods("HTTP/1.0 200 OK\r\n") << false;
        QTest::newRow("endless body") << FakeHost::floods(kHead) << false;
        QTest::newRow("silent") << FakeHost::stalls() << true;
        QTest::newRow("falls silent") << FakeHost::stalls(kHead + "abc") << true;
    }
    void badHost() {
        QFETCH(FakeHost::Behaviour, behaviour);
        QFETCH(bool, isSilent);
        FakeHost host;
        host.on("/a", behaviour);
        // Only the silent hosts get the short limit. The others keep 60 seconds and must be given
        // up for another reason, without a box.
        if (isSilent) timeLimits.silence = 500ms;
        folder_.write("file", "old");
        QByteArray blob = "old";
        QCOMPARE(download(host, "file", blob), -1);
        QCOMPARE(download(host, "", blob), -1);
        QVERIFY(folder_.read("file") == "old" && blob == "old");
        QCOMPARE(failures(answers_), isSilent ? "of_Recv of_Recv" : "");
        // The host must see its connections end, so a download that fails has to close its socket
        // too.
        QTRY_COMPARE(host.openConnections(), 0);
    }

    void aBodyWithoutALengthIsWholeAfterACloseButNotAfterAReset() {
        FakeHost host;
        QByteArray blob;
        host.on("/a", FakeHost::sends(kHead + "abc"));
        QCOMPARE(download(host, "", blob), 0);
        // Without a stated length only an orderly close marks the end of the body. After a reset
        // the "a" may be just a part, so the download fails and the blob keeps "abc" from the one
        // before.
        host.on("/a", FakeHost::resets(kHead + "a"));
        QCOMPARE(download(host, "", blob), -1);
        QCOMPARE(blob, "abc");
        QCOMPARE(failures(answers_), "of_Recv");
    }

    void trickleEnds() {
        FakeHost host;
        host.on("/a", [](QTcpSocket& client) {
            client.write(kHead);
            // The timer is a child of the connection and goes with it, so the captured reference
            // stays valid for as long as the timer can fire.
            auto* drip = new QTimer(&client);
            drip->callOnTimeout([&client] { client.write("x"); });
            drip->start(10);
        });
        // A byte every 10 ms keeps the host from ever counting as silent, so only the limit on the
        // whole download can end it.
        timeLimits.download = 300ms;
        QByteArray blob;
        QCOMPARE(download(host, "", blob), -1);
    }

    void hosts() {
        // Rewrites the settings file and then asks for both hosts, so each check sees only its own
        // lines.
        const auto named = [&](const QByteArray& lines) {
            folder_.write("zadiz.ini", "[GENEL]\n" + lines);
            return QString("%1 %2 %3 %4")
                .arg(webHost().name)
                .arg(webHost().port)
                .arg(soapHost().name)
                .arg(soapHost().port);
        };
        // Without a web host the name is empty and the port the usual 80.
        QCOMPARE(named("soap_host=b:81"), " 80 b 81");
        QCOMPARE(f_is_connected_net(), 0);
        // 65536 is one above the highest port and gives 0, while a host without a port gets 80.
        QCOMPARE(named("web_host=a:65536\nsoap_host=b"), "a 0 b 80");
        // An empty SOAP host takes over both the name and the port of the web host.
        QCOMPARE(named("web_host=localhost:8080\nsoap_host="), "localhost 8080 localhost 8080");
        QCOMPARE(f_is_connected_net(), 1);
    }
};

QTEST_MAIN(tst_sockets)
#include "tst_sockets.moc"
