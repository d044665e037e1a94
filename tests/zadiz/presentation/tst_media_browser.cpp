// The media lists of the control window, used with mouse and keys on real files.
#include <QDesktopServices>
#include <QLineEdit>

#include "control_window.h"
#include "runtime/draw/pictures.h"
#include "support/answers.h"
#include "support/mouse.h"
#include "support/painting.h"
#include "support/real_media.h"
#include "zadiz/mainwindow/menus/m_menu5.h"
#include "zadiz/mainwindow/menus/m_menu6.h"
#include "zadiz/presentation/media/capture.h"
#include "zadiz/presentation/media/media_kind.h"

namespace {
// A leading dash, Turkish letters, quotes, a comma, a percent sign, brackets and a capital ending:
// each has a meaning in some command line, CSV file or search pattern. A name that passes unharmed
// through listing, favourites, renaming and search shows that none of them is taken as syntax.
const QString kOdd = "-Işık's \"50%\", a[1].JPG";
const QString kAll = " [Boş]| [Umre [2020]]|" + kOdd + "|bozuk.png|CLIP.MP4|kabe.png|Şarkı.mp3";

MediaBrowser& media() { return panel().media; }
m_menu6& menu() { return m_menu6::instance(); }
QString inMedia(const QString& name) { return gs_appdir + "/Medya/" + name; }

// The 4:3 shape matters: a thumbnail 32 wide has to be 24 high.
void makePicture(const QString& name, const QColor& colour) {
    writePicture(inMedia(name), colour, {400, 300});
}

QString labels(const ListView& list) {
    QStringList labels;
    for (int index = 1; index <= list.count(); ++index)
        labels << list.label(index);
    return labels.join('|');
}

/// A point of an item's picture, in the panel.
QPoint placeOf(ListView& list, const QString& label) {
    // An exact match, because the labels hold brackets and other pattern signs. The label must
    // occur once, otherwise the click would have no certain target.
    const auto found = list.findItems(label, Qt::MatchExactly);
    if (found.size() != 1) qFatal("The list has no %s", qPrintable(label));
    // Scrolling comes before measuring, since visualItemRect() depends on the scroll position and
    // a click outside the viewport would miss the item.
    list.scrollToItem(found[0]);
    const QRect item = list.visualItemRect(found[0]);
    return list.viewport()->mapTo(&panel(), QPoint(item.center().x(), item.top() + 35));
}

void click(QPoint place, Qt::MouseButton button = Qt::LeftButton) {
    QTest::mouseClick(panel().windowHandle(), button, {}, place);
    settle();
}
void doubleClick(QPoint place) {
    QTest::mouseDClick(panel().windowHandle(), Qt::LeftButton, {}, place);
    settle();
}
QPoint inFolder(const QString& label) { return placeOf(media().lv_1, label); }
QPoint inFavourites(const QString& label) { return placeOf(media().lv_favori, label); }
// Reads what is really painted. The point fits the image only while one panel unit is one pixel.
QColor colourAt(QPoint place) { return panel().grab().toImage().pixelColor(place); }

// A QVERIFY that fails here leaves this helper only; the calling test runs on, though it is marked
// as failed.
void chooseInMenu(QPoint place, QAction& item) {
    click(place, Qt::RightButton);
    QVERIFY(menu().isVisible());
    mouse::choose(&menu(), &item);
    menu().close();
    settle();
}
// The left click chooses the item before the menu is opened on it. The place is worked out again
// for the second click, as the first may have scrolled the list.
void addFavourite(const QString& label) {
    click(inFolder(label));
    chooseInMenu(inFolder(label), menu().m_favorilereekle);
}

// Fails when the keyboard is not in a line edit, which also keeps the casts below valid.
// ib_resimliste has to be set while such a field is in use; the quick search test checks that it
// is off again once the table of results has the keyboard.
void enter(QWidget* field, const QString& text) {
    QVERIFY(qobject_cast<QLineEdit*>(field) && media().ib_resimliste);
    // The field may already hold text, such as the old file name. Selecting it makes insert()
    // replace it whole, ending included.
    static_cast<QLineEdit*>(field)->selectAll();
    static_cast<QLineEdit*>(field)->insert(text);
    press(Qt::Key_Return);
}
// F2 opens the editor on the chosen item and gives it the keyboard, so the focus widget is then
// the field to fill.
void renameTo(const QString& label, const QString& name) {
    click(inFolder(label));
    press(Qt::Key_F2);
    enter(panel().focusWidget(), name);
}
// Needs the keyboard in the search field, where switching the quick search on puts it. Gives the
// file names found, parted by spaces.
QString search(const QString& text) {
    enter(panel().focusWidget(), text);
    return column(media().dw_files, "filename");
}

// Writes no byte order mark; tests that want one put FF FE in front themselves.
QByteArray utf16(const QString& text) { return QStringEncoder(QStringEncoder::Utf16LE)(text); }
// Follows the naming of the stored thumbnails: the folder's path with underscores for slashes,
// then a mark and the file name. For /a/Medya and "_t__kabe.png" that is
// temp/_a_Medya_t__kabe.png. A missing file gives a null image of width 0, so a test can poll for
// its arrival.
QImage thumbnail(const QString& markAndName) {
    return QImage("temp/" + QString(gs_appdir + "/Medya").replace('/', '_') + markAndName);
}
}  // namespace

