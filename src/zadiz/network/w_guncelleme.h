#pragma once
#include "runtime/window/button.h"
#include "runtime/window/static_text.h"
#include "runtime/window/window.h"

/// Shows whether the web host lists a newer program and newer media, and starts the updater for the
/// program or for a package of content. Without a network it says so and closes as it opens.
class w_guncelleme : public TheWindow<w_guncelleme> {
  public:
    /// Blinks "Yeni Version" in red, or rests on "Güncel" in green.
    class Status : public StaticText {
      public:
        Status(QWidget* parent, const char* name);
        void setNew(bool isNew);
        void blink();

      private:
        bool isBlinking_ = false;
    };

    explicit w_guncelleme(QWidget* parent);

    /// Asks the host, when the window first comes to the front and whenever the user returns from
    /// another program. What the host does not say stays as it was.
    void wf_check();

    Status st_1{this, "st_1"};
    Button cb_4{this, "cb_4", "Program"};
    Status st_5{this, "st_5"};
    Button cb_5{this, "cb_5", "Medya"};
    Button cb_2{this, "cb_2", "Türkçe Ses"};
    Button cb_3{this, "cb_3", "Arapça Ses"};
    Button cb_1{this, "cb_1", "Arapça Hat "};

  protected:
    void window_open() override;
    void window_activate() override;
    void window_timer() override;

  private:
    void postCheck();
    void cb_4_clicked();

    bool wasActive_ = false;
    bool isChecking_ = false;       ///< or showing one of a check's message boxes
    bool isProgramWanted_ = false;  ///< "Program" was pressed during a check
};
