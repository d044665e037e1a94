#pragma once
#include "glimdeck/u_cst_toolbarstrip.h"

/// The program's own toolbar: those of the main window and of the tag window.
class uo_toolbar : public u_cst_toolbarstrip {
  public:
    using u_cst_toolbarstrip::u_cst_toolbarstrip;
};
