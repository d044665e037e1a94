#include "zadiz/network/hosts.h"

#include "runtime/files/settings_file.h"
#include "zadiz/app/maker.h"

namespace {
Host namedHost(const char* key, const char* missing) {
    const QString text = SettingsFile("zadiz.ini").value("GENEL", key, missing);
    Host host{text.section(':', 0, 0).trimmed()};
    if (text.contains(':')) host.port = text.section(':', 1).toUShort();
    return host;
}
}  // namespace

Host webHost() { return namedHost("web_host", maker::kWebHost); }

Host soapHost() {
    const Host host = namedHost("soap_host", "");
    return host.name.isEmpty() ? webHost() : host;
}
