/*
 * Puts the look held in the global settings on the named objects of a list, and settles what lies
 * behind a verse: a picture, a colour or neither. The order is ground first, ink last, because
 * setInk picks black or white by reading back the background colour and the translation's colour.
 * Every picture goes through showPicture, while its transparency is set separately, since that
 * depends on which file the box then holds. Nothing is remembered here: the box's own picture
 * property tells whether it shows the configured file.
 */
#include "zadiz/presentation/screen/box_look.h"

#include "runtime/draw/colours.h"
#include "runtime/draw/pictures.h"
#include "runtime/list/data_window.h"
#include "runtime/text.h"
#include "zadiz/app/globals.h"

namespace {
const QString kList = QStringLiteral("datawindow");

// Ties an object to a settings field by member pointer, so the value is read anew at each call and
// a changed setting counts from the next one.
struct ObjectSetting {
    const char* object;
    QString str_settings::*field;
};
const ObjectSetting kTextColours[] = {
    {"ayet_latince", &str_settings::detay_latince_renk},
    {"t_yazi", &str_settings::detay_ekran_yazi_renk},
    {"ayet", &str_settings::detay_meal_renk},
    {"sure_ayet", &str_settings::detay_sure_renk},
};
const ObjectSetting kOptional[] = {
    {"ayet_tefsir", &str_settings::detay_tefsir_yazi},
    {"ayet_arapca", &str_settings::detay_arapca_yazi},
    {"t_1", &str_settings::detay_ayet_bilgi},
    {"t_2", &str_settings::detay_ayet_bilgi},
};
const char* const kNotes[] = {"t_1", "t_2"};

// Any value other than "1" and "0" is neither picture nor colour: then no ground is offered and no
// picture is shown.
bool isPictureOn() { return gstr_settings.detay_arka_plan == "1"; }
bool isColourOn() { return gstr_settings.detay_arka_plan == "0"; }

/// A background fills its box; a photo must not be distorted for that.
void showPicture(DataWindow& box, const QString& file) {
    // Told apart by the file's text alone, so the configured background fills the box even when it
    // is chosen as a single picture.
    const bool isPhoto = file != gstr_settings.detay_arka_plan_resim;
    box.setProperty(kList, Property::PictureKeepsShape, int(isPhoto));
    box.setProperty(kList, Property::BrushMode, PictureBrush);
    box.setProperty(kList, Property::PictureFile, file);
}

void showConfiguredPicture(DataWindow& box) {
    showPicture(box, gstr_settings.detay_arka_plan_resim);
    // Must follow showPicture, as it compares the file that the box now holds with the settings.
    box_look::restorePictureTransparency(box);
}

int configuredTransparency() { return wholeNumber(gstr_settings.detay_arka_plan_resim_seffaf); }

/// How light it is under the texts on the whole, from 0 to 255.
int groundLight(const DataWindow& list) {
    const QColor colour = colourOf(list.property(kList, Property::BackgroundColour));
    // A fully transparent colour counts as white.
    const int light = colour.alpha() > 0 ? qGray(colour.rgb()) : 255;
    if (!isPictureOn()) return light;
    const QColor picture = pictures::meanColour(gstr_settings.detay_arka_plan_resim);
    const double cover = opacityOf(configuredTransparency()) * picture.alphaF();
    // The picture pulls the ground's light towards its own by its cover: black over white at a
    // cover of 0.5 gives 255 + int(-127.5) = 128. A cover of 0 leaves the ground as it was.
    return light + int(cover * (qGray(picture.rgb()) - light));
}

bool hasDarkGround(const DataWindow& list) {
    const int light = groundLight(list);
    // A picture that is neither dark nor light counts as what the user's letters can be read on.
    if (isPictureOn() && light > 85 && light < 170)
        return qGray(colourOf(list.property("ayet", Property::Colour)).rgb()) >= 128;
    // Decides for a plain ground, and for a picture at 85 or below, or at 170 or above.
    return light < 128;
}

/// Of calligraphy and commentary, which have no colour in the settings. A list without a verse has
/// neither, and at the start the picture need not be read for it.
void setInk(DataWindow& list) {
    // A list that is filled later gets its ink from the next setColours or setVerseBackground.
    if (list.rowCount() == 0) return;
    const quint32 ink = hasDarkGround(list) ? colours::rgb(255, 255, 255) : colours::WindowText;
    for (const char* object : {"ayet_arapca", "ayet_tefsir"})
        list.offerProperty(object, Property::Colour, QString::number(ink));
}
}  // namespace

