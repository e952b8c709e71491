/*
 * Gives a test a player's progress in a temporary folder and lets it end and start the program's
 * state as often as needed. Ending drops unsaved changes and the managers, as a real end of the
 * process would, so what a later start finds has come from the files. Between the two, the pointer
 * to the world still leads to the closed one and must not be used for saving.
 */
#pragma once

#include "engine/Files.h"
#include "engine/SqliteFile.h"
#include "engine/Store.h"
#include "tests/TemporaryFolder.h"
#include "world/BundleManager.h"
#include "world/Database.h"
#include "world/EventManager.h"
#include "world/WorldManager.h"

#include <vector>

// A new player, whose progress lies in a folder of its own.
class Progress {
public:
    Progress() {
        engine::Store::open("");
        engine::Files::setWritableFolder(folder.path);
        // The bundles outlive a Progress, so they are set up once per process.
        if (BundleManager::sharedInstance().bundles.empty()) BundleManager::sharedInstance().initialize();
        restart();
    }
    ~Progress() {
        end();
        engine::Files::setWritableFolder(formerFolder);
    }
    Progress(const Progress&) = delete;

    void start() {
        world = &WorldManager::sharedInstance();
        world->loadDescriptors();
    }
    void end() {
        static auto& ended = *new std::vector<WorldManager*>;  // their records live as long as the process
        engine::SqliteFile::forgetUnsaved();
        delete std::exchange(EventManager::_instance, nullptr);
        WorldManager* last = std::exchange(WorldManager::_instance, nullptr);
        // Ending twice is allowed, and tests do it before the destructor ends once more.
        if (!last) return;
        last->database->close();
        ended.push_back(last);
    }

    void restart() {
        end();
        start();
    }

    int count(const std::string& table) {
        const engine::ObjectPool pool;
        return world->database->intForQuery("SELECT count(*) FROM %s", table.c_str());
    }

    TemporaryFolder folder;
    WorldManager* world = nullptr;

private:
    // Initialized before the constructor's body changes the folder, so it holds the earlier one.
    std::string formerFolder = engine::Files::writableFolder();
};
