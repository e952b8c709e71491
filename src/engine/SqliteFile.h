#pragma once

#include <functional>
#include <string>

struct sqlite3;
struct sqlite3_stmt;

namespace engine {
class Value;
}

// What the game's SQLite files have in common.
namespace engine::SqliteFile {

// Null when the file can't be read, sound as it may be: who couldn't read it must write nothing into it.
sqlite3* open(const std::string& path);

// Saving doesn't wait for the disk; what is saved survives the end of the process, the file also
// that of the power.
void saveQuickly(sqlite3* database);

void bind(sqlite3_stmt* statement, int place, const Value& value);  // to the place's "?", from 1

// Takes what was saved lately from beside the file into it: then the next changes find room there, also on a full disk.
void takeIn(sqlite3* database);

// Makes a change, which answers with SQLite's code. What a full disk refuses is kept and made before the next change,
// and no later one overtakes it: whichever files they are for, the disk holds what the player had at some moment.
void save(std::function<int()> change);
void saveUnsaved();    // tries again without one
void forgetUnsaved();  // as the end of the process does

bool isDamaged(sqlite3* database);  // false when it can't be read for another reason, such as a missing right

// Gives a closed file another name, together with the changes that SQLite would write into the next one.
void putAside(const std::string& path);

}  // namespace engine::SqliteFile
