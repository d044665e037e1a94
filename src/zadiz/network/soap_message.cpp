#include "zadiz/network/soap_message.h"

#include <QStringDecoder>
#include <QStringTokenizer>
#include <QXmlStreamReader>
#include <QXmlStreamWriter>
#include <algorithm>

namespace {
const QString kSoap = QStringLiteral("http://schemas.xmlsoap.org/soap/envelope/");
/// Qt keeps a record for each open element.
constexpr int kDeepest = 100;

/// Qt compares each attribute of a tag with all the others, and those of a document type too,
/// before anyone can stop it. An envelope has no document type, and few attributes.
bool isQuicklyRead(const QString& answer) {
    constexpr int kMostAttributes = 1000;
    // No tag reaches beyond the next "<".
    return !answer.contains("<!DOCTYPE") &&
           std::ranges::all_of(qTokenize(answer, u'<'), [](QStringView piece) {
               return piece.count(u'=') <= kMostAttributes;
           });
}
}  // namespace

std::optional<QString> soapText(const QByteArray& answer) {
    QXmlStreamReader start(answer);
    start.readNext();
    const QByteArray declared = start.documentEncoding().toLatin1();
    QStringDecoder decode(declared.isEmpty() ? "UTF-8" : declared.constData());
    const QString text = decode(answer);
    if (start.hasError() || !decode.isValid() || decode.hasError()) return {};
    return text;
}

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

QString SoapCall::resultIn(const QString& answer, const Condition& isLate) const {
    if (!isQuicklyRead(answer)) throw soapexception("The answer is no envelope.");
    QXmlStreamReader xml(answer);
    const auto isSoap = [&](QStringView name) {
        return xml.namespaceUri() == kSoap && xml.name() == name;
    };
    const QString resultName = operation + "Result";
    QString result;
    int depth = 0, resultDepth = 0;
    while (!xml.atEnd()) {
        xml.readNext();
        if (isLate()) xml.raiseError("Reading the answer takes too long.");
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
