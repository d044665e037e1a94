#pragma once
#include <QTimer>
#include <future>

#include "runtime/rows/table.h"

/// Keeps the verse file (is_aktif_db_file) in step with the notes in the verse table: a moment
/// after one has changed, whoever changed it, another thread writes the file. A failure is said
/// once, and writing is tried again until it works.
class VerseSaver : public QObject, private Table::Watcher {
  public:
    explicit VerseSaver(std::shared_ptr<Table> verses);
    ~VerseSaver() override;

    /// Begins to watch; the table now holds what the file does.
    void start();
    /// Writes the file before it returns. Gives an empty text, or why it could not.
    QString saveNow();
    /// The same before an end, where a failure counts only if notes would be lost.
    QString saveLast();

  private:
    void rowsChanged() override { lookSoon(); }
    void cellChanged(const Record&, int) override { lookSoon(); }
    void lookSoon();
    void saveChanges();
    void takeResult();

    const std::shared_ptr<Table> verses_;
    QTimer timer_;
    QString savedNotes_;  ///< as in the file, or on their way there; empty after a failure
    std::future<QString> writing_;
    bool hasFailed_ = false;  ///< and the user knows
};
