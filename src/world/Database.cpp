/*
 * Runs SQL on one SQLite connection and keeps its prepared statements. Text goes to
 * _executeQuery() or executeUpdateWithValues(), which take an idle statement from the registry or
 * compile one; an update is stepped and reset at once, while a query lends its statement to a
 * ResultSet until postResultSetClosed() gives it back. open() comes first: without a handle,
 * queries answer null and updates false. While a statement is compiled or an update runs, inUse
 * turns other queries and updates away. Transactions and the helpers for single values and schemas
 * are built on the same two paths.
 */
#include "world/Database.h"

#include "engine/Files.h"
#include "engine/SqliteFile.h"
#include "world/ResultSet.h"
#include "world/Statement.h"

#include <sqlite3.h>
#include <strings.h>
#include <algorithm>
#include <cctype>
#include <chrono>
#include <cstdio>
#include <cstring>
#include <thread>

namespace {

constexpr std::chrono::milliseconds pause{20};

// Calls SQLite until the file is free or the retries are used up.
int whenFree(int retryLimit, auto call) {
    // A limit of 0 or less has no end: if the lock is never released, the calling thread stays
    // here.
    for (int retries = 0;; ++retries) {
        const int answer = call();
        if (answer != SQLITE_BUSY && answer != SQLITE_LOCKED) return answer;
        std::this_thread::sleep_for(pause);
        if (retryLimit > 0 && retries > retryLimit) return answer;
    }
}

// Marks the database as used for as long as it lives: what is called meanwhile fails at once.
class Use {
public:
    explicit Use(Database& database) : database(database) { database.setInUse(true); }
    ~Use() { database.setInUse(false); }
    Use(const Use&) = delete;

private:
    Database& database;
};

}  // namespace

Database::Database() = default;

Database::~Database() {
    close();
}

// Touches no file, so a wrong path shows only in open().
bool Database::init(const std::string& path) {
    databasePath = path;
    return true;
}

bool Database::open(int flags) {
    if (sqlite3Handle) return true;
    if (flags == 0) return (sqlite3Handle = engine::SqliteFile::open(databasePath));
    if (sqlite3_open_v2(databasePath.c_str(), &sqlite3Handle, flags, nullptr) == SQLITE_OK) return true;
    // SQLite can hand out a handle even when opening fails; it has to be closed, and the member
    // must be null again for databaseOpened() and the next open().
    sqlite3_close(std::exchange(sqlite3Handle, nullptr));
    return false;
}

bool Database::close() {
    // Comes first, because sqlite3_close answers SQLITE_BUSY while the connection has prepared
    // statements left.
    clearCachedStatements();
    if (!sqlite3Handle) return true;
    const int answer = whenFree(getBusyRetryTimeout(), [&] { return sqlite3_close(sqlite3Handle); });
    if (answer == SQLITE_BUSY || answer == SQLITE_LOCKED) return false;
    sqlite3Handle = nullptr;
    inTransaction = false;
    return true;
}

bool Database::goodConnection() {
    // SQLite reads the file only when it has to. Compiling a query on sqlite_master makes it load
    // the schema, so a file that is no database fails here.
    ResultSet* tables = executeQuery("select name from sqlite_master where type='table'");
    if (tables) tables->close();
    return tables;
}

ResultSet* Database::executeQuery(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    const std::string sql = formatSql(format, arguments);
    va_end(arguments);
    return _executeQuery(sql);
}

bool Database::executeUpdate(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    const std::string sql = formatSql(format, arguments);
    va_end(arguments);
    return _executeUpdate(sql);
}

std::string Database::sql(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    std::string text = formatSql(format, arguments);
    va_end(arguments);
    return text;
}

std::string Database::formatSql(const char* format, va_list arguments) {
    va_list again;
    // The first vsnprintf uses up arguments, so the second pass needs its own copy.
    va_copy(again, arguments);
    std::string sql(512, '\0');
    // vsnprintf returns the full length even when it cuts the text. For 600 characters it writes
    // 512, the string grows to 600 and the second pass writes them all. The + 1 is the place of
    // the string's own terminator, which may be overwritten with a zero.
    const int length = std::vsnprintf(sql.data(), sql.size() + 1, format, arguments);
    const bool fits = length <= static_cast<int>(sql.size());
    sql.resize(std::max(length, 0));  // nothing that can't be formatted runs
    if (!fits) std::vsnprintf(sql.data(), sql.size() + 1, format, again);
    va_end(again);
    return sql;
}

