#pragma once
#include "zadiz/network/hosts.h"
#include "zadiz/network/http_answer.h"
#include "zadiz/network/n_winsock.h"

/// Sends one HTTP/1.0 request and reads the answer until the server closes. Gives its body; nothing
/// when a socket operation failed, or the answer was refused or is not whole.
///
/// QNetworkAccessManager is of no use here: it reads a head without an end for ever, in a thread
/// that cannot be stopped.
std::optional<QByteArray> httpExchange(n_winsock& winsock, const Host& host,
                                       const QByteArray& request, HttpAnswer& answer);
