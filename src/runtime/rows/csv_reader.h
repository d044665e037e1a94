#pragma once
#include <QByteArray>
#include <QString>
#include <vector>

/// Reads comma-separated text record by record. A field may stand in double quotes; in them a comma
/// or a line break belongs to it, and a quote is doubled. Lines end in LF or CR LF.
class CsvReader {
  public:
    /// UTF-8 without a byte order mark, which must outlive the reader and its fields.
    explicit CsvReader(QByteArrayView text);

    /// Goes to the next record, the first one to begin with. False behind the last.
    bool next();
    const std::vector<QByteArray>& fields() const { return fields_; }
    /// Where the record begins, from 1, as an editor counts lines.
    int line() const;
    /// What is wrong with the record; null when it is sound. Its fields mean nothing then.
    const QString& fault() const { return fault_; }
    /// A quote was still open at the end of the text, so nobody knows what the rest was.
    bool isCut() const { return isCut_; }

  private:
    void readQuoted();
    void readPlain();
    const char* lineEnd();

    const char* const begin_;
    const char* const end_;
    const char* record_;   ///< where the current one begins
    const char* place_;    ///< where reading goes on
    const char* lineEnd_;  ///< what lineEnd() found last; it holds until place_ has passed it
    std::vector<QByteArray> fields_;
    QString fault_;
    bool isCut_ = false;
};
