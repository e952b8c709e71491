/*
 * Runs the Database and ResultSet wrappers against real SQLite databases, in memory except where
 * two connections must share a file. Each test case opens its own database through openDatabase(),
 * so no table outlives its case. Covered are how values go in and come out, how statements over
 * one text keep apart, and what transactions and locks do when something fails.
 */
#include "tests/TemporaryFolder.h"
#include "world/Database.h"
#include "world/ResultSet.h"

#include <doctest/doctest.h>
#include <string>

namespace {

// The default path gives every call a new, empty database in memory; two connections to the same
// data need a path to a file.
ForwardRefPtr<Database> openDatabase(const std::string& path = ":memory:") {
    ForwardRefPtr<Database> database = Database::create(path);
    REQUIRE(database->open());
    return database;
}

}  // namespace

TEST_CASE("texts of any length and with any character are stored as they are") {
    const ObjectPool pool;
    const auto database = openDatabase();
    database->executeUpdate("CREATE TABLE Texts (text)");
    // The lengths lie just below, at and above 512 and well beyond it. They all differ, so
    // length(text) finds exactly one row.
    for (const int length : {1, 511, 512, 513, 2000}) {
        CAPTURE(length);
        const std::string text(length, 'a');
        CHECK(database->executeUpdate("INSERT INTO Texts VALUES ('%s')", text.c_str()));
        CHECK(database->stringForQuery("SELECT text FROM Texts WHERE length(text) = %i", length) == text);
    }
    // The quote would end a literal and the %s would ask for an argument if this were put into the
    // statement's text; bound to a question mark it is plain data.
    const std::string hostile = "'); DROP TABLE Texts; -- 100%s \"";
    // Only the row of length 1 matches, which was inserted first and so comes first by rowid.
    CHECK(database->executeUpdateWithValues("UPDATE Texts SET text = ? WHERE length(text) = ?", {hostile, 1}));
    CHECK(database->intForQuery("SELECT count(*) FROM Texts") == 5);
    CHECK(database->stringForQuery("SELECT text FROM Texts ORDER BY rowid") == hostile);
}

TEST_CASE("what a row lacks reads as nothing") {
    const ObjectPool pool;
    const auto database = openDatabase();
    ResultSet* row = database->executeQuery("SELECT 7 AS Number, 1.6e9 AS date, 1.6e12 AS late, NULL AS gap");
    REQUIRE(row->next());
    CHECK(row->intForColumn("number") == 7);
    // A column is found by its name in lower case, whatever case the query used.
    CHECK(row->intForColumn("Number") == 0);
    CHECK(row->intForColumn("missing") == 0);
    CHECK(row->dateForColumn("date") == 1600000000);
    // 1.6e12 doesn't fit into 32 bits and is held at the largest value that does.
    CHECK(row->dateForColumn("late") == 2147483647);
    CHECK(row->stringForColumn("gap") == "");
    // Starts at 1 so that the zero below has to come from dataForColumn().
    int size = 1;
    CHECK(row->dataForColumn("gap", size) == nullptr);
    CHECK(size == 0);
    CHECK(!row->next());
    CHECK(row->intForColumn("number") == 0);
}

TEST_CASE("two result sets over one text each see every row") {
    const ObjectPool pool;
    const auto database = openDatabase();
    for (const bool cached : {false, true}) {
        CAPTURE(cached);
        database->setShouldCacheStatements(cached);
        const std::string sql = "VALUES (1), (2)";
        ResultSet *first = database->_executeQuery(sql), *second = nullptr;
        int pairs = 0;
        while (first->next())
            for (second = database->_executeQuery(sql); second->next();) ++pairs;
        // Two rows outside times two inside. If both sets shared one running statement, the inner
        // loop would use up the outer one's rows.
        CHECK(pairs == 4);
        CHECK((database->getCachedStatement(sql) != nullptr) == cached);
    }
    ResultSet* open = database->executeQuery("VALUES (1), (2)");
    CHECK(open->next());
    // A row is still unread here; closing has to succeed all the same, and the set then simply
    // ends.
    CHECK(database->close());
    CHECK(!open->next());
}

TEST_CASE("a script happens as a whole or not at all") {
    const ObjectPool pool;
    const auto database = openDatabase();
    // The last word has no semicolon after it and is not run as a statement.
    const std::string good = "CREATE TABLE A (a);\n  CREATE TABLE B (b); ignored";
    // C is created before the second statement fails on the existing A, so the failure has to take
    // C back as well.
    const std::string bad = "CREATE TABLE C (c); CREATE TABLE A (a);";
    CHECK(database->executeSQL(good.data(), good.size()));
    CHECK(!database->executeSQL(bad.data(), bad.size()));
    CHECK(database->tableExists("b"));
    CHECK(!database->tableExists("C"));
    CHECK(database->columnExists("B", "B"));
    CHECK(!database->getInTransaction());
}

TEST_CASE("a locked file is tried as often as allowed") {
    const ObjectPool pool;
    const TemporaryFolder folder;
    const auto one = openDatabase(folder.path + "shared"), other = openDatabase(folder.path + "shared");
    one->executeUpdate("CREATE TABLE Numbers (number)");
    other->setBusyRetryTimeout(1);
    // Nothing is written before the commit, so beginTransaction() itself must take the lock that
    // turns the other connection away.
    REQUIRE(one->beginTransaction());
    CHECK(!other->executeUpdate("INSERT INTO Numbers VALUES (1)"));
    CHECK(one->commit());
    CHECK(other->executeUpdate("INSERT INTO Numbers VALUES (1)"));
}
