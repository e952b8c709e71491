#pragma once

#include <span>

// A table that the database must have, or a column that a table got later.
struct SchemaStep {
    const char *table, *column;  // no column: the whole table
    const char* definition;
};

// In their order. They only ever grow: players' databases are of any age.
extern const std::span<const SchemaStep> schemaSteps;