// Drives the media lists of one running program. The program starts when the test object is built
// and serves every test, so init() makes the files and the view anew and cleanup() takes back the
// switches and settings that a test may have left. Pictures are told apart by colour: a test opens
// one and looks for its red, green or blue in the preview or in the audience's box.
class tst_media_browser : public QObject {
    Q_OBJECT

    Operator operator_;
    QUrl opened_;

  public slots:
    // setUrlHandler() finds this by its name, so it must remain a slot. It stands apart from the
    // private slots because Qt Test looks for tests there.
    void desktopOpens(const QUrl& url) { opened_ = url; }

  private slots:
    // Made once, in the program's folder, which init() does not empty; each test gets a copy as
    // CLIP.MP4.
    void initTestCase() { makeVideo("green.mp4", {kGreen}); }
    void init() {
        // The thumbnails in temp have to go with the files: one that is kept wins over a changed
        // picture, so a test would see the colours of the one before.
        for (const char* folder : {"Medya", "temp"})
            QDir(folder).removeRecursively();
        QFile::remove("favoriler.csv");
        for (const char* folder : {"Medya/Boş", "Medya/Umre [2020]"})
            QDir().mkpath(folder);
        makePicture("kabe.png", kRed);
        makePicture(kOdd, kBlue);
        // Same name as the red picture above but green, so the colour tells which of the two was
        // opened.
        makePicture("Umre [2020]/kabe.png", kGreen);
        QFile::copy("green.mp4", inMedia("CLIP.MP4"));
        // bozuk.png is a picture by name only: it is listed, but cannot be decoded.
        for (const char* name : {"bozuk.png", "Şarkı.mp3", "notlar.txt", ".gizli.png"})
            operator_.folder.write(QString("Medya/") + name, "x");

        // Relative on purpose; opening the browser has to turn it into a full path.
        gstr_settings.media_path = "Medya";
        panel().is_medya.clear();
        media().open();
        QVERIFY(operator_.beginAnew());
        // Thumbnails are still being made after open() has returned. The test starts once they are
        // done, so that it finds settled pictures.
        TRY_MEDIA(!media().isMakingThumbnails());
    }
    void cleanup() {
        // The next init() deletes both the pictures and temp, so the work on them has to end
        // first.
        TRY_MEDIA(!media().isMakingThumbnails());
        panel().playback.stopAll();
        // Triggering toggles the list, so without the check this would open a closed one. The same
        // holds for the search box below.
        if (menu().m_favorilistesi.isChecked()) menu().m_favorilistesi.trigger();
        if (media().cbx_hizli_dosya_arama.isChecked()) media().cbx_hizli_dosya_arama.click();
        // Left at "true", this would make a single click project the picture in later tests, which
        // expect only a preview.
        gstr_settings.tektık_resimgoster.clear();
    }

