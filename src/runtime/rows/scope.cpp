/*
 * Turns a place, counted among all records or only the shown ones, into a record, or null outside.
 */
#include "runtime/rows/scope.h"

#include "runtime/rows/table.h"

void Scope::moveTo(int place) {
    row = place;
    const int last = !table ? 0 : allRecords ? table->recordCount() : table->rowCount();
    if (place < 1 || place > last) {
        record = nullptr;
    } else {
        record = allRecords ? &table->recordAt(place - 1) : &table->record(place);
    }
}
