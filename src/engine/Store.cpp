/*
 * Keeps all pairs in a map and writes each change through to a SQLite table. Reads use only the
 * map, which the first use fills from the file. A change goes into the map first and then to
 * SqliteFile::save(), which keeps it for later if the disk is full. Without a database the same
 * calls work in memory alone.
 */
#include "engine/Store.h"

#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/SqliteFile.h"
#include "engine/Value.h"

#include <sqlite3.h>
#include <map>

namespace engine::Store {
namespace {

// Not the same as having a database: a store in memory is open too.
bool isOpen = false;
auto& values = *new std::map<std::string, Value>;  // all of them; used until the process has ended
sqlite3* database = nullptr;                       // null: they are only kept in memory

void connect(const std::string& path) {
    database = SqliteFile::open(path);
    if (database) sqlite3_busy_timeout(database, 1000);  // a second game may write to the same file
}

// A full disk has no room for a new file or table.
int createTable(const std::string& path) {
    // Without a database, a missing file is worth another try, while one that exists couldn't be
    // read and is left alone.
    const bool isMissing = !database && !Files::exists(path);
    if (isMissing) connect(path);
    // SQLITE_CANTOPEN keeps this change at the head of the queue, so no row is written before
    // there is a table; SQLITE_OK drops it.
    if (!database) return isMissing ? SQLITE_CANTOPEN : SQLITE_OK;
    SqliteFile::saveQuickly(database);
    // The value column has no type, so SQLite keeps numbers and text as they were bound.
    return sqlite3_exec(database, "CREATE TABLE IF NOT EXISTS store (key TEXT PRIMARY KEY, value) WITHOUT ROWID",
                        nullptr, nullptr, nullptr);
}

Value column(sqlite3_stmt* row, int index) {
    const int type = sqlite3_column_type(row, index);
    if (type == SQLITE_INTEGER) return sqlite3_column_int(row, index);
    if (type == SQLITE_FLOAT) return sqlite3_column_double(row, index);
    // The text is fetched before its length, which then counts the bytes of that text; a NULL
    // becomes an empty string.
    const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(row, index));
    return std::string(text ? text : "", static_cast<std::size_t>(sqlite3_column_bytes(row, index)));
}

bool readValues() {
    sqlite3_stmt* rows = nullptr;
    const int answer = sqlite3_prepare_v2(database, "SELECT key, value FROM store", -1, &rows, nullptr);
    if (answer != SQLITE_OK) return answer == SQLITE_ERROR;  // there is no table yet
    while (sqlite3_step(rows) == SQLITE_ROW) values[column(rows, 0).asString()] = column(rows, 1);
    // Finalizing repeats the error of a failed step, so a reading that broke off is noticed here.
    return sqlite3_finalize(rows) == SQLITE_OK;
}

auto& openValues() {
    if (!isOpen) open(Files::writableFolder() + "store.sqlite");
    return values;
}

const Value* find(const std::string& key) {
    const auto found = openValues().find(key);
    return found == values.end() ? nullptr : &found->second;
}

int run(const char* sql, const std::string& key, const Value& value) {
    // The map already holds the change, so there is nothing to keep for later.
    if (!database) return SQLITE_OK;
    sqlite3_stmt* statement = nullptr;
    int answer = sqlite3_prepare_v2(database, sql, -1, &statement, nullptr);
    if (answer == SQLITE_OK) {
        SqliteFile::bind(statement, 1, key);
        // DELETE has no second place: SQLite refuses this binding, and the statement runs without
        // it.
        SqliteFile::bind(statement, 2, value);
        sqlite3_step(statement);
        // Gives the code of the failed step again, which is why that one isn't looked at.
        answer = sqlite3_finalize(statement);
    }
    if (answer == SQLITE_OK) return answer;
    log("The store couldn't be written: %s", sqlite3_errmsg(database));
    // After the log, since another call may replace the error message. It makes room for the
    // second attempt in saveUnsaved().
    SqliteFile::takeIn(database);
    return answer;
}

void set(const std::string& key, const Value& value) {
    openValues()[key] = value;
    // Key and value are captured as copies, because the change may run long after this call.
    SqliteFile::save([key, value] {
        return run("INSERT INTO store VALUES (?1, ?2) ON CONFLICT (key) DO UPDATE SET value = ?2", key, value);
    });
}

}  // namespace

void open(const std::string& path) {
    close();
    isOpen = true;
    if (path.empty()) return;
    connect(path);
    // A null database doesn't count as damaged. The file must be closed before it is renamed.
    if (SqliteFile::isDamaged(database)) {
        sqlite3_close(database);
        SqliteFile::putAside(path);
        connect(path);
    }
    if (database && !readValues()) {  // then nothing is written over them
        sqlite3_close(database);
        // From here on changes stay in memory, and createTable() leaves the existing file as it
        // is.
        database = nullptr;
    }
    SqliteFile::save([path] { return createTable(path); });
}

void close() {
    if (!isOpen) return;
    // Waiting changes use whichever database is open when they run, so they would end up in the
    // next file. The queue is shared: those for other SQLite files go too.
    SqliteFile::forgetUnsaved();
    sqlite3_close(database);
    database = nullptr;
    values.clear();
    isOpen = false;
}

bool getBool(const std::string& key, bool fallback) {
    return getInt(key, fallback) != 0;
}

int getInt(const std::string& key, int fallback) {
    // The fallback is for a missing key only; a value of another kind is converted.
    const Value* value = find(key);
    return value ? value->asInt() : fallback;
}

double getDouble(const std::string& key, double fallback) {
    const Value* value = find(key);
    return value ? value->asDouble() : fallback;
}

std::string getString(const std::string& key, const std::string& fallback) {
    const Value* value = find(key);
    return value ? value->asString() : fallback;
}

void setBool(const std::string& key, bool value) {
    setInt(key, value);
}

void setInt(const std::string& key, int value) {
    set(key, value);
}

void setDouble(const std::string& key, double value) {
    set(key, value);
}

void setString(const std::string& key, const std::string& value) {
    set(key, value);
}

void remove(const std::string& key) {
    // A key that isn't there costs no write.
    if (openValues().erase(key) == 0) return;
    SqliteFile::save([key] { return run("DELETE FROM store WHERE key = ?1", key, {}); });
}

void flush() {
    // Moves the write-ahead log into the file; it doesn't retry changes that still wait in the
    // queue.
    if (database) SqliteFile::takeIn(database);
}

}  // namespace engine::Store
