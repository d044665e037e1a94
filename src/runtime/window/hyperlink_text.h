#pragma once
#include "runtime/window/static_text.h"

/// A text that opens its address in the system's web browser.
class HyperlinkText : public StaticText {
  public:
    HyperlinkText(QWidget* parent, const char* name, const QString& text, const QString& address);
};
