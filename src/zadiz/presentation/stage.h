#pragma once
#include <array>

#include "runtime/list/data_window.h"
#include "runtime/window/button.h"
#include "runtime/window/check_box.h"
#include "runtime/window/group_box.h"
#include "runtime/window/radio_button.h"
#include "runtime/window/window.h"

/// What the parts of the presentation's control window share, and what they may ask of the window.
/// The parts know neither each other nor the window's class.
class Stage {
    RadioSet sources_;

  public:
    static constexpr int kBoxes = 8;
    static constexpr quint32 kCaptionColour = 32896;  ///< olive

    /// The control window: the parent of the parts' controls, and the owner of their posted calls.
    Window& panel;

    std::array<DataWindow*, kBoxes + 1> idw_detaylar{};  ///< from 1; set when the window opens
    // What the operator has chosen. The audience sees it after the next layout.
    int il_detaygorunum = 1;   ///< the view: 1, 2, 3, 4, 7 or 8
    int il_detaydw = 1;        ///< the active box
    int il_detaydw_sakla = 0;  ///< the box chosen before box 8: so many rows stand beside that one
    int il_detaykutu = 0;      ///< the number on the active box's button
    QString is_medya;          ///< the selected file
    QString is_medya_aktif;    ///< the file or stream that "Oynat" plays
    /// What a layout puts into the active box: the verse, the previewed picture, or nothing.
    RadioButton rb_ayet, rb_medya, rb_bos;

    /// A number that is no box is a run-time error.
    DataWindow& box(int number) const;
    DataWindow& activeBox() const { return box(il_detaydw); }
    /// Lays the presentation out for the chosen view and box.
    void applyView() { wf_gorunum(il_detaygorunum, il_detaydw); }

    /// Shows the presentation, arranges its boxes for a view, and makes one active and fills it.
    virtual void wf_gorunum(int ai_no, int ai_dw) = 0;
    /// Brings the panel in line with the chosen view and box.
    virtual void wf_set() = 0;
    /// Runs the command of a toolbar caption; any other text does nothing.
    virtual void wf_islem(const QString& as_islem) = 0;
    /// Runs the shortcuts whose keys are down.
    virtual void wf_keys() = 0;
    /// Marks in the active box what the operator has selected in the panel's verse field.
    virtual void wf_ayet_secim() = 0;
    /// What ":korvel" in the reference box runs, in place of a search; it does nothing.
    virtual void wf_korvel() = 0;
    /// Gives the keyboard to the input line of the reference box.
    virtual void focusReference() = 0;

  protected:
    explicit Stage(Window& window);
    ~Stage() = default;
};

/// A check box in the panel's column of options. A click leaves the keyboard where it is.
class PanelOption : public CheckBox {
  public:
    PanelOption(Stage& stage, const char* name, const QString& text, int y, bool checked = false);
    /// Takes its state from a setting, which reads "true" or "false", and keeps that up to date.
    void keepIn(QString& setting);
};

/// A frame on the panel. It is created after the controls that it surrounds.
class PanelFrame : public GroupBox {
  public:
    PanelFrame(Stage& stage, const char* name, const QString& text, const QRect& place);
};

/// A button that is never shown: the toolbar, a key or another window raises its click.
class CommandButton : public Button {
  public:
    CommandButton(Stage& stage, const char* name, const QString& tip);
};
