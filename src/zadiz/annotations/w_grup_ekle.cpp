/*
 * Checks the typed name, creates the group's file and hands the group to the tag manager. The
 * button and Enter both lead to cb_1_clicked; an empty name, a refused overwrite or a failed
 * creation leaves the dialog open for another try. It works on the open w_etiketler, which must
 * therefore exist.
 */
#include "zadiz/annotations/w_grup_ekle.h"

#include <QRegularExpression>

#include "runtime/draw/fonts.h"
#include "runtime/window/keys.h"
#include "runtime/window/questions.h"
#include "zadiz/annotations/w_etiketler.h"
#include "zadiz/app/confirm.h"

w_grup_ekle::w_grup_ekle(QWidget* parent) : TheWindow("w_grup_ekle", parent, Frame::dialog()) {
    setWindowTitle("Grup Ekle");
    setOuterSize(1326, 304);
    st_1.place(9, 76, 251, 64);
    sle_1.place(274, 60, 658, 96);
    cb_1.place(965, 56, 315, 100);
    for (QWidget* control : std::initializer_list<QWidget*>{&st_1, &sle_1, &cb_1})
        control->setFont(fonts::points("Tahoma", 9));
    sle_1.setFocus();

    cb_1.clicked.connect(this, &w_grup_ekle::cb_1_clicked);
    sle_1.keyPressed.connect([this](Qt::Key key) {
        if (keys::isEnter(key)) cb_1_clicked();
        return keys::isEnter(key);
    });
}

void w_grup_ekle::cb_1_clicked() {
    const QString name = sle_1.text().trimmed();
    if (name.isEmpty()) return;
    w_etiketler& tags = *the<w_etiketler>();
    const QString file = tags.groups.fileOf(name);
    // A separator in the name would put the file outside the folder of the groups, a dot in front
    // would hide it.
    const bool isFileName = !name.contains(QRegularExpression(R"(^\.|[/\\:*?"<>|])"));
    if (isFileName && TagGroups::exists(file) &&
        !confirm("Sistemde böyle bir etiket dosyası mevcut üstüne yazılacaktır."
                 "Onaylıyor musunuz?"))
        return;
    // create runs only for a usable name, and an empty text from it means success.
    if (!isFileName || !tags.groups.create(file).isEmpty()) {
        questions::ask("HATA", "Dosya oluşturulamadı.");
        return;
    }
    // Set before the reload, because wf_grupdosyalari chooses the group that it finds remembered
    // here.
    tags.is_aktif_etiket_dosyasi = file;
    tags.wf_grupdosyalari();
    requestClose();
}
