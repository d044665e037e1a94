// Suras by number and name, word meanings, commentary, calligraphy, translations and recitation.
#include <QtTest>

#include "main_window.h"
#include "runtime/files/text_codec.h"
#include "runtime/media/sound.h"
#include "runtime/window/posted.h"
#include "support/answers.h"
#include "support/program_folder.h"
#include "support/real_media.h"
#include "zadiz/app/globals.h"
#include "zadiz/content/calligraphy.h"
#include "zadiz/content/commentary.h"
#include "zadiz/content/recitation.h"
#include "zadiz/content/sura_functions.h"
#include "zadiz/content/word_meanings.h"

namespace {
// Spelt with circumflexes, as the commentary tests need it: the phrase marks where a text begins
// and ends.
const QString kBasmala = "Bismillâhirrahmânirrahîm";

// A blank one-bit picture; only its size in pixels matters to the callers.
QByteArray png(QSize size) {
    QImage image(size, QImage::Format_Mono);
    image.fill(0);
    QByteArray bytes;
    QBuffer buffer(&bytes);
    image.save(&buffer, "PNG");
    return bytes;
}
}  // namespace

// Checks what the main window shows and plays for a verse: sura names, word meanings, commentary,
// details, pictures, translations side by side and recitation. One program is started in
// initTestCase and serves all tests, which run in the order they are declared. Each therefore has
// to leave the normal view, the sura table and the tags as the next one needs them. Most go to a
// verse through the window's own fields, give a command by its Turkish name and then read the
// rows, globals or files.
class tst_content : public QObject {
    Q_OBJECT

    const ProgramFolder folder_;
    // Lives as long as the test object and so gathers the messages of all tests, which
    // cleanupTestCase() counts.
    const Answers answers_;
    // Set once the program has started, and not owned here.
    w_main* main_ = nullptr;

    // Goes the reader's way, through the two fields and the button, and not by setting the
    // globals. A failed comparison only leaves this helper; the calling test goes on, though it is
    // marked as failed.
    void goTo(int sura, int verse) {
        main_->goTo.em_sure_ara.setText(QString::number(sura));
        main_->goTo.em_ayet_ara.setText(QString::number(verse));
        main_->goTo.pb_bul1.clicked.raise();
        QCOMPARE(ii_aktif_sure_no, sura);
        QCOMPARE(ii_aktif_ayet_no, verse);
    }

    QString title() const { return main_->dw_zadiz.property("t_baslik", Property::Text).text(); }

    /// "2 Ali: metin"
    QStringList verseRows() const {
        // Rows count from 1. All three values go into one arg() call, so a percent sign within a
        // verse is not taken for a place to fill.
        QStringList rows;
        for (int row = 1; row <= main_->dw_zadiz.rowCount(); ++row)
            rows << QStringLiteral("%1 %2: %3")
                        .arg(main_->dw_zadiz.text(row, "grup_sira"),
                             main_->dw_zadiz.text(row, "aciklama"),
                             main_->dw_zadiz.text(row, "ayet_text"));
        return rows;
    }

