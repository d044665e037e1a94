/*
 * Remembers the current verse both as a table row and as a number, so that either can lead back to
 * it.
 */
#include "zadiz/mainwindow/kept_verse.h"

KeptVerse::KeptVerse(Desk& desk)
    : host_(&desk.host),
      desk_(desk),
      row_(desk.dw_zadiz.sharedTable(), desk.dw_zadiz.currentRow()) {
    if (const int row = row_.row()) verse_ = VerseNotes(desk.dw_zadiz.table(), row).verse();
}

bool KeptVerse::bringBack() const {
    if (!host_ || host_->isClosing()) return false;
    const int row = row_.row();
    if (row > 0 && row != desk_.dw_zadiz.currentRow()) desk_.dw_zadiz.setCurrentRow(row);
    // Row 0 means the row is no longer listed, so the number takes over.
    if (row == 0 && verse_ != VerseNumber()) desk_.returnToNormalView(verse_);
    return true;
}
