/*
 * Ties each item of the menu to a static handler. Several handlers pass a command text to the main
 * window's wf_islem(), while others change the current verse's notes or work with another window.
 * Having no object of their own, the handlers reach the marked text through instance().
 */
#pragma once
#include "runtime/window/popup_menu.h"

/// The menu of the verse table. Its items act on the table's current row, which the right click has
/// moved under the pointer.
class m_menu1 : public ThePopupMenu<m_menu1> {
  public:
    m_menu1() : ThePopupMenu("m_menu1") {}
    /// Offers to search for the marked text, which the first item shows, and to copy it.
    void setSearchText(const QString& marked);

    MenuItem m_ara{this, "m_ara", "Ara", "search.svg", m_ara_clicked};
    // Works as a switch: choosing it again for the same verse takes the mark away.
    MenuItem m_sectiklerimeekle{this, "m_sectiklerimeekle", "Seçtiklerime Ekle", "star.svg",
                                m_sectiklerimeekle_clicked};
    MenuItem m_panoyakopyala{this, "m_panoyakopyala", "Kopyala", "copy.svg",
                             m_panoyakopyala_clicked};
    MenuItem m_ayetikopyala{this, "m_ayetikopyala", "Ayeti Kopyala", "pages.svg",
                            m_ayetikopyala_clicked};
    MenuItem m_tümayetlerikopyala{this, "m_tümayetlerikopyala", "Tüm Ayetleri Kopyala", "pages.svg",
                                  m_tümayetlerikopyala_clicked};
    MenuItem m_ayetibüyüt{this, "m_ayetibüyüt", "Ayet Büyüt", "monitor.svg", m_ayetibüyüt_clicked};
    MenuItem m_ayetegit{this, "m_ayetegit", "Ayete Git", "go-to.svg", m_ayetegit_clicked};
    MenuItem m_1{this, "m_1", "Etiketle", "tag.svg", m_1_clicked};
    MenuItem m_İlgiliayetler{this, "m_İlgiliayetler", "İlgili Ayetler", "gears.svg",
                             m_İlgiliayetler_clicked};
    MenuItem m_0{this, "m_0", "Meal Kıyaslama", "compare.svg", m_0_clicked};
    // Does nothing without the control window. With only 3 rows listed it fills 3 boxes.
    MenuItem m_ayetleridetay{this, "m_ayetleridetay", "Ayetleri Detay Ekranına Yansıt",
                             "presentation.svg", m_ayetleridetay_clicked};
    // Asks first, and removes the tags from the verse that was current before the question.
    MenuItem m_etiket_sil{this, "m_etiket_sil", "Etiketleri Sil", "delete.svg",
                          m_etiket_sil_clicked};
    // Triggers the item of m_menu3, which asks and then removes one link, that of the
    // related-verses pane's current row.
    MenuItem m_ilgi_sil{this, "m_ilgi_sil", "İlgili Ayetleri Sil", "delete.svg",
                        m_ilgi_sil_clicked};

  private:
    // The whole marked text, for searching and copying. The caption shortens it: of 50 letters it
    // shows the first 40 and an ellipsis, but the search gets all 50. It stays until the next
    // setSearchText().
    QString marked_;

    static void m_ara_clicked();
    static void m_sectiklerimeekle_clicked();
    static void m_panoyakopyala_clicked();
    static void m_ayetikopyala_clicked();
    static void m_tümayetlerikopyala_clicked();
    static void m_ayetibüyüt_clicked();
    static void m_ayetegit_clicked();
    static void m_1_clicked();
    static void m_İlgiliayetler_clicked();
    static void m_0_clicked();
    static void m_ayetleridetay_clicked();
    static void m_etiket_sil_clicked();
    static void m_ilgi_sil_clicked();
};
