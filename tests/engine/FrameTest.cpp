#include "engine/Frame.h"

#include <doctest/doctest.h>
#include <string>
#include <thread>

using namespace engine;

TEST_CASE("functions posted from any thread run in order in the next frame") {
    std::string told;
    std::thread([&] {
        Frame::post([&] {
            told += "a";
            Frame::post([&] { told += "c"; });
        });
        Frame::post([&] { told += "b"; });
    }).join();
    CHECK(told == "");
    Frame::step();
    CHECK(told == "ab");
    Frame::step();
    CHECK(told == "abc");
}
