#include "zadiz/network/http_answer.h"

#include <QRegularExpression>

bool HttpAnswer::add(const QByteArray& block) {
    if (isRefused_) return false;
    const QByteArray blankLine = "\r\n\r\n";
    const qsizetype searched = std::max<qsizetype>(0, bytes_.size() - blankLine.size());
    bytes_ += block;
    if (const qsizetype end = hasHead_ ? -1 : bytes_.indexOf(blankLine, searched); end >= 0) {
        const qsizetype headSize = end + blankLine.size();
        hasHead_ = true;
        isRefused_ = headSize > kLongestHead || !readHead(bytes_.first(headSize));
        bytes_.remove(0, headSize);
    }
    isRefused_ |= bytes_.size() > (hasHead_ ? longestBody_ : kLongestHead);
    return !isRefused_;
}

bool HttpAnswer::readHead(const QByteArray& head) {
    static const QRegularExpression success(R"(^HTTP/\d\.\d +200\s)");
    static const QRegularExpression length(R"(\r\nContent-Length:[ \t]*(\d+))",
                                           QRegularExpression::CaseInsensitiveOption);
    static const QRegularExpression coding(R"(\r\nTransfer-Encoding:)",
                                           QRegularExpression::CaseInsensitiveOption);
    const QString text = QString::fromLatin1(head);
    if (text.contains(coding)) return false;
    for (const QRegularExpressionMatch& line : length.globalMatch(text)) {
        bool fits = false;
        statedLength_ = std::max(statedLength_.value_or(0), line.captured(1).toLongLong(&fits));
        if (!fits) return false;
    }
    isSuccess_ = text.contains(success);
    return (isSuccess_ || wanted_ == AnyStatus) && statedLength_.value_or(0) <= longestBody_;
}

std::optional<QByteArray> HttpAnswer::body() const {
    if (isRefused_ || !hasHead_ || bytes_.size() < statedLength_.value_or(0)) return {};
    return bytes_;
}
