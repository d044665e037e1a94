/*
 * Turns the text of a layout into columns, groups, bands and objects, one statement at a time. The
 * current statement is in text_ and place_ is the cursor that the small readers move on, while
 * fail() leaves by an exception with the place reached. Order matters in a file: a statement sees
 * only what was read before it, so groups come before their bands, and bands and columns before
 * the objects that name them.
 */
#include "runtime/list/layout_parser.h"

#include <QRegularExpression>
#include <algorithm>
#include <optional>

namespace {
std::optional<LayoutObject::Kind> objectKindNamed(const QString& word) {
    if (word == "text") return LayoutObject::Text;
    if (word == "cell") return LayoutObject::Cell;
    if (word == "picture") return LayoutObject::Picture;
    if (word == "button") return LayoutObject::Button;
    if (word == "line") return LayoutObject::Line;
    if (word == "rectangle") return LayoutObject::Rectangle;
    return {};
}

// Tries the bands that exist and compares their own names, so the spelling is defined in
// LayoutBand::name() alone. The bool serves as the first level: group bands run from 1 to 9,
// others have just level 0.
std::optional<LayoutBand> bandNamed(const QString& name) {
    constexpr int kLevels = 9;
    for (int kind = LayoutBand::Header; kind <= LayoutBand::Foreground; ++kind) {
        const bool isOfGroup = kind == LayoutBand::GroupHeader || kind == LayoutBand::GroupTrailer;
        for (int level = isOfGroup; level <= (isOfGroup ? kLevels : 0); ++level) {
            const LayoutBand band{LayoutBand::Kind(kind), level};
            if (band.name() == name) return band;
        }
    }
    return {};
}

bool isWordLetter(QChar letter) {
    return letter.isLetterOrNumber() || letter == '_' || letter == '.';
}
}  // namespace

void LayoutParser::readFile(const QString& text) {
    // An indented line goes on with the statement above it.
    QString statement;
    // `first` is the line on which the collected statement began, and `line` the one being looked
    // at.
    int line = 0, first = 0;
    for (const QString& part : text.split('\n')) {
        ++line;
        // The newline is put back because fail() counts newlines to find the line of a fault. An
        // indented # is part of the statement, not a comment.
        if (!part.isEmpty() && part.front().isSpace()) {
            statement += '\n' + part;
        } else if (!part.startsWith('#')) {
            // A statement is complete only when the next one begins. The first call gets an empty
            // text, which readStatement() passes over.
            readStatement(statement, first);
            statement = part;
            first = line;
        }
    }
    // The last statement has no successor to set it off.
    readStatement(statement, first);
    layout_.columns_ = std::make_shared<const Columns>(std::move(columns_));
}

// The layout shares an unchanging copy of the columns. It is made on demand and dropped by
// readColumn(), so objects that follow one another use the same copy.
const Columns& LayoutParser::columns() {
    if (!layout_.columns_) layout_.columns_ = std::make_shared<const Columns>(columns_);
    return *layout_.columns_;
}

// Needs a new parser, as place_ and line_ are not reset here. The columns then come from the
// layout, since columns_ is empty.
void LayoutParser::readAddedObject(const QString& definition) {
    text_ = definition;
    const auto kind = objectKindNamed(word("an object"));
    if (!kind) fail("an object expected", 0);
    readObject(*kind);
}

void LayoutParser::readStatement(const QString& text, int line) {
    text_ = text;
    line_ = line;
    place_ = 0;
    if (atEnd()) return;
    const QString kind = word("a statement");
    if (const auto object = objectKindNamed(kind)) return readObject(*object);
    if (kind == "column") return readColumn();
    if (kind == "group") return readGroup();
    if (kind == "band") return readBand();
    if (kind == "list") return readSettings(layout_.list_);
    fail(QString("\"%1\" is no statement").arg(kind), 0);
}