    void kindsGoByTheLastThreeLetters() {
        using enum MediaKind;
        // The name, its kind, and whether the quick search looks for it. Letter case, a missing
        // dot and a trailing space make no difference, and an mms address is a video whatever its
        // ending. a.jpeg and a.MPEG share their last three letters yet differ in kind.
        const std::tuple<const char*, MediaKind, bool> cases[] = {
            {"a.JPG", Picture, true}, {"a.jpeg", Picture, false},
            {"a.MPEG", Video, false}, {"a.GIF", Video, true},
            {"clipmp4", Video, true}, {"mms://h/sorvinal", Video, false},
            {"a.ogg ", Sound, true},  {"a.rm", None, false},
            {"a.txt", None, false},
        };
        for (const auto& [name, kind, isSearched] : cases)
            QVERIFY2(mediaKind(name) == kind && isSearchedKind(name) == isSearched, name);
        QCOMPARE(mediaKind(""), None);
    }

    void aPictureOfTwoColoursKeepsThemWhenScaled() {
        // One bit for each pixel, with the colours in a table. Scaling has to blend the colours
        // and not the indexes, or the red would be lost.
        QImage picture(300, 200, QImage::Format_Mono);
        picture.setColorTable({kRed.rgb(), kBlue.rgb()});
        picture.fill(0);
        QVERIFY(picture.save("iki.png") && writeThumbnail("iki.png", "ufak.png", 32));
        const QImage small("ufak.png");
        // 200 * 32 / 300 is 21.3, cut to 21.
        QCOMPARE(small.size(), QSize(32, 21));
        QVERIFY(isNear(small.pixelColor(10, 10), kRed));
        QVERIFY(isNear(pictures::pixmap("iki.png", {90, 60}, 1).toImage().pixelColor(9, 9), kRed));
    }

    void aFolderIsListedWithThumbnailsThatAreKept() {
        QCOMPARE(labels(media().lv_1), kAll);
        QCOMPARE(gstr_settings.media_path, gs_appdir + "/Medya");
        QCOMPARE(thumbnail("_t__kabe.png").size(), QSize(32, 24));
        QVERIFY(isNear(colourAt(inFolder(kOdd)), kBlue));

        makePicture("kabe.png", kGreen);
        // 120 letters of two bytes and the ending make 244 bytes, which fits the usual limit of
        // 255 for a file name. With the folder's path put in front, as in thumbnail(), it would
        // not fit.
        makePicture(QString(120, u'ş') + ".png", kBlue);
        makePicture("salt okunur.png", kBlue);
        QFile::setPermissions(inMedia("salt okunur.png"), QFile::ReadOwner);
        // Reading the folder again brings in the new files, but kabe.png keeps its red thumbnail
        // although the file is green by now. Only the refresh command below makes it anew. The
        // file without write permission is left out of the list.
        media().cb_11.clicked.raise();
        settle();
        TRY_MEDIA(isNear(colourAt(inFolder(QString(120, u'ş') + ".png")), kBlue));
        QVERIFY(!labels(media().lv_1).contains("salt"));
        QVERIFY(isNear(colourAt(inFolder("kabe.png")), kRed));
        panel().wf_islem("Dosyaları/Ufak Resimleri Yenile");
        TRY_MEDIA(isNear(colourAt(inFolder("kabe.png")), kGreen));
    }

    void foldersAreEnteredAndLeft() {
        doubleClick(inFolder(" [Umre [2020]]"));
        QCOMPARE(labels(media().lv_1), " [..]|kabe.png");
        // Catches the request to open the folder, so that no file manager starts during the test.
        QDesktopServices::setUrlHandler("file", this, "desktopOpens");
        panel().wf_islem("Medya Klasörü");
        QDesktopServices::unsetUrlHandler("file");
        QCOMPARE(opened_.toLocalFile(), inMedia("Umre [2020]"));

        // Return on the parent entry leaves the folder as it is; the double click does go up.
        click(inFolder(" [..]"));
        press(Qt::Key_Return);
        QCOMPARE(media().is_aktif_dir, inMedia("Umre [2020]"));
        doubleClick(inFolder(" [..]"));
        QCOMPARE(labels(media().lv_1), kAll);

        // The folder vanishes while it is still listed. Entering it gives an empty list and falls
        // back to the program's folder.
        QDir().rmdir("Medya/Boş");
        doubleClick(inFolder(" [Boş]"));
        QCOMPARE(labels(media().lv_1), "");
        QCOMPARE(media().is_aktif_dir, gs_appdir);
        // Browsing must not move the working directory, on which relative paths such as "Medya"
        // and "temp" depend.
        QCOMPARE(QDir::currentPath(), gs_appdir);

        panel().wf_islem("Dosyaları/Ufak Resimleri Yenile");
        QVERIFY(labels(media().lv_1).contains(" [Medya]"));
        QDir().mkdir("Medya/Boş");  // as when a stick is plugged in again
        panel().wf_islem("Dosyaları/Ufak Resimleri Yenile");
        QCOMPARE(media().is_aktif_dir, inMedia("Boş"));
    }

