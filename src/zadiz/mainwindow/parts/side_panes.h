#pragma once
#include "zadiz/mainwindow/desk.h"

/// The panes at the right that tell of the current verse: its words, tags and related verses.
class SidePanes {
    Desk& desk;

  public:
    explicit SidePanes(Desk& desk);

    DataWindow dw_kelimeler{&desk.host, "dw_kelimeler", "d_kelimeler"};
    DataWindow dw_ilgi_popup{&desk.host, "dw_ilgi_popup", "d_ilgi_popup"};
    DataWindow dw_etiket_popup{&desk.host, "dw_etiket_popup", "d_etiket_popup"};

    /// For the current verse, which stands in that row of the verse table.
    void fill(int row);
    void clear();
    /// Fills them for the current verse if they have been emptied.
    void fillAgain();
    // One pane each. -1 when it is left empty.
    int wf_etiket_detay(int ai_row);
    int wf_ilgi_detay(int ai_row);

    /// For a menu: what makes the current verse and the current entry of the tag pane or of the
    /// related verses current again, whatever has been shown meanwhile. It gives false when that
    /// entry is gone.
    std::function<bool()> keepEntry(DataWindow& pane) const;

    /// Writes the current verse's tags and related verses on a box of verse details, also while the
    /// panes are empty.
    void writeNotes(DataWindow& box) const;
    /// The same, but only where the setting "detay_ayet_bilgi" tells whether they are seen.
    void showNotes(DataWindow& box) const;

  private:
    void dw_etiket_popup_doubleclicked(const ListHit& hit);
    void dw_etiket_popup_rbuttondown(const ListHit& hit);
    void dw_ilgi_popup_doubleclicked(const ListHit& hit);
    void dw_ilgi_popup_rbuttondown(const ListHit& hit);

    bool isCleared_ = false;
};
