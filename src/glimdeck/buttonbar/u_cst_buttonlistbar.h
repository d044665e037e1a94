#pragma once
#include <vector>

#include "glimora/canvas/hover_part.h"
#include "glimora/painter/n_cst_buttonlistbar_gradient.h"
#include "glimora/scroll/scroll_bands.h"

/// A column of buttons, each a picture above a caption, of which one can be selected. A column that
/// is too long scrolls while the pointer rests on a band at the top or bottom edge.
///
///     bar.of_additem("Notlar", "notlar.png");
///     bar.selectionchanged.connect(this, &w_notes::bar_selectionchanged);
///
/// Buttons are numbered from 1 and never removed. A number or caption that is no button's changes
/// nothing. A new button, size or theme has the column laid out anew, which undoes all scrolling.
/// Handlers may call the bar, destroy it and close its window.
class u_cst_buttonlistbar : public HoverPart<Themed, n_cst_buttonlistbar_gradient>, public Themed {
  public:
    /// Of the pictures, in pixels.
    enum Size { small = 16, medium = 24, large = 36, xlarge = 48 };

    u_cst_buttonlistbar(QWidget* parent, const char* name);
    ~u_cst_buttonlistbar() override;

    /// Anything but 1 refuses.
    Event<int(int oldindex, int newindex)> selectionchanging{this, "selectionchanging"};
    /// Also when the selected button has been selected again.
    Event<void(int oldindex, int newindex)> selectionchanged{this, "selectionchanged"};
    /// The edges where the bands lie count as outside.
    Event<void()> mouseenter{this, "mouseenter"}, mouseleave{this, "mouseleave"};

    // ---- Buttons and look (u_cst_buttonlistbar.cpp) ----

    int of_additem(const QString& as_text, const QString& as_image);
    /// Its number. Each call takes one, also for a picture that cannot be read.
    int of_addimage(const QString& as_image);
    /// A size that is none of the four changes the room for the pictures, but not the pictures.
    int of_setsize(int ai_size);
    using Themed::of_settheme;
    int of_settheme(quint32 al_color) override;

    /// A blank, disabled record for a number that is no button's.
    const buttons& button(int number) const;
    QString of_gettext(int al_index) const { return button(al_index).as_text; }

    bool ib_boldselected = false;

    // ---- Hovering and selecting (u_cst_buttonlistbar_selection.cpp) ----

    /// 0 for a button that is disabled or not there; 1 also when selectionchanging refuses.
    int of_selectbutton(int al_selected);
    /// A button that is disabled stays selected.
    int of_setenabled(int al_index, bool ab_enabled);
    /// The first button with that caption, in any case. Both always answer 1.
    int of_selectbutton(const QString& as_text);
    int of_setenabled(const QString& as_text, bool ab_enabled);

    int of_mouseover(int al_index);
    int of_mouseleave() { return of_mouseover(0); }
    /// 0 while the pointer is away, -1 while it is over no enabled button.
    int hoveredButton() const { return il_index; }
    int selectedButton() const { return il_selected; }

    // ---- Layout and scrolling (u_cst_buttonlistbar_layout.cpp) ----

    /// Puts the top of the first button there, in layout units.
    int of_reorganize(int al_y);
    /// Lays the buttons out at once. After a change that happens by itself.
    int of_updatepoints();
    /// The enabled button at a point in layout units, or -1.
    int of_indexfrompoint(int xpos, int ypos);

    /// Pixels a step.
    int of_setscrollspeed(int al_speed);
    /// Step by step while the pointer rests on that band, the first step at once.
    int of_scrolldown() { return bands_.scroll(ScrollBands::Down); }
    int of_scrollup() { return bands_.scroll(ScrollBands::Up); }

  private:
    /// Where the first button of a column that is not scrolled begins, in layout units.
    static constexpr int kHome = 20;

    bool exists(int number) const { return number >= 1 && number <= std::ssize(ist_buttons); }
    /// 0 for none.
    int numberOf(const QString& caption) const;
    void chooseImageList();
    void draw(const DeviceContext& hdc) override;

    bool isExcluded(int, int ypos) const override { return bands_.isEdge(ypos); }
    void hoverBegan() override { mouseenter.post(); }
    void hoverMoved(int xpos, int ypos) override;
    void hoverEnded() override;
    void leftClicked(int, int) override { of_selectbutton(il_index); }
    /// Sets a button's flags and colours.
    void giveLook(int number, bool hovered);

    void unitsResized() override;
    /// Has the buttons laid out anew and repaints.
    int layoutChanged();
    void refreshLayout();
    /// Gives each its outline and look. Answers the top that one more would have, in pixels.
    int stackButtons();
    void scrollStep(ScrollBands::Direction direction);
    /// Of a row of pixels.
    bool isBelowTheBar(int row) const;

    ScrollBands bands_{this, this, [this](auto direction) { scrollStep(direction); }};
    std::vector<buttons> ist_buttons;
    std::vector<ItemPicture> images_;
    int il_imagelist = 0;  ///< the size at which the pictures are drawn
    int il_currentsize = medium;
    int il_y = kHome, il_speed = 10;
    int il_index = 0, il_selected = 0;
    bool ib_dirty = false;
};
