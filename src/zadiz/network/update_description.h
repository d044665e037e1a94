#pragma once
#include <QString>

/// What the web host's "zoret_update.ini" lists in its section "GENEL".
struct UpdateDescription {
    /// What is missing or unreadable stays empty.
    static UpdateDescription read(const QByteArray& file);
    /// Number by number, so that 3.0 is newer than 2.9.4. What is not dotted numbers is not newer.
    bool isNewerThan(const QString& version) const;

    QString program;  ///< "guncelleme_version"
    int patch = 0;    ///< "yama_version"
    QString media;    ///< "medya_version", any text
};
