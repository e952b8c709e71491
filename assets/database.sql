-- What a new player's progress begins with. The game adds the other tables and columns itself.
CREATE TABLE Worlds (id INTEGER PRIMARY KEY, position INTEGER, unlocked INTEGER);
CREATE TABLE Levels (id INTEGER PRIMARY KEY, world INTEGER, position INTEGER, stars INTEGER, skipped INTEGER);
CREATE TABLE Users (id INTEGER PRIMARY KEY, skips INTEGER);  -- without a row the player is new and gets a gift
