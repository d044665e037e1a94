#pragma once
#include <QByteArray>
#include <QString>

/// Moves byte blocks between memory and files, and enciphers blocks and texts with RC4 under the
/// MD5 hash of a password. That cipher is weak: use it for nothing new.
class n_cryptoapi {
  public:
    static constexpr int kNotWritten = -999;
    static constexpr quint32 invalid_handle_value = 0xFFFFFFFF;
    // What a caller can name to of_setprovider(). The cipher is the same under each name.
    static constexpr char key_container[] = "BzVcrRhmkyzfvx";
    static constexpr char ms_def_prov[] = "Microsoft Base Cryptographic Provider v1.0";
    static constexpr char ms_enhanced_prov[] = "Microsoft Enhanced Cryptographic Provider v1.0";
    static constexpr char ms_strong_prov[] = "Microsoft Strong Cryptographic Provider";

    /// 0, or kNotWritten when not all could be written; then the file is as it was before.
    int of_writefile(const QString& as_filename, const QByteArray& ablob_filedata) const;
    /// The number of bytes, or invalid_handle_value and an unchanged block.
    quint32 of_readfile(const QString& as_filename, QByteArray& ablob_contents) const;

    QByteArray of_encryptdecrypt(const QByteArray& ablob_data, const QString& as_password,
                                 bool ab_encrypt) const;
    QByteArray of_encrypt(const QByteArray& ablob_data, const QString& as_password) const;
    QByteArray of_decrypt(const QByteArray& ablob_data, const QString& as_password) const;
    /// With ab_removebad the result holds no tab, line break or zero: the password is varied until
    /// that is so, and one more character in front tells how. Error 999 is reported, not thrown,
    /// when no variant does.
    QString of_encrypt(const QString& as_data, const QString& as_password,
                       bool ab_removebad = false) const;
    QString of_decrypt(const QString& as_data, const QString& as_password,
                       bool ab_removebad = false) const;

    QString of_getdefaultprovider() const { return ms_strong_prov; }
    void of_setprovider(const QString& as_cryptoservice) { is_cryptoservice = as_cryptoservice; }
    /// The number and text of the system's last error.
    void of_getlasterror(quint32& aul_error, QString& as_msgtext) const;

    QString is_cryptoservice;
};
