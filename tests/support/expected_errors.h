#pragma once
#include "runtime/window/handler.h"

/// In every test program, a run-time error that ends a handler fails the running test. For as long
/// as one of these lives, such errors are kept in it instead.
class ExpectedErrors {
  public:
    ExpectedErrors();
    ~ExpectedErrors();

    QList<ErrorReport> reports;
};
