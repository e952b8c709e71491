#pragma once

#include "desktop/Partner.h"
#include "engine/Audio.h"
#include "engine/Java.h"
#include "tests/engine/Screen.h"

#include <algorithm>
#include <string>
#include <vector>

// A screen, and a partner whose videos end at once.
struct PartnerFixture {
    Stage stage{engine::HeadlessScreen::Kind::None, {720, 1280}};
    std::vector<engine::Java::Call>& calls = engine::Java::calls();

    PartnerFixture() {
        Partner::registerHandlers();
        Partner::settings() = {.videoSeconds = 0};
        calls.clear();
    }
    ~PartnerFixture() { engine::Audio::useRecorder(); }  // which goes with a test's application

    // The events reported since the last look: a name, and its value where that is a text or a count.
    std::string events() {
        std::string told;
        for (const engine::Java::Call& call : calls) {
            if (call.method != "TJCustomEvent") continue;
            const engine::Java::Argument& value = call.arguments[1];
            const auto* text = std::get_if<std::string>(&value);
            const auto* map = std::get_if<engine::ValueMap>(&value);
            const std::string shown =
                text ? *text : std::to_string(map->contains("count") ? map->at("count").asInt() : 0);
            told += (told.empty() ? "" : ", ") + std::get<std::string>(call.arguments[0]) + "=" + shown;
        }
        calls.clear();
        return told;
    }

    // Does an ad lie on one of the game's own screens?
    bool isAdShown() const {
        const auto last = std::find_if(calls.rbegin(), calls.rend(), [](const engine::Java::Call& call) {
            return call.method == "openYsAd" || call.method == "closeAd";
        });
        return last != calls.rend() && last->method == "openYsAd";
    }
};
