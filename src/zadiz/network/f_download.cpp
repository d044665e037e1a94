#include "zadiz/network/f_download.h"

#include "runtime/files/text_codec.h"
#include "runtime/window/pointer.h"
#include "runtime/window/questions.h"
#include "zadiz/network/f_is_connected_net.h"
#include "zadiz/network/http_exchange.h"
#include "zadiz/sysutil/n_cryptoapi.h"

int f_download(const QString& as_host, const QString& as_file, int ai_port, const QString& as_user,
               const QString& as_pass, bool ab_login, const QString& as_save_file,
               QByteArray& as_blob, const DownloadLimits& limits) {
    if (as_host.isEmpty() || ai_port == 0) {
        questions::ask("Edit Error", as_host.isEmpty() ? "Server Host Name is required!"
                                                       : "Server Port is required!");
        return -1;
    }
    QString request = "GET /" + as_file + " HTTP/1.0\r\nHost: " + as_host + "\r\n";
    if (ab_login) {
        const QByteArray login = textcodec::toTurkish(as_user + ':' + as_pass);
        request += "Authorization: Basic " + n_winsock::of_encode64(login).remove("\r\n") + "\r\n";
    }

    n_winsock winsock;
    winsock.of_setmessagebox(!limits.isQuiet);
    winsock.giveUpWhen([&limits, isLate = after(timeLimits.download)] {
        return isLate() || (limits.isUnwanted && limits.isUnwanted());
    });
    HttpAnswer answer(limits.bytes);
    pointer::setWaiting(true);
    const auto body =
        httpExchange(winsock, {as_host, ai_port}, textcodec::toTurkish(request + "\r\n"), answer);
    pointer::setWaiting(false);
    if (!body || (!answer.isLengthStated() && limits.isCut && limits.isCut(*body))) return -1;
    if (!as_save_file.isEmpty()) return n_cryptoapi().of_writefile(as_save_file, *body) ? -1 : 0;
    as_blob = *body;
    return 0;
}

std::optional<QByteArray> downloadFromWebHost(const QString& file, const DownloadLimits& limits) {
    if (f_is_connected_net() <= 0) return {};
    const Host host = webHost();
    QByteArray content;
    if (f_download(host.name, file, host.port, "", "", false, "", content, limits) != 0) return {};
    return content;
}
