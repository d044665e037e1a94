#pragma once

/// Measures the presentation of the running program, beside a plain widget that paints the same
/// texts and pictures.
void measurePresentation();
/// Prints the memory in use while verse after verse is presented.
void measureSlideShow();
