/*
 * Moves the preferences between gstr_settings and the "GENEL" section of "zadiz.ini". Loading and
 * saving walk the same table, which ties each key to a member, so a preference needs one entry
 * there and no code of its own. Load before the first save, since saving writes whatever
 * gstr_settings holds at that moment.
 */
#include "zadiz/app/str_settings.h"

#include "runtime/files/settings_file.h"
#include "runtime/window/questions.h"
#include "zadiz/app/globals.h"

namespace {
struct Field {
    const char* key;
    // A pointer to member, not to a text: it names the place within the struct and is applied to
    // gstr_settings in both loops.
    QString str_settings::*text;
    const char* missing = "";
    // When false, the key is read but not written back.
    bool saved = true;
};

// The key is the member's own name, so renaming a member also renames its key in users' files.
// FIELD(sure_width, "1238") becomes { "sure_width", &str_settings::sure_width, "1238" };
// FIELD(zoom) adds no comma and keeps the defaults of Field.
#define FIELD(name, ...) \
    { #name, &str_settings::name __VA_OPT__(, ) __VA_ARGS__ }
const Field kFields[] = {
    FIELD(otomatik_detaya_yansit),
    FIELD(detay_arka_plan),
    FIELD(detay_arka_plan_resim),
    FIELD(detay_arapca_yazi, "1"),
    FIELD(detay_arka_plan_renk),
    FIELD(zoom),
    FIELD(detay_ayet_bilgi),
    FIELD(son_okunan_ayet),
    FIELD(son_okunan_sure),
    FIELD(detay_windowed_zoom),
    FIELD(detay_maximized_zoom),
    FIELD(media_path),
    FIELD(detay_brush_mode),
    FIELD(detay_latince_renk),
    FIELD(detay_meal_renk),
    FIELD(detay_arka_plan_resim_seffaf),
    FIELD(zoom2),
    FIELD(zoom3),
    FIELD(zoom4),
    FIELD(zoom5),
    FIELD(zoom6),
    FIELD(zoom7),
    FIELD(zoom8),
    FIELD(detay_sure_renk),
    FIELD(detay_ekran_yazi_renk),
    FIELD(tektık_ayetgoster),
    FIELD(windows_klasik_gorunum),
    FIELD(tektık_resimgoster),
    FIELD(ana_zoom),
    FIELD(sure_width, "1238"),
    FIELD(sure_height, "300"),
    FIELD(detay_ekran_bilgi_yazi_renk),
    FIELD(detay_yazi_tipi),
    FIELD(tv_logo),
    FIELD(okuma_dili, "TR"),
    // Set by hand in the file, and never overwritten there.
    FIELD(velu_tv_url, "mms://yayin.tavoren.example:8080/velu_tv", false),
    FIELD(velu_tv_en_url, "mms://yayin.tavoren.example:8080/velu_tv_en", false),
    FIELD(sorvinal_url, "mms://yayin.tavoren.example:8080/sorvinal", false),
    FIELD(medya_liste_yazi_boyutu, "8", false),
    FIELD(medya_liste_yazi_bold, "0", false),
    FIELD(detay_ayet_oto_sigdir),
    FIELD(detay_tefsir_yazi, "1"),
    FIELD(video_uyari_mesaji),
    FIELD(sunum_buyuk_ikon),
    FIELD(detay_ekran_goruntuleri),
    FIELD(otomatik_isimlendirme),
};
#undef FIELD
}  // namespace

// Keys are decoded as UTF-8 because names such as tektık_ayetgoster hold a letter outside ASCII.
int f_settings() {
    const SettingsFile file("zadiz.ini");
    for (const Field& field : kFields)
        gstr_settings.*field.text =
            file.value("GENEL", QString::fromUtf8(field.key), QString::fromUtf8(field.missing));
    return 0;
}

int f_settings_kaydet() {
    SettingsFile file("zadiz.ini");
    for (const Field& field : kFields)
        if (field.saved)
            file.setValue("GENEL", QString::fromUtf8(field.key), gstr_settings.*field.text);
    // An empty text means success. Otherwise it is the message for the user, and -1 is returned
    // even when the message is held back.
    const QString error = file.save();
    if (error.isEmpty()) return 0;
    // While the program closes it saves twice; the first time has said it.
    if (!gb_kapat) questions::ask("HATA", error, questions::Stop);
    return -1;
}
