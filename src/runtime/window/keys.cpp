#include "runtime/window/keys.h"

#include <QApplication>
#include <QKeyEvent>

namespace {
struct HeldKey {
    int key;
    keys::Place place;
    quint32 scanCode;  ///< 0 for a key that no keyboard has sent

    /// A key can be let go under another name: Shift+7 goes down as "/" and may come up as "7".
    bool operator==(const HeldKey& other) const {
        return scanCode && other.scanCode ? scanCode == other.scanCode
                                          : key == other.key && place == other.place;
    }
};

/// Follows every press and release that reaches the program; Qt itself tells only the modifiers.
class HeldKeys : public QObject {
  public:
    static HeldKeys& instance() {
        static auto* keys = new HeldKeys(qApp);
        return *keys;
    }

    void set(const HeldKey& key, bool down) {
        held.removeAll(key);
        if (down) held.append(key);
    }

    QList<HeldKey> held;

  private:
    explicit HeldKeys(QObject* parent) : QObject(parent) {
        qApp->installEventFilter(this);
        connect(qApp, &QGuiApplication::applicationStateChanged, this, [this](auto state) {
            if (state != Qt::ApplicationActive) held.clear();
        });
    }

    bool eventFilter(QObject* receiver, QEvent* event) override {
        // Releases are lost while a dialog comes and goes: Qt drops those for a blocked window.
        if (event->type() == QEvent::WindowBlocked || event->type() == QEvent::WindowUnblocked)
            held.clear();
        // ShortcutOverride comes first, so that a handler sees the key it is called for.
        const bool down =
            event->type() == QEvent::ShortcutOverride || event->type() == QEvent::KeyPress;
        if (!down && event->type() != QEvent::KeyRelease) return false;
        const auto& key = *static_cast<QKeyEvent*>(event);
        const HeldKey now{key.key(),
                          key.modifiers() & Qt::KeypadModifier ? keys::Keypad : keys::MainKeys,
                          key.nativeScanCode()};
        // A press goes on from one control to the next. In between the key may have been let go, in
        // a dialog that it has opened.
        const bool goesOn = event->type() == QEvent::KeyPress && receiver->isWidgetType();
        if (goesOn && !held.contains(now)) return false;
        if (down || !key.isAutoRepeat()) set(now, down);
        return false;
    }
};
}  // namespace

namespace keys {
void follow() { HeldKeys::instance(); }

bool isDown(Qt::Key key, Place place) {
    return std::ranges::any_of(HeldKeys::instance().held, [=](const HeldKey& held) {
        return (held.key == key || (key == Qt::Key_Return && held.key == Qt::Key_Enter)) &&
               (place == Anywhere || held.place == place);
    });
}

void setDown(Qt::Key key, bool down, Place place) {
    HeldKeys::instance().set({key, place, 0}, down);
}
}  // namespace keys
