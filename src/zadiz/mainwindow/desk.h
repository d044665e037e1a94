#pragma once
#include <functional>

#include "runtime/list/data_window.h"
#include "runtime/window/window.h"
#include "zadiz/annotations/verse_notes.h"

/// What the parts of the main window share, and what they may ask of the window, whose class they
/// do not know. A part that works through another one is handed that one when it is made.
///
/// The verse table holds the 6236 verses of the main data set (db_id 150) with the user's notes.
/// Every view is a filter over it; the comparison and the tag-group view add rows of their own,
/// which the next view takes out again.
class Desk {
    bool results_ = false, tagGroup_ = false, comparison_ = false;  ///< read as ib_ara and its like

  public:
    enum class View {
        Normal,      ///< one sura
        Results,     ///< search, favourites, a tag, related verses
        TagsBySura,  ///< the results for a whole list of tags, without totals
        TagGroup,    ///< results tag by tag
        Comparison,  ///< one verse in all translations; it lies over the normal view or the results
    };

    /// The main window: the parent of the parts' controls, and the owner of their posted calls.
    Window& host;

    DataWindow dw_zadiz{&host, "dw_zadiz", "d_zadiz"};
    DataWindow dw_tefsir{&host, "dw_tefsir"};  ///< the commentary; it covers the verse table

    // What is shown. Only entering a view changes them.
    const bool& ib_ara = results_;  ///< results of any kind, also under a comparison
    const bool& ib_grup_ara = tagGroup_;
    const bool& ib_meal_kiyas = comparison_;

    bool ib_resize = false;  ///< the panes are being laid out
    int il_kuranzoom = 0;    ///< per cent
    /// The commentary is read in larger letters.
    int commentaryZoom() const { return il_kuranzoom * 12 / 10; }

    /// Makes a verse row current and publishes it, also when it was current before.
    void showVerseRow(int row);
    /// Gives the keyboard to the verses, or to the commentary while that lies in front of them.
    void focusText();
    /// Lets the stepping keys work while a list has the keyboard.
    void stepByKeysOf(DataWindow& list);
    /// Steps for a key that was pressed in a box. False when the key is the box's own.
    bool stepFromBox(Qt::Key key);
    /// setMicroHelp() for work during which the window may be closed.
    std::function<void(const QString&)> statusTeller();

    /// Runs the command of that text; any other text does nothing.
    virtual void wf_islem(const QString& as_islem) = 0;
    /// Steps by the arrow keys that are held together with Ctrl. False when there are none.
    virtual bool wf_keys() = 0;
    virtual void wf_redraw(bool ab_durum) = 0;
    /// Publishes a row of the verse table as the current verse and brings lists, boxes and panes in
    /// line. -1 when it ignores the call: while rows are loaded or the window lays itself out, and
    /// for row 0.
    virtual int wf_ayet_change(int ai_row) = 0;
    /// Filters the verse table to a sura, unless it shows just that.
    virtual void showSura(int sure) = 0;
    /// Shows the verses for which the filter holds under a title, and lists their suras.
    virtual void showResults(const QString& filter, const QString& title) = 0;
    /// Ends whatever view there is and shows a verse in its sura. One that does not exist leaves
    /// the view as it is.
    virtual void returnToNormalView(VerseNumber target) = 0;
    /// A short hint in the status line.
    virtual void setMicroHelp(const QString& text) = 0;

  protected:
    explicit Desk(Window& window);
    ~Desk() = default;
    /// For w_main::enterView() alone, which brings all else in line.
    void setViewFlags(View view);
    /// The view that is shown; under a comparison, the one that it lies over.
    View baseView() const { return baseView_; }

  private:
    View baseView_ = View::Normal;
};
