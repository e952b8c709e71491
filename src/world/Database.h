#pragma once

#include "engine/Object.h"
#include "engine/Value.h"
#include "foundation/Engine.h"

#include <cstdarg>
#include <cstdint>
#include <functional>
#include <map>
#include <string>

class ResultSet;
class Statement;
struct sqlite3;
struct sqlite3_stmt;

// One SQLite file. SQL is written as a printf format; texts that come from outside are bound to a
// "?" by executeUpdateWithValues. A busy file is tried again every 20 ms.
class Database : public Object {
public:
    static Database* create(const std::string& path) { return make<Database>(path); }
    bool init(const std::string& path);
    Database();
    ~Database() override;

    bool open(int flags = 0);  // SQLite's; 0 reads and writes, and makes the file when there is none
    bool close();              // ends the result sets that are open
    bool databaseOpened() const { return sqlite3Handle; }
    bool goodConnection();

    virtual const std::string& getDatabasePath() const { return databasePath; }
    virtual sqlite3* getSqlite3Handle() const { return sqlite3Handle; }
    virtual int getBusyRetryTimeout() const { return busyRetryTimeout; }
    virtual void setBusyRetryTimeout(int retries) { busyRetryTimeout = retries; }  // 0: until the file is free
    virtual bool getInTransaction() const { return inTransaction; }
    virtual bool getInUse() const { return inUse; }
    virtual void setInUse(bool used) { inUse = used; }

    // Null or false when the SQL doesn't compile or fails.
    [[gnu::format(printf, 2, 3)]] ResultSet* executeQuery(const char* format, ...);
    [[gnu::format(printf, 2, 3)]] bool executeUpdate(const char* format, ...);
    bool executeUpdateWithValues(const std::string& sql, const ValueList& values);
    ResultSet* _executeQuery(const std::string& sql);
    void forEachRow(const std::string& query, const std::function<void(const ResultSet&)>& apply);
    bool _executeUpdate(const std::string& sql) { return executeUpdateWithValues(sql, {}); }
    [[gnu::format(printf, 1, 2)]] static std::string sql(const char* format, ...);
    static std::string formatSql(const char* format, va_list arguments);
    [[gnu::format(printf, 2, 3)]] std::string validateSQL(const char* format, ...);  // "" or what is wrong

    // A script: each statement ends with ";". All or nothing.
    bool executeSQL(const std::string& file);
    bool executeSQL(const char* bytes, std::size_t length);

    bool beginTransaction();  // exclusive
    bool beginDeferredTransaction();
    bool commit();
    bool rollback();

    // The first value of the first row; 0, false or empty without one.
    [[gnu::format(printf, 2, 3)]] int intForQuery(const char* format, ...);
    [[gnu::format(printf, 2, 3)]] long longForQuery(const char* format, ...);
    [[gnu::format(printf, 2, 3)]] std::int64_t int64ForQuery(const char* format, ...);
    [[gnu::format(printf, 2, 3)]] bool boolForQuery(const char* format, ...);
    [[gnu::format(printf, 2, 3)]] double doubleForQuery(const char* format, ...);
    [[gnu::format(printf, 2, 3)]] std::string stringForQuery(const char* format, ...);
    [[gnu::format(printf, 2, 4)]] void* dataForQuery(const char* format, int* size, ...);              // free() it
    [[gnu::format(printf, 2, 4)]] const void* dataNoCopyForQuery(const char* format, int* size, ...);  // this frame

    bool tableExists(const std::string& table);  // in any case of letters, as the column
    bool columnExists(const std::string& table, const std::string& column);
    ResultSet* getTableSchema(const std::string& table);
    ResultSet* getSchema();
    int getVersion();
    void setVersion(int version);

    std::int64_t lastInsertRowId();
    int changes();  // rows changed by the last update
    std::string lastErrorMessage() const;
    int lastErrorCode() const;
    bool hadError() const;

    // Prepared statements by their text. A query's is kept while it has a result set, all are with
    // caching on. A text has several when it is asked again before its result set is closed.
    void setShouldCacheStatements(bool cache);
    void clearCachedStatements();
    Statement* getCachedStatement(const std::string& sql) const;
    void setCachedStatement(const std::string& sql, Statement* statement);  // takes over the caller's reference
    void postResultSetClosed(ResultSet* resultSet);

    int step(sqlite3_stmt* statement) const;         // waits while the file is busy
    static std::string lowerCase(std::string text);  // ASCII letters
    static bool isThreadSafe();
    static std::string sqliteLibVersion();
    void warnInUse() {}

private:
    Statement* unusedStatement(const std::string& sql);
    void forgetUnused(Statement* statement);
    bool changeTransaction(const char* sql, bool begun);
    template <class Value>
    Value firstValue(const char* format, va_list arguments, Value (ResultSet::*read)(int) const);

    bool shouldCacheStatements = false;
    std::multimap<std::string, ForwardRefPtr<Statement>> cachedStatements;
    std::string databasePath;
    sqlite3* sqlite3Handle = nullptr;
    int busyRetryTimeout = 0;
    bool inTransaction = false, inUse = false;
};
