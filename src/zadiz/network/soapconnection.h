#pragma once
#include <memory>

#include "zadiz/network/hosts.h"
#include "zadiz/network/soap_message.h"

/// Carries the calls of a service's proxy to the host that "zadiz.ini" names for it.
class soapconnection {
  public:
    /// From now on that file holds the text of the last answer in UTF-8, or its bytes if they are
    /// no text.
    void setsoaplogfile(const QString& file) { logFile_ = file; }

    /// Makes a proxy that calls through this connection, as it is now. Gives 0, or -1 when the host
    /// and the proxy's kPath make no address.
    template <class Proxy>
    int createinstance(std::unique_ptr<Proxy>& proxy) {
        if (!bindTo(Proxy::kPath)) return -1;
        proxy = std::make_unique<Proxy>(*this);
        return 0;
    }

    /// The result of a call; throws a soapexception after every failure. Events run meanwhile, for
    /// no longer than timeLimits.soapCall.
    QString call(const SoapCall& call) const;

  private:
    bool bindTo(const QString& path);

    QString logFile_, path_;
    Host host_;
};
