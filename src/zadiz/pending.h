#pragma once
#include <QByteArray>
#include <QString>
#include <QStringList>
#include <concepts>

#include "runtime/window/window.h"

class ControlBase;

/// What the program already calls and nobody has built yet, with its final names. Each does nothing
/// and answers as it would on failure. Building one takes it out of here; when the file is gone,
/// nothing is missing.

/// A window that never opens: whoever looks for it finds none.
struct PendingWindow {
    bool isShown() const { return false; }
    void setShown(bool) {}
    Window::State state() const { return Window::Normal; }
    void setState(Window::State) {}
    void bringUp() {}
    bool requestClose() { return true; }
    void setIcon(const QString&) {}
    void setTimer(double) {}
    void move(int, int) {}
    void setOuterSize(int, int) {}
};

template <std::derived_from<PendingWindow> W>
W* the() {
    return nullptr;
}
template <std::derived_from<PendingWindow> W, class... Arguments>
void openWindow(Arguments&&...) {}

struct w_grafik : PendingWindow {
    void wf_grafik() {}
};
struct w_settings : PendingWindow {};
struct w_yazdir : PendingWindow {};

/// The items that would open them, of the toolbars; they are disabled
/// as long as nothing opens.
inline const QStringList kPendingCommands = {"Ayarlar", "Grafik", "Yazdır"};
