#pragma once

/// Makes f_sure_adi, f_sure_meal and f_kelimeler_compute known to list expressions.
void registerContentFunctions();
