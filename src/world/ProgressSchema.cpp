/*
 * Holds the tables and columns that the progress database needs, as plain data for whoever goes
 * through schemaSteps. In a step without a column the definition is the bracketed column list of
 * the whole table; in a step with one it is just the type of that column and its default. The
 * order counts: a table stands before the steps that add columns to it, as OnlineMiniGames stands
 * before its "draws". Users has column steps only, so that table has to exist before they are
 * applied.
 */
#include "world/ProgressSchema.h"

namespace {

// clang-format off
constexpr SchemaStep steps[] = {
    {"SeasonGifts",     nullptr,                  "('season' INTEGER, 'reference_id' INTEGER, "
                                                  "'id' INTEGER PRIMARY KEY AUTOINCREMENT NOT NULL)"},
    {"Operations_v3",   nullptr,                  "( 'bonus' BOOL, 'playing' BOOL, 'claimed' BOOL, 'popup' BOOL, "
                                                  "'restarts' INTEGER, 'completes' INTEGER, 'progression' INTEGER, "
                                                  "'best_progression' INTEGER, 'score' INTEGER, 'best_score' INTEGER, "
                                                  "'stars' INTEGER, 'best_stars' INTEGER, 'start_date' DATETIME, "
                                                  "'end_date' DATETIME, 'leaderboard_id' VARCHAR(255), 'json' TEXT, "
                                                  "'reference_id' INTEGER, "
                                                  "'id' INTEGER PRIMARY KEY AUTOINCREMENT NOT NULL)"},
    {"Operations_v3",   "in_progress",            "BOOL DEFAULT 0"},
    {"Operations_v3",   "resets_rv",              "INTEGER DEFAULT 0"},
    {"Operations_v3",   "resets_iap",             "INTEGER DEFAULT 0"},
    {"Opponents_v3",    nullptr,                  "('avatar_url' VARCHAR(255), 'lang' VARCHAR(255), "
                                                  "'location' VARCHAR(255), 'display_name' VARCHAR(255),"
                                                  "'user_id' VARCHAR(255), 'operation_id' INTEGER, 'score' INTEGER, "
                                                  "'id' INTEGER PRIMARY KEY AUTOINCREMENT NOT NULL)"},
    {"Opponents_v3",    "has_random_score",       "BOOL DEFAULT 0"},
    {"Offers",          nullptr,                  "('start_date' DATETIME, 'end_date' DATETIME, 'json' TEXT, "
                                                  "'reference_id' INTEGER, "
                                                  "'id' INTEGER PRIMARY KEY AUTOINCREMENT NOT NULL)"},
    {"VIPs",            nullptr,                  "('enabled' INTEGER DEFAULT 0, 'day' INTEGER DEFAULT 0, "
                                                  "'introductory' INTEGER DEFAULT 0, 'last_date' DATETIME, "
                                                  "'expiration' DATETIME, "
                                                  "'id' INTEGER PRIMARY KEY AUTOINCREMENT NOT NULL)"},
    {"PowerUps",        nullptr,                  "('type' INTEGER DEFAULT 0, 'count' INTEGER DEFAULT 0, "
                                                  "'id' INTEGER PRIMARY KEY AUTOINCREMENT NOT NULL)"},
    {"MiniGames",       nullptr,                  "('score' INTEGER, 'reference_id' INTEGER,"
                                                  "'id' INTEGER PRIMARY KEY AUTOINCREMENT NOT NULL)"},
    {"OnlineMiniGames", nullptr,                  "('score' INTEGER, 'wins' INTEGER, 'loses' INTEGER, "
                                                  "'reference_id' INTEGER,"
                                                  "'id' INTEGER PRIMARY KEY AUTOINCREMENT NOT NULL)"},
    {"ContentLocks",    nullptr,                  "('reference_id' INTEGER,"
                                                  "'id' INTEGER PRIMARY KEY AUTOINCREMENT NOT NULL)"},
    {"OnlineMiniGames", "draws",                  "INTEGER"},
    {"Users",           "lives",                  "INTEGER"},
    {"Users",           "daily_reward_last_date", "DATETIME"},
    {"Users",           "daily_reward_index",     "INTEGER"},
    {"Users",           "coins",                  "INTEGER"},
    {"Users",           "first_coins",            "INTEGER DEFAULT 0"},
    {"Users",           "tickets",                "INTEGER"},
    {"Users",           "kill_count",             "INTEGER"},
    {"Users",           "headshot_count",         "INTEGER"},
    {"Users",           "shot_count",             "INTEGER"},
    {"Users",           "playing_time",           "DOUBLE"},
};
// clang-format on

}  // namespace

// The span points into a constexpr array, which lives as long as the program, and needs no code at
// startup. A new column gets a step of its own at the end, since a changed table definition does
// nothing for a database that has the table already: "in_progress" isn't in the definition of
// Operations_v3 but follows it. Rows stored before a column came get its default, or NULL where
// there is none, as for "draws"; ResultSet reads that as 0. SQLite refuses to add a NOT NULL
// column without a default.
const std::span<const SchemaStep> schemaSteps = steps;
