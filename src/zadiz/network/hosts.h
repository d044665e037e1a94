#pragma once
#include <QString>

/// A server that "zadiz.ini" names in its section "GENEL", as "name" or "name:port".
struct Host {
    QString name;   ///< empty when there is none
    int port = 80;  ///< 0 when what is written is no port
};

/// "web_host", which serves the files. Without one the program stays off the network.
Host webHost();
/// "soap_host", the content service; the web host unless another is named.
Host soapHost();
