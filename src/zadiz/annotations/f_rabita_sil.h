#pragma once
#include "zadiz/annotations/verse_notes.h"

struct VerseLink {
    VerseNumber verse, related;
};
/// Between the current verse and the current one of the related-verses pane; nothing but zeros when
/// there is none.
VerseLink currentVerseLink();

/// Takes a link away on both sides. -1 when there is none.
int f_rabita_sil(const VerseLink& link = currentVerseLink());
