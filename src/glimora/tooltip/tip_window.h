#pragma once
#include <QFrame>
#include <QLabel>

/// A tip beside the pointer: plain text under an optional title. It goes by itself as soon as the
/// pointer leaves or the user does something else.
class TipWindow : public QFrame {
  public:
    TipWindow();

    /// Longer texts are wrapped.
    void setMaximumTextWidth(int pixels) { maximumTextWidth_ = pixels; }
    void setTitle(const QIcon& icon, const QString& title);
    void setText(const QString& text);
    /// In pixels of the screen; moved as needed to be seen whole.
    void showAt(QPoint corner, const QWidget* owner);
    /// A lasting tip stays until it is hidden.
    void setLasting(bool lasting) { lasting_ = lasting; }
    bool isLasting() const { return lasting_; }
    /// Hides it unless it is a lasting one.
    void dismiss();

  protected:
    bool eventFilter(QObject*, QEvent* event) override;
    void showEvent(QShowEvent*) override;
    void hideEvent(QHideEvent*) override;

  private:
    QLabel icon_, title_, text_;
    int maximumTextWidth_ = QWIDGETSIZE_MAX;
    bool lasting_ = false;
};
