/*
 * Sets up what the parts of the control window share: the choice of source, access to the boxes by
 * number, and the common look of options, frames and buttons.
 */
#include "zadiz/presentation/stage.h"

Stage::Stage(Window& window)
    : panel(window),
      rb_ayet(&window, "rb_ayet", "AYET", sources_),
      rb_medya(&window, "rb_medya", "MEDYA", sources_),
      rb_bos(&window, "rb_bos", "BOŞ", sources_) {
    for (RadioButton* source : sources_)
        source->setShown(false);
    rb_ayet.setChecked(true);
}

DataWindow& Stage::box(int number) const {
    // Even a number from 1 to 8 fails while the pointers are not set, as after the presentation
    // window is destroyed, which empties them.
    if (number < 1 || number > kBoxes || !idw_detaylar[number])
        throw RuntimeError(QStringLiteral("Sunumda %1 numaralı kutu yok.").arg(number));
    return *idw_detaylar[number];
}

PanelOption::PanelOption(Stage& stage, const char* name, const QString& text, int y, bool checked)
    : CheckBox(&stage.panel, name, text) {
    place(983, y, 576, 64);
    setTextColour(Stage::kCaptionColour);
    setChecked(checked);
    setFocusPolicy(Qt::NoFocus);
}

void PanelOption::keepIn(QString& setting) {
    // Only "true" ticks the box. Setting the state raises no click, so loading writes nothing
    // back.
    setChecked(setting == "true");
    // The setting is held by reference and must outlive this check box.
    connect(this, &QAbstractButton::clicked,
            [&setting](bool on) { setting = on ? "true" : "false"; });
}

PanelFrame::PanelFrame(Stage& stage, const char* name, const QString& text, const QRect& rect)
    : GroupBox(&stage.panel, name, text) {
    place(rect);
    setTextColour(Stage::kCaptionColour);
}

CommandButton::CommandButton(Stage& stage, const char* name, const QString& tip)
    : Button(&stage.panel, name, {}, {}, tip) {
    setShown(false);
}
