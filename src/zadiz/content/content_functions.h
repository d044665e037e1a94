#pragma once

/// Makes the program's own functions, such as f_sure_adi, known to list expressions.
void registerContentFunctions();
