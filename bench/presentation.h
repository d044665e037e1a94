#pragma once

/// Measures the presentation of the running program, beside a plain widget that paints the same
/// texts and pictures.
void measurePresentation();