    void aPictureIsPreviewedAndProjected() {
        // A single click fills the small preview only; Return or a double click brings the picture
        // before the audience.
        click(inFolder(kOdd));
        QVERIFY(isNear(colourOver(media().p_1), kBlue));
        QVERIFY(!presentation().isShown());
        press(Qt::Key_Return);
        QVERIFY(isNear(colourOver(panel().box(1)), kBlue));
        doubleClick(inFolder("kabe.png"));
        QVERIFY(isNear(colourOver(panel().box(1)), kRed));
        QCOMPARE(panel().focusWidget(), &media().lv_1);

        clickOn("cbx_tektikresim");
        QCOMPARE(gstr_settings.tektık_resimgoster, "true");
        click(inFolder(kOdd));
        QVERIFY(isNear(colourOver(panel().box(1)), kBlue));

        // The preview shows the blue picture clicked before, not the red one under the right
        // click.
        chooseInMenu(inFolder("kabe.png"), menu().m_önİzleme);
        QVERIFY(isNear(colourOver(panel()), kBlue));
        click(panel().rect().center());
        QVERIFY(!media().p_preview.isVisible());

        const Answers answers;
        // With single-click projection on, one click is enough to attempt the damaged picture: the
        // small preview is emptied and one message appears.
        click(inFolder("bozuk.png"));
        QCOMPARE(media().p_1.picture(), "");
        QCOMPARE(answers.asked.size(), 1);
    }

    void aPictureThatCannotBeOpenedIsNamed() {
        const Answers answers;
        const QByteArray whole = operator_.folder.read("Medya/kabe.png");
        // Half a PNG still starts with a valid header, so it looks like a picture until its pixels
        // are read.
        operator_.folder.write("Medya/bozuk.png", whole.left(whole.size() / 2));
        click(inFolder("bozuk.png"));
        QCOMPARE(answers.texts(), QStringList());
        doubleClick(inFolder("bozuk.png"));

        addFavourite("kabe.png");
        menu().m_favorilistesi.trigger();
        // The favourite outlives its file, so the failure shows only when it is opened.
        QFile::remove(inMedia("kabe.png"));
        doubleClick(inFavourites("kabe.png"));
        QCOMPARE(answers.texts(),
                 (QStringList{"HATA: Medya oynatılamadı:\n" + inMedia("bozuk.png"),
                              "HATA: Medya oynatılamadı:\n" + inMedia("kabe.png")}));
        QVERIFY(!presentation().isShown());
    }

    void aVideoIsPlayedAndIsPartOfACapture() {
        const Answers answers;
        // With "0" captures are named by time, as Resim_ and digits; with an empty setting, as in
        // the next test, by what is shown.
        gstr_settings.otomatik_isimlendirme = "0";
        doubleClick(inFolder("CLIP.MP4"));
        QCOMPARE(media().st_aktif_medya.text(), "CLIP.MP4");
        TRY_MEDIA(isNear(colourOver(panel().box(1)), kGreen));
        for (const bool fillsScreen : {false, true}) {
            presentation().ole_mp.setFillsScreen(fillsScreen);
            panel().wf_islem("Görüntü Kaydet");
            // The capture of each pass is deleted at its end, so the first match is the new one.
            // With no match the name is empty and the image null, which fails the colour check.
            const QString name = QDir("Medya").entryList({"Resim_*.png"}).value(0);
            const QImage saved(inMedia(name));
            QVERIFY(isNear(saved.pixelColor(saved.rect().center()), kGreen));
            QVERIFY(labels(media().lv_1).contains(name));
            QCOMPARE(answers.texts().last(),
                     "BİLGİ: Ekran görüntüsü " + inMedia(name) + " konumuna kaydedildi.");
            QFile::remove(inMedia(name));
        }
        QVERIFY(isNear(colourOver(media().p_1), kGreen));
    }

