#pragma once
#include "zadiz/mainwindow/desk.h"

/// The list at the left: all suras, which open into their verses, or the hits of a result view. It
/// follows the current verse, and the verse table follows the user's choice in it.
class SuraList {
    Desk& desk;

  public:
    /// Which verse of a sura is to become current.
    enum Verse { FirstVerse, LastVerse, RandomVerse };

    explicit SuraList(Desk& desk);

    DataWindow dw_sure{&desk.host, "dw_sure", "d_sureler"};
    DataWindow dw_sure_org{&desk.host, "dw_sure_org"};  ///< hidden: the list of the normal view

    /// Lists all suras again, and stands on the one for which the condition holds.
    void listAll(const QString& current);
    /// Lists what the verse table shows: by suras, in the tag-group view row by row.
    void listHits(bool withTotals);
    void moveTo(int verseRow);
    void setZoom(int percent);

    void previousSura(Verse verse);
    void nextSura() { showSuraBelow(dw_sure.currentRow()); }
    void firstSura() { showSuraBelow(0); }
    /// In a result view one of its rows; otherwise first a sura, then one of its verses. False when
    /// there is none.
    bool showRandomVerse();

  private:
    void listHitsBySura();
    void listHitsByTag();
    void moveQuietly(int row);
    void dw_sure_rowfocuschanged(int currentrow);
    void showVersesOf(int row, Verse verse);
    void showSuraBelow(int row);
    void dw_sure_clicked(const ListHit& hit);
    void sortSuras(const QString& column);
    void openSura(int row);
    void closeSura(int row);

    bool ib_rfc = false;  ///< the row change under way is the program's own
    QString is_sort;      ///< the last heading sort: "sure_adi A"
};
