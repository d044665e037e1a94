#pragma once
#include "runtime/window/line_edit.h"
#include "zadiz/mainwindow/desk.h"
#include "zadiz/mainwindow/parts/go_to_boxes.h"
#include "zadiz/mainwindow/parts/recent_visits.h"

/// The toolbar's search box, and what the command "Ara" makes of its text.
class SearchBox {
    Desk& desk;
    GoToBoxes& goTo;
    RecentVisits& recent;

  public:
    SearchBox(Desk& desk, GoToBoxes& goTo, RecentVisits& recent);

    LineEdit mle_ara{&desk.host, "mle_ara"};

    void mle_ara_ue_set(const QString& as_text) { mle_ara.setText(as_text); }
    /// Goes to the verse that the text names, or else shows the verses that it finds.
    void run();

  private:
    bool mle_ara_ue_key(Qt::Key key);
    bool goToReference(const QString& text);
    void goToNamedSura(const QString& name, const QString& ayet);
    void showHits(const QString& typed, const QString& filter);
};
