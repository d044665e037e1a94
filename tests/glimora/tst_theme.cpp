/*
 * Tests how the visual style of the desktop is recognised, which theme a new control gets from it,
 * and the colour arithmetic. FakeDesktop stands in for the system: tests set its version, style
 * flags and caption colour, and it records the styles applied and counts those still open.
 */
#include <QtTest>

#include "glimora/theme/themed.h"
#include "runtime/draw/colours.h"

namespace {
struct FakeDesktop : Desktop {
    bool nt = true;
    int major = 5, minor = 1;
    bool active = true, applied = true;
    quint32 caption = 0;
    mutable int open = 0;
    mutable QStringList styled;

    bool isNtFamily() const override { return nt; }
    int majorVersion() const override { return major; }
    int minorVersion() const override { return minor; }
    bool isStyleActive() const override { return active; }
    bool isStyleApplied() const override { return applied; }
    QString styleFile() const override { return "style file"; }
    void setStyle(QWidget*, const QString& application, const QString& classes) const override {
        styled << application + "/" + classes;
    }
    // Only "Window" can be opened. The right side of && runs just for that name, so other names
    // give 0 and are not counted, and the handle is always 1.
    quint32 openStyle(const QString& classes) const override {
        return classes == "Window" && ++open;
    }
    // The caption colour is handed out for one exact combination, so asking for another part,
    // state or property gives 1 and no known theme.
    quint32 styleColour(quint32, int part, int state, int property) const override {
        return part == 1 && state == 1 && property == 3821 ? caption : 1;
    }
    void closeStyle(quint32) const override { --open; }
};
}  // namespace

class TestTheme : public QObject {
    Q_OBJECT

  private slots:
    void knowsTheDesktop() {
        // The versions do not form simple ranges: 4.0 and 4.3 are both windows95 while 4.2 is
        // windowselse, and 10.0 counts as windowsnt.
        const struct {
            bool nt;
            int major, minor, version;
        } cases[] = {
            {true, 5, 1, n_cst_theme::windowsxp},    {true, 5, 0, n_cst_theme::windows2000},
            {true, 5, 2, n_cst_theme::windowselse},  {true, 4, 0, n_cst_theme::windowsnt},
            {true, 10, 0, n_cst_theme::windowsnt},   {false, 4, 0, n_cst_theme::windows95},
            {false, 4, 3, n_cst_theme::windows95},   {false, 4, 10, n_cst_theme::windows98},
            {false, 4, 90, n_cst_theme::windowsme},  {false, 3, 1, n_cst_theme::windows31},
            {false, 4, 2, n_cst_theme::windowselse},
        };
        for (const auto& c : cases) {
            FakeDesktop desktop;
            desktop.nt = c.nt;
            desktop.major = c.major;
            desktop.minor = c.minor;
            n_cst_theme theme(desktop);
            QCOMPARE(theme.of_getwindowsversion(), c.version);
            // The fake reports its style as active and applied in every row, so here the version
            // alone decides.
            QCOMPARE(theme.of_isappthemed(), c.version == n_cst_theme::windowsxp);
            QCOMPARE(theme.of_getcurrenttheme(),
                     c.version == n_cst_theme::windowsxp ? "style file" : "");
            theme.of_setwindowtheme(nullptr, "a", "b");
            // On other versions the call must not get through to the desktop, so nothing is
            // recorded.
            QCOMPARE(desktop.styled.join(' '), c.version == n_cst_theme::windowsxp ? "a/b" : "");
        }
    }

    void newControlsFollowTheVisualStyle() {
        using colours::rgb;
        const std::pair<quint32, quint32> cases[] = {{rgb(0, 84, 229), Themed::blue},
                                                     {rgb(164, 163, 190), Themed::silver},
                                                     {rgb(170, 184, 134), Themed::olive},
                                                     {rgb(1, 2, 3), Themed::classic}};
        FakeDesktop desktop;
        for (const auto& [caption, theme] : cases) {
            desktop.caption = caption;
            QCOMPARE(quint32(Themed::firstTheme(n_cst_theme(desktop))), theme);
        }
        // Every style opened during the four rounds has been closed again.
        QCOMPARE(desktop.open, 0);
        desktop.caption = rgb(0, 84, 229);
        // A style that is not applied outweighs the caption, which is that of the blue theme.
        desktop.applied = false;
        QCOMPARE(Themed::firstTheme(n_cst_theme(desktop)), Themed::classic);
        QCOMPARE(Themed::firstTheme(), Themed::classic);
    }

    void calculatesWithColours() {
        using t = n_cst_theme;
        // An amount from 0 to 255 is a share of the way to white or black, rounded: 0xd1 lightened
        // by 90 is 209 + 46 * 90 / 255, or 225. A fraction is cut off instead, so 0.5 of black
        // gives 127, and a negative one darkens. The middle colour is 0.7 of the first plus 0.3 of
        // the second, each rounded by itself, which is why 0xf5 mixed with itself gives 172 + 74,
        // or 0xf6.
        const std::pair<quint32, quint32> cases[] = {
            {t::of_lightencolor(0, 0x123456), 0x123456},
            {t::of_lightencolor(255, 0x123456), 0xffffff},
            {t::of_lightencolor(90, 0xf8d1b9), 0xfae1d2},
            {t::of_lightencolor(1, 0), 0x010101},
            {t::of_darkencolor(50, 0xf8d1b9), 0xc7a895},
            {t::of_darkencolor(128, 0x0000ff), 0x00007f},
            {t::of_darkencolor(255, 0xffffff), 0},
            {t::of_midcolor(0, 0xffffff), 0x4d4d4d},
            {t::of_midcolor(0xffffff, 0), 0xb3b3b3},
            {t::of_midcolor(0xf50a05, 0xf50a05), 0xf60a06},
            // One channel must not run over into the next.
            {t::of_midcolor(0xff00ff, 0xff00ff), 0xff00ff},
            {t::of_darkencolorxp(5), 4},
            {t::of_darkencolorxp(0xffffff), 0xb3b3b3},
            {t::of_lightencolor(0.5, 0), 0x7f7f7f},
            {t::of_lightencolor(-0.5, 0xc8c8c8), 0xacacac},
        };
        for (const auto& [colour, expected] : cases)
            QCOMPARE(colour, expected);
    }
};

QTEST_MAIN(TestTheme)
#include "tst_theme.moc"
