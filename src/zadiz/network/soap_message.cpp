#include "zadiz/network/soap_message.h"

#include <QXmlStreamReader>
#include <QXmlStreamWriter>

namespace {
const QString kSoap = QStringLiteral("http://schemas.xmlsoap.org/soap/envelope/");
/// Qt keeps a record for each open element.
constexpr int kDeepest = 100;
}  // namespace

QByteArray SoapCall::envelope() const {
    QByteArray bytes;
    QXmlStreamWriter xml(&bytes);
    xml.writeStartDocument();
    xml.writeNamespace(kSoap, "soap");
    xml.writeNamespace(space, "tns");
    xml.writeStartElement(kSoap, "Envelope");
    xml.writeStartElement(kSoap, "Body");
    xml.writeStartElement(space, operation);
    for (const auto& [name, value] : arguments)
        xml.writeTextElement(space, name, value);
    xml.writeEndDocument();
    return bytes;
}

QString SoapCall::resultIn(const QByteArray& answer) const {
    QXmlStreamReader xml(answer);
    const auto isSoap = [&](QStringView name) {
        return xml.namespaceUri() == kSoap && xml.name() == name;
    };
    const QString resultName = operation + "Result";
    QString result;
    int depth = 0, resultDepth = 0;
    while (!xml.atEnd()) {
        xml.readNext();
        if (xml.isDTD()) xml.raiseError("An envelope has no document type.");
        if (xml.isCharacters() && resultDepth) result += xml.text();
        if (xml.isEndElement() && depth-- == resultDepth) resultDepth = 0;
        if (!xml.isStartElement()) continue;
        if (++depth > kDeepest || (depth == 1 && !isSoap(u"Envelope")))
            xml.raiseError("The answer is no envelope.");
        if (isSoap(u"Fault")) xml.raiseError("The service has answered with a fault.");
        if (!resultDepth && xml.name() == resultName) resultDepth = depth;
    }
    if (xml.hasError()) throw soapexception(xml.errorString());
    return result;
}
