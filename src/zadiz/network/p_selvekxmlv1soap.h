#pragma once
#include "zadiz/network/soapconnection.h"

/// The request of SonGuncellenmisAyetler_v1.
struct tns__songuncellenmisayetler_v1 {
    QString actcode;
    int son_guncelleme_no = 0;  ///< the content version that the program holds
};

/// The operations of the content service. Each throws a soapexception when its call fails.
class p_selvekxmlv1soap {
  public:
    static constexpr char kPath[] = "/WebApplication/SelvekXMLV1.asmx";

    explicit p_selvekxmlv1soap(soapconnection connection) : connection_(std::move(connection)) {}

    /// The corrections of verses after a content version; see corrections.h.
    QString SonGuncellenmisAyetler_v1(const QString& actCode, int son_guncelleme_no) const;
    int KonuAdedi_v1(const QString& actCode) const;
    QString KonularXML_v1(int konuID) const;
    QString SonGuncellenenAyetler_v1(int son_guncelleme_no) const;
    QString TerimlerXML_v1(const QString& actCode) const;

  private:
    QString call(const QString& operation, const SoapCall::Arguments& arguments) const;

    soapconnection connection_;
};