void LayoutParser::readColumn() {
    Column column;
    column.name = word("a name");
    const QString type = word("a type");
    if (type == "number") {
        column.type = Column::Number;
    } else if (type == "long") {
        column.type = Column::Long;
    } else if (type == "text") {
        static const QRegularExpression length("\\((\\d+)\\)");
        // The bracket must follow the type directly. In "text(50)" word() stops before the
        // bracket, the match yields 50, and place_ moves behind the closing bracket.
        const auto match = length.match(text_, place_, QRegularExpression::NormalMatch,
                                        QRegularExpression::AnchorAtOffsetMatchOption);
        if (!match.hasMatch()) fail("a text needs its length, as in text(50)");
        column.length = match.captured(1).toInt();
        place_ = int(match.capturedEnd());
    } else {
        fail(QString("\"%1\" is no type").arg(type));
    }
    if (!atEnd()) {
        equalSign();
        column.initial = setting().value;
        // setting() delivers text, so the initial value of a numeric column is converted here.
        if (column.type != Column::Text) column.initial = column.initial.number();
    }
    columns_.push_back(column);
    layout_.columns_.reset();
}

// The whole rest of the statement is the key. Groups are numbered in the order they are read, the
// first being level 1, the outermost.
void LayoutParser::readGroup() {
    atEnd();
    const auto key = Expression::parse(text_.mid(place_).trimmed());
    if (!key->isValid()) fail(key->error());
    layout_.groups_.push_back(key);
}

void LayoutParser::readBand() {
    const QString name = word("a band");
    auto band = bandNamed(name);
    if (!band) fail(QString("\"%1\" is no band").arg(name));
    // Bands without a group have level 0 and pass. A band of level 2 needs two groups read before
    // it.
    if (band->level > int(layout_.groups_.size())) fail("there is no such group");
    readSettings(band->settings);
    layout_.bands_.push_back(std::move(*band));
}

void LayoutParser::readObject(LayoutObject::Kind kind) {
    LayoutObject object{kind, word("a name"), -1};
    if (layout_.object(object.name)) fail(QString("\"%1\" exists already").arg(object.name));
    // Defaults for what is not a property of the object. A cell without column= shows the column
    // that bears its own name.
    QMap<QString, QString> others{{"band", "detail"}, {"column", object.name}, {"row", "1"}};
    readSettings(object.settings, &others);
    object.place = placeOfRow(others["row"]);
    object.band = indexOfBand(others["band"]);

    const Setting* text = object.settings.find(Property::Text);
    if (kind == LayoutObject::Cell || kind == LayoutObject::Picture) {
        // A cell or picture may do without a column if it has a text setting; its column then
        // stays -1.
        object.column = columns().indexOf(others["column"]);
        if (object.column < 0 && !text)
            fail(QString("there is no column \"%1\"").arg(others["column"]), 0);
    }
    // Checked before the object joins the layout, so a circle is found when its last member is
    // read.
    if (text && text->expression && needs(*text->expression, object))
        fail(QString("\"%1\" needs itself").arg(object.name), 0);
    layout_.objects_.push_back(std::move(object));
}

int LayoutParser::placeOfRow(const QString& number) const {
    // The value is checked by the rule for the list's RowsAcross, so both accept the same numbers.
    // Row "1" becomes place 0.
    const Value row = PropertyInfo::find(Owner::List, Property::RowsAcross)->accept(number);
    if (row.isNull()) fail(QString("there is no row \"%1\"").arg(number), 0);
    return row.integer() - 1;
}

int LayoutParser::indexOfBand(const QString& name) const {
    const auto& bands = layout_.bands_;
    for (size_t i = 0; i < bands.size(); ++i) {
        if (bands[i].name() == name) return int(i);
    }
    fail(QString("there is no band \"%1\"").arg(name), 0);
}

// Follows names from expression to expression through a growing list. If a uses b and b uses c,
// then adding c = {a} visits a, then b, and finds c. Names of columns end the search, and so do
// names not yet known.
bool LayoutParser::needs(const Expression& expression, const LayoutObject& computed) {
    std::vector<const Expression*> needed = {&expression};
    for (size_t i = 0; i < needed.size(); ++i) {
        for (const Expression::Name& name : needed[i]->names()) {
            if (name.isFunction || columns().indexOf(name.name) >= 0) continue;
            if (computed.isNamed(name.name)) return true;
            const Expression* other = layout_.computed(name.name);
            // No expression is listed twice, which is what makes the loop end.
            if (other && std::find(needed.begin(), needed.end(), other) == needed.end())
                needed.push_back(other);
        }
    }
    return false;
}