    void aCaptureGoesToItsOwnFolderOrSaysWhyNot() {
        const Answers answers;
        gstr_settings.otomatik_isimlendirme.clear();
        doubleClick(inFolder("kabe.png"));
        // The same folder with and without a closing slash, then an existing file in the place of
        // a folder. The first two give kabe_png.png and kabe_png_2.png, so nothing is overwritten;
        // the third gives an error.
        for (const char* folder : {"Yeni/Görüntüler/", "Yeni/Görüntüler", "green.mp4"}) {
            const QScopedValueRollback own(gstr_settings.detay_ekran_goruntuleri, QString(folder));
            panel().wf_islem("Görüntü Kaydet");
        }
        QCOMPARE(QDir("Yeni/Görüntüler").entryList(QDir::Files),
                 (QStringList{"kabe_png.png", "kabe_png_2.png"}));
        QCOMPARE(answers.asked.value(1).title + ' ' + answers.asked.value(2).title, "BİLGİ HATA");
        QCOMPARE(labels(media().lv_1), kAll);
    }

    void keysAndPictureMenuCaptureOnce() {
        const Answers answers;
        const QScopedValueRollback own(gstr_settings.detay_ekran_goruntuleri, QString("Tuşlar"));
        panel().applyView();
        panel().focusReference();
        press(Qt::CTRL | Qt::Key_P);
        QCOMPARE(answers.asked.size(), 1);
        // Sent straight to the audience's box, not through the panel. Of these two keys together,
        // just one may capture.
        QTest::keyClick(&panel().box(1), Qt::Key_P);
        QTest::keyClick(&panel().box(1), Qt::Key_P, Qt::ControlModifier);
        QCOMPARE(answers.asked.size(), 2);
        // Emptied so that the menu's capture is counted alone; it also has to create the folder
        // again.
        QVERIFY(QDir("Tuşlar").removeRecursively());
        m_menu5::instance().m_kaydet.trigger();
        QCOMPARE(QDir("Tuşlar").entryList({"*.png"}).size(), 1);
    }

    void capturesAreNamed() {
        using capture::nameByContents;
        // Of a path only the file name counts, with its dot turned into an underscore; of a
        // heading, what follows its first slash. So kabe.jpg and 2/255 give kabe_jpg and 255.
        QCOMPARE(nameByContents({{"D:\\Resimler\\kabe.jpg", "2/255"}}), "kabe_jpg_255");
        QCOMPARE(nameByContents({{"a", ""}, {"", "x/b c"}}), "a_b_c");
        // The cut is at the first slash, leaving "../Bakara?". The second slash and the question
        // mark become underscores, so the name cannot lead into another folder.
        QCOMPARE(nameByContents({{"", "Aile: 2/../Bakara?"}}), ".._Bakara_");
        QCOMPARE(nameByContents({{"", ""}, {"", "/ "}}), "");
        const QDateTime time({2025, 3, 9}, {14, 5, 7});
        // At most the last four digits of the number are used: 1234567 gives 4567, while 812 stays
        // without padding.
        QCOMPARE(capture::nameByTime(time, 1234567), "Resim_09032025_140507_4567");
        QCOMPARE(capture::nameByTime(time, 812), "Resim_09032025_140507_812");
    }

    void renamingLosesNoFile() {
        const Answers answers;
        // Names that are taken by a file or folder, that contain a slash or backslash, or that
        // have nothing but blanks before the ending. Each must give one message and change
        // nothing.
        const QStringList refused = {"bozuk.png", "Boş/kabe.png", "..\\kabe.png", "Boş",
                                     " ",         ".png",         " .png"};
        for (const QString& name : refused)
            renameTo("kabe.png", name);
        QCOMPARE(answers.asked.size(), refused.size());
        QCOMPARE(labels(media().lv_1), kAll);
        // The file whose name was wanted still has its own content.
        QCOMPARE(operator_.folder.read("Medya/bozuk.png"), "x");

        renameTo("kabe.png", "Zemzem.png");
        QCOMPARE(QImage(inMedia("Zemzem.png")).pixelColor(0, 0), kRed);
        QVERIFY(labels(media().lv_1).endsWith("CLIP.MP4|Şarkı.mp3|Zemzem.png"));
        QVERIFY(!presentation().isShown());  // no key has gone to the shortcuts

        // Folders cannot be renamed: F2 opens no editor and the keyboard stays in the list.
        click(inFolder(" [Boş]"));
        press(Qt::Key_F2);
        QCOMPARE(panel().focusWidget(), &media().lv_1);
    }

