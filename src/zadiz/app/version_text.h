#pragma once
#include "runtime/window/static_text.h"

/// The line "Versiyon:2.9.4 12000" of the small windows, as the versions are when they open.
class VersionText : public StaticText {
  public:
    explicit VersionText(QWidget* parent);
};
