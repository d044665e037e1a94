#pragma once

/// Gives Qt's own widgets, menus and dialogs the program's colours and its language. Left to the
/// desktop, they would be English, with Arabic digits in Egypt, and under a dark theme write white
/// on our light windows.
void useOwnLook();
