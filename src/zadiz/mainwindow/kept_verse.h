#pragma once
#include <QPointer>

#include "runtime/rows/kept_row.h"
#include "zadiz/mainwindow/desk.h"

/// The verse that was current when a menu or a dialog opened. While it is open events run, and may
/// lead the list to another verse, but what the user then chooses is meant for this one.
class KeptVerse {
  public:
    explicit KeptVerse(Desk& desk);
    /// Makes it the current one again, in its sura when the view no longer lists it. False when the
    /// window has been closed.
    bool bringBack() const;

  private:
    QPointer<Window> host_;
    Desk& desk_;
    KeptRow row_;
    VerseNumber verse_;
};
