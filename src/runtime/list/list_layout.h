#pragma once
#include <QString>
#include <memory>
#include <vector>

#include "runtime/list/settings.h"
#include "runtime/rows/expression.h"
#include "runtime/rows/table.h"

/// A strip of a list. The header and the footer stay in place, the others scroll. A group of rows
/// begins with its header and ends with its trailer; groups of level 1 are the outermost. The
/// foreground lies over the whole list and does not scroll either.
struct LayoutBand {
    enum Kind { Header, GroupHeader, Detail, GroupTrailer, Summary, Footer, Foreground };
    Kind kind;
    int level = 0;  ///< of a group, from 1
    Settings settings{Owner::Band};

    /// "detail", "header.1"
    QString name() const;
};

/// Something that stands in a band: a text (fixed, or computed for each row), the value of a
/// column, a picture whose file a column or a text names, a button, a line, or a rectangle.
struct LayoutObject {
    enum Kind { Text, Cell, Picture, Button, Line, Rectangle };
    Kind kind;
    QString name;
    int band;         ///< index into the bands
    int column = -1;  ///< that it shows; -1 when its text says what to show
    int place = 0;    ///< of its row among those side by side, from 0
    Settings settings{Owner::Object};

    /// In any letter case, by the rule of columns and expressions.
    bool isNamed(const QString& other) const;
};

/// The definition of a list: its columns, its bands, and objects with properties. A list takes a
/// copy and changes that; the loaded definition stays as it is.
///
/// src/zadiz/data/layouts/README.md tells how a layout file is written.
class ListLayout {
  public:
    /// The program's own layout of that name ("d_zadiz"), parsed once. A fault in it is a
    /// RuntimeError that names file, line and place.
    static std::shared_ptr<const ListLayout> load(const QString& name);
    static ListLayout parse(const QString& text, const QString& nameInErrors);

    const QString& name() const { return name_; }
    std::shared_ptr<const Columns> columns() const { return columns_; }
    /// An empty table of these columns, for rows that no list shows.
    std::shared_ptr<Table> newTable() const { return std::make_shared<Table>(columns_); }

    const Settings& list() const { return list_; }
    const std::vector<LayoutBand>& bands() const { return bands_; }
    /// In drawing order.
    const std::vector<LayoutObject>& objects() const { return objects_; }
    /// What the rows of a group have in common, from the outermost group.
    const std::vector<std::shared_ptr<const Expression>>& groups() const { return groups_; }

    const LayoutBand& bandOf(const LayoutObject& object) const {
        return bands_[size_t(object.band)];
    }
    /// Null when there is no such band or object.
    const LayoutBand* band(LayoutBand::Kind kind, int level = 0) const;
    const LayoutObject* object(const QString& name) const;
    /// The expression of a text object, by which the object is a computed column; null otherwise.
    const Expression* computed(const QString& name) const;

    /// The settings of an object ("t_baslik"), a band ("datawindow.detail") or the list
    /// ("datawindow"), in any letter case; null when there is none.
    Settings* settings(const QString& owner);
    const Settings* settings(const QString& owner) const;
    /// Reads "t_baslik.text" back; "!" when there is nothing of that name.
    QString describe(const QString& path) const;

    /// Adds an object as a line of a layout file gives it. Anything else changes nothing and gives
    /// an error text.
    QString add(const QString& definition);
    void remove(const QString& object);

  private:
    friend class LayoutParser;

    QString name_;
    std::shared_ptr<const Columns> columns_;
    Settings list_{Owner::List};
    std::vector<LayoutBand> bands_;
    std::vector<LayoutObject> objects_;
    std::vector<std::shared_ptr<const Expression>> groups_;
};

/// A property as texts name it: "DataWindow.Detail.Height", "t_baslik.text".
struct PropertyPath {
    QString owner;
    const PropertyInfo* info = nullptr;

    /// Without a property when the text names none that this layout has.
    static PropertyPath parse(const QString& path, const ListLayout& layout);
};