std::string Database::validateSQL(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    const std::string sql = formatSql(format, arguments);
    va_end(arguments);
    const Use use(*this);
    sqlite3_stmt* prepared = nullptr;
    const int answer =
        whenFree(0, [&] { return sqlite3_prepare_v2(sqlite3Handle, sql.c_str(), -1, &prepared, nullptr); });
    const std::string fault = answer == SQLITE_OK ? "" : lastErrorMessage();
    sqlite3_finalize(prepared);
    return fault;
}

// One that no result set steps through, from the registry or new in it; null when the text doesn't compile.
Statement* Database::unusedStatement(const std::string& sql) {
    const auto [first, last] = cachedStatements.equal_range(sql);
    // A statement with a result set can't be shared: a second user would reset or advance the rows
    // of the first.
    for (auto entry = first; entry != last; ++entry)
        if (entry->second->useCount == 0) return entry->second;

    sqlite3_stmt* prepared = nullptr;
    const int answer = whenFree(getBusyRetryTimeout(),
                                [&] { return sqlite3_prepare_v2(sqlite3Handle, sql.c_str(), -1, &prepared, nullptr); });
    if (answer != SQLITE_OK) {
        sqlite3_finalize(prepared);
        return nullptr;
    }
    const auto statement = AssignForwardRef(new Statement);
    statement->setStatement(prepared);
    statement->setQuery(sql);
    // The multimap adds an entry even if the text is there already, so nested queries with one
    // text get a statement each. The registry's reference keeps the returned pointer valid.
    return cachedStatements.emplace(sql, statement)->second;
}

// May drop the last reference, so callers don't touch the statement afterwards.
void Database::forgetUnused(Statement* statement) {
    if (!shouldCacheStatements && statement->useCount <= 0)
        std::erase_if(cachedStatements, [&](const auto& entry) { return entry.second == statement; });
}

ResultSet* Database::_executeQuery(const std::string& sql) {
    if (!sqlite3Handle || getInUse()) return nullptr;
    // Covers this call only. Once it returns the mark is gone, so the database can be used while
    // the result set is still being read.
    const Use use(*this);
    Statement* statement = unusedStatement(sql);
    if (!statement) return nullptr;
    // Taken back in postResultSetClosed(); until then the statement isn't given to anyone else.
    ++statement->useCount;
    return ResultSet::create(this, statement);
}

void Database::forEachRow(const std::string& query, const std::function<void(const ResultSet&)>& apply) {
    ResultSet* row = _executeQuery(query);
    while (row && row->next()) apply(*row);
}

bool Database::executeUpdateWithValues(const std::string& sql, const ValueList& values) {
    if (!sqlite3Handle || getInUse()) return false;
    const Use use(*this);
    Statement* statement = unusedStatement(sql);
    if (!statement) return false;
    sqlite3_stmt* prepared = statement->getStatement();
    // SQLite numbers parameters from 1, so values[0] goes to the first "?". One without a value
    // counts as NULL.
    for (std::size_t i = 0; i < values.size(); ++i)
        engine::SqliteFile::bind(prepared, static_cast<int>(i) + 1, values[i]);
    step(prepared);
    const bool done = statement->reset() == SQLITE_OK;  // tells how the step went
    // sqlite3_reset keeps the bindings; without this a cached statement would carry old values
    // into its next run.
    if (!values.empty()) sqlite3_clear_bindings(prepared);
    forgetUnused(statement);
    return done;
}

bool Database::executeSQL(const std::string& file) {
    const std::string script = Files::read(file);
    return executeSQL(script.data(), script.size());
}

