/*
 * Calls Java methods by class, name and arguments and checks the result, the log and the record of
 * calls. One registered handler answers; calls that don't fit it return an empty value and log a
 * line each.
 */
#include "engine/Java.h"
#include "engine/Log.h"

#include <doctest/doctest.h>

using namespace engine;

TEST_CASE("a Java method is found by class, name and signature, and a missing one does no harm") {
    // Dots here and slashes in the calls below name the same class.
    Java::handle("com.game.Phone", "repeat", "(Ljava/lang/String;I)Ljava/lang/String;",
                 [](const std::vector<Java::Argument>& arguments) {
                     std::string text;
                     for (int i = 0; i < std::get<int>(arguments[1]); ++i) text += std::get<std::string>(arguments[0]);
                     return text;
                 });
    Java::calls().clear();
    LogRecorder log;
    CHECK(Java::get<std::string>("com/game/Phone", "repeat", "ab", 2) == "abab");
    CHECK(log.lines.empty());

    // Without the int the signature differs from the handler's, so the right name alone doesn't
    // find it.
    CHECK(Java::get<std::string>("com/game/Phone", "repeat", "ab") == "");
    CHECK(Java::get<float>("com/game/Phone", "padding", 1.f, true, Java::Bytes{1}) == 0);
    Java::get<void>("com/game/Phone", "track", ValueMap{{"level", 3}});
    CHECK(log.lines.size() == 3);
    // Calls that found no handler are recorded as well.
    CHECK(Java::calls().size() == 4);
    CHECK(Java::calls()[2].signature == "(FZ[B)F");
    CHECK(Java::calls()[3].signature == "(Ljava/util/HashMap;)V");
    CHECK(std::get<ValueMap>(Java::calls()[3].arguments[0]).at("level").asInt() == 3);
}
