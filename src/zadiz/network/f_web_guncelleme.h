#pragma once

/// The content update, once at each start, while the splash is shown and the verses are loaded:
/// asks the content service for the corrections after the stored content version, writes them into
/// the verse table, saves it, and then stores the new version. Gives -1 after a failure that it has
/// shown, otherwise 0, also when the service could not be asked.
int f_web_guncelleme();
