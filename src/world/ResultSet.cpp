/*
 * Reads the rows that a prepared SQLite statement yields. next() steps through the Database; when
 * no row comes, close() resets the statement, tells the database and lets go of it. From then on
 * prepared() gives null to the readers, while the names gathered by init() can still be looked up.
 */
#include "world/ResultSet.h"

#include "world/Database.h"
#include "world/Statement.h"

#include <sqlite3.h>
#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <limits>

ResultSet::ResultSet() = default;

ResultSet::~ResultSet() {
    close();
}

bool ResultSet::init(Database* owner, Statement* stepped) {
    database = owner;
    statement = stepped;
    for (int i = 0; i < columnCount(); ++i)
        columnNames.push_back(Database::lowerCase(sqlite3_column_name(prepared(), i)));
    return true;
}

Database* ResultSet::getDatabase() const {
    return database;
}

Statement* ResultSet::getStatement() const {
    return statement;
}

// SQLite answers for none as for NULL values.
sqlite3_stmt* ResultSet::prepared() const {
    return statement ? statement->getStatement() : nullptr;
}

bool ResultSet::next() {
    if (!statement) return false;
    // Anything but a row ends the reading, so an error closes the result set just as the last row
    // does.
    if (database->step(prepared()) == SQLITE_ROW) return true;
    close();
    return false;
}

void ResultSet::close() {
    // A second call does nothing, which the destructor relies on after next() has closed the
    // result set.
    if (!statement) return;
    statement->reset();
    database->postResultSetClosed(this);
    // Let go of last: until here getStatement() still answers, also while the database handles
    // postResultSetClosed().
    statement.reset();
}

bool ResultSet::hasAnotherRow() const {
    // Takes no step of its own, but goes by the last result code that the database gives.
    return database->lastErrorCode() == SQLITE_ROW;
}

int ResultSet::columnCount() const {
    return sqlite3_column_count(prepared());
}

int ResultSet::columnIndexForName(const std::string& name) const {
    // When two columns share a name, as in a join, the first one is found.
    const auto found = std::ranges::find(columnNames, name);
    return found == columnNames.end() ? -1 : static_cast<int>(found - columnNames.begin());
}

std::string ResultSet::columnNameForIndex(int index) const {
    return index >= 0 && index < static_cast<int>(columnNames.size()) ? columnNames[index] : "";
}

bool ResultSet::columnIndexIsNull(int index) const {
    return sqlite3_column_type(prepared(), index) == SQLITE_NULL;
}

int ResultSet::intForColumnIndex(int index) const {
    return sqlite3_column_int(prepared(), index);
}

long ResultSet::longForColumnIndex(int index) const {
    return static_cast<long>(int64ForColumnIndex(index));
}

std::int64_t ResultSet::int64ForColumnIndex(int index) const {
    return sqlite3_column_int64(prepared(), index);
}

bool ResultSet::boolForColumnIndex(int index) const {
    return intForColumnIndex(index) != 0;
}

double ResultSet::doubleForColumnIndex(int index) const {
    return sqlite3_column_double(prepared(), index);
}

int ResultSet::counterForColumn(const std::string& name) const {
    constexpr std::int64_t most = 100'000'000;
    // Limited while it still has 64 bits: 5'000'000'000 becomes 100'000'000, where a cast alone
    // would wrap to some other number.
    return static_cast<int>(std::clamp(int64ForColumn(name), -most, most));
}

std::int32_t ResultSet::dateForColumnIndex(int index) const {
    using Seconds = std::numeric_limits<std::int32_t>;
    // Limited as a double, since casting one that is out of range is undefined. 4'000'000'000
    // gives 2'147'483'647, and a fraction of a second is dropped.
    return static_cast<std::int32_t>(std::clamp<double>(doubleForColumnIndex(index), Seconds::min(), Seconds::max()));
}

std::string ResultSet::stringForColumnIndex(int index) const {
    // SQLite gives null for NULL, from which no std::string can be made. Text with a zero byte
    // inside ends there.
    const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(prepared(), index));
    return text ? text : "";
}

void* ResultSet::dataForColumnIndex(int index, int& size) const {
    const void* bytes = dataNoCopyForColumnIndex(index, size);
    // NULL and an empty blob have no bytes and give null with size 0. If malloc() fails the result
    // is null too, but size keeps the length.
    void* copy = bytes ? std::malloc(static_cast<std::size_t>(size)) : nullptr;
    return copy ? std::memcpy(copy, bytes, static_cast<std::size_t>(size)) : nullptr;
}

const void* ResultSet::dataNoCopyForColumnIndex(int index, int& size) const {
    const void* bytes = sqlite3_column_blob(prepared(), index);
    // Asked for after the blob, because fetching that can convert the value and change its length.
    size = sqlite3_column_bytes(prepared(), index);
    return bytes;
}
