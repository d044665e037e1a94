#pragma once
#include "runtime/list/data_window.h"
#include "runtime/window/drop_down_list.h"
#include "runtime/window/line_edit.h"
#include "runtime/window/static_text.h"
#include "runtime/window/window.h"
#include "zadiz/annotations/tag_groups.h"
#include "zadiz/app/recent_use.h"
#include "zadiz/mainwindow/uo_toolbar.h"

/// The tag manager: the user's tags, a group at a time or all of them. Here tags are made, named,
/// found, given to the current verse and used to find verses.
///
/// It is opened once, hidden, and lives as long as the program; closing it hides it. A tag is known
/// by its colour number, which is all that a verse keeps of it.
class w_etiketler : public TheWindow<w_etiketler> {
  public:
    explicit w_etiketler(QWidget* parent);

    /// The file of the chosen group ("Aile.csv"), or kAllGroups.
    QString is_aktif_etiket_dosyasi;
    static const QString kAllGroups;

    /// Reads the groups anew and chooses the remembered one, or all when it is gone.
    int wf_grupdosyalari();
    /// Runs the command of that text, the caption of a toolbar item; any other does nothing.
    void wf_islem(const QString& as_islem);

    /// "Sabır [Ahlak]", in whichever group the tag is; empty when there is none of that colour.
    QString tagTitle(int colour) const;

    /// Somebody is choosing a tag for the current verse: the window is in front.
    bool isInUse() const { return isActiveWindow() && use_.lasts(); }

    // Controls. The first one lies in front.
    DropDownList ddplb_etiket{this, "ddplb_etiket"};
    uo_toolbar uo_1{this, "uo_1"};
    /// Group by group; both lists show the same rows.
    DataWindow dw_1{this, "dw_1", "d_etiket"};
    DataWindow dw_2{this, "dw_2", "d_etiket_tree"};  ///< under their first letters
    LineEdit sle_ara{this, "sle_ara"};
    StaticText st_1{this, "st_1", "Ara"};

    TagGroups groups{dw_1.table()};

  protected:
    void window_open() override;
    void window_show() override;
    void window_resize() override;
    void changeEvent(QEvent* event) override;
    int window_closequery() override;
    /// With the program, perhaps while a name is half typed behind a message.
    void window_close() override { dw_1.acceptText(); }

  private:
    // w_etiketler.cpp
    void uo_1_ue_buttonclicked(const QString& as_button);
    void ddplb_etiket_selectionchanged(int index);
    bool sle_ara_ue_key(Qt::Key key);
    bool isAllGroups() const { return is_aktif_etiket_dosyasi == kAllGroups; }
    void sortTags();
    void tagVerse();
    void refreshTagPane();
    void showVersesOfTag();
    void showVersesOfGroup();
    void switchView();
    QString titleOf(const Record& tag) const;
    void addGroup();
    void removeGroup();

    // w_etiketler_edit.cpp
    bool canEdit();
    void tellOfDamage();
    void addTag();
    bool isNew(int row) const;
    void removeTag();
    void saveGroup(const QString& group);
    void list_clicked(DataWindow& list, const ListHit& hit);
    bool dw_1_ue_key(Qt::Key key);
    int dw_1_itemchanged(int row, const QString& column, const QString& data);
    void dw_2_rowfocuschanged(int currentrow) { dw_1.setCurrentRow(currentrow); }

    RecentUse use_;
};