bool Database::executeSQL(const char* bytes, std::size_t length) {
    // Fails inside a transaction, since SQLite doesn't nest BEGIN; the script then doesn't run at
    // all.
    if (!beginTransaction()) return false;
    const char* const end = bytes + length;
    for (const char* start = bytes; start != end;) {
        if (std::isspace(static_cast<unsigned char>(*start))) {
            ++start;
            continue;
        }
        // Cuts at each ";" without looking at quotes, so a script must have none inside a text or
        // a trigger body. "create table t(x); drop table u;" runs as two updates, each without its
        // ";". Text after the last ";" is not run.
        const char* stop = std::find(start, end, ';');
        if (stop == end) break;
        if (!_executeUpdate({start, stop})) {
            rollback();
            return false;
        }
        start = stop + 1;
    }
    return commit();
}

bool Database::beginTransaction() {
    return changeTransaction("BEGIN EXCLUSIVE TRANSACTION;", true);
}

bool Database::beginDeferredTransaction() {
    return changeTransaction("BEGIN DEFERRED TRANSACTION;", true);
}

bool Database::commit() {
    return changeTransaction("COMMIT TRANSACTION;", false);
}

bool Database::rollback() {
    return changeTransaction("ROLLBACK TRANSACTION;", false);
}

bool Database::changeTransaction(const char* sql, bool begun) {
    if (!_executeUpdate(sql)) return false;
    // Set only after SQLite agreed: a COMMIT that fails leaves the transaction marked as open.
    inTransaction = begun;
    return true;
}

// The return type of read settles Value. A failed query and one without rows both give an empty
// Value, which for numbers can't be told from a stored 0.
template <class Value>
Value Database::firstValue(const char* format, va_list arguments, Value (ResultSet::*read)(int) const) {
    ResultSet* rows = _executeQuery(formatSql(format, arguments));
    if (!rows) return {};
    const Value value = rows->next() ? (rows->*read)(0) : Value();
    rows->close();
    return value;
}

int Database::intForQuery(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    const int value = firstValue(format, arguments, &ResultSet::intForColumnIndex);
    va_end(arguments);
    return value;
}

long Database::longForQuery(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    const long value = firstValue(format, arguments, &ResultSet::longForColumnIndex);
    va_end(arguments);
    return value;
}

std::int64_t Database::int64ForQuery(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    const std::int64_t value = firstValue(format, arguments, &ResultSet::int64ForColumnIndex);
    va_end(arguments);
    return value;
}

bool Database::boolForQuery(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    const bool value = firstValue(format, arguments, &ResultSet::boolForColumnIndex);
    va_end(arguments);
    return value;
}

double Database::doubleForQuery(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    const double value = firstValue(format, arguments, &ResultSet::doubleForColumnIndex);
    va_end(arguments);
    return value;
}

std::string Database::stringForQuery(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    const std::string value = firstValue(format, arguments, &ResultSet::stringForColumnIndex);
    va_end(arguments);
    return value;
}

void* Database::dataForQuery(const char* format, int* size, ...) {
    va_list arguments;
    va_start(arguments, size);
    ResultSet* rows = _executeQuery(formatSql(format, arguments));
    va_end(arguments);
    *size = 0;
    if (!rows) return nullptr;
    void* const data = rows->next() ? rows->dataForColumnIndex(0, *size) : nullptr;
    rows->close();
    return data;
}

const void* Database::dataNoCopyForQuery(const char* format, int* size, ...) {
    va_list arguments;
    va_start(arguments, size);
    ResultSet* rows = _executeQuery(formatSql(format, arguments));
    va_end(arguments);
    *size = 0;
    // SQLite's bytes last only until the statement is stepped, reset or finalized, so rows isn't
    // closed here.
    return rows && rows->next() ? rows->dataNoCopyForColumnIndex(0, *size) : nullptr;  // closed with the frame
}

bool Database::tableExists(const std::string& table) {
    // SQLite's lower() folds only ASCII letters by default, as lowerCase() does, so both sides
    // agree.
    ResultSet* rows = executeQuery("select [sql] from sqlite_master where [type] = 'table' and lower(name) = '%s'",
                                   lowerCase(table).c_str());
    if (!rows) return false;
    const bool exists = rows->next();
    rows->close();
    return exists;
}

