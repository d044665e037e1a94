#pragma once
#include "glimora/painter/n_cst_xpheader_gradient.h"

/// The parts of the shortcut bar draw as the gradient header does.
using n_cst_shortcutbar_gradient = n_cst_xpheader_gradient;
