#pragma once
#include "runtime/window/control.h"

/// The place on a window where a viewer for slide files would show them. The program brings no such
/// viewer, so the site is empty: it paints nothing, and asking it for slides is a run-time error.
class SlideViewer : public Control<QWidget> {
  public:
    SlideViewer(QWidget* parent, const char* name) : Control(parent, name) {
        setAttribute(Qt::WA_TransparentForMouseEvents);
    }

    void initcontrol() { throw RuntimeError(kMissing); }
    void loadfile(const QString& path) { throw RuntimeError(path + ": " + kMissing); }
    /// Closes the slides that are shown, of which there are none.
    void quit() {}

  private:
    static constexpr char kMissing[] = "No slide viewer is installed";
};
