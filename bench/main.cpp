// How fast the program is with the texts of the current folder, beside a plain reader that one
// would put together instead. Each figure is the best of many runs, the two taking turns. What is
// shown counts until it is painted, on a screen of 1920 x 1080 that need not be there.
#include <QApplication>
#include <QDir>
#include <QProcess>
#include <QScrollBar>

#include "bench_folder.h"
#include "measure.h"
#include "media_lists.h"
#include "plain_reader.h"
#include "playback.h"
#include "presentation.h"
#include "runtime/files/paths.h"
#include "runtime/files/safe_file.h"
#include "runtime/rows/table.h"
#include "zadiz/annotations/w_etiketler.h"
#include "zadiz/app/globals.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/zadiz.h"

namespace {
// What needs a process of its own: this program once more, with one of these words

const QString kProgram = "program", kPlain = "plain", kSlideShow = "slideshow";

// Runs in the child process. Its first output is the signal that timeToStart() waits for, so it
// must come after the window is open and its events are processed. _Exit() runs no destructors and
// flushes nothing, hence the fflush() before it.
[[noreturn]] void start(const QString& word) {
    if (word == kPlain)
        (new PlainReader)->open();
    else
        zadiz().open();
    QCoreApplication::processEvents();
    if (word == kSlideShow)
        measureSlideShow();
    else
        std::puts("shown");
    std::fflush(stdout);
    std::_Exit(0);
}

// From the launch of the process to its first output. The child's exit is awaited outside the
// timed part, so shutting down does not count.
double timeToStart(const QString& reader) {
    QProcess process;
    const double time = timeOf([&] {
        process.start(QCoreApplication::applicationFilePath(), {reader});
        if (!process.waitForReadyRead()) qFatal("It does not start");
    });
    process.waitForFinished();
    return time;
}

void measureStart() {
    measure(
        "Start", [] { return timeToStart(kProgram); }, [] { return timeToStart(kPlain); });
}

// Steps in the window

w_main& window() { return *the<w_main>(); }

double timeToRun(const char* command) {
    return timeToShow(window(), [&] { window().wf_islem(QString::fromUtf8(command)); });
}

// Types the place into the search boxes and raises the button's click. It goes through
// timeToShow(), whose result is dropped, so that the painting it causes is over before a measured
// step begins.
void goTo(int sure, int ayet) {
    timeToShow(window(), [=] {
        window().goTo.em_sure_ara.setText(QString::number(sure));
        window().goTo.em_ayet_ara.setText(QString::number(ayet));
        window().goTo.pb_bul1.clicked.raise();
    });
}

void measureReading(PlainReader& plain) {
    // The steps run from verse 2 to verse 101. The program starts at 2:1 and moves on by itself,
    // so its step ignores the number; the plain reader has to be told it. Both thus show the same
    // verse at the same step.
    const auto meanOfSteps = [](const std::function<double(int ayet)>& step) {
        constexpr int kSteps = 100;
        double time = 0;
        for (int ayet = 2; ayet <= kSteps + 1; ++ayet)
            time += step(ayet);
        return time / kSteps;
    };
    measure(
        "Next verse",
        [&] {
            goTo(2, 1);
            return meanOfSteps([](int) { return timeToRun("Sonraki Ayet"); });
        },
        [&] {
            return meanOfSteps([&](int ayet) {
                return timeToShow(plain.page, [&] {
                    plain.showVerses(QString("where sure_no = 2 and ayet_no = %1").arg(ayet));
                });
            });
        });
    measure(
        "Next sura, 286 verses",
        [] {
            // From 1:1, so that the next sura is the second, the one the plain reader selects.
            // Getting there is not part of the returned time.
            goTo(1, 1);
            return timeToRun("Sonraki Sure");
        },
        [&] { return timeToShow(plain.page, [&] { plain.showVerses("where sure_no = 2"); }); });
}

void measureFilter(PlainReader& plain) {
    // With the index SQLite can look up the favourites instead of reading every verse.
    plain.run("create index by_favourite on verses (yildiz_secim)");
    measure(
        "Filter: every tenth verse a favourite",
        [] {
            // Takes the filter off first, untimed, so that each run filters from the normal view
            // again.
            timeToRun("Normal Görünüme Dön");
            return timeToRun("Seçtiklerim");
        },
        [&] {
            return timeToShow(plain.page, [&] { plain.showVerses("where yildiz_secim = 1"); });
        });
    plain.run("drop index by_favourite");  // it would slow the imports that follow
}

void measureScrolling() {
    QScrollBar& bar = *window().dw_zadiz.verticalScrollBar();
    measure("Slowest of 100 pages in the list of all", [&] {
        constexpr int kPages = 100;
        // Each run begins with an empty filter and the bar at the top; both steps are left out of
        // the figure. As measure() keeps the lowest result, what is printed is the slowest page of
        // the best run.
        timeToShow(window(), [] { window().dw_zadiz.setFilter(""); });
        timeToShow(window(), [&] { bar.setValue(0); });
        double slowest = 0;
        for (int page = 0; page < kPages; ++page)
            slowest = std::max(slowest, timeToShow(window(), [&] {
                                   bar.triggerAction(QAbstractSlider::SliderPageStepAdd);
                               }));
        return slowest;
    });
}

/// Finding alone, and with the result list on the screen.
void measureSearch(const QString& word, PlainReader& plain) {
    const auto search = [&] {
        return timeToShow(window(), [&] {
            window().search.mle_ara.setText(word);
            window().wf_islem("Ara");
        });
    };
    // One search ahead of the measuring, because the condition in gs_filter and the row count of
    // the table are read right after it.
    search();
    Table& verses = window().dw_zadiz.table();
    const QString condition = gs_filter;
    // SQLite's LIKE ignores the case of ASCII letters anyway, so "lower(ayet_text)" becomes
    // "(ayet_text)" and SQLite is spared the extra call.
    const QString where = "where " + QString(condition).replace("lower(", "(");
    const QString count = "select count(*) from verses " + where;
    // Both sides must find the same number of verses, or the times would compare different work.
    const int found = plain.run(count)[0][0].toInt();
    if (found != verses.rowCount())
        qFatal("The program finds %d verses, SQLite %d", verses.rowCount(), found);

    const QString name = QStringLiteral("Search \"%1\", %2 verses").arg(word).arg(found);
    measure(
        name, [&] { return timeOf([&] { verses.filter(condition); }); },
        [&] { return timeOf([&] { plain.run(count); }); });
    measure(name + ", on screen", search,
            [&] { return timeToShow(plain.page, [&] { plain.showVerses(where); }); });
}

void measureTagGroup(PlainReader& plain) {
    auto& tags = *the<w_etiketler>();
    tags.ddplb_etiket.select(2);
    tags.ddplb_etiket.selectionChanged.raise(2);
    plain.run("create table tags (no integer primary key, colour integer, name text)");
    for (int tag = 0; tag < BenchFolder::kTags; ++tag)
        plain.run(QStringLiteral("insert into tags values (%1, %2, 'Etiket %1')")
                      .arg(tag + 1)
                      .arg(BenchFolder::kFirstColour + tag));
    // The benchmark folder gave each verse exactly one tag, so cutting off the bar leaves a whole
    // number: "|1003" becomes 1003, which can be joined with the colour of a tag.
    plain.run(
        "create table tagged as select cast(substr(etiket, 2) as integer) colour, "
        "sure_no, ayet_no from verses");
    // The index holds all three columns of the table, so SQLite can answer from it alone and gets
    // the verses of one colour in their order.
    plain.run("create index by_colour on tagged (colour, sure_no, ayet_no)");
    measure(
        "Verses of a group of 500 tags",
        [&] { return timeToShow(window(), [&] { tags.wf_islem("Gruba Göre Filtrele"); }); },
        [&] {
            // Joined in this order, the rows come sorted.
            return timeToShow(plain.page, [&] {
                // In SQLite, "cross join" forbids reordering the tables: tags is the outer loop,
                // then come its verses, then their texts, found by the index that
                // PlainReader::open() made.
                plain.show(
                    "select name || ' ' || sure_no || '-' || ayet_no, ayet_text, ayet_text2 "
                    "from tags cross join tagged using (colour) "
                    "cross join verses using (sure_no, ayet_no) "
                    "order by no, sure_no, ayet_no");
            });
        });
}

void measureComparison(PlainReader& plain) {
    // Puts the window back to 2:255 and lets `before` prepare the run; only the command itself is
    // timed.
    const auto compare = [](const Work& before) {
        timeToRun("Normal Görünüme Dön");
        goTo(2, 255);
        before();
        return timeToRun("Meal Kıyaslama");
    };
    const auto showPlainly = [&] { plain.showVerses("where sure_no = 2 and ayet_no = 255"); };
    // Each run has to load the translations anew: the program's are reset beforehand, and the
    // plain reader first deletes the rows whose db_id is not 150. Neither counts in the time.
    measure(
        "First comparison of translations", [&] { return compare([] { gds_mealler.reset(); }); },
        [&] {
            plain.run("delete from verses where db_id <> 150");
            return timeToShow(plain.page, [&] {
                for (const QString& file : paths::list("mealler", "*.csv"))
                    plain.import(file, 1);
                showPlainly();
            });
        });
    // Relies on the measurement above, whose last run left the translations loaded on both sides.
    measure(
        "Later comparison", [&] { return compare([] {}); },
        [&] { return timeToShow(plain.page, showPlainly); });
}

// Both tables are created outside the timed part. The fresh PlainReader has no index either, since
// open() is what adds one, so the figure is for reading and inserting alone.
void measureLoading() {
    const auto columns = window().dw_zadiz.table().sharedColumns();
    measure(
        "Loading 6236 verses",
        [&] {
            Table verses(columns);
            return timeOf([&] { verses.importFile("dederev.csv", 2); });
        },
        [] {
            PlainReader plain;
            return timeOf([&] { plain.import("dederev.csv", 2); });
        });
}
}  // namespace

