/*
 * Compares the notes in the verse table with those last saved and writes the file when they
 * differ. A change starts the timer, saveChanges() hands copies of the verses to another thread,
 * and takeResult() receives the outcome back on this object's thread. Changes are noticed only
 * after start().
 */
#include "zadiz/content/verse_saver.h"

#include "runtime/files/paths.h"
#include "runtime/window/questions.h"
#include "zadiz/app/globals.h"
#include "zadiz/content/verse_records.h"

namespace {
constexpr int kDelay = 700, kRetryDelay = 5000;  // milliseconds
}

VerseSaver::VerseSaver(std::shared_ptr<Table> verses) : verses_(std::move(verses)) {
    timer_.setSingleShot(true);
    connect(&timer_, &QTimer::timeout, this, &VerseSaver::saveChanges);
}

// Destroying writing_ afterwards waits for a write that still runs, as futures from std::async do.
VerseSaver::~VerseSaver() { verses_->unwatch(this); }

void VerseSaver::start() {
    savedNotes_ = notesText(*verses_);
    verses_->watch(this);
}

QString VerseSaver::saveNow() {
    // Start-up found the file damaged and has said that it stays as it is.
    if (is_aktif_db_file.isEmpty()) return {};
    // Older notes must not arrive after these.
    if (writing_.valid() && !writing_.get().isEmpty()) savedNotes_.clear();
    const QString error = saveVerses(*verses_, is_aktif_db_file);
    hasFailed_ = !error.isEmpty();
    if (!hasFailed_) savedNotes_ = notesText(*verses_);
    hasFailed_ ? timer_.start(kRetryDelay) : timer_.stop();
    return error;
}

QString VerseSaver::saveLast() {
    const QString error = saveNow();
    if (!paths::fileExists(is_aktif_db_file) || notesText(*verses_) != savedNotes_) return error;
    hasFailed_ = false;  // or a later failure would not be told
    return {};
}

/// Further changes do not put it off.
void VerseSaver::lookSoon() {
    // A retry due in 5000 ms is brought forward to 700 by a new change.
    if (!timer_.isActive() || timer_.interval() > kDelay) timer_.start(kDelay);
}

void VerseSaver::saveChanges() {
    // The future stays valid until its result is fetched, so a second write cannot overtake the
    // first.
    if (writing_.valid()) return lookSoon();
    const QString notes = notesText(*verses_);
    if (notes == savedNotes_ || is_aktif_db_file.isEmpty()) return;
    // Set before the write ends, so that a note changed meanwhile differs from it and is saved
    // next.
    savedNotes_ = notes;
    writing_ =
        std::async(std::launch::async, [this, save = saveVersesLater(*verses_, is_aktif_db_file)] {
            const QString error = save();
            QMetaObject::invokeMethod(this, &VerseSaver::takeResult);
            return error;
        });
}

void VerseSaver::takeResult() {
    if (!writing_.valid()) return;  // saveNow() has written since
    const QString error = writing_.get();
    // exchange() gives the state before this write, so only the first of several failures in a row
    // is told.
    const bool isKnown = std::exchange(hasFailed_, !error.isEmpty());
    if (!hasFailed_) return;
    savedNotes_.clear();
    if (!timer_.isActive()) timer_.start(kRetryDelay);
    if (!isKnown) questions::ask("HATA", error, questions::Stop);
}
