#pragma once
#include <memory>

#include "glimora/shortcutbar/m_shortcutoptions.h"
#include "glimora/shortcutbar/shortcut_part.h"

/// The button at the right end of the icon tray that opens the options menu.
class u_cst_chevron : public ShortcutPart<HoverCanvas> {
  public:
    explicit u_cst_chevron(QWidget* parent);

    int of_drawchevron(const DeviceContext& ahdc) const;

  private:
    void draw(const DeviceContext& hdc) override;
    void leftClicked(int, int) override;
    // Qt reports a leaving when the menu opens and an entering when it closes. It is to be lit in
    // between, and plain afterwards until the pointer moves.
    void enterEvent(QEnterEvent*) override {}
    void leaveEvent(QEvent*) override;

    /// That of the last click.
    std::unique_ptr<m_shortcutoptions> menu_;
};
