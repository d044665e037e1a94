#include "runtime/rows/built_in.h"

#include <QHash>
#include <cmath>

#include "runtime/rows/table.h"
#include "runtime/text.h"

namespace {
using Arguments = BuiltIn::Arguments;

/// Characters from a place on, counted from 1; whatever lies outside the text is empty.
QString part(const QString& text, qint64 from, qint64 length) {
    const qint64 start = std::max(from, qint64(1)) - 1;
    return start < text.size() && length > 0 ? text.mid(start, length) : QString("");
}

QString trimmed(const QString& text) {
    const QStringView blank = u" ";
    QStringView rest = text;
    while (rest.startsWith(blank))
        rest = rest.sliced(1);
    while (rest.endsWith(blank))
        rest.chop(1);
    return rest.isEmpty() ? QString("") : rest.toString();
}

Value lower(const Scope&, const Arguments& a) { return lowerText(a[0].text()); }
// lower() is for finding, where ı and i are one. upper() is for showing.
Value upper(const Scope&, const Arguments& a) { return upperTurkish(a[0].text()); }
Value left(const Scope&, const Arguments& a) { return part(a[0].text(), 1, a[1].integer()); }
Value right(const Scope&, const Arguments& a) {
    const QString text = a[0].text();
    return part(text, text.size() - a[1].integer() + 1, a[1].integer());
}
Value mid(const Scope&, const Arguments& a) {
    const QString text = a[0].text();
    return part(text, a[1].integer(), a.size() > 2 ? a[2].integer() : text.size());
}
Value trim(const Scope&, const Arguments& a) { return trimmed(a[0].text()); }
Value len(const Scope&, const Arguments& a) { return qint64(a[0].text().size()); }
Value pos(const Scope&, const Arguments& a) { return qint64(a[0].text().indexOf(a[1].text()) + 1); }
Value string(const Scope&, const Arguments& a) { return a[0].text(); }
Value number(const Scope&, const Arguments& a) { return a[0].number(); }
Value whole(const Scope&, const Arguments& a) { return std::trunc(a[0].number()); }
Value absolute(const Scope&, const Arguments& a) { return std::abs(a[0].number()); }
Value mod(const Scope&, const Arguments& a) {
    const double divisor = a[1].number();
    return divisor == 0 ? Value() : Value(std::fmod(a[0].number(), divisor));
}
Value rgb(const Scope&, const Arguments& a) {
    return a[0].integer() + qint64(0x100) * a[1].integer() + qint64(0x10000) * a[2].integer();
}
Value isNull(const Scope&, const Arguments& a) { return a[0].isNull(); }

Value getRow(const Scope& scope, const Arguments&) { return scope.row; }
Value currentRow(const Scope& scope, const Arguments&) { return scope.currentRow; }
Value rowCount(const Scope& scope, const Arguments&) {
    return scope.table ? scope.table->rowCount() : 0;
}
Value page(const Scope& scope, const Arguments&) { return scope.page; }
Value pageCount(const Scope& scope, const Arguments&) { return scope.pageCount; }
Value describe(const Scope& scope, const Arguments& a) { return scope.describe(a[0].text()); }
}  // namespace

const BuiltIn* BuiltIn::find(const QString& name) {
    constexpr bool takesNull = true, ofRows = true;
    static const QHash<QString, BuiltIn> all = {
        {"lower", {1, 1, lower}},
        {"upper", {1, 1, upper}},
        {"left", {2, 2, left}},
        {"right", {2, 2, right}},
        {"mid", {2, 3, mid}},
        {"trim", {1, 1, trim}},
        {"len", {1, 1, len}},
        {"pos", {2, 2, pos}},
        {"string", {1, 1, string}},
        {"number", {1, 1, number}},
        {"int", {1, 1, whole}},
        {"abs", {1, 1, absolute}},
        {"mod", {2, 2, mod}},
        {"rgb", {3, 3, rgb}},
        {"isnull", {1, 1, isNull, takesNull}},
        {"getrow", {0, 0, getRow}},
        {"rowcount", {0, 0, rowCount}},
        {"currentrow", {0, 0, currentRow, !takesNull, !ofRows}},
        {"page", {0, 0, page, !takesNull, !ofRows}},
        {"pagecount", {0, 0, pageCount, !takesNull, !ofRows}},
        {"describe", {1, 1, describe, !takesNull, !ofRows}},
    };
    const auto found = all.constFind(name);
    return found == all.cend() ? nullptr : &*found;
}
