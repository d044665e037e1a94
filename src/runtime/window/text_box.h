#pragma once
#include <QPlainTextEdit>

#include "runtime/window/control.h"

/// Several lines of plain text that are not wrapped; it scrolls both ways as needed. A line break
/// reads as CR LF and counts as two characters. Text set by code raises nothing.
class TextBox : public Control<QPlainTextEdit> {
  public:
    TextBox(QWidget* parent, const char* name);

    QString text() const;
    void setText(const QString& text) { setPlainText(text); }
    void setAlignment(Qt::Alignment alignment);

    /// From 1; with nothing selected, of the character after the caret.
    int selectedStart() const;
    int selectedLength() const;

    Event<void()> modified{this, "modified"};  ///< the user has changed the text and leaves
    Event<void()> gotFocus{this, "getfocus"};
    Event<void()> lostFocus{this, "losefocus"};
    // In layout units from its top left, after the mouse has acted on the selection.
    Event<void(int xpos, int ypos)> mouseMoved{this, "ue_mouse_move"};
    Event<void(int xpos, int ypos)> mouseUp{this, "ue_mouse_up"};

  protected:
    void focusInEvent(QFocusEvent* event) override;
    void focusOutEvent(QFocusEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void dropEvent(QDropEvent* event) override;
    void insertFromMimeData(const QMimeData* source) override;
    void focusMoved(bool has) override;

  private:
    void commit();
    /// How many characters of text() lie before a position of Qt's.
    int countBefore(int position) const;
};
