/*
 * Finalizes the old SQLite statement when another replaces it or this object ends; SQLite accepts
 * null in both calls.
 */
#include "world/Statement.h"

#include <sqlite3.h>

Statement::~Statement() {
    close();
}

void Statement::setStatement(sqlite3_stmt* prepared) {
    sqlite3_finalize(std::exchange(statement, prepared));
}

int Statement::reset() {
    return sqlite3_reset(statement);
}
