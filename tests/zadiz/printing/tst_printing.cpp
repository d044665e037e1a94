// The print dialog, by what stands in the PDF files that it writes, and the chart.
#include <QPrinter>

#include "dialogs.h"
#include "main_window.h"
#include "support/answers.h"
#include "support/painting.h"
#include "support/program_folder.h"
#include "zadiz/annotations/tag_views.h"
#include "zadiz/annotations/w_etiketler.h"
#include "zadiz/printing/w_grafik.h"
#include "zadiz/printing/w_yazdir.h"

namespace {
using SetUp = std::function<void(QPrinter&)>;

// Goes through the normal view, so results or a comparison left by an earlier step are gone as
// well.
void goTo(int sure, int ayet) { mainWindow().returnToNormalView({sure, ayet}); }

/// Presses the named options and "Yazdır". False when the dialog has stayed open.
bool print(const QStringList& options = {}, const SetUp& setUp = {}) {
    // A file from the print before would otherwise be read as the result of one that failed.
    QFile::remove("out.pdf");
    // The function is kept until the dialog asks for a printer, so it holds copies. setUp runs
    // last and can change the file, the pages or even the program's state.
    questions::answerPrinterWith([=](QPrinter& printer) {
        printer.setOutputFileName("out.pdf");
        printer.setPageSize(QPageSize(QPageSize::A4));
        if (setUp) setUp(printer);
        // False stands for a cancelled printer dialog. The name of the file decides it, so a test
        // cancels by setting that name.
        return !printer.outputFileName().endsWith("cancel.pdf");
    });
    return inDialog<w_yazdir>([] { mainWindow().wf_islem("Yazdır"); },
                              [&](w_yazdir& dialog) {
                                  // Pressing toggles a check box, so an option that is ticked at
                                  // first gets switched off by naming it.
                                  for (const QString& name : options)
                                      press(*dialog.findChild<QWidget*>(name));
                                  press(dialog.cb_1);
                              });
}

QByteArray outputOf(const QString& program, const QStringList& arguments) {
    QProcess process;
    process.start(program, arguments);
    // A program that is not installed also ends here, with its name, rather than as an empty page
    // further on.
    if (!process.waitForFinished(120'000)) qFatal("%s did not run", qPrintable(program));
    return process.readAllStandardOutput();
}

/// The text of each printed page, in one line.
QStringList pages() {
    // pdftotext ends each page with a form feed, so the last piece of the split is empty and is
    // taken off. Without output that leaves an empty list.
    QStringList pages = QString(outputOf("pdftotext", {"-layout", "out.pdf", "-"})).split('\f');
    pages.removeLast();
    for (QString& page : pages)
        page = page.simplified();
    return pages;
}
QString printed() { return pages().join(' '); }

QImage page(int number) {
    const QString only = QString::number(number);
    // At 60 dots per inch an A4 page is about 496 by 702 dots, which is what the sizes in the
    // tests are measured against. Page numbers start at 1.
    return QImage::fromData(outputOf("pdftoppm", {"-r", "60", "-f", only, "-l", only, "out.pdf"}));
}

/// Around the dots of a colour, which printing may have changed a little.
QRect areaNear(const QImage& image, QColor colour) {
    // The three differences are added up. For (252, 252, 195) a dot of (250, 252, 198) differs by
    // 5 and still counts.
    return areaWhere(image, [wanted = colour.rgb()](QRgb dot) {
        return qAbs(qRed(dot) - qRed(wanted)) + qAbs(qGreen(dot) - qGreen(wanted)) +
                   qAbs(qBlue(dot) - qBlue(wanted)) <
               8;
    });
}

void writeCalligraphy(const QString& file, int height) {
    // Plain blue occurs nowhere else in these prints, so the picture can be found on the page by
    // its colour.
    writePicture(file, Qt::blue, {1600, height});
}

// The chart belongs to its window, so the reference holds until that is closed. cleanup() does
// this after each test.
Chart& openChart() {
    mainWindow().wf_islem("Grafik");
    return the<w_grafik>()->gr_1;
}

/// "1=7 2=286", and "2=" without a value.
QStringList pointsOf(const Chart& chart) {
    QStringList points;
    // The value is optional. A category without one still takes its place in the chart.
    for (const auto& [category, value] : chart.series().points)
        points << category + '=' + (value ? QString::number(*value) : "");
    return points;
}

/// The heights of the columns that a chart shows, from the left.
QList<int> columnsOf(Chart& chart) {
    const QImage image = drawn(chart.window());
    QList<int> heights;
    // Walks through the image one dot at a time. A column starts where the colour appears after a
    // strip without it, so neighbouring columns need a gap, and the height is taken from the first
    // strip.
    for (int x = 0, before = 0; x < image.width(); ++x) {
        const int height = areaNear(image.copy(x, 0, 1, image.height()), 0x5f8f2f).height();
        if (height > 0 && before == 0) heights << height;
        before = height;
    }
    return heights;
}
}  // namespace

class TestPrinting : public QObject {
    Q_OBJECT

  private slots:
    void initTestCase() {
        // The files have to be there before the program starts. Their numbers return in the tests:
        // tags 255 and 256 of the group Ahlak.
        folder_.write("etiketler/Ahlak.csv",
                      "1,255,Sabır,Ahlak.csv,sabir\r\n2,256,Şükür,Ahlak.csv,sukur\r\n");
        QVERIFY(QDir().mkpath("tefsir/002") && QDir().mkpath("mealler"));
        // The commentary is written in Latin-1. "yedinci" stands at its end, so finding it means
        // that the whole text was printed.
        folder_.write("tefsir/002/002-007.txt",
                      QString("Bismillâhirrahmânirrahîm ").repeated(2).toLatin1() + "yedinci");
        folder_.write("mealler/Almanca.csv", "1,2,7,Siebter Vers\r\n");
        QVERIFY(startProgram());
        QVERIFY(bringUpMainWindow());
    }
    void cleanupTestCase() { mainWindow().requestClose(); }
    void init() {
        QVERIFY(bringUpMainWindow());
        // Tests that don't go elsewhere can rely on verse 2:7, which has both a commentary and a
        // second translation.
        goTo(2, 7);
    }
    void cleanup() {
        // Runs after a failed test too, so that an open chart does not reach into the next one.
        if (auto* chart = the<w_grafik>()) chart->requestClose();
    }

    // ---- The list ----

    /// The first print of all, too: the card has no row yet.
    void listIsPrintedAsShown() {
        mainWindow().showResults("ayet_no = 200", "İKİ YÜZ");
        // The order is reversed on the screen, and the print has to follow it: 26, 7, 3, 2.
        verses().setSort("sure_no D");
        QVERIFY(print({"cbx_3"}));
        // The sura names and the varying part of the footer are cut out. What is left fixes the
        // title, the order of the rows, the count and the page number.
        QCOMPARE(printed().remove(QRegularExpression(R"([A-Z][a-z]+-200 | Tavoren - \S+)")),
                 "İKİ YÜZ okunus 26 200 okunus 7 200 okunus 3 200 okunus 2 200 "
                 "- Ayet Sayısı: 4 Sayfa 1 / 1");
        // Leaving the translation out concerns the print; the list on the screen must still have
        // it.
        QVERIFY(verses().text(1, "ayet_text").startsWith("Sure 26"));

        QVERIFY(print({"cbx_2"}));
        QVERIFY(printed().contains("Sure 26 ayet 200") && !printed().contains("okunus"));
    }

    /// As a slide show does it, the list goes on while the printer is being chosen.
    void whatWasAskedForIsPrinted() {
        for (const char* mode : {"rb_2", "rb_1", "rb_tefsir"}) {
            goTo(2, 7);
            // The verse changes inside the printer question, after the dialog was confirmed. The
            // print must still be of 2:7, whether as list, card or commentary.
            QVERIFY(print({mode}, [](QPrinter&) { goTo(3, 1); }));
            QVERIFY2(printed().contains("Sure 2 ayet 7"), qUtf8Printable(printed()));
        }
    }

    void comparisonIsPrintedWithItsLabels() {
        mainWindow().wf_islem("Meal Kıyaslama");
        QVERIFY(print());
        QVERIFY2(printed().contains(QRegularExpression("Bada-7 / Almanca.* Siebter Vers")),
                 qUtf8Printable(printed()));

        // Row 2 is the German translation. Printing the commentary in between must not make
        // another row current, or the card would show a different text.
        verses().setCurrentRow(2);
        QVERIFY(print({"rb_tefsir"}));
        QVERIFY(print({"rb_1"}));
        QVERIFY2(printed().contains("Siebter Vers"), "the current translation stays current");
    }

    void numbersOfALongTagGroupAreWhole() {
        notesOf(2, 9).addTag(255);
        showTagGroup(the<w_etiketler>()->dw_1.table(), "Ahlak");
        // Five wide digits make the number as broad as it may get. It must be printed uncut beside
        // the name of the tag.
        verses().setValue(1, "grup_sira", 88888);
        QVERIFY(print());
        QVERIFY2(printed().contains("Sabır 88888."), qUtf8Printable(printed()));
    }

    void onlyRenkliShadesTheRows() {
        goTo(1, 1);
        const QColor shade(252, 252, 195);
        QVERIFY(print({"rb_3"}));
        // 400 of the page's 496 dots: the shade has to run along the whole row and not just behind
        // the words.
        QVERIFY(areaNear(page(1), shade).width() > 400);
        QVERIFY(print());
        QVERIFY(areaNear(page(1), shade).isEmpty());
    }

    void chosenPages_data() {
        QTest::addColumn<SetUp>("setUp");
        QTest::addColumn<QString>("numbers");
        // The expected page numbers also serve as the name of the data row.
        const auto add = [](const char* numbers, const SetUp& setUp) {
            QTest::newRow(numbers) << setUp << numbers;
        };
        add("2 3", [](QPrinter&) {});
        add("3 2", [](QPrinter& printer) { printer.setPageOrder(QPrinter::LastPageFirst); });
        add("2 3 2 3", [](QPrinter& printer) { printer.setCopyCount(2); });
        // Without collating, the copies of one page follow each other, 2 2 3 3 instead of 2 3 2 3.
        add("2 2 3 3", [](QPrinter& printer) {
            printer.setCopyCount(2);
            printer.setCollateCopies(false);
        });
    }
    void chosenPages() {
        QFETCH(SetUp, setUp);
        QVERIFY(print({}, [&](QPrinter& printer) {
            // The range is set before the data row's own changes, so these are applied on top of
            // it.
            printer.setFromTo(2, 3);
            setUp(printer);
        }));
        QStringList numbers;
        for (const QString& text : pages())
            numbers << QRegularExpression(R"(Sayfa (\d+) / \d\d)").match(text).captured(1);
        QTEST(numbers.join(' '), "numbers");
    }

    // ---- The card and the commentary ----

    void cardShowsTheChosenFields() {
        // Pictures are found by sura and verse in their name, here 2:8.
        writeCalligraphy("arapca/2_8.png", 200);
        notesOf(2, 8).addTag(255);
        notesOf(2, 8).addTag(256);
        goTo(2, 8);
        mainWindow().panes.clear();  // as behind the presentation's control window
        QVERIFY(print({"rb_1", "cbx_bilgi"}));
        // The tags are printed with 256 before 255, though they were added the other way round.
        QVERIFY2(printed().startsWith("2 / Bada - 8 okunus 2 8 Sure 2 ayet 8") &&
                     printed().endsWith("Etiketler: Şükür [Ahlak],Sabır [Ahlak]"),
                 qUtf8Printable(printed()));
        QVERIFY(!areaNear(page(1), Qt::blue).isEmpty());

        // The first option leaves out the picture and the second one the translation. The tags are
        // gone too, as they were not asked for.
        QVERIFY(print({"rb_1", "cbx_1", "cbx_3"}));
        QCOMPARE(printed(), "2 / Bada - 8 okunus 2 8");
        QVERIFY(areaNear(page(1), Qt::blue).isEmpty());
    }

    void commentaryIsOfTheCurrentVerseWhileThePaneIsHidden() {
        QVERIFY(print({"rb_tefsir"}));
        QVERIFY(printed().startsWith("2/Bada-7") && printed().contains("yedinci"));
        // There is no commentary file for 3:1. The text of the verse before must not remain in the
        // print.
        goTo(3, 1);
        QVERIFY(print({"rb_tefsir"}));
        QVERIFY(printed().startsWith("3/") && !printed().contains("yedinci"));
        // The pane is filled for printing but must not appear on the screen because of it.
        QVERIFY(!mainWindow().dw_tefsir.isShown());
    }

    void whiteLettersOfThePresentationArePrintedBlack() {
        QImage writing(400, 100, QImage::Format_ARGB32);
        // The writing is black on a transparent ground, so whatever lies behind it would show
        // through in the print.
        writing.fill(Qt::transparent);
        // The painter is a temporary and has finished by the end of this line, before the image is
        // saved.
        QPainter(&writing).fillRect(0, 0, 100, 100, Qt::black);
        QVERIFY(writing.save("arapca/2_8.png") &&
                QFile::copy("tefsir/002/002-007.txt", "tefsir/002/002-008.txt"));
        goTo(2, 8);
        QVERIFY(print({"rb_tefsir"}));
        const QImage black = page(1);
        const QScopedValueRollback settings(gstr_settings);
        // 16777215 is 0xFFFFFF, white, and the grounds are 0, black. Printed as they are, these
        // colours would give white letters on paper. The page must equal, dot for dot, the one
        // printed before the change.
        gstr_settings.detay_meal_renk = "16777215";
        gstr_settings.detay_arka_plan = gstr_settings.detay_arka_plan_renk = "0";
        QVERIFY(print({"rb_tefsir"}));
        QCOMPARE(page(1), black);
    }

    void withAnEmptyListTheLastVerseIsPrinted() {
        // The results are empty, but 2:7 from init() is still the last verse. Card and commentary
        // print that one, while the list prints its title and a count of 0.
        mainWindow().showResults("ayet_no = 999", "YOK");
        QCOMPARE(verses().rowCount(), 0);
        for (const auto& [mode, start] :
             {std::pair("rb_1", "2 / Bada - 7 okunus"), std::pair("rb_tefsir", "2/Bada-7 okunus"),
              std::pair("rb_2", "YOK - Ayet Sayısı: 0")}) {
            QVERIFY(print({mode}));
            QVERIFY2(printed().startsWith(start), qUtf8Printable(printed()));
        }
    }

    void highCalligraphyIsShrunkToTheFirstPage() {
        // 1600 by 4000 is higher than a page, and shrinking must keep the ratio of 0.4. The text
        // then goes to a second page.
        writeCalligraphy("arapca/2_282.png", 4000);
        goTo(2, 282);
        for (const char* mode : {"rb_1", "rb_tefsir"}) {
            QVERIFY(print({mode}));
            const QRect picture = areaNear(page(1), Qt::blue);
            QVERIFY(picture.height() > 500 && qAbs(picture.width() - picture.height() * 0.4) < 3);
            QCOMPARE(pages().size(), 2);
            QVERIFY(areaNear(page(2), Qt::blue).isEmpty());
        }
        // With both texts left out the picture stands alone, and the break after it must not
        // produce a page.
        QVERIFY(print({"rb_1", "cbx_2", "cbx_3"}));
        QVERIFY2(pages().size() == 1, "no empty page follows");
    }

    // ---- The dialog ----

    void modesEnableTheirOptions() {
        QVERIFY(inDialog<w_yazdir>(
            [] { mainWindow().wf_islem("Yazdır"); },
            [](w_yazdir& dialog) {
                // Gathers the disabled options by name, sorted, so that a whole state can be
                // compared at once.
                const auto disabled = [&] {
                    QStringList names;
                    for (const auto* option : dialog.findChildren<QAbstractButton*>())
                        if (!option->isEnabled()) names << option->objectName();
                    names.sort();
                    return names.join(' ');
                };
                QCOMPARE(disabled(), "cbx_1");
                press(dialog.rb_tefsir);
                QCOMPARE(disabled(), "cbx_1 cbx_2 cbx_3 cbx_bilgi cbx_kelime_meal rb_3 rb_4");
                press(dialog.rb_1);
                QCOMPARE(disabled(), "cbx_kelime_meal");
                // The two options belong to different groups: choosing the card unticks rb_2,
                // while rb_4 keeps its tick through the changes of mode.
                QVERIFY(dialog.rb_4.isChecked() && !dialog.rb_2.isChecked());
                // The dialog has to be closed from in here, or inDialog() would report it as still
                // open.
                press(dialog.cb_2);
            }));
    }

    void whatIsNotPrintedIsSaid_data() {
        QTest::addColumn<QString>("file");
        QTest::addColumn<int>("firstPage");
        QTest::addColumn<int>("messages");
        // Cancelling is the operator's own wish, so it is the one case without a message.
        QTest::newRow("cancelled") << "cancel.pdf" << 1 << 0;
        QTest::newRow("folder is gone") << "yok/out.pdf" << 1 << 1;
        // On Linux /dev/full can be opened, but each write to it fails for want of space. The
        // error thus comes during printing and not at the start.
        QTest::newRow("disk is full") << "/dev/full" << 1 << 1;
        // The card has far fewer than 90 pages, so the chosen range holds nothing to print.
        QTest::newRow("no such page") << "out.pdf" << 90 << 1;
    }
    void whatIsNotPrintedIsSaid() {
        QFETCH(QString, file);
        QFETCH(int, firstPage);
        const Answers answers;
        QVERIFY(print({"rb_1", "cbx_1"}, [&](QPrinter& printer) {
            printer.setOutputFileName(file);
            printer.setFromTo(firstPage, 99);
        }));
        QTEST(int(answers.texts().filter("HATA: ").size()), "messages");
        // No half-written file may stay behind. /dev/full exists, but it is a device and not a
        // regular file.
        QVERIFY(!QFileInfo(file).isFile());
        // The waiting cursor has to be taken back on the ways out through an error as well.
        QVERIFY(!QApplication::overrideCursor());
    }

    // ---- The chart ----

    void chartFollowsSearchesAndKeepsItsType() {
        Chart& chart = openChart();
        QCOMPARE(columnsOf(chart).size(), 114);
        QCOMPARE(pointsOf(chart).mid(0, 3).join(' '), "1=7 2=286 3=200");
        QCOMPARE(chart.series().categoryLabel + ", " + chart.series().valuesLabel,
                 "Sure No, Ayet Adet");
        // Kept for the end of the test, when the chart must look exactly like this again.
        const QImage columns = drawn(&chart);
        // A press on the chart switches between columns and a line.
        press(chart);
        QVERIFY(drawn(&chart) != columns);

        mainWindow().showResults("ayet_no > 220", "UZUN");
        // The values are the verses left by the search: 286 - 220 = 66 in sura 2 and 227 - 220 = 7
        // in sura 26. The open chart follows without being opened again.
        QCOMPARE(pointsOf(chart).join(' '), "2=66 26=7");
        QCOMPARE(chart.type(), Chart::Line);
        press(chart);
        const QList<int> heights = columnsOf(chart);
        // The heights must stand to each other as 66 to 7, give or take a dot for rounding.
        QVERIFY(heights.size() == 2 && qAbs(heights[0] * 7 / 66 - heights[1]) <= 1);
        mainWindow().showResults("ayet_no = 999", "YOK");
        QCOMPARE(columnsOf(chart), QList<int>());

        mainWindow().wf_islem("Normal Görünüme Dön");
        // The command brings up the chart that is already open and does not make a second one.
        QCOMPARE(&openChart(), &chart);
        QCOMPARE(drawn(&chart), columns);
    }

    void versesOfAnOpenSuraLeaveTheirPlacesEmpty() {
        click(suras(), 1, "sure_adi");
        Chart& chart = openChart();
        // The opened sura adds its seven verses to the list as rows without a value. They take up
        // places between 1 and 2 but draw no column, so 114 remain.
        QCOMPARE(pointsOf(chart).mid(0, 9).join(' '), "1=7 1= 1= 1= 1= 1= 1= 1= 2=286");
        QCOMPARE(columnsOf(chart).size(), 114);
    }

  private:
    // One folder serves all the tests of the class, so a picture or commentary written by one test
    // is still there for those after it.
    ProgramFolder folder_;
};

QTEST_MAIN(TestPrinting)
#include "tst_printing.moc"
