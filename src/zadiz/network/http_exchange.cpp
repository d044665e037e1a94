#include "zadiz/network/http_exchange.h"

#include <QScopeGuard>

std::optional<QByteArray> httpExchange(n_winsock& winsock, const Host& host,
                                       const QByteArray& request, HttpAnswer& answer) {
    winsock.of_startup();
    int socket = winsock.of_connect(host.name, host.port);
    if (socket == n_winsock::invalid_socket) return {};
    const auto closer = qScopeGuard([&] { winsock.of_close(socket); });
    if (winsock.of_send(socket, request) < 1) return {};

    QByteArray block;
    while (true) {
        const int count = winsock.of_recv(socket, block);
        if (count == 0) return answer.body();
        if (count < 0 || !answer.add(block)) return {};
    }
}
