#pragma once

#include <string>

struct sqlite3;

// What the game's SQLite files have in common.
namespace engine::SqliteFile {

// Null when the file can't be read, sound as it may be: who couldn't read it must write nothing into it.
sqlite3* open(const std::string& path);

// Saving doesn't wait for the disk; what is saved survives the end of the process, the file also
// that of the power.
void saveQuickly(sqlite3* database);

bool isDamaged(sqlite3* database);  // false when it can't be read for another reason, such as a missing right

// Gives a closed file another name, together with the changes that SQLite would write into the next one.
void putAside(const std::string& path);

}  // namespace engine::SqliteFile
