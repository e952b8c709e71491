#include "engine/SqliteFile.h"

#include "engine/Files.h"
#include "engine/Log.h"

#include <sqlite3.h>
#include <cstdio>
#include <string_view>

namespace engine {

// A full disk has no room for the memory that programs share beside the file: then this one keeps
// the file to itself.
sqlite3* SqliteFile::open(const std::string& path) {
    for (const char* sharing : {"PRAGMA locking_mode = NORMAL", "PRAGMA locking_mode = EXCLUSIVE"}) {
        sqlite3* database = nullptr;
        sqlite3_open(path.c_str(), &database);
        sqlite3_exec(database, sharing, nullptr, nullptr, nullptr);
        const int answer = sqlite3_exec(database, "SELECT * FROM sqlite_master", nullptr, nullptr, nullptr);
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

bool SqliteFile::isDamaged(sqlite3* database) {
    bool isSound = false;
    const auto readAnswer = [](void* sound, int, char** values, char**) {
        *static_cast<bool*>(sound) = values[0] == std::string_view("ok");
        return 0;
    };
    const int result = sqlite3_exec(database, "PRAGMA quick_check(1)", readAnswer, &isSound, nullptr);
    if (result == SQLITE_OK ? isSound : result != SQLITE_NOTADB && result != SQLITE_CORRUPT) return false;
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
