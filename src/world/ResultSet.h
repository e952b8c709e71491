#pragma once

#include "engine/Object.h"
#include "foundation/Engine.h"

#include <cstdint>
#include <string>
#include <vector>

class Database;
class Statement;
struct sqlite3_stmt;

// Steps once through the rows of a query. It closes itself after the last one; a write may have to
// wait for a result set that is left open before. A column that isn't there, NULL and a closed
// result set read as 0 or empty.
class ResultSet : public Object {
public:
    static ResultSet* create(Database* database, Statement* statement) { return make<ResultSet>(database, statement); }
    bool init(Database* database, Statement* statement);
    ResultSet();
    ~ResultSet() override;
    virtual Database* getDatabase() const;
    virtual Statement* getStatement() const;

    bool next();
    void close();
    bool hasAnotherRow() const;

    // Names are kept in lower case, and must be asked for so.
    int columnCount() const;
    int columnIndexForName(const std::string& name) const;  // -1 when there is none
    std::string columnNameForIndex(int index) const;

    bool columnIndexIsNull(int index) const;
    int intForColumnIndex(int index) const;
    long longForColumnIndex(int index) const;
    std::int64_t int64ForColumnIndex(int index) const;
    bool boolForColumnIndex(int index) const;
    double doubleForColumnIndex(int index) const;
    std::int32_t dateForColumnIndex(int index) const;  // whole seconds since 1970, as far as 32 bits reach
    std::string stringForColumnIndex(int index) const;
    void* dataForColumnIndex(int index, int& size) const;              // free() it
    const void* dataNoCopyForColumnIndex(int index, int& size) const;  // until the next step

    bool columnIsNull(const std::string& name) const { return columnIndexIsNull(columnIndexForName(name)); }
    int intForColumn(const std::string& name) const { return intForColumnIndex(columnIndexForName(name)); }
    long longForColumn(const std::string& name) const { return longForColumnIndex(columnIndexForName(name)); }
    std::int64_t int64ForColumn(const std::string& name) const { return int64ForColumnIndex(columnIndexForName(name)); }
    bool boolForColumn(const std::string& name) const { return boolForColumnIndex(columnIndexForName(name)); }
    double doubleForColumn(const std::string& name) const { return doubleForColumnIndex(columnIndexForName(name)); }
    int counterForColumn(const std::string& name) const;  // within a hundred million: there is room to count on
    std::int32_t dateForColumn(const std::string& name) const { return dateForColumnIndex(columnIndexForName(name)); }
    std::string stringForColumn(const std::string& name) const {
        return stringForColumnIndex(columnIndexForName(name));
    }
    void* dataForColumn(const std::string& name, int& size) const {
        return dataForColumnIndex(columnIndexForName(name), size);
    }
    const void* dataNoCopyForColumn(const std::string& name, int& size) const {
        return dataNoCopyForColumnIndex(columnIndexForName(name), size);
    }

private:
    sqlite3_stmt* prepared() const;

    std::vector<std::string> columnNames;
    ForwardRefPtr<Database> database;
    ForwardRefPtr<Statement> statement;  // null once closed
};