bool Database::columnExists(const std::string& table, const std::string& column) {
    ResultSet* rows = getTableSchema(lowerCase(table));
    if (!rows) return false;
    bool exists = false;
    while (!exists && rows->next()) exists = lowerCase(rows->stringForColumn("name")) == lowerCase(column);
    rows->close();
    return exists;
}

ResultSet* Database::getTableSchema(const std::string& table) {
    return executeQuery("PRAGMA table_info(%s)", table.c_str());
}

ResultSet* Database::getSchema() {
    // Goes past executeQuery() because formatSql() would read the % in 'sqlite_%' as a conversion.
    // type DESC puts a table's triggers before the table and its indexes after it.
    return _executeQuery(
        "SELECT type, name, tbl_name, rootpage, sql FROM (SELECT * FROM sqlite_master UNION ALL SELECT * FROM "
        "sqlite_temp_master) WHERE type != 'meta' AND name NOT LIKE 'sqlite_%' ORDER BY tbl_name, type DESC, name");
}

int Database::getVersion() {
    return intForQuery("PRAGMA user_version;");
}

void Database::setVersion(int version) {
    executeUpdate("PRAGMA user_version = %d;", version);
}

std::int64_t Database::lastInsertRowId() {
    return sqlite3Handle && !getInUse() ? sqlite3_last_insert_rowid(sqlite3Handle) : 0;
}

int Database::changes() {
    return sqlite3Handle && !getInUse() ? sqlite3_changes(sqlite3Handle) : 0;
}

std::string Database::lastErrorMessage() const {
    return sqlite3Handle ? sqlite3_errmsg(sqlite3Handle) : "";
}

int Database::lastErrorCode() const {
    return sqlite3Handle ? sqlite3_errcode(sqlite3Handle) : SQLITE_OK;
}

bool Database::hadError() const {
    // Leaves out 100 and 101, by which SQLite reports a row and the end of a statement. A closed
    // database counts as one without an error.
    return lastErrorCode() > SQLITE_OK && lastErrorCode() < SQLITE_ROW;
}

void Database::setShouldCacheStatements(bool cache) {
    shouldCacheStatements = cache;
    // Also closes statements whose result sets are still being read, so switch caching off between
    // queries.
    if (!cache) clearCachedStatements();
}

void Database::clearCachedStatements() {
    for (const auto& [sql, statement] : cachedStatements) statement->close();  // a result set may still hold it
    cachedStatements.clear();
}

Statement* Database::getCachedStatement(const std::string& sql) const {
    const auto entry = cachedStatements.find(sql);
    return entry == cachedStatements.end() ? nullptr : entry->second.get();
}

void Database::setCachedStatement(const std::string& sql, Statement* statement) {
    const auto [first, last] = cachedStatements.equal_range(sql);
    // The new statement must not be one of these, or it would be closed before it is stored.
    for (auto entry = first; entry != last; ++entry) entry->second->close();
    cachedStatements.erase(first, last);
    cachedStatements.emplace(sql, AssignForwardRef(statement));
}

void Database::postResultSetClosed(ResultSet* resultSet) {
    Statement* statement = resultSet->getStatement();
    --statement->useCount;
    forgetUnused(statement);
}

int Database::step(sqlite3_stmt* statement) const {
    return whenFree(getBusyRetryTimeout(), [&] {
        const int answer = sqlite3_step(statement);
        // A locked statement has to be reset before it is stepped again; a busy one is stepped
        // again as it is.
        if (answer == SQLITE_LOCKED) sqlite3_reset(statement);
        return answer;
    });
}

std::string Database::lowerCase(std::string text) {
    // 'Q' is 81 and becomes 113, 'q'. Bytes above 127 stay as they are, so UTF-8 text isn't
    // damaged.
    for (char& letter : text)
        if (letter >= 'A' && letter <= 'Z') letter += 'a' - 'A';
    return text;
}

bool Database::isThreadSafe() {
    return sqlite3_threadsafe() != 1;
}

std::string Database::sqliteLibVersion() {
    return sqlite3_libversion();
}
