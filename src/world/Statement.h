#pragma once

#include "engine/Object.h"
#include "foundation/Engine.h"

#include <string>
#include <utility>

struct sqlite3_stmt;

// One prepared statement with its text, and how many open result sets step through it.
class Statement : public Object {
public:
    ~Statement() override;
    virtual const std::string& getQuery() const { return query; }
    virtual void setQuery(const std::string& text) { query = text; }
    virtual sqlite3_stmt* getStatement() const { return statement; }
    void setStatement(sqlite3_stmt* prepared);  // takes it over
    void close() { setStatement(nullptr); }
    int reset();  // what SQLite answers; 0 without a statement

    int useCount = 0;

private:
    std::string query;
    sqlite3_stmt* statement = nullptr;
};
