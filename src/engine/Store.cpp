#include "engine/Store.h"

#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/SqliteFile.h"

#include <sqlite3.h>

namespace engine::Store {
namespace {

sqlite3* database = nullptr;

// A statement that is bound once and run once.
class Statement {
public:
    Statement(const char* sql, const std::string& key) {
        if (!database) open(Files::writableFolder() + "store.sqlite");
        sqlite3_prepare_v2(database, sql, -1, &statement, nullptr);
        sqlite3_bind_text(statement, 1, key.data(), static_cast<int>(key.size()), SQLITE_TRANSIENT);
    }
    ~Statement() { sqlite3_finalize(statement); }
    Statement(const Statement&) = delete;

    bool row() { return sqlite3_step(statement) == SQLITE_ROW; }
    void run() {
        if (sqlite3_step(statement) != SQLITE_DONE) log("The store could not be written: %s", sqlite3_errmsg(database));
    }

    sqlite3_stmt* statement = nullptr;
};

constexpr const char* read = "SELECT value FROM store WHERE key = ?1";
constexpr const char* write = "INSERT INTO store VALUES (?1, ?2) ON CONFLICT (key) DO UPDATE SET value = ?2";

void connect(const std::string& path) {
    if (!path.empty()) database = SqliteFile::open(path);
    if (!database) database = SqliteFile::open(":memory:");
    sqlite3_busy_timeout(database, 1000);  // a second game may write to the same file
}

}  // namespace

void open(const std::string& path) {
    close();
    connect(path);
    if (SqliteFile::isDamaged(database)) {
        close();
        SqliteFile::putAside(path);
        connect(path);
    }
    SqliteFile::saveQuickly(database);
    sqlite3_exec(database, "CREATE TABLE IF NOT EXISTS store (key TEXT PRIMARY KEY, value) WITHOUT ROWID", nullptr,
                 nullptr, nullptr);
}

void close() {
    sqlite3_close(database);
    database = nullptr;
}

bool getBool(const std::string& key, bool fallback) {
    return getInt(key, fallback) != 0;
}

int getInt(const std::string& key, int fallback) {
    Statement query(read, key);
    return query.row() ? sqlite3_column_int(query.statement, 0) : fallback;
}

double getDouble(const std::string& key, double fallback) {
    Statement query(read, key);
    return query.row() ? sqlite3_column_double(query.statement, 0) : fallback;
}

std::string getString(const std::string& key, const std::string& fallback) {
    Statement query(read, key);
    if (!query.row()) return fallback;
    const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(query.statement, 0));
    return {text ? text : "", static_cast<std::size_t>(sqlite3_column_bytes(query.statement, 0))};
}

void setBool(const std::string& key, bool value) {
    setInt(key, value);
}

void setInt(const std::string& key, int value) {
    Statement change(write, key);
    sqlite3_bind_int(change.statement, 2, value);
    change.run();
}

void setDouble(const std::string& key, double value) {
    Statement change(write, key);
    sqlite3_bind_double(change.statement, 2, value);
    change.run();
}

void setString(const std::string& key, const std::string& value) {
    Statement change(write, key);
    sqlite3_bind_text(change.statement, 2, value.data(), static_cast<int>(value.size()), SQLITE_TRANSIENT);
    change.run();
}

void remove(const std::string& key) {
    Statement("DELETE FROM store WHERE key = ?1", key).run();
}

void flush() {
    if (database) sqlite3_wal_checkpoint_v2(database, nullptr, SQLITE_CHECKPOINT_PASSIVE, nullptr, nullptr);
}

}  // namespace engine::Store
