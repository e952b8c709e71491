/*
 * Checks on real files in a temporary folder that stored values survive the end of a process, that
 * a damaged store is replaced, and in which order paths are searched. Store and Files keep their
 * state for the whole program, so the tests close the store and put the writable folder back when
 * done.
 */
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Store.h"
#include "tests/TemporaryFolder.h"

#include <doctest/doctest.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace engine;

TEST_CASE("a stored value survives a kill without a flush") {
    const TemporaryFolder folder;
    const std::string path = folder.path + "store.sqlite";
    // The child ends by _exit, which runs no destructors or exit handlers, and never closes the
    // store. The values must therefore be in the file as soon as each set returns.
    if (fork() == 0) {
        Store::open(path);
        Store::setBool("bool", true);
        Store::setInt("int", -7);
        Store::setDouble("double", 0.1);
        Store::setString("text", "a'b\n");
        Store::setInt("gone", 1);
        Store::remove("gone");
        _exit(0);
    }
    int status = 0;
    // The parent reads only after the child has ended.
    wait(&status);
    Store::open(path);
    CHECK(Store::getBool("bool"));
    CHECK(Store::getInt("int") == -7);
    CHECK(Store::getDouble("double") == 0.1);
    CHECK(Store::getString("text") == "a'b\n");
    CHECK(Store::getInt("gone", 5) == 5);
    CHECK_FALSE(Store::getBool("absent"));
    Store::close();
}

TEST_CASE("a damaged store is put aside and begun anew") {
    const TemporaryFolder folder;
    const std::string path = folder.path + "store.sqlite";
    Store::open(path);
    // Makes the file large enough to be cut at 5000 bytes and to have 4096 bytes overwritten in
    // its middle.
    for (int i = 0; i < 500; ++i) Store::setInt("key" + std::to_string(i), i);
    Store::close();
    const std::string sound = Files::read(path);
    std::string holed = sound;
    holed.replace(sound.size() / 2, 4096, 4096, '\x55');

    const struct {
        const char* name;
        std::string bytes;
    } cases[] = {{"no database", std::string(5000, 'x')}, {"cut off", sound.substr(0, 5000)}, {"a hole", holed}};
    for (const auto& c : cases) {
        CAPTURE(c.name);
        Files::write(path, c.bytes);
        const LogRecorder log;
        Store::open(path);
        CHECK(log.lines.size() == 1);
        Store::setInt("new", 7);
        Store::open(path);
        CHECK(Store::getInt("new") == 7);
        // Opening again logs nothing more, so the store begun anew is a sound one.
        CHECK(log.lines.size() == 1);
        CHECK(Files::read(path + ".damaged") == c.bytes);
        // Cleared away so that the next case can't pass on the copy left by this one.
        Files::remove(path + ".damaged");
        Store::close();
    }
}

TEST_CASE("a file is found in the root, then in the search paths") {
    const TemporaryFolder folder;
    const std::string& root = folder.path;
    for (const char* folder : {"a", "b/c"}) REQUIRE(Files::createFolder(root + folder));
    // Each file holds its own path, so the content tells which one was found: "x" gives "b/x", as
    // "b" was added first.
    for (const char* file : {"a/x", "b/x", "b/c/y"}) REQUIRE(Files::write(root + file, file));
    Files::setAssetRoot(root);
    Files::addSearchPath("b");
    Files::addSearchPath("a");
    const struct {
        std::string name;
        const char* content;
    } cases[] = {{"x", "b/x"}, {"c/y", "b/c/y"}, {"a/x", "a/x"}, {root + "a/x", "a/x"}, {"c", ""}, {"", ""}, {"z", ""}};
    for (const auto& c : cases) {
        CAPTURE(c.name);
        CHECK(Files::read(c.name) == c.content);
        // An empty content stands for not found. It holds for "c" as well, since a folder isn't a
        // file.
        CHECK(Files::exists(c.name) == (c.content[0] != 0));
    }
    // Writing doesn't create folders on the way, whereas setWritableFolder does, as "new/one"
    // shows.
    CHECK_FALSE(Files::write(root + "missing/x", "x"));

    // A writable folder named relatively isn't looked for among the assets.
    const std::string writable = Files::writableFolder();
    Files::setWritableFolder(std::filesystem::relative(root + "a"));
    CHECK(Files::read(Files::writableFolder() + "x") == "a/x");
    CHECK_FALSE(Files::setWritableFolder(root + "a/x"));  // a file
    CHECK(Files::setWritableFolder(root + "new/one"));
    CHECK(Files::write(Files::writableFolder() + "x", "x"));
    Files::setWritableFolder(writable);
}
