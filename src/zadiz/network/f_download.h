#pragma once
#include <QByteArray>
#include <QString>
#include <optional>

#include "zadiz/network/waiting.h"

/// When a download fails without a message, though the server would go on.
struct DownloadLimits {
    static constexpr qsizetype kText = 64 * 1024, kMedia = 32 * 1024 * 1024;

    qsizetype bytes = kMedia;
    Condition isUnwanted = {};
    /// Whether a body has lost its end; only asked when the server has not stated its length.
    std::function<bool(const QByteArray&)> isCut = {};
    bool isQuiet = false;  ///< socket failures are shown in no message box either
};

/// Fetches "/" + as_file with one HTTP/1.0 request, into the file as_save_file or, when that is
/// empty, into as_blob. Gives 0, or -1 after every failure, which leaves both as they were. Socket
/// failures are shown in a message box; a status other than 200 is not.
///
/// Events run meanwhile: windows may close, and another download may run inside this one.
int f_download(const QString& as_host, const QString& as_file, int ai_port, const QString& as_user,
               const QString& as_pass, bool ab_login, const QString& as_save_file,
               QByteArray& as_blob, const DownloadLimits& limits = {});

/// The same from the web host, into memory. Nothing after a failure, or without a network.
std::optional<QByteArray> downloadFromWebHost(const QString& file, const DownloadLimits& limits);