void LayoutParser::readSettings(Settings& settings, QMap<QString, QString>* others) {
    while (!atEnd()) {
        const int start = place_;
        const QString name = word("a property");
        equalSign();
        const int valueStart = place_;
        Setting value = setting();
        // Keys of `others` come first, so they hide a property of the same name.
        if (others && others->contains(name)) {
            (*others)[name] = value.value.text();
        } else if (const PropertyInfo* info = PropertyInfo::find(settings.owner(), name)) {
            // An expression alone has no value to check. A value, with or without an expression,
            // must be accepted, and is stored in the form that accept() returns.
            if (!value.value.isNull() || !value.expression) {
                value.value = info->accept(value.value);
                if (value.value.isNull()) fail("not a value for this property", valueStart);
            }
            settings.set(info->property, std::move(value));
        } else {
            fail(QString("\"%1\" is no property here").arg(name), start);
        }
    }
}

void LayoutParser::fail(const QString& text, int place) const {
    // With "cell a", a newline and two blanks before place 9, the last newline is at 6, so the
    // fault is at 9 - 6 = 3 in the next line. Without a newline lastIndexOf() gives -1, which
    // makes the first place 1.
    const QString before = text_.left(place < 0 ? place_ : place);
    throw Fault{text, line_ + int(before.count('\n')),
                int(before.size() - before.lastIndexOf('\n'))};
}

// Also called just to move the cursor on. Newlines count as blanks, so a continued statement reads
// like a single line.
bool LayoutParser::atEnd() {
    while (place_ < text_.size() && text_[place_].isSpace())
        ++place_;
    return place_ == text_.size();
}

void LayoutParser::equalSign() {
    if (atEnd() || text_[place_] != '=') fail("\"=\" expected");
    ++place_;
    // setting() does not skip blanks itself, so the cursor must stand on the value.
    atEnd();
}

QString LayoutParser::word(const char* expected) {
    atEnd();
    const int start = place_;
    while (place_ < text_.size() && isWordLetter(text_[place_]))
        ++place_;
    if (place_ == start) fail(QString("%1 expected").arg(expected));
    return text_.mid(start, place_ - start);
}

Setting LayoutParser::setting() {
    Setting setting;
    // At the end of the text this is a null character, which leads to the "a value expected" fault
    // below.
    const QChar first = place_ < text_.size() ? text_[place_] : QChar();
    if (first == '\'' || first == '"') {
        setting.value = quoted();
    } else if (first != '{') {
        const int start = place_;
        while (place_ < text_.size() && !text_[place_].isSpace() && text_[place_] != '{')
            ++place_;
        if (place_ == start) fail("a value expected");
        setting.value = text_.mid(start, place_ - start);
    }
    // The brace must touch the value: 12{a} is one setting with the value 12 and the expression a,
    // while a blank between them would end the setting.
    if (place_ < text_.size() && text_[place_] == '{') {
        const int start = place_;
        setting.expression = Expression::parse(braced());
        if (!setting.expression->isValid()) fail(setting.expression->error(), start);
    }
    return setting;
}

QString LayoutParser::quoted() {
    // Only the same mark closes the quote, so "it's" is a whole text. There is no escape sign.
    const int end = int(text_.indexOf(text_[place_], place_ + 1));
    if (end < 0) fail("the quote is not closed");
    const QString text = text_.mid(place_ + 1, end - place_ - 1);
    place_ = end + 1;
    return text;
}

QString LayoutParser::braced() {
    const int start = place_ + 1;
    QChar quote;
    for (int i = start; i < text_.size(); ++i) {
        const QChar letter = text_[i];
        // A brace inside quotes does not close the expression, as in {a + '}'}.
        if (!quote.isNull()) {
            if (letter == quote) quote = QChar();
        } else if (letter == '\'' || letter == '"') {
            quote = letter;
        } else if (letter == '}') {
            place_ = i + 1;
            return text_.mid(start, i - start).replace('\n', ' ').trimmed();
        }
    }
    fail("the brace is not closed");
}
