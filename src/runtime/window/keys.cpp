#include "runtime/window/keys.h"

#include <QApplication>
#include <QKeyEvent>
#include <QSet>

namespace {
/// Follows every press and release that reaches the program; Qt itself tells only the modifiers.
class HeldKeys : public QObject {
  public:
    static HeldKeys& instance() {
        static auto* keys = new HeldKeys(qApp);
        return *keys;
    }

    QSet<int> held;

  private:
    explicit HeldKeys(QObject* parent) : QObject(parent) {
        qApp->installEventFilter(this);
        connect(qApp, &QGuiApplication::applicationStateChanged, this, [this](auto state) {
            if (state != Qt::ApplicationActive) held.clear();
        });
    }

    bool eventFilter(QObject*, QEvent* event) override {
        // ShortcutOverride comes first, so that a handler sees the key it is called for.
        if (event->type() == QEvent::ShortcutOverride || event->type() == QEvent::KeyPress)
            held.insert(static_cast<QKeyEvent*>(event)->key());
        else if (event->type() == QEvent::KeyRelease &&
                 !static_cast<QKeyEvent*>(event)->isAutoRepeat())
            held.remove(static_cast<QKeyEvent*>(event)->key());
        return false;
    }
};
}  // namespace

namespace keys {
void follow() { HeldKeys::instance(); }

bool isDown(Qt::Key key) {
    const auto& held = HeldKeys::instance().held;
    return held.contains(key) || (key == Qt::Key_Return && held.contains(Qt::Key_Enter));
}

void setDown(Qt::Key key, bool down) {
    auto& held = HeldKeys::instance().held;
    down ? void(held.insert(key)) : void(held.remove(key));
}
}  // namespace keys
