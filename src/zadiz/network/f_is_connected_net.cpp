#include "zadiz/network/f_is_connected_net.h"

#include <QNetworkInterface>

#include "zadiz/network/hosts.h"

int f_is_connected_net() {
    constexpr int network_alive_lan = 1, network_alive_wan = 2;
    const QString host = webHost().name;
    if (host.isEmpty()) return 0;
    if (host.toLower() == "localhost" || QHostAddress(host).isLoopback()) return network_alive_lan;

    using Interface = QNetworkInterface;
    int kinds = 0;
    for (const Interface& device : Interface::allInterfaces()) {
        const auto flags = device.flags();
        if (flags.testFlags(Interface::IsUp | Interface::IsRunning) &&
            !flags.testFlag(Interface::IsLoopBack))
            kinds |= flags & Interface::IsPointToPoint ? network_alive_wan : network_alive_lan;
    }
    return kinds;
}
