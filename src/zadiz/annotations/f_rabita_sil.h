#pragma once

/// Takes away the link between the current verse and the current one of the related-verses pane, on
/// both sides. -1 when there is none.
int f_rabita_sil();
