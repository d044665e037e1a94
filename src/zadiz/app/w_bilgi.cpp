/*
 * Arranges a fixed-size window with a picture on top, the message in a read-only box, and the link
 * and version below.
 */
#include "zadiz/app/w_bilgi.h"

#include "runtime/draw/fonts.h"
#include "zadiz/app/maker.h"
#include "zadiz/app/small_window.h"

w_bilgi::w_bilgi(QWidget* parent, const QString& message)
    : TheWindow("w_bilgi", parent, small_window::kDialog),
      shl_1(this, "shl_1", maker::kWebSite, maker::kWebSite) {
    setWindowTitle(QStringLiteral("Bilgi"));
    setBackground(small_window::kGreen);
    // The width is 1920 for the contents plus 46 on either side; change it together with the
    // places below.
    setWorkspace(2012, 1320);

    p_1.place(46, 40, 1920, 240);
    mle_1.place(46, 320, 1920, 820);
    shl_1.place(46, 1190, 1100, 80);
    st_ver.place(1166, 1190, 800, 80);

    shl_1.setFont(fonts::points("Tahoma", 10, false, false, true));
    st_ver.setEnabled(false);
    mle_1.setReadOnly(true);
    mle_1.setText(message);
}
