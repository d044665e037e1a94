/*
 * Loads and parses list layouts and finds their bands, objects and properties by name. A property
 * path is split by PropertyPath::parse(), which asks settings() for the owner; that compares band
 * names or searches the objects, and the first match wins. describe() reads a property back along
 * the same way, while add() and remove() change the layout they are called on.
 */
#include "runtime/list/list_layout.h"

#include <QFile>
#include <QHash>
#include <algorithm>

#include "runtime/list/layout_parser.h"
#include "runtime/runtime_error.h"
#include "runtime/text.h"

// settings() compares this with a path in lower case, so the names must stay in lower case.
QString LayoutBand::name() const {
    switch (kind) {
        case Header:
            return "header";
        case GroupHeader:
            return QString("header.%1").arg(level);
        case Detail:
            return "detail";
        case GroupTrailer:
            return QString("trailer.%1").arg(level);
        case Summary:
            return "summary";
        case Foreground:
            return "foreground";
        case Footer:
            break;
    }
    return "footer";
}

bool LayoutObject::isNamed(const QString& other) const {
    return std::equal(name.begin(), name.end(), other.begin(), other.end(), [](QChar a, QChar b) {
        return lowerLetter(a.unicode()) == lowerLetter(b.unicode());
    });
}

std::shared_ptr<const ListLayout> ListLayout::load(const QString& name) {
    static QHash<QString, std::shared_ptr<const ListLayout>> loaded;
    // The entry is there before the file is read. When opening or parsing throws, it stays null,
    // and the next call tries again.
    auto& layout = loaded[name];
    if (!layout) {
        QFile file(QString(":/layouts/%1.layout").arg(name));
        if (!file.open(QFile::ReadOnly)) throw RuntimeError("There is no list layout " + name);
        layout = std::make_shared<const ListLayout>(parse(QString::fromUtf8(file.readAll()), name));
    }
    return layout;
}

ListLayout ListLayout::parse(const QString& text, const QString& nameInErrors) {
    ListLayout layout;
    layout.name_ = nameInErrors;
    try {
        LayoutParser(layout).readFile(text);
    } catch (const LayoutParser::Fault& fault) {
        throw RuntimeError(QString("%1, line %2, place %3: %4")
                               .arg(nameInErrors)
                               .arg(fault.line)
                               .arg(fault.place)
                               .arg(fault.text));
    }
    return layout;
}

const LayoutBand* ListLayout::band(LayoutBand::Kind kind, int level) const {
    for (const LayoutBand& band : bands_) {
        if (band.kind == kind && band.level == level) return &band;
    }
    return nullptr;
}

const LayoutObject* ListLayout::object(const QString& name) const {
    for (const LayoutObject& object : objects_) {
        if (object.isNamed(name)) return &object;
    }
    return nullptr;
}

const Expression* ListLayout::computed(const QString& name) const {
    const LayoutObject* found = object(name);
    const Setting* text = found ? found->settings.find(Property::Text) : nullptr;
    return text ? text->expression.get() : nullptr;
}

const Settings* ListLayout::settings(const QString& owner) const {
    const QString name = lowerText(owner);
    if (name == "datawindow") return &list_;
    if (name.startsWith("datawindow.")) {
        // This keeps what follows the first dot, so "datawindow.header.1" gives "header.1" with
        // its level.
        const QString bandName = name.section('.', 1);
        for (const LayoutBand& band : bands_) {
            if (band.name() == bandName) return &band.settings;
        }
        return nullptr;
    }
    const LayoutObject* found = object(name);
    return found ? &found->settings : nullptr;
}

Settings* ListLayout::settings(const QString& owner) {
    // This overload is called on a layout that is not const, so the settings found inside it may
    // be changed.
    return const_cast<Settings*>(std::as_const(*this).settings(owner));
}

QString ListLayout::describe(const QString& path) const {
    const PropertyPath found = PropertyPath::parse(path, *this);
    if (!found.info) return "!";
    // The pointer cannot be null here: parse() gives a property only after settings() has found
    // its owner.
    return found.info->text(settings(found.owner)->value(found.info->property));
}

QString ListLayout::add(const QString& definition) {
    try {
        LayoutParser(*this).readAddedObject(definition);
    } catch (const LayoutParser::Fault& fault) {
        return fault.text;
    }
    return {};
}

void ListLayout::remove(const QString& object) {
    // Erasing moves the objects that follow, so pointers got from object() do not hold afterwards.
    std::erase_if(objects_,
                  [&](const LayoutObject& candidate) { return candidate.isNamed(object); });
}

PropertyPath PropertyPath::parse(const QString& path, const ListLayout& layout) {
    const QString text = path.trimmed();
    // A property's name has one part or two: "datawindow.detail.height" belongs to the band,
    // "datawindow.picture.file" to the list.
    for (const int parts : {1, 2}) {
        // "datawindow.detail.height.autosize" first gives the owner "datawindow.detail.height",
        // which is no band. With two parts taken off, the owner is "datawindow.detail" and the
        // property "height.autosize". The remainder is cut by the owner's length, so both always
        // fit together.
        const QString owner = text.section('.', 0, -parts - 1);
        const Settings* settings = layout.settings(owner);
        const PropertyInfo* info =
            settings ? PropertyInfo::find(settings->owner(), text.mid(owner.size() + 1)) : nullptr;
        if (info) return {owner, info};
    }
    return {};
}
