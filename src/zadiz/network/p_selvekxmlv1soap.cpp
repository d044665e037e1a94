#include "zadiz/network/p_selvekxmlv1soap.h"

QString p_selvekxmlv1soap::call(const QString& operation,
                                const SoapCall::Arguments& arguments) const {
    return connection_.call({"TarnikXML-03-4", operation, arguments});
}

QString p_selvekxmlv1soap::SonGuncellenmisAyetler_v1(const QString& actCode,
                                                     int son_guncelleme_no) const {
    const tns__songuncellenmisayetler_v1 request{actCode, son_guncelleme_no};
    return call("SonGuncellenmisAyetler_v1",
                {{"actCode", request.actcode},
                 {"son_guncelleme_no", QString::number(request.son_guncelleme_no)}});
}

int p_selvekxmlv1soap::KonuAdedi_v1(const QString& actCode) const {
    bool isNumber = false;
    const int count = call("KonuAdedi_v1", {{"actCode", actCode}}).toInt(&isNumber);
    if (!isNumber) throw soapexception("The result of KonuAdedi_v1 is no number.");
    return count;
}

QString p_selvekxmlv1soap::KonularXML_v1(int konuID) const {
    return call("KonularXML_v1", {{"konuID", QString::number(konuID)}});
}

QString p_selvekxmlv1soap::SonGuncellenenAyetler_v1(int son_guncelleme_no) const {
    return call("SonGuncellenenAyetler_v1",
                {{"son_guncelleme_no", QString::number(son_guncelleme_no)}});
}

QString p_selvekxmlv1soap::TerimlerXML_v1(const QString& actCode) const {
    return call("TerimlerXML_v1", {{"actCode", actCode}});
}