    void aRenamedFileStaysChosenAndShown() {
        doubleClick(inFolder(kOdd));
        click(inFolder(kOdd));
        press(Qt::Key_F2);
        // Typed without selecting the whole text, unlike in enter(): the editor starts with only
        // the part before the ending selected, so .JPG survives.
        QTest::keyClicks(panel().focusWidget(), "zemzem");
        press(Qt::Key_Return);
        QVERIFY(QFile::exists(inMedia("zemzem.JPG")));
        QVERIFY(isNear(colourOver(panel().box(1)), kBlue));
        press(Qt::Key_Return);  // opens what is chosen
        QVERIFY(isNear(colourOver(panel().box(1)), kBlue));

        renameTo("CLIP.MP4", "film.MP4");
        // Plays what is chosen, so the choice must have followed the file to its new name.
        panel().wf_islem("Oynat");
        TRY_MEDIA(isNear(colourOver(panel().box(1)), kGreen));
    }

    void aRenamedFavouriteStillOpens() {
        const Answers answers;
        addFavourite(kOdd);
        renameTo(kOdd, "zemzem.png");
        doubleClick(inFolder(" [Umre [2020]]"));
        addFavourite("kabe.png");
        // The favourites already hold a zemzem.png. One message appears and a single entry of that
        // name remains, the first one, as its blue picture shows.
        renameTo("kabe.png", "zemzem.png");
        QCOMPARE(answers.asked.size(), 1);
        menu().m_favorilistesi.trigger();
        QCOMPARE(labels(media().lv_favori), "zemzem.png");
        doubleClick(inFavourites("zemzem.png"));
        QVERIFY(isNear(colourOver(panel().box(1)), kBlue));
    }

    void theClickThatEndsARenamingChoosesWhatLiesUnderIt() {
        for (const auto& [old, name, other] :
             {std::tuple{kOdd, "y", "kabe.png"}, {"bozuk.png", "z", "kabe.png"}}) {
            click(inFolder(old));
            press(Qt::Key_F2);
            // Measured while the editor is open. The double click ends the renaming, which moves
            // the file to another place in the sorted list, yet it must still hit what lay here
            // when it was made.
            const QPoint place = inFolder(other);
            QTest::keyClicks(panel().focusWidget(), name);
            doubleClick(place);
            QCOMPARE(panel().is_medya, inMedia(other));
            QVERIFY(isNear(colourOver(panel().box(1)), kRed));
        }
        // Polled, because the list may be put in its new order only after the click has been
        // handled.
        QTRY_VERIFY(labels(media().lv_1).endsWith("Şarkı.mp3|y.JPG|z.png"));
    }

    void favouritesAreAddedShownAndRemoved() {
        const Answers answers;
        // The folder is refused with the first message. The second comes from the other kabe.png
        // below, as a name can stand in the favourites only once, whatever its folder.
        for (const QString& label : QStringList{" [Boş]", "kabe.png", kOdd})
            addFavourite(label);
        doubleClick(inFolder(" [Umre [2020]]"));
        addFavourite("kabe.png");
        QCOMPARE(answers.asked.size(), 2);
        QVERIFY(answers.asked[1].text.startsWith("Favorilere bu isimde"));

        chooseInMenu(inFolder("kabe.png"), menu().m_favorilistesi);
        QCOMPARE(labels(media().lv_favori), kOdd + "|kabe.png");
        // Favourites have thumbnails of their own, 128 wide and with another mark than the 32 wide
        // ones of the folder list.
        TRY_MEDIA(thumbnail("_tf__kabe.png").width() == 128);
        doubleClick(inFavourites(kOdd));
        QVERIFY(isNear(colourOver(panel().box(1)), kBlue));

        chooseInMenu(inFavourites(kOdd), menu().m_favorilerdençıkart);
        QVERIFY(!menu().m_favorilereekle.isEnabled());
        // Removing an entry rewrites the file at once, as UTF-16 with a byte order mark, a heading
        // row and CR LF line ends.
        QCOMPARE(operator_.folder.read("favoriler.csv"),
                 "\xFF\xFE" + utf16("dosya_adi,dosya_yolu\r\nkabe.png," + inMedia("kabe.png\r\n")));
    }

