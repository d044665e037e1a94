#pragma once

/// Creates the popup menus and fills the main window's two toolbars. Start-up calls it once. The
/// captions are the commands of w_main::wf_islem().
int f_set_toolbar();
