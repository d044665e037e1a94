#include "zadiz/sysutil/n_cryptoapi.h"

#include <QCryptographicHash>
#include <QtEndian>
#include <algorithm>
#include <array>
#include <cerrno>
#include <numeric>

#include "runtime/files/safe_file.h"
#include "runtime/files/text_codec.h"
#include "runtime/window/handler.h"

namespace {
/// The variants in between are left out: as characters they would be tabs and line breaks.
constexpr int kPlainVariant = 1, kFirstVariant = 14, kLastVariant = 255;

QByteArray rc4(QByteArray data, const QByteArray& key) {
    std::array<quint8, 256> state;
    std::iota(state.begin(), state.end(), 0);
    quint8 i = 0, j = 0;
    for (size_t at = 0; at < state.size(); ++at) {
        j += state[at] + quint8(key[qsizetype(at) % key.size()]);
        std::swap(state[at], state[j]);
    }
    j = 0;
    for (char& byte : data) {
        j += state[++i];
        std::swap(state[i], state[j]);
        byte ^= char(state[quint8(state[i] + state[j])]);
    }
    return data;
}

QByteArray cipher(const QByteArray& data, const QString& password) {
    return rc4(data,
               QCryptographicHash::hash(textcodec::toTurkish(password), QCryptographicHash::Md5));
}

/// Code unit by code unit: a cipher text is no valid UTF-16, and a decoder would mend it.
QString cipher(QString text, const QString& password, int variant) {
    QByteArray bytes(text.size() * 2, Qt::Uninitialized);
    qToLittleEndian<quint16>(text.constData(), text.size(), bytes.data());
    bytes =
        cipher(bytes, variant == kPlainVariant ? password : password + QString::number(variant));
    qFromLittleEndian<quint16>(bytes.constData(), text.size(), text.data());
    return text;
}

bool hasBadCharacter(const QString& text) {
    return std::ranges::any_of(std::array{u'\0', u'\t', u'\n', u'\r'},
                               [&](char16_t bad) { return text.contains(bad); });
}

/// Goes to the error log, and the caller goes on.
void reportNoVariant() {
    handler::run({}, "n_cryptoapi", "of_encrypt", [] {
        throw RuntimeError("of_EncryptData:\r\n\r\nUnable to successfully encrypt this data", 999);
    });
}
}  // namespace

int n_cryptoapi::of_writefile(const QString& as_filename, const QByteArray& ablob_filedata) const {
    return saveFile(as_filename, ablob_filedata).isEmpty() ? 0 : kNotWritten;
}

quint32 n_cryptoapi::of_readfile(const QString& as_filename, QByteArray& ablob_contents) const {
    const auto content = readFile(as_filename);
    if (!content) return invalid_handle_value;
    ablob_contents = *content;
    return quint32(content->size());
}

QByteArray n_cryptoapi::of_encryptdecrypt(const QByteArray& ablob_data, const QString& as_password,
                                          bool) const {
    return cipher(ablob_data, as_password);  // RC4 is its own inverse
}

QByteArray n_cryptoapi::of_encrypt(const QByteArray& ablob_data, const QString& as_password) const {
    return of_encryptdecrypt(ablob_data, as_password, true);
}

QByteArray n_cryptoapi::of_decrypt(const QByteArray& ablob_data, const QString& as_password) const {
    return of_encryptdecrypt(ablob_data, as_password, false);
}

QString n_cryptoapi::of_encrypt(const QString& as_data, const QString& as_password,
                                bool ab_removebad) const {
    int variant = kPlainVariant;
    QString text = cipher(as_data, as_password, variant);
    if (!ab_removebad || text.isEmpty()) return text;
    while (hasBadCharacter(text)) {
        if (variant == kLastVariant) {
            reportNoVariant();
            break;
        }
        variant = std::max(variant + 1, kFirstVariant);
        text = cipher(as_data, as_password, variant);
    }
    return QChar(variant) + text;
}

QString n_cryptoapi::of_decrypt(const QString& as_data, const QString& as_password,
                                bool ab_removebad) const {
    if (!ab_removebad || as_data.isEmpty()) return cipher(as_data, as_password, kPlainVariant);
    return cipher(as_data.mid(1), as_password, as_data.front().unicode());
}

void n_cryptoapi::of_getlasterror(quint32& aul_error, QString& as_msgtext) const {
    aul_error = quint32(errno);
    as_msgtext = qt_error_string(int(aul_error));
}