    void aDamagedFavouritesFileIsNotSavedOver() {
        const QByteArray sound = "\xFF\xFE" + utf16("dosya_adi,dosya_yolu\r\na.png,/a");
        // Three kinds of damage: an odd byte at the end, half a UTF-16 unit; zeros in place of
        // everything but the last four characters, "g,/a"; and one-byte text with semicolons.
        // Adding a favourite must then fail with an error and leave the bytes as they were, for
        // saving would destroy what might still be rescued.
        for (const QByteArray& damaged :
             {sound + 'x', QByteArray(sound.size() - 8, '\0') + sound.last(8),
              QByteArray("dosya_adi;dosya_yolu\r\na.png;/a\r\n")}) {
            const Answers answers;
            operator_.folder.write("favoriler.csv", damaged);
            addFavourite("kabe.png");
            QCOMPARE(operator_.folder.read("favoriler.csv"), damaged);
            QCOMPARE(answers.asked.value(0).title, "HATA");
            QCOMPARE(labels(media().lv_favori), "");
        }
    }

    void aFavouritesFileWithoutRowsTakesNewOnes() {
        const QString name = QString(110, u'a') + ".png";
        makePicture(name, kRed);
        media().wf_files();
        // Empty, a mark alone, or a heading without mark and line end: these count as a list
        // without rows, not as damage, so adding works without a message.
        for (const QByteArray& content :
             QByteArrayList{"", "\xFF\xFE", utf16("dosya_adi,dosya_yolu")}) {
            const Answers answers;
            operator_.folder.write("favoriler.csv", content);
            addFavourite(name);
            QCOMPARE(answers.texts(), QStringList());
            QCOMPARE(labels(media().lv_favori), name);
        }
    }

    void aFavouriteMayBeAStreamOrHaveNoRow() {
        gstr_settings.velu_tv_url = "file://" + gs_appdir + "/green.mp4";
        // The name in the first row, başka, differs from the file name in its path, and the list
        // shows the latter. The second row stands for the address in the settings.
        operator_.folder.write("favoriler.csv",
                               utf16("dosya_adi,dosya_yolu\r\nbaşka,/ğ/kayıp.mp3\r\n"
                                     "*VELU TV.mms,*VELU TV.mms\r\n"));
        media().wf_files_favori();
        menu().m_favorilistesi.trigger();
        click(inFavourites("*VELU TV.mms"));
        // Has no effect: the stream chosen by the click before stays the active medium, and
        // nothing plays.
        doubleClick(inFavourites("kayıp.mp3"));
        QCOMPARE(panel().is_medya_aktif, gstr_settings.velu_tv_url);
        QCOMPARE(media().st_aktif_medya.text(), "*VELU TV.mms");
        QVERIFY(!panel().playback.isBusy());

        doubleClick(inFavourites("*VELU TV.mms"));
        TRY_MEDIA(isNear(colourOver(panel().box(1)), kGreen));
    }

