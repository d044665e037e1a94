/*
 * Keeps four views of one colour in step: the channel bars, the channel edits, the number field
 * and the preview. The preview's background is the stored value, and uf_get_long reads it from
 * there. A change in a channel goes through uf_newcolour, which composes the colour. A typed
 * number goes through uf_set_long, which splits it, and a swatch through showColour, which also
 * writes the number.
 */
#include "zadiz/settings/u_colour_picker.h"

#include "runtime/draw/fonts.h"
#include "zadiz/app/globals.h"

namespace {
constexpr int kLineStep = 1, kPageStep = 25;

QFont labelFont() { return fonts::points("Trebuchet MS", 9); }
}  // namespace

u_colour_picker::u_colour_picker(QWidget* parent, const char* name) : Control(parent, name) {
    place(0, 0, 1833, 1220);
    gb_1.place(23, 16, 1774, 636);
    gb_1.setFont(labelFont());
    gb_1.setTextColour(colours::rgb(128, 128, 0));
    gb_2.place(18, 692, 1778, 496);

    dw_std.place(96, 80, 1637, 564);
    dw_std.setFrameShape(QFrame::NoFrame);
    dw_std.clicked.connect(this, &u_colour_picker::dw_std_clicked);
    dw_std.doubleClicked.connect([this](const ListHit&) { ue_stddblclk.raise(); });
    dw_std.insertRow();

    int y = 736;
    for (const Channel* channel : {&red_, &green_, &blue_}) {
        placeChannel(*channel, std::exchange(y, y + 108));
        connectChannel(*channel);
    }
    st_colour.place(1623, 732, 142, 428);
    st_colour.setFrameStyle(QFrame::Panel | QFrame::Sunken);

    st_1.place(142, 1076, 402, 76);
    st_1.setFont(labelFont());
    sle_longcolorvalue.place(558, 1060, 1047, 100);
    const auto takeNumber = [this] { uf_set_long(colours::fromText(sle_longcolorvalue.text())); };
    sle_longcolorvalue.changed.connect(takeNumber);
    sle_longcolorvalue.modified.connect(takeNumber);

    showColour(colours::fromText(gstr_settings.detay_arka_plan_renk));
}

void u_colour_picker::placeChannel(const Channel& channel, int y) {
    channel.label.place(55, y + 12, 205, 72);
    channel.label.setFont(labelFont());
    channel.label.setAlignment(Qt::AlignCenter);
    channel.label.setTextColour(channel.labelColour);
    channel.bar.place(274, y + 12, 1010, 64);
    channel.edit.place(1358, y, 247, 96);
    channel.edit.setAlignment(Qt::AlignCenter);
}

// The handlers keep a reference to the channel, so it must be a member of the picker and not a
// temporary.
void u_colour_picker::connectChannel(const Channel& channel) {
    const auto stepBy = [this, &channel](int step) {
        // The clamp shortens a step at either end: a page right from 240 gives 255, and a page
        // left from 10 gives 0. A step of 0 just takes over the position to which the bar was
        // dragged.
        channel.show(std::clamp(channel.bar.position() + step, 0, kFull));
        uf_newcolour();
    };
    channel.bar.lineLeft.connect([=] { stepBy(-kLineStep); });
    channel.bar.lineRight.connect([=] { stepBy(kLineStep); });
    channel.bar.pageLeft.connect([=] { stepBy(-kPageStep); });
    channel.bar.pageRight.connect([=] { stepBy(kPageStep); });
    channel.bar.moved.connect([=](int) { stepBy(0); });

    // Only the bar follows here, because rewriting the edit would disturb the user's typing. An
    // empty edit counts as 0 and 300 counts as 255.
    const auto takeTyped = [this, &channel] {
        channel.bar.setPosition(channel.typed());
        uf_newcolour();
    };
    channel.edit.changed.connect(takeTyped);
    channel.edit.modified.connect(takeTyped);
}

void u_colour_picker::Channel::show(int value) const {
    edit.setText(QString::number(value));
    bar.setPosition(value);
}

// Red is in the lowest byte: 33023 gives red 255, green 128 and blue 0. Blue takes all the bits
// above without a mask, and the preview gets the whole number, so a system colour's code is not
// cut down.
void u_colour_picker::uf_set_long(quint32 al_colour) {
    red_.show(al_colour & 0xff);
    green_.show(al_colour >> 8 & 0xff);
    blue_.show(int(al_colour >> 16));
    st_colour.setBackground(al_colour);
}

void u_colour_picker::showColour(quint32 colour) {
    uf_set_long(colour);
    sle_longcolorvalue.setText(QString::number(colour));
}

void u_colour_picker::uf_newcolour() {
    // The preview comes first, since uf_get_long in the next line reads the new colour from it.
    st_colour.setBackground(colours::rgb(red_.typed(), green_.typed(), blue_.typed()));
    sle_longcolorvalue.setText(QString::number(uf_get_long()));
}

/// Whatever lies under the pointer gives its background: a label none, empty space black.
void u_colour_picker::dw_std_clicked(const ListHit& hit) {
    showColour(colours::fromText(dw_std.describe(hit.object + ".background.color")));
}
