#pragma once
#include "zadiz/presentation/stage.h"

/// The part of the control window where the operator names the next verse: the reference box with
/// its history, and the lists that pick a sura and a verse number with the mouse.
class VerseEntry {
    Stage& stage;

  public:
    explicit VerseEntry(Stage& stage);

    DataWindow dw_2{&stage.panel, "dw_2", "d_arama"};  ///< row 1 is the input line
    DataWindow dw_ayet_numaralar{&stage.panel, "dw_ayet_numaralar", "d_ayet_numaralar"};
    DataWindow dw_sure{&stage.panel, "dw_sure", "d_sureler"};
    PanelOption cbx_hizli_arama{stage, "cbx_hizli_arama", "Hızlı Arama", 1768};
    PanelOption cbx_tektikayet{stage, "cbx_tektikayet", "Ayet Oto. Yansıt", 2176};
    CommandButton pb_getir{stage, "pb_getir", "Ayet Getir"};
    PanelFrame gb_7{stage, "gb_7", "Arama (ENTER/ÇİFT TIK)", {27, 1704, 937, 732}};

    /// A new verse has been fetched, and the panel shows it until its next refresh or layout.
    bool isNewVerseShown = false;

    /// When the control window opens.
    void open();
    /// Lays the pick lists over the two halves of the media list.
    void placePickers(const QRect& pane);
    void setListZoom(int percent);

    void focusInputLine();
    /// Once the handler has returned, the reference box takes the keys and its text is selected, so
    /// that typing replaces it.
    void selectEntrySoon();
    /// Makes another verse current with a command of the main window, and names it in the input
    /// line in the form that is there: "2-256" or "Bakara256".
    void stepVerse(const QString& command);

  private:
    void dw_2_editchanged(int row);
    bool dw_2_ue_key(Qt::Key key);
    void dw_2_clicked(const ListHit& hit);
    void dw_2_doubleclicked();
    void pb_getir_clicked();
    void dw_sure_clicked(const ListHit& hit);
    void dw_ayet_numaralar_clicked(const ListHit& hit);
    void cbx_hizli_arama_clicked();

    QString textOf(int row) const;
    void write(const QString& text);
    void fetchSoon();
    void selectRowSoon(int row);
    void remember();
    void listAllSuras();
    void filterSuras(const QString& beginning);

    QString is_aranan_sure_adi;  ///< the sura name that was completed last
};