// With a word as argument the process is a child that shows one window and ends in start().
// Without one it prepares the folder and the screen, which the children inherit through the
// current folder and the environment, and then measures.
int main(int count, char** arguments) {
    const QString word = count > 1 ? arguments[1] : "";
    if (!word.isEmpty()) {
        const QApplication application(count, arguments);
        start(word);
    }

    // Takes the texts from the folder the program was started in, so it must come before
    // setCurrent(). It has to live until the end, because the temporary folder is deleted with it.
    const BenchFolder folder(QDir::currentPath());
    QDir::setCurrent(folder.path());
    const QByteArray screen = R"({"screens": [{"name": "", "x": 0, "y": 0, "width": 1920,
        "height": 1080, "logicalDpi": 96, "logicalBaseDpi": 96, "dpr": 1}]})";
    saveFile("screen.json", screen);
    qputenv("QT_LOGGING_RULES", "*.warning=false");  // of what such a screen cannot do
    // Must be set before the QApplication is made, which picks its platform then. The name of the
    // configuration is relative, so it is found only in the benchmark folder.
    qputenv("QT_QPA_PLATFORM", "offscreen:configfile=screen.json");
    const QApplication application(count, arguments);

    printHeading("plain reader");
    measureStart();
    zadiz().open();
    PlainReader plain;
    plain.open();
    QCoreApplication::processEvents();
    measureReading(plain);
    measureFilter(plain);
    measureScrolling();
    measureSearch("allah", plain);
    measureSearch("güneş", plain);
    measureTagGroup(plain);
    // After the searches and the tags, because it adds the translations to the plain reader's
    // verses, and their rows would upset the comparison of the counts.
    measureComparison(plain);
    measureLoading();
    measurePlayback();
    measurePresentation();
    // In a new process, so that the memory it prints holds nothing left over from the measurements
    // before.
    QProcess::execute(QCoreApplication::applicationFilePath(), {kSlideShow});
    measureMediaLists();
    return 0;
}
