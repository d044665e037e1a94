/*
 * Composes the version line once, at construction; later changes to the globals do not reach it.
 */
#include "zadiz/app/version_text.h"

#include "zadiz/app/globals.h"

VersionText::VersionText(QWidget* parent) : StaticText(parent, "st_ver") {
    setText(QStringLiteral("Versiyon:%1 %2").arg(gs_versiyon).arg(gl_web_guncelleme_versiyonu));
    setAlignment(Qt::AlignRight | Qt::AlignVCenter);
}
