/*
 * Reads single JSON entries into a level: "tr" counts up to 100, while 101, a negative number, a
 * string or an entry that is no object leaves the shots at 0.
 */
#include "services/ApplicationUtils.h"
#include "world/LevelDescriptor.h"

#include <doctest/doctest.h>

TEST_CASE("a level's shots for three stars are absent when no screen could show them") {
    const struct {
        const char* entry;
        int shots;
    } cases[] = {{R"({"tr":100})", 100}, {R"({"tr":101})", 0}, {R"({"tr":-1})", 0}, {R"({"tr":"3"})", 0}, {"[]", 0}};
    for (const auto& c : cases) {
        CAPTURE(c.entry);
        LevelDescriptor level;
        level.readEntry(ApplicationUtils::documentFromJsonString(c.entry));
        CHECK(level.perfectShots == c.shots);
    }
}
