/*
 * Makes a static text look like a link and opens its address on a click.
 */
#include "runtime/window/hyperlink_text.h"

#include <QDesktopServices>
#include <QUrl>

HyperlinkText::HyperlinkText(QWidget* parent, const char* name, const QString& text,
                             const QString& address)
    : StaticText(parent, name, text) {
    setCursor(Qt::PointingHandCursor);
    setTextColour(colours::fromQt(palette().color(QPalette::Link)));
    QFont underlined = font();
    underlined.setUnderline(true);
    setFont(underlined);
    // Captured by value, as the caller's string may be gone by the click.
    clicked.connect([address] { QDesktopServices::openUrl(QUrl(address)); });
}
