#include "engine/SqliteFile.h"

#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Value.h"

#include <sqlite3.h>
#include <algorithm>
#include <cstdio>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {
namespace {

auto& unsaved = *new std::vector<std::function<int()>>;  // used until the process has ended

// SQLite's code for the whole file. It is checked in memory, where no read can fail: what is wrong there
// is wrong in the file.
int check(sqlite3* database) {
    sqlite3* copy = nullptr;
    sqlite3_open(":memory:", &copy);
    sqlite3_backup* reading = sqlite3_backup_init(copy, "main", database, "main");
    int answer = sqlite3_backup_step(reading, -1) & 0xff;
    sqlite3_backup_finish(reading);
    if (answer == SQLITE_DONE) {
        const auto readAnswer = [](void* code, int, char** values, char**) {
            *static_cast<int*>(code) = values[0] == std::string_view("ok") ? SQLITE_OK : SQLITE_CORRUPT;
            return 0;
        };
        answer = SQLITE_CORRUPT;
        sqlite3_exec(copy, "PRAGMA quick_check(1)", readAnswer, &answer, nullptr);
    }
    sqlite3_close(copy);
    return answer;
}

}  // namespace

// A full disk has no room for the memory that programs share beside the file: then this one keeps
// the file to itself.
sqlite3* SqliteFile::open(const std::string& path) {
    for (const char* sharing : {"PRAGMA locking_mode = NORMAL", "PRAGMA locking_mode = EXCLUSIVE"}) {
        sqlite3* database = nullptr;
        int answer = sqlite3_open(path.c_str(), &database);
        sqlite3_exec(database, sharing, nullptr, nullptr, nullptr);
        if (answer == SQLITE_OK) answer = check(database);
        for (const int readable : {SQLITE_OK, SQLITE_BUSY, SQLITE_NOTADB, SQLITE_CORRUPT})
            if (answer == readable) return database;
        log("%s can't be read: %s", path.c_str(), sqlite3_errmsg(database));
        sqlite3_close(database);
    }
    return nullptr;
}

void SqliteFile::saveQuickly(sqlite3* database) {
    sqlite3_exec(database, "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL", nullptr, nullptr, nullptr);
}

void SqliteFile::bind(sqlite3_stmt* statement, int place, const Value& value) {
    switch (value.kind()) {
        case Value::Kind::None:
            sqlite3_bind_null(statement, place);
            break;
        case Value::Kind::Float:
        case Value::Kind::Double:
            sqlite3_bind_double(statement, place, value.asDouble());
            break;
        case Value::Kind::String: {
            const std::string text = value.asString();
            sqlite3_bind_text(statement, place, text.data(), static_cast<int>(text.size()), SQLITE_TRANSIENT);
            break;
        }
        default:
            sqlite3_bind_int64(statement, place, value.asInt());
    }
}

void SqliteFile::takeIn(sqlite3* database) {
    sqlite3_wal_checkpoint_v2(database, nullptr, SQLITE_CHECKPOINT_PASSIVE, nullptr, nullptr);
}

void SqliteFile::save(std::function<int()> change) {
    unsaved.push_back(std::move(change));
    saveUnsaved();
}

void SqliteFile::saveUnsaved() {
    // What the file itself refuses, it always will: that keeps back nothing else.
    const auto isOver = [](const std::function<int()>& change) {
        const int answer = change() & 0xff;
        return answer == SQLITE_OK || answer == SQLITE_ERROR || answer == SQLITE_READONLY || answer == SQLITE_CORRUPT;
    };
    // Whoever was refused has had the file take in what lay beside it: there may be room now.
    for (int attempt = 0; attempt < 2; ++attempt)
        unsaved.erase(unsaved.begin(), std::ranges::find_if_not(unsaved, isOver));
}

void SqliteFile::forgetUnsaved() {
    unsaved.clear();
}

bool SqliteFile::isDamaged(sqlite3* database) {
    const int answer = database ? check(database) : SQLITE_OK;
    if (answer != SQLITE_NOTADB && answer != SQLITE_CORRUPT) return false;
    sqlite3_db_config(database, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);  // it is closed as it is
    return true;
}

void SqliteFile::putAside(const std::string& path) {
    std::string aside = path + ".damaged";
    for (int number = 2; Files::exists(aside); ++number) aside = path + ".damaged" + std::to_string(number);
    bool moved = false;
    for (const char* part : {"", "-wal", "-shm", "-journal"})
        moved |= std::rename((path + part).c_str(), (aside + part).c_str()) == 0;
    if (moved) log("%s is damaged: it is kept as %s, and a new one begins", path.c_str(), aside.c_str());
}

}  // namespace engine
