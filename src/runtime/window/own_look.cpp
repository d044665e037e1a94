#include "runtime/window/own_look.h"

#include <QApplication>
#include <QLibraryInfo>
#include <QLocale>
#include <QPalette>
#include <QTranslator>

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
    QPalette palette(colours::system(System::ButtonFace));
    for (const auto& [role, colour] : roles)
        palette.setColor(role, colours::system(colour));
    for (const auto role : {QPalette::Text, QPalette::WindowText, QPalette::ButtonText})
        palette.setColor(QPalette::Disabled, role, colours::system(System::GreyText));
    palette.setColor(QPalette::Link, Qt::blue);
    return palette;
}
}  // namespace

void useOwnLook() {
    QApplication::setPalette(ownPalette());
    QLocale::setDefault(QLocale(QLocale::Turkish));
    auto* turkish = new QTranslator(qApp);
    if (turkish->load("qtbase_tr", QLibraryInfo::path(QLibraryInfo::TranslationsPath)))
        QApplication::installTranslator(turkish);
}
