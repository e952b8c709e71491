/*
 * Opens the player's database and keeps the registry of records that the rest of the game asks.
 * The constructor replaces a missing, empty or damaged file with a seed, but fills no records: the
 * lists that the lookups and sums walk stay empty until loadDescriptors() has run. The chosen
 * character isn't in the database; its type is kept in Store under its own key. Setters change the
 * field before they post, so a listener already reads the new value.
 */
#include "world/WorldManager.h"

#include "engine/Events.h"
#include "engine/Files.h"
#include "engine/SqliteFile.h"
#include "engine/Store.h"
#include "services/Notifications.h"
#include "themes/CharacterTheme.h"
#include "themes/ThemeManager.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"
#include "world/Database.h"
#include "world/OnlineMiniGameDescriptor.h"
#include "world/ResultSet.h"
#include "world/UserDescriptor.h"
#include "world/VIPDescriptor.h"
#include "world/WorldDescriptor.h"

#include <filesystem>

namespace {

constexpr const char* fileName = "database.sqlite";
constexpr const char* characterKey = "CURRENT_CHARACTER_KEY";

// Returns a Database even when there was no file to open, which is why updateSchema() asks
// databaseOpened() before it relies on it.
ForwardRefPtr<Database> openFile(const std::string& path) {
    const ObjectPool pool;
    ForwardRefPtr<Database> database = Database::create(path);
    if (Files::exists(path)) database->open();  // a full disk may have had no room for it
    database->goodConnection();                 // waits for whoever else holds the file
    return database;
}

// What couldn't be read isn't.
bool isDamaged(Database& database) {
    const ObjectPool pool;
    if (SqliteFile::isDamaged(database.getSqlite3Handle())) return true;
    // With Worlds and Levels but no Users the count is 2, so the query answers 1 and the file is
    // damaged. A query that fails or gives no row counts as undamaged.
    ResultSet* lacksTables = database.executeQuery(
        "SELECT count(*) < 3 FROM sqlite_master WHERE type = 'table' AND name IN ('Worlds', 'Levels', 'Users')");
    return lacksTables && lacksTables->next() && lacksTables->boolForColumnIndex(0);
}

}  // namespace

WorldManager* WorldManager::_instance = nullptr;

WorldManager& WorldManager::sharedInstance() {
    if (!_instance) _instance = new WorldManager;
    return *_instance;
}

WorldManager::WorldManager() : user(new UserDescriptor), vip(new VIPDescriptor) {
    openDatabase();
}

void WorldManager::openDatabase() {
    const std::string path = Files::writableFolder() + fileName, seed = Files::read(fileName);
    const auto beginAnew = [&] {
        SqliteFile::putAside(path);
        // The seed is written only when the path is free, so a file that couldn't be moved away
        // isn't overwritten.
        if (!Files::exists(path)) Files::write(path, seed);
    };
    // SQLite would lose the changes beside an empty file, and write those beside a missing one into the new one.
    std::error_code error;
    // On an error file_size() gives the largest value, not 0. A file that merely can't be examined
    // is therefore left where it is.
    const auto size = std::filesystem::file_size(path, error);
    if (size == 0 || error == std::errc::no_such_file_or_directory) beginAnew();
    database = openFile(path);
    // Without a seed there is nothing to put in its place, so a damaged file stays in use.
    // Otherwise it is closed before it is moved.
    if (!seed.empty() && isDamaged(*database)) {
        database->close();
        beginAnew();
        database = openFile(path);
    }
    SqliteFile::saveQuickly(database->getSqlite3Handle());
}

WorldManager::~WorldManager() {
    database->close();
}

WorldDescriptor* WorldManager::worldAtIndex(int position) const {
    return position >= 0 && position < static_cast<int>(worlds.size()) ? worlds[position] : nullptr;
}

int WorldManager::numberOfSpecialComplete() const {
    int stars = 0;
    for (const WorldDescriptor* world : worlds) stars += world->numberOfSpecialComplete();
    return stars;
}

// Rooms have a parent and are skipped: 5 wins of the duel and 3 of a room give 5.
int WorldManager::numberOfOnlineVictories() const {
    int victories = 0;
    for (const OnlineMiniGameDescriptor* game : onlineMiniGames)
        if (!game->parent) victories += game->wins();
    return victories;
}

ValueMap WorldManager::globalEventParameters() const {
    return {{"cashBalance", user->coins}, {"starsTotal", numberOfSpecialComplete()}};
}

void WorldManager::setLastLevel(LevelDescriptor* level) {
    previousLevel = std::exchange(lastLevel, level);
    Events::post(Notifications::didUpdateLastLevel, level);
}

void WorldManager::setCurrentCharacter(CharacterDescriptor* character) {
    Store::setString(characterKey, character->theme->type);
    useCharacter(character);
}

// Stores nothing, so a fallback can be used without replacing the player's stored choice. The
// theme is set each time, the event comes only with a change.
void WorldManager::useCharacter(CharacterDescriptor* character) {
    const CharacterDescriptor* old = std::exchange(currentCharacter, character);
    ThemeManager::sharedInstance().currentCharacter = character->theme;
    if (character != old) Events::post(Notifications::didUpdateCurrentCharacter, character);
}

// Who is locked stays chosen for the next start: this one may only have failed to read what opened him.
void WorldManager::updateCurrentCharacter() {
    const std::string stored = Store::getString(characterKey);
    CharacterDescriptor* character = stored.empty() ? nullptr : characterForType(stored);
    const bool isOpen = character && (!character->lock || character->lock->unLocked());
    if (!isOpen && !stored.empty()) return useCharacter(characters.front());
    // Reached with an open character, or with nothing stored; in that case the first one is chosen
    // and stored. The list must not be empty.
    setCurrentCharacter(isOpen ? character : characters.front());
}

int WorldManager::getIntegerForKey(const char* key, int fallback) {
    return Store::getInt(key, fallback);
}

void WorldManager::setIntegerForKey(const char* key, int value) {
    Store::setInt(key, value);
}
