#pragma once
#include "runtime/window/picture_box.h"
#include "zadiz/mainwindow/desk.h"
#include "zadiz/mainwindow/parts/side_panes.h"

/// Writes the current verse with its calligraphy and commentary into a box of verse details: the
/// commentary pane, or a box of the presentation.
class VerseDetails {
    Desk& desk;
    const SidePanes& panes;

  public:
    VerseDetails(Desk& desk, const SidePanes& panes);

    PictureBox p_image{&desk.host, "p_image"};  ///< hidden: it measures the calligraphy

    /// Without a box it takes the first one of the presentation, which becomes the active one.
    void wf_ayet_detay(DataWindow* adw);

    /// Shows or hides the commentary pane.
    void switchCommentary();
    /// Brings the commentary pane up to date while it is shown; with an empty list it is empty.
    int wf_tefsir();
    /// The same whether shown or not, and with an empty list for the verse that was current last.
    void fillCommentary();
    /// Shows the verse's notes in the commentary pane, or hides them, as the settings have it.
    void showCommentaryNotes();

    /// Puts the verse's calligraphy into p_image, whose size the boxes take over.
    int wf_hat_picture_size();
    /// Fetches the verse's calligraphy when it is missing.
    int wf_arapca_hat();

  private:
    bool isFillingCommentary_ = false;  ///< the pane is not filled again from within
};
