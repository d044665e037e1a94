#pragma once
#include "zadiz/mainwindow/desk.h"

/// The pane of recent visits and searches, newest first.
class RecentVisits {
    Desk& desk;

  public:
    explicit RecentVisits(Desk& desk);

    DataWindow dw_songez{&desk.host, "dw_songez", "d_songez_popup"};

    /// Records the current verse. -1 when it is the one that was recorded last.
    int wf_songez();
    /// Records a search, which a double click repeats. ai_index has no effect.
    int wf_songez_arama(int ai_index, const QString& as_text, const QString& as_filter);

  private:
    void dw_songez_doubleclicked(const ListHit& hit);
    void dw_songez_rbuttondown(const ListHit& hit);

    int ll_son_sure = 0, ll_son_ayet = 0;
};
