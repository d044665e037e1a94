/*
 * Sets up the look and language of the whole application: a style that corrects frames at
 * fractional scales, a palette made from the program's system colours, the Turkish locale and Qt's
 * own Turkish texts. useOwnLook() needs an existing QApplication, which becomes the owner of the
 * style and the translator.
 */
#include "runtime/window/own_look.h"

#include <QApplication>
#include <QLibraryInfo>
#include <QLocale>
#include <QPainter>
#include <QPalette>
#include <QProxyStyle>
#include <QStyleOption>
#include <QTranslator>
#include <cmath>

#include "runtime/draw/colours.h"

namespace {
using colours::System;

QPalette ownPalette() {
    const std::pair<QPalette::ColorRole, System::Index> roles[] = {
        {QPalette::Base, System::Window},
        {QPalette::Text, System::WindowText},
        {QPalette::WindowText, System::WindowText},
        {QPalette::ButtonText, System::ButtonText},
        {QPalette::Highlight, System::Highlight},
        {QPalette::HighlightedText, System::HighlightText},
        {QPalette::ToolTipBase, System::TipBackground},
        {QPalette::ToolTipText, System::TipText},
    };
    // Qt derives a full palette from the button colour; the loop then replaces the roles listed
    // above.
    QPalette palette(colours::system(System::ButtonFace));
    for (const auto& [role, colour] : roles)
        palette.setColor(role, colours::system(colour));
    // Must follow the loop, which sets its colours for disabled widgets as well.
    for (const auto role : {QPalette::Text, QPalette::WindowText, QPalette::ButtonText})
        palette.setColor(QPalette::Disabled, role, colours::system(System::GreyText));
    palette.setColor(QPalette::Link, Qt::blue);
    return palette;
}

/// Draws frames in whole pixels. Qt leaves out sides that fall between them, as at 125 %.
struct WholeFrames : QProxyStyle {
    void drawPrimitive(PrimitiveElement element, const QStyleOption* option, QPainter* painter,
                       const QWidget* widget) const override {
        const auto* frame = qstyleoption_cast<const QStyleOptionFrame*>(option);
        const QTransform toPixels = painter->deviceTransform();
        // m11() is the horizontal scale. At 1 or 2 the edges already fall on whole pixels and Qt
        // draws as usual; 1.25 goes on below.
        if (element != PE_Frame || !frame || toPixels.m11() == std::floor(toPixels.m11()))
            return QProxyStyle::drawPrimitive(element, option, painter, widget);
        QStyleOptionFrame inPixels = *frame;
        inPixels.rect = toPixels.mapRect(QRectF(frame->rect)).toRect();
        painter->save();
        // Cancels the scale, so that one unit is one device pixel. At 1.25 a frame 101 wide has
        // become 126.25, rounded to 126, and its lines are now whole pixels too.
        painter->setTransform(toPixels.inverted(), true);
        QProxyStyle::drawPrimitive(element, &inPixels, painter, widget);
        painter->restore();
    }
};
}  // namespace

void useOwnLook() {
    QApplication::setStyle(new WholeFrames);
    QApplication::setPalette(ownPalette());
    QLocale::setDefault(QLocale(QLocale::Turkish));
    auto* turkish = new QTranslator(qApp);
    // Without the translation file Qt's texts stay as they are, and the rest of the look still
    // holds.
    if (turkish->load("qtbase_tr", QLibraryInfo::path(QLibraryInfo::TranslationsPath)))
        QApplication::installTranslator(turkish);
}
