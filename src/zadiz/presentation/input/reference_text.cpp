/*
 * Decides after each key what the reference box should hold: it folds Turkish letters to plain
 * ones, then tries correction, narrowing and completion in that order, and keeps no state between
 * calls.
 */
#include "zadiz/presentation/input/reference_text.h"

#include <QRegularExpression>

#include "runtime/text.h"

namespace reference_text {
namespace {
QString folded(QString text) {
    constexpr QStringView turkish = u"îâûİÎÂÛşŞıüÜçÇğĞöÖ", plain = u"iauiiaussiuuccggoo";
    for (qsizetype index = 0; index < turkish.size(); ++index)
        text.replace(turkish[index], plain[index]);
    return text.trimmed();
}

bool isRefused(QChar sign) {
    return sign.unicode() > 127 ||
           !(sign.isLetterOrNumber() || QStringView(u"- \"").contains(sign));
}
}  // namespace

Answer answer(const Typing& typing, const QStringList& suraNames) {
    static const QRegularExpression number("^0*[1-9][0-9]*$");
    QString text = folded(typing.text);
    if (erase_if(text, isRefused) > 0) return {Answer::Correct, text};
    // Whoever types a name in full is not disturbed by its completion.
    if (text.size() > 1 && text.chopped(1) == typing.completedName && text.back().isLetter())
        return {Answer::Correct, typing.completedName};
    // Without this, deleting the last letter of a completed name could complete it again at once.
    if (typing.erasing || text.isEmpty()) return {};

    text = lowerText(text);
    // A whole positive number such as 12, and anything with a hyphen, is a reference and does not
    // narrow the list.
    if (typing.quickPick && !text.contains(u'-') && !text.contains(number))
        return {Answer::Filter, text};
    QStringList fitting = suraNames;
    fitting.removeIf([&](const QString& name) { return !lowerText(name).startsWith(text); });
    return fitting.size() == 1 ? Answer{Answer::Complete, fitting.first()} : Answer{};
}
}  // namespace reference_text
