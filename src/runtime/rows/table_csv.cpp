// A table as comma-separated text.
#include <QFile>
#include <QStringConverter>
#include <string_view>

#include "runtime/files/paths.h"
#include "runtime/files/safe_file.h"
#include "runtime/files/text_codec.h"
#include "runtime/rows/csv_reader.h"
#include "runtime/rows/table.h"
#include "runtime/text.h"

namespace {
/// A file as UTF-8 without a byte order mark; nothing when converting it would lose letters. One
/// that is UTF-8 already is checked later, line by line.
std::optional<QByteArray> withoutMark(const QByteArray& bytes) {
    const auto encoding = QStringConverter::encodingForData(bytes);
    if (!encoding) return bytes;
    if (*encoding == QStringConverter::Utf8) return bytes.sliced(3);
    if (textcodec::isDamaged(bytes)) return {};
    return textcodec::decode(bytes).toUtf8();
}

/// Turns the fields of one line after the other into cells.
class CellReader {
  public:
    explicit CellReader(const Columns& columns) : columns_(columns) {}

    /// Gives what is wrong, null when all is well. A line with a damaged text gives no cells.
    QString read(const std::vector<QByteArray>& fields, std::vector<Value>& cells) {
        fault_ = QString();
        isDamaged_ = false;
        cells.reserve(size_t(columns_.count()));
        for (size_t i = 0; i < fields.size(); ++i) {
            // Many texts repeat from line to line. Equal ones share their memory.
            const bool isRepeated = cellsAbove_ && fields[i] == fieldsAbove_[i];
            cells.push_back(isRepeated ? cellsAbove_[i] : value(int(i), fields[i]));
        }
        for (int i = int(fields.size()); i < columns_.count(); ++i)
            cells.push_back(columns_[i].initial);
        if (isDamaged_) cells.clear();
        fieldsAbove_ = fields;
        cellsAbove_ = isDamaged_ ? nullptr : cells.data();
        return fault_;
    }

  private:
    Value value(int column, const QByteArray& field) {
        if (field.isEmpty()) return {};
        if (columns_[column].type == Column::Text) return text(field);
        const auto number = readNumber(field);
        const Value value = number ? columns_.fitted(column, *number) : Value();
        if (value.isNull())
            fault_ = QString("\"%1\" sütununda sayı yerine \"%2\" var")
                         .arg(columns_[column].name, QString::fromUtf8(field.left(40)));
        return value;
    }

    /// Letters that are no UTF-8 would be lost for good once the table is saved.
    Value text(const QByteArray& field) {
        QString text = QString::fromUtf8(field);
        // Qt drops this character at the start of a text, as if it were a byte order mark.
        if (std::string_view(field.constData(), size_t(field.size())).starts_with("\xef\xbb\xbf"))
            text.prepend(QChar::ByteOrderMark);
        if (text.contains(QChar::ReplacementCharacter) && !field.isValidUtf8()) {
            isDamaged_ = true;
            fault_ = "UTF-8 olmayan harfler var";
        }
        return text;
    }

    const Columns& columns_;
    QString fault_;
    bool isDamaged_ = false;
    std::vector<QByteArray> fieldsAbove_;
    const Value* cellsAbove_ = nullptr;  ///< in the record of the line above
};

void appendField(QByteArray& line, const Value& value) {
    QByteArray bytes = value.isNumber() ? exactDigits(value.number()) : value.rawText().toUtf8();
    bytes.replace('\0', "");  // a pasted text may hold some; the reader takes them for damage
    const bool needsQuotes =
        bytes.contains(',') || bytes.contains('"') || bytes.contains('\n') || bytes.contains('\r');
    if (needsQuotes) bytes = '"' + bytes.replace('"', "\"\"") + '"';
    line += bytes;
}
}  // namespace

ImportResult Table::importFile(const QString& path, int firstLine) {
    if (!QFile::exists(paths::native(path)))
        return {0, false, QString("\"%1\" bulunamadı.").arg(path)};
    const auto bytes = readFile(path);
    const auto utf8 = bytes ? withoutMark(*bytes) : std::nullopt;
    if (!utf8) return {0, false, QString("\"%1\" okunamadı.").arg(path)};
    return appendLines(*utf8, firstLine, path);
}

ImportResult Table::importText(const QString& text, int firstLine, const QString& nameInErrors) {
    return appendLines(text.toUtf8(), firstLine, nameInErrors);
}

ImportResult Table::appendLines(const QByteArray& utf8, int firstLine,
                                const QString& nameInErrors) {
    ImportResult result;
    const int countBefore = recordCount();
    CsvReader reader(utf8);
    CellReader cells(*columns_);
    size_t width = 0;  // all lines must have as many fields as the first one
    const auto take = [&](const std::vector<QByteArray>& fields, bool isWanted) -> QString {
        if (fields.size() == 1 && fields.front().isEmpty()) return {};
        if (width == 0) width = std::min(fields.size(), size_t(columns_->count()));
        if (fields.size() != width)
            return QString("%1 alan yerine %2 alan var").arg(width).arg(fields.size());
        if (!isWanted) return {};
        auto record = std::make_unique<Record>();
        const QString fault = cells.read(fields, record->cells_);
        if (!record->cells_.empty()) records_.push_back(std::move(record));
        return fault;
    };
    for (int number = 1; reader.next(); ++number) {
        const QString fault =
            reader.fault().isNull() ? take(reader.fields(), number >= firstLine) : reader.fault();
        if (!fault.isNull() && result.error.isEmpty())
            result.error = QString("\"%1\", %2. satır: %3.")
                               .arg(nameInErrors, QString::number(reader.line()), fault);
    }
    result.rows = recordCount() - countBefore;
    result.read = !reader.isCut();
    showRecords();
    return result;
}

QByteArray Table::toCsv(bool heading) const {
    return toCsv(heading, {shown_.begin(), shown_.end()});
}

QByteArray Table::toCsv(bool heading, const std::vector<const Record*>& records) const {
    constexpr qsizetype kLongLine = 1000;  // grown in steps, a large text would be moved many times
    QByteArray text;
    text.reserve(kLongLine * qsizetype(records.size()));
    const auto appendLine = [&](const auto& fieldOf) {
        for (int i = 0; i < columns_->count(); ++i) {
            if (i > 0) text += ',';
            appendField(text, fieldOf(i));
        }
        text += "\r\n";
    };
    if (heading) appendLine([&](int i) { return (*columns_)[i].name; });
    for (const Record* record : records)
        appendLine([&](int i) -> const Value& { return (*record)[i]; });
    return text;
}