  private slots:
    // The files have to be in place before the program reads them, which for the translations is
    // at the first comparison.
    void initTestCase() {
        // Verse 11 stands before verse 1, so names must match in full. Word 1.2 has no value, 1.1
        // has no letters beyond its entities to decode in the meaning, and verse 2 claims two
        // billion words without having one.
        folder_.write("kelimeler/s_sure_002.resx",
                      "<root><data name=\"x\"><value>9</value></data>"
                      "<data name=\"11.cnt\"><value>1</value></data>"
                      "<data name=\"11.1\"><value>on bir</value></data>"
                      "<data name=\"1.cnt\"><value>3</value></data>"
                      "<data name=\"1.1\"><value>a</value></data>"
                      "<data name=\"1.1.desc\"><value>&quot;A&quot; &lt; &#304;</value></data>"
                      "<data name=\"1.2\"></data><data name=\"1.3\"><value>c</value></data>"
                      "<data name=\"1.3.desc\"><value>C</value></data>"
                      "<data name=\"2.cnt\"><value>2000000000</value></data></root>");
        // Elements are left open and 60,000 nested tags follow, none closed. A reader that
        // recursed for each level could run out of stack.
        folder_.write("kelimeler/s_sure_004.resx",
                      "<data name=\"1.cnt\"><value>1</value><data name=\"1.1\"><value>&amp;" +
                          QByteArray("<b>").repeated(60'000) +
                          "</value><data name=\"1.1.desc\"><value>insanlar</value>");
        // The last line of a file may lack its end, a verse may be missing, and the number of the
        // reader's own data set must not let a row pass for the reader's.
        folder_.write("mealler/Ali.csv", "7,2,254,Ali 254\r\n7,2,255,\"Ali, 255\"");
        // Has verse 255 only, so a comparison of verse 254 has to close the gap.
        folder_.write("mealler/Çelik.csv", "8,2,255,Çelik 255\r\n");
        folder_.write("mealler/Zeki.csv", "150,2,254,Zeki 254\r\n150,2,255,Zeki 255\r\n");
        // The length is given because the bytes contain a zero, at which a plain string would end.
        folder_.write("mealler/bozuk.csv", QByteArray("\x89PNG\r\n\x1a\n\0\"\xff", 11));
        // The file's name is the group. The second column is the colour by which verseDetails()
        // sets the tags.
        folder_.write("etiketler/Genel.csv", "1,255,Dua,,\r\n2,7,İlim,,\r\n");
        QVERIFY(startProgram());
        main_ = the<w_main>();
        main_->wf_islem("Meal Kıyaslama");  // reads the translations
        main_->wf_islem("Normal Görünüme Dön");
    }

    void suras() {
        struct Case {
            int number;
            QString name, meaning, both;
        };
        // Run under two sort orders, because looking up a sura by its number must not depend on
        // how the list is sorted at the time.
        const auto check = [](const QList<Case>& cases) {
            for (const auto& [number, name, meaning, both] : cases) {
                QCOMPARE(f_sure_adi(number), name);
                // Given a number, this function returns the name; given a text, as in
                // suraByName(), it returns the number.
                QCOMPARE(f_sure_no(number), name);
                QCOMPARE(f_sure_meal(number), meaning);
                QCOMPARE(f_sure_adi_meal(number), both);
            }
        };
        // Number 0 has its own answer of question marks, while numbers outside 1 to 114 give empty
        // texts.
        const QList<Case> cases = {{0, "???", "???", "???"},
                                   {-1, "", "", ""},
                                   {115, "", "", ""},
                                   {1, "Baca", "Anlam 1", "1 / Baca (Anlam 1)"},
                                   {114, "Sage", "Anlam 114", "114 / Sage (Anlam 114)"}};
        check(cases);
        main_->suras.dw_sure.setSort("sure_adi A");
        check(cases);
        // The window is shared, so the order by number is put back for the tests that follow.
        main_->suras.dw_sure.setSort("sure_no A");
    }

    void suraByName() {
        folder_.write("adlar.csv",
                      "3,Âl-i İmrân,200,,al-i imran\r\n6,En'âm,165,,enam\r\n"
                      "26,Şuarâ,227,,suara\r\n64,Teğâbün,18,,teğabun\r\n");
        // The table is reported as incomplete and is still taken into use; the lookups below
        // depend on that.
        QVERIFY(loadSuraTable("adlar.csv").contains("114 sure yerine 4 sure var."));
        // A failed comparison leaves the test at once. The guard reloads the full table on that
        // way out too.
        const auto restore = qScopeGuard([] { loadSuraTable("sureler.csv"); });
        // Blanks around the name, letter case, circumflexes and the form of the apostrophe make no
        // difference. The entry with a quote and a condition must be sought as plain text and find
        // nothing, and so must empty and null names.
        const QList<std::pair<QString, int>> cases = {
            {"  ŞUARÂ ", 26}, {"suara", 26},    {"âl-i İmran", 3}, {"Teğabün", 64}, {"tegabun", 64},
            {"teabün", 64},   {"ALI IMRAN", 3}, {"' or 1 = 1", 0}, {"", 0},         {" ", 0},
            {QString(), 0},   {"En’âm", 6},     {"en'am", 6}};
        for (const auto& [typed, sura] : cases)
            QCOMPARE(f_sure_no(typed), sura);
    }

    void words() {
        DataWindow& pane = main_->panes.dw_kelimeler;
        // One line for each counted word, with a tab before the colon. The second word has neither
        // value nor meaning and still takes its line and its row.
        QCOMPARE(f_kelimeler(pane, 2, 1), "a\t : \"A\" < İ\r\n\t : \r\nc\t : C\r\n");
        QCOMPARE(pane.rowCount(), 3);
        QCOMPARE(pane.text(3, "meal"), "C");
        // The one-line form has a blank where the other has a tab.
        QCOMPARE(f_kelimeler_compute(2, 11), "on bir : \r\n");
        QCOMPARE(f_kelimeler_compute(4, 1), " : insanlar\r\n");  // the word is endless
        // The functions can be called from within a search expression. Neither gives an empty text
        // here, so nothing is found and the result is 0.
        QCOMPARE(main_->dw_zadiz.table().find(
                     "f_kelimeler_compute(2, 11) = '' or f_sure_adi(1) = ''", 1, 1),
                 0);
        // A negative sura is turned away before the pane is touched, so the three rows from above
        // remain.
        QCOMPARE(f_kelimeler(pane, -1, 1), "");
        QCOMPARE(pane.rowCount(), 3);
        // A sura without a file, a verse that has no words, a broken number of words
        for (const auto& [sura, verse] : {std::pair(3, 1), {2, 7}, {2, 2}, {115, 1}}) {
            // Filled again before each case, so that zero rows can only come from the call that
            // follows.
            f_kelimeler(pane, 2, 1);
            QCOMPARE(f_kelimeler(pane, sura, verse), "");
            QCOMPARE(pane.rowCount(), 0);
        }
    }

    void commentary() {
        const QString b = kBasmala;
        // The commentary runs from the second basmala up to the third, or to the end if there is
        // none. In the first case "x", "y" and all from the third one on are dropped. With fewer
        // than two there is no commentary, and the spelling without circumflexes does not count.
        const QList<std::pair<QString, QString>> cases = {
            {"x" + b + "y" + b + " Işığı " + b + "z" + b, b + " Işığı "},
            {b + b + "sona dek", b + "sona dek"},
            {b + "bir", ""},
            {"Bismillahirrahmanirrahim iki Bismillahirrahmanirrahim", ""},
            {"", ""}};
        // The encoder yields a lazy result that refers to it. Turning it into bytes here does the
        // work while the temporary encoder still exists.
        const auto marked = [](QStringEncoder::Encoding encoding, const QString& text) {
            return QByteArray(QStringEncoder(encoding, QStringEncoder::Flag::WriteBom)(text));
        };
        for (const auto& [file, expected] : cases) {
            // The same text in the Turkish code page, in UTF-8 without and with a byte order mark,
            // and in UTF-16 with one. All must read alike, since the encoding has to be told from
            // the bytes.
            for (const QByteArray& bytes :
                 {textcodec::toTurkish(file), file.toUtf8(), marked(QStringEncoder::Utf8, file),
                  marked(QStringEncoder::Utf16LE, file)}) {
                // Folder and file name use three digits each for sura and verse.
                folder_.write("tefsir/002/002-007.txt", bytes);
                QCOMPARE(f_tefsir(2, 7), expected);
            }
        }
        // No file exists for this verse, which gives an empty text and no message.
        QCOMPARE(f_tefsir(2, 8), "");
    }

    void commentaryPane() {
        folder_.write("tefsir/002/002-255.txt",
                      textcodec::toTurkish(kBasmala + kBasmala + "Kürsü"));
        const DataWindow& pane = main_->dw_tefsir;
        // Asked for before the command has opened the pane, the commentary is refused with -1.
        QCOMPARE(main_->wf_tefsir(), -1);
        goTo(2, 255);
        main_->il_kuranzoom = 99;
        main_->wf_islem("Tefsir");
        QCOMPARE(pane.text(1, "ayet_tefsir"), kBasmala + "Kürsü");
        QCOMPARE(pane.text(1, "sure_ayet"), "2/Bada-255");
        QCOMPARE(pane.text(1, "ayet"), is_aktif_ayet);
        QCOMPARE(pane.zoom(), 118);
        goTo(2, 256);
        // Verse 256 has no commentary. The pane keeps its one row, so heading and verse still
        // show, and only the text is empty.
        QCOMPARE(pane.rowCount(), 1);
        QCOMPARE(pane.text(1, "ayet_tefsir"), "");

        // It belongs to the verse, whichever of its translations is current.
        main_->wf_islem("Meal Kıyaslama");
        // Starting a comparison closes an open commentary.
        QVERIFY(!pane.isShown());
        // The last row belongs to another translation, yet the heading below names the verse's
        // own.
        main_->dw_zadiz.setCurrentRow(main_->dw_zadiz.rowCount());
        main_->wf_islem("Tefsir");
        QCOMPARE(pane.text(1, "sure_ayet"), "2/Bada-256 / Türkçe - Diyanet İşleri");
        // The same command closes the pane again, so the next test begins without it.
        main_->wf_islem("Tefsir");
        main_->wf_islem("Normal Görünüme Dön");
    }

    void verseDetails() {
        goTo(2, 255);
        DataWindow box(nullptr, "box", "d_ayet_detay2");
        // Fills the box anew and returns its line of tags and its background picture.
        const auto fill = [&] {
            main_->wf_ayet_detay(&box);
            return QStringList{box.property("t_1", Property::Text).text(),
                               box.property("datawindow", Property::PictureFile).text()};
        };
        gstr_settings.detay_ayet_bilgi = gstr_settings.detay_arka_plan = "1";
        // The apostrophe could end a quoted value early when the name is set as a property.
        gstr_settings.detay_arka_plan_resim = "Ali'nin resmi.jpg";
        // Set as 7, then 255, but listed as Dua, then İlim: the order is that of the tag file, not
        // of the setting.
        for (const int colour : {7, 255})
            notesOf(2, 255).addTag(colour);
        QCOMPARE(fill(), (QStringList{"Etiketler: Dua [Genel],İlim [Genel]", "Ali'nin resmi.jpg"}));
        // Tags stay with the verse beyond this test unless they are removed.
        notesOf(2, 255).removeAllTags();
        gstr_settings.detay_arka_plan = "0";
        QCOMPARE(fill(), (QStringList{"", ""}));
        QCOMPARE(box.rowCount(), 1);
        QCOMPARE(box.text(1, "ayet_arapca"), "arapca/2_255.png");

        // Unlike the commentary pane, a box names the translation that is current.
        const auto heading = [&] {
            main_->wf_ayet_detay(&box);
            return box.text(1, "sure_ayet") + ' ' + box.describe("datawindow.footer.height");
        };
        // In the normal view no translation is named and the footer has no height. In a comparison
        // it has 100.
        QCOMPARE(heading(), "2/Bada-255 0");
        main_->wf_islem("Meal Kıyaslama");
        main_->dw_zadiz.setCurrentRow(2);
        QCOMPARE(heading(), "2/Bada-255 / Ali 100");
        QCOMPARE(box.text(1, "ayet"), "Ali, 255");
        // An open commentary holds all texts to the verse's own, and the heading goes with them.
        main_->wf_islem("Tefsir");
        main_->wf_islem("Sonraki Ayet");
        // From row 2 the step led to row 3, Çelik, within the same verse. While the commentary is
        // open the box still shows row 1's text.
        QCOMPARE(main_->dw_zadiz.currentRow(), 3);
        QCOMPARE(heading(), "2/Bada-255 / Türkçe - Diyanet İşleri 100");
        QCOMPARE(box.text(1, "ayet"), main_->dw_zadiz.text(1, "ayet_text"));
        main_->wf_islem("Tefsir");
        // With the commentary closed, the row that was current all along is named.
        QCOMPARE(heading(), "2/Bada-255 / Çelik 100");
        main_->wf_islem("Normal Görünüme Dön");
    }

    void calligraphy() {
        const PictureBox& picture = main_->details.p_image;
        folder_.write("arapca/2_1.png", png({140, 61}));
        folder_.write("arapca/2_2.png", "bozuk");
        main_->details.p_image.place(0, 0, 10, 20);
        // A missing picture leaves the box as it is and returns its present width, 10. The
        // unreadable one below does the same for the height.
        QCOMPARE(f_picture_size_custom2(main_->details.p_image, "w", 2, 3), 10);
        QCOMPARE(f_picture_size_custom2(main_->details.p_image, "H", 2, 2), 20);
        QCOMPARE(f_picture_size_custom2(main_->details.p_image, "w", 2, 1), 320);
        // Asking for the width sets the box's height as well. The 122 is half of the 244 that
        // f_picture_size() gives for the same 61 pixels.
        QCOMPARE(picture.unitHeight(), 122);
        QCOMPARE(f_picture_size(main_->details.p_image, "H", "arapca/2_1.png"), 244);
        // A side other than width or height gives 0.
        QCOMPARE(f_picture_size_custom(main_->details.p_image, "X"), 0);
    }

    void comparison() {
        const Table& verses = main_->dw_zadiz.table();
        // A comparison adds the translations as records to the same table. The count taken here
        // shows later whether they were all removed.
        const int records = verses.recordCount();
        goTo(2, 255);
        const QString own = "1 Türkçe - Diyanet İşleri: " + is_aktif_ayet;
        // Made anew it holds nothing of the one before.
        for (int time = 1; time <= 2; ++time) {
            main_->wf_islem("Meal Kıyaslama");
            QCOMPARE(verseRows(), (QStringList{own, "2 Ali: Ali, 255", "3 Çelik: Çelik 255",
                                               "4 Zeki: Zeki 255"}));
            // The other translations carry the verse's second text too, not only the verse's own
            // row.
            QCOMPARE(main_->dw_zadiz.text(4, "ayet_text2"), is_aktif_ayet2);
            QCOMPARE(title(), "MEAL KIYASLAMA");
        }
        main_->wf_islem("Normal Görünüme Dön");
        QCOMPARE(verses.recordCount(), records);

        goTo(2, 254);
        main_->wf_islem("Meal Kıyaslama");
        // Çelik lacks this verse and is left out without a gap, so Zeki moves from 4 to 3.
        QCOMPARE(verseRows().mid(1), (QStringList{"2 Ali: Ali 254", "3 Zeki: Zeki 254"}));
        main_->wf_islem("Normal Görünüme Dön");
        QCOMPARE(ii_aktif_ayet_no, 254);
        QVERIFY(!main_->ib_meal_kiyas);
    }

    void steppingStaysInAComparison() {
        goTo(2, 255);
        main_->wf_islem("Meal Kıyaslama");
        const QStringList rows = verseRows();
        // Each command is given five times for four rows, one more than needed to reach the end.
        // Going past it must neither move to another verse nor change the rows.
        for (const auto& [command, end] : {std::pair("Sonraki Ayet", 4), {"Önceki Ayet", 1}}) {
            for (int step = 0; step < 5; ++step) {
                main_->wf_islem(command);
                // Lets work that was put off until after the command run, as it could still change
                // the view.
                yield();
            }
            QCOMPARE(main_->dw_zadiz.currentRow(), end);
            QCOMPARE(verseRows(), rows);
        }
        // A sura is another matter: it is compared from its first verse.
        main_->wf_islem("Sonraki Sure");
        yield();
        QCOMPARE(ii_aktif_sure_no, 3);
        QVERIFY(main_->ib_meal_kiyas);
        main_->wf_islem("Normal Görünüme Dön");
    }

    void comparisonFromResults() {
        const int records = main_->dw_zadiz.table().recordCount();
        // Only sura 2 has this many verses, so two rows are found and the second is 2:255.
        main_->wf_arama("ayet_no = 255 or ayet_no = 254");
        main_->setViewTitle("ARAMA");
        const int rows = main_->dw_zadiz.rowCount();
        main_->dw_zadiz.setCurrentRow(2);
        main_->wf_islem("Meal Kıyaslama");
        // The verse's own text and three translations. From row 1, verse 254, there would be only
        // three rows.
        QCOMPARE(main_->dw_zadiz.rowCount(), 4);
        main_->wf_islem("Meal Kıyaslama");
        // Given again, the command leads back to the search with its rows, current row and title.
        QCOMPARE(main_->dw_zadiz.rowCount(), rows);
        QCOMPARE(main_->dw_zadiz.currentRow(), 2);
        QCOMPARE(title(), "ARAMA");
        QCOMPARE(main_->dw_zadiz.table().recordCount(), records);

        main_->wf_arama("ayet_no = 255", Desk::View::TagGroup);
        main_->wf_islem("Meal Kıyaslama");
        // A comparison started from a tag group ends the group view; the two states must not hold
        // together.
        QVERIFY(main_->ib_meal_kiyas && !main_->ib_grup_ara);
        QCOMPARE(title(), "MEAL KIYASLAMA");
        main_->wf_islem("Normal Görünüme Dön");
    }

    void groupButton() {
        goTo(2, 255);
        main_->wf_islem("Meal Kıyaslama");
        DataWindow& verses = main_->dw_zadiz;
        verses.setValue(1, "ust_grup", 0);
        verses.buttonClicked.raise({0, 0, 1, "b_grup"});
        // The whole sura opens around the comparison: 286 verses and the three added translations.
        QCOMPARE(verses.rowCount(), 286 + 3);
        // The verse has moved down among its sura, so its row has to be looked up before pressing
        // its button again.
        const int own = verses.find("db_id = 150 and ayet_no = 255", 1, verses.rowCount());
        verses.buttonClicked.raise({0, 0, own, "b_grup"});
        // The second press takes the translations away and leaves the sura.
        QCOMPARE(verses.rowCount(), 286);
        main_->wf_islem("Normal Görünüme Dön");
    }

    void downloadProgress() {
        const auto status = [this](quint32 done, int total) {
            main_->ue_setmicrohelp(done, total);
            return statusLine();
        };
        QCOMPARE(status(1024, 4096), "Dosya indiriliyor: 1024 / 4096.");
        // With no total there is nothing to measure progress against, so the line says ready.
        QCOMPARE(status(7, 0), "Hazır");
    }

    void recitation() {
        folder_.write("ses/002001.mp3", silentMp3(100));
        // Not a sound file. It takes the fixed length of 28000 below, as does an empty path.
        folder_.write("sestr/002001.mp3", "bozuk");
        // The name is built from language, sura and verse, three digits each, without a look at
        // the disk: this file does not exist yet. An unknown language gives no name.
        QCOMPARE(recitationFile("AR", 2, 255), "ses/002255.mp3");
        QCOMPARE(recitationFile("XX", 2, 255), "");
        QCOMPARE(f_play_mp3("ses/002001.mp3", 0), 2612);
        QCOMPARE(f_play_mp3("sestr/002001.mp3", 0), 28000);
        QCOMPARE(f_play_mp3("", 1), 28000);

        goTo(2, 1);
        yield();  // the recitation is taken up after the change
        QCOMPARE(gs_last_played, "sestr/002001.mp3");
        // Choosing the other language plays the same verse at once from its folder.
        main_->reciter.ddlb_ses_dili.selectionChanged.raise(1);
        QCOMPARE(gs_last_played, "ses/002001.mp3");
        QCOMPARE(gl_last_played_length, 2612);
        // Taken up once, unless the reader asks for it again
        gl_last_played_length = 0;
        // The length was set to 0 as a marker. It stays 0 because this verse has already been
        // taken up.
        main_->reciter.wf_ses();
        QCOMPARE(gl_last_played_length, 0);
        // This flag stands for the reader's own request and lets the same verse play again, which
        // sets the length anew.
        main_->reciter.ib_ses_clicked = true;
        main_->reciter.wf_ses();
        QCOMPARE(gl_last_played_length, 2612);
    }

    void recitationEndsWithItsVerseAndWhenSwitchedOff() {
        // Long enough to be still playing when it is checked, so silence can only come from being
        // stopped.
        folder_.write("ses/002255.mp3", silentMp3(9999));
        main_->reciter.ddlb_ses_dili.selectionChanged.raise(1);
        // The recitation starts only after the change of verse, so posted work has to run before
        // asking.
        const auto soundsAt = [this](int verse) {
            goTo(2, verse);
            yield();
            return sound::isPlaying();
        };
        main_->wf_islem("Ses");
        QVERIFY(soundsAt(255));
        // Verse 256 has no file. The sound of the verse before must stop all the same.
        QVERIFY(!soundsAt(256));
        QVERIFY(soundsAt(255));
        main_->wf_islem("Ses");
        QVERIFY(!sound::isPlaying());
    }

    void commentaryTable() {
        folder_.write(
            "zadiz_combinedtxt.txt",
            "(1) Âyet - 7\r\nKelime Kelime\r\n\r\n\r\n\r\nöz: a    b   c.\r\nc:\\x"
            "(11) Âyet - 2\r\nKelime Kelime on bir c:\\ (1) Âyet - yok\r\nKelime Kelime c:\\"
            "(2) Âyet - 3\r\n yarım");
        main_->hidden.cb_4.clicked.raise();
        // The run of line ends shrinks to one. That text still holds a line break and so is
        // quoted, while the second row needs no quotes and keeps its trailing blank.
        QCOMPARE(QString::fromUtf8(folder_.read("tefsir.csv")),
                 "sure_no,ayet_no,tefsir\r\n1,7,\"Kelime Kelime\r\nöz: ab c.\"\r\n"
                 "11,2,Kelime Kelime on bir \r\n");
        main_->hidden.cb_5.clicked.raise();
        QCOMPARE(folder_.read("tefsir2.csv"), folder_.read("tefsir.csv"));
        // The pane then has no lines for the verse's notes.
        gstr_settings.detay_ayet_bilgi = "0";
        // Nothing is compared here: the call has to cope without those lines, and a message would
        // be counted in cleanupTestCase().
        main_->wf_etiket_detay(1);
    }

    /// A damaged translation is told once. Nothing else may have ended in a message.
    void cleanupTestCase() {
        QCOMPARE(answers_.asked.size(), 1);
        QVERIFY(answers_.asked[0].text.contains("bozuk.csv\", 1. satır"));
    }
};

QTEST_MAIN(tst_content)
#include "tst_content.moc"
