// The object itself: its start and end, its reports, and texts.
#include "zadiz/network/n_winsock.h"

#include <QScopedValueRollback>
#include <QStringDecoder>
#include <QStringEncoder>

#include "runtime/files/text_codec.h"
#include "runtime/window/pointer.h"
#include "runtime/window/questions.h"

int n_winsock::of_startup() {
    ib_initialized = true;
    description_ = QStringLiteral("Qt Network ") + qVersion();
    return 0;
}

int n_winsock::of_cleanup() {
    sockets_.clear();
    ib_initialized = false;
    return 0;
}

bool n_winsock::isStarted(const char* operation) {
    if (!ib_initialized) fail(operation, socket_errors::NotStarted);
    return ib_initialized;
}

bool n_winsock::wait(const char* operation, const Condition& isDone) {
    const Waited waited = waitUntil(isDone, timeLimits.silence, isUnwanted_);
    if (waited == Waited::TimedOut) fail(operation, socket_errors::TimedOut);
    return waited == Waited::Done;
}

// ---- Reports ----

void n_winsock::of_logerror(int ai_msglevel, const QString& as_msgtext) {
    is_msgtext = as_msgtext;
    ii_msglevel = ai_msglevel;
    const QString level = QString::number(ai_msglevel);
    if (ib_errorlog) {
        const QString tag = QStringList{"Info!", "Debug", "Error"}.value(ai_msglevel, level);
        qWarning().noquote() << "n_winsock (" + tag + ")->" + as_msgtext;
        return;
    }
    // Downloads that fail behind an open box must not bury the user in more of them.
    static bool isTelling = false;
    if (!ib_messagebox || isTelling) return;
    const QScopedValueRollback telling(isTelling, true);
    const QString kind =
        QStringList{"Info Msg", "Debug Msg", "Error Msg"}.value(ai_msglevel, "Msg Level " + level);
    pointer::setWaiting(false);
    questions::ask("Winsock " + kind, as_msgtext,
                   ai_msglevel == ierror ? questions::Stop : questions::Information);
}

QString n_winsock::of_getlasterror() const {
    return lastError_ ? of_geterrormsg(lastError_) : "An unknown error has occurred!";
}

void n_winsock::fail(const char* operation, Error error) {
    lastError_ = error;
    report(operation, of_getlasterror());
}

void n_winsock::report(const char* operation, const QString& text) {
    of_logerror(ierror, QStringLiteral("Winsock Error in %1: %2").arg(operation, text));
}

// ---- Texts ----

void n_winsock::of_setunicode(bool ab_send, bool ab_recv) {
    ib_send_unicode = ab_send;
    ib_recv_unicode = ab_recv;
}

QByteArray n_winsock::toWire(const QString& text) const {
    if (!ib_send_unicode) return textcodec::toTurkish(text);
    return QStringEncoder(QStringConverter::Utf16LE)(text);
}

QString n_winsock::fromWire(int count, const QByteArray& bytes) const {
    if (count < 0) return {};
    const QString text = ib_recv_unicode ? QStringDecoder(QStringConverter::Utf16LE)(bytes)
                                         : textcodec::fromTurkish(bytes);
    return text.isNull() ? QString("") : text;
}

QString n_winsock::of_encode64(const QByteArray& ablob_data) {
    constexpr int kLine = 64;
    const QByteArray digits = ablob_data.toBase64();
    QString text("");
    for (qsizetype at = 0; at < digits.size(); at += kLine)
        text += QString::fromLatin1(digits.mid(at, kLine)) + "\r\n";
    return text;
}

QByteArray n_winsock::of_decode64(const QString& as_encoded) {
    const QByteArray digits = as_encoded.toLatin1().simplified().replace(" ", "");
    const auto bytes =
        QByteArray::fromBase64Encoding(digits, QByteArray::AbortOnBase64DecodingErrors);
    return bytes ? *bytes : QByteArray();
}

namespace {
/// Unlike QString::trimmed() it leaves tabs and line breaks.
QStringView withoutBlanks(QStringView text) {
    while (text.startsWith(' '))
        text = text.sliced(1);
    while (text.endsWith(' '))
        text.chop(1);
    return text;
}
}  // namespace

int n_winsock::of_parse(const QString& as_text, const QString& as_sep, QStringList& as_array) {
    QStringList pieces;
    QStringView rest = as_text;
    for (qsizetype at; !as_sep.isEmpty() && (at = rest.indexOf(as_sep)) >= 0;) {
        pieces << withoutBlanks(rest.first(at)).toString();
        rest = withoutBlanks(rest.sliced(at + 1));
    }
    if (!as_text.isEmpty()) pieces << withoutBlanks(rest).toString();
    as_array = pieces;
    return int(pieces.size());
}
