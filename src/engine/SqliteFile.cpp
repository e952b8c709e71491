#include "engine/SqliteFile.h"

#include "engine/Files.h"
#include "engine/Log.h"

#include <sqlite3.h>
#include <cstdio>
#include <string_view>

namespace engine {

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
