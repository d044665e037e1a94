#pragma once
#include <QByteArray>
#include <QString>

class Table;

/// The commentary of a verse, from "tefsir/002/002-255.txt" (UTF-8, UTF-16 or Windows-1254): what
/// stands between the second basmala, which belongs to it, and the third or the end. Empty when
/// there is none.
QString f_tefsir(int ai_sure, int ai_ayet);

/// Cuts a combined text of all commentaries (UTF-8) into its verses and appends a row (sure_no,
/// ayet_no, tefsir) for each. Waiting events run meanwhile.
void importCommentaries(const QByteArray& combined, Table& commentaries);