    void theBorderBetweenTheListsIsDragged() {
        const QRect whole = media().lv_1.geometry();
        menu().m_favorilistesi.trigger();
        // Moves one pixel at a time, as a real drag reports many positions between press and
        // release.
        const auto drag = [](QPoint from, int distance) {
            QTest::mousePress(panel().windowHandle(), Qt::LeftButton, {}, from);
            for (int step = 1; step <= qAbs(distance); ++step)
                QTest::mouseMove(panel().windowHandle(),
                                 from + QPoint(0, distance < 0 ? -step : step));
            QTest::mouseRelease(panel().windowHandle(), Qt::LeftButton, {},
                                from + QPoint(0, distance));
        };
        const auto border = [] { return media().lv_favori.pos(); };
        const QPoint before = border();
        drag(border() + QPoint(50, -4), -100);
        // The grip lies 4 above the border and moves up 100, so the border ends about 104 higher;
        // the margin of 6 allows for the width of the grip.
        QVERIFY(qAbs(border().y() - (before.y() - 104)) <= 6);
        drag(border() + QPoint(50, 3), 60);
        QVERIFY(qAbs(border().y() - (before.y() - 46)) <= 6);
        QCOMPARE(media().lv_1.geometry().bottom() + 1, border().y());

        // 30 below the border is inside the favourites list, where dragging must not move the
        // border.
        const QPoint dragged = border();
        drag(border() + QPoint(50, 30), -60);
        QCOMPARE(border(), dragged);

        // Past either end of the panel, from where it comes back.
        const int height = panel().height();
        for (const int distance : {-height, height, -height / 2}) {
            drag(border() + QPoint(50, -4), distance);
            QVERIFY(border().y() > media().lv_1.y() + 20 && border().y() < height - 4);
            QVERIFY(media().sle_dosya_arama.y() >= media().lv_1.y());
        }
        // A smaller panel has to push the border up as well, or the folder list would be squeezed
        // out.
        panel().resize(panel().width(), 300);
        QVERIFY(border().y() > media().lv_1.y() + 20);
        panel().resize(panel().width(), height);
        menu().m_favorilistesi.trigger();
        QCOMPARE(media().lv_1.geometry(), whole);
    }

    void theQuickSearchFindsFilesAtAnyDepth() {
        doubleClick(inFolder("kabe.png"));
        clickOn("cbx_hizli_dosya_arama");
        // Neither case nor Turkish letters matter: SARKI finds Şarkı. The file found also becomes
        // the active medium.
        QCOMPARE(search("SARKI"), "Şarkı.mp3");
        QCOMPARE(panel().is_medya_aktif, inMedia("Şarkı.mp3"));
        QCOMPARE(search("kabe"), "kabe.png kabe.png");
        // Signs that are wildcards in many search languages are taken literally. The underscore
        // below finds nothing for the same reason, as no file name here contains one.
        for (const char* literal : {"IŞIK'", "%", "\"50", "[1]"})
            QCOMPARE(search(literal), kOdd);
        QVERIFY(isNear(colourOver(media().p_1), kBlue));
        QCOMPARE(search("_"), "");
        panel().wf_islem("Dosyaları/Ufak Resimleri Yenile");
        // The star alone lists the media at any depth, so kabe.png comes twice.
        QCOMPARE(search("*"), kOdd + " bozuk.png CLIP.MP4 kabe.png kabe.png Şarkı.mp3");

        const QPoint row = placeOf(media().dw_files, 1, "filename");
        doubleClick(media().dw_files.viewport()->mapTo(&panel(), row));
        QVERIFY(isNear(colourOver(panel().box(1)), kBlue));
        QCOMPARE(panel().focusWidget(), &media().dw_files);
        QVERIFY(!media().ib_resimliste);
    }

    void whatIsHiddenGivesUpTheKeyboard() {
        const auto isInReferenceBox = [] {
            return panel().entry.dw_2.isAncestorOf(panel().focusWidget());
        };
        clickOn("cbx_hizli_dosya_arama");
        // The second click hides the search field that had the keyboard. The keyboard goes to the
        // reference box, so that what is typed next does not end in a hidden field.
        clickOn("cbx_hizli_dosya_arama");
        QVERIFY(isInReferenceBox());

        addFavourite("kabe.png");
        menu().m_favorilistesi.trigger();
        click(inFavourites("kabe.png"));
        QCOMPARE(panel().focusWidget(), &media().lv_favori);
        chooseInMenu(inFavourites("kabe.png"), menu().m_favorilistesi);
        QVERIFY(isInReferenceBox());

        click(inFolder("kabe.png"));
        // Stepping back with the keyboard must pass over the hidden favourites list.
        press(Qt::SHIFT | Qt::Key_Backtab);
        QVERIFY(!media().lv_favori.hasFocus());
    }
};

// Creates the application object before the test object, whose operator_ member needs it to start
// the program.
QTEST_MAIN(tst_media_browser)
#include "tst_media_browser.moc"