namespace box_look {
void setFont(DataWindow& box) {
    if (gstr_settings.detay_yazi_tipi.isEmpty()) return;
    for (const char* text :
         {"ayet_latince", "t_yazi", "t_yazi2", "t_yazi3", "ayet", "sure_ayet", "t_1", "t_2", "t_3"})
        box.setProperty(text, Property::FontFace, gstr_settings.detay_yazi_tipi);
}

void setColours(DataWindow& list) {
    for (const auto& [object, field] : kTextColours)
        list.offerProperty(object, Property::Colour, gstr_settings.*field);
    // It also lies under a picture, which may be missing, transparent or fading.
    if (isColourOn() || isPictureOn())
        list.offerProperty(kList, Property::BackgroundColour, gstr_settings.detay_arka_plan_renk);
    if (isPictureOn()) showConfiguredPicture(list);
    // Stays last: for a picture of middling light it judges by the colour of "ayet", which the
    // loop above has just offered.
    setInk(list);
}

void setExtras(DataWindow& box) {
    // Only without a picture, whose PictureBrush the shading would replace.
    if (isColourOn()) box.offerProperty(kList, Property::BrushMode, gstr_settings.detay_brush_mode);
    showOptionalObjects(box);
    if (gstr_settings.detay_ayet_bilgi != "1") return;
    for (const char* line : kNotes)
        box.offerProperty(line, Property::Colour, gstr_settings.detay_ekran_bilgi_yazi_renk);
}

void showOptionalObjects(DataWindow& box) {
    // Read from the box and not from a setting, so the transliteration must be shown or hidden
    // before this runs.
    const bool isTranslationAlone = !box.property("ayet_latince", Property::Visible).isTrue();
    for (const auto& [object, field] : kOptional)
        box.setObjectVisible(object, !isTranslationAlone && gstr_settings.*field != "0");
}

void clearNotes(DataWindow& box) {
    for (const char* line : {"t_1", "t_2", "t_3"})
        box.setObjectText(line, {});
}

void makeRoomForHeading(DataWindow& box) {
    if (box.rowCount() == 0) return;
    // Two blanks for each character of the heading and one more: 8 characters give 17. The old
    // indent is trimmed off below, so a second call does not widen it.
    const QString room(2 * box.text(1, "sure_ayet").trimmed().size() + 1, ' ');
    box.setValue(1, "ayet", room + box.text(1, "ayet").trimmed());
}

bool hasConfiguredPicture(const DataWindow& box) {
    return box.property(kList, Property::PictureFile).text() == gstr_settings.detay_arka_plan_resim;
}

bool hasOwnPicture(const DataWindow& box) {
    // Without the test for an empty name, a box with no picture would count as having its own.
    return !box.property(kList, Property::PictureFile).text().isEmpty() &&
           !hasConfiguredPicture(box);
}

void setVerseBackground(DataWindow& box) {
    // May come before the picture is set, since the light is reckoned from the configured file,
    // not from the one in the box.
    setInk(box);
    if (isPictureOn()) {
        // If the file is already there, its transparency is left alone too.
        if (!hasConfiguredPicture(box)) showConfiguredPicture(box);
        return;
    }
    box.setProperty(kList, Property::PictureFile, "");
    if (box.property(kList, Property::BrushMode).integer() != PictureBrush) return;
    // The plain brush comes first because an empty or senseless shading changes nothing, and the
    // picture brush would remain.
    box.setProperty(kList, Property::BrushMode, PlainBrush);
    box.offerProperty(kList, Property::BrushMode, gstr_settings.detay_brush_mode);
}

void setPicture(DataWindow& box, const QString& file) {
    clearNotes(box);
    box.setProperty(kList, Property::BrushMode, PictureBrush);
    if (!file.isEmpty()) {
        showPicture(box, file);
        // Also for the configured file, which stays opaque until restorePictureTransparency runs.
        box.setProperty(kList, Property::PictureTransparency, 0);
    } else if (isPictureOn()) {
        showConfiguredPicture(box);
    }
}

void restorePictureTransparency(DataWindow& box) {
    const bool isConfigured = isPictureOn() && hasConfiguredPicture(box);
    box.setProperty(kList, Property::PictureTransparency,
                    isConfigured ? configuredTransparency() : 0);
}
}  // namespace box_look
