/*
 * Cuts named pictures out of sheets and plays them as an action. load() fills a shared table from
 * JSON; the action keeps only names and looks them up as it progresses, so the table must stay
 * loaded while it runs.
 */
#include "engine/FrameAnimation.h"

#include "engine/Files.h"
#include "engine/Log.h"

#include <rapidjson/document.h>
#include <cmath>
#include <unordered_map>

namespace engine {
namespace {

std::unordered_map<std::string, SpriteFrames::Frame> frameTable;

class FrameAction : public Action {
public:
    void progress(Node& node, float part) override {
        const auto count = static_cast<float>(names.size());
        // With 4 names, half-way gives floor(2.001) = 2, the third name; the end gives 4, held to
        // the last index, 3. The small addend keeps a part rounded to just under a boundary from
        // showing the frame before.
        const auto shown = static_cast<std::size_t>(std::min(count - 1, std::floor(part * count + 1e-3f)));
        auto* sprite = dynamic_cast<Sprite*>(&node);
        const SpriteFrames::Frame* frame = SpriteFrames::find(names[shown]);
        if (sprite && frame) sprite->setTexture(frame->texture, frame->part);
    }
    std::vector<std::string> names;
};

}  // namespace

void SpriteFrames::load(const std::string& description, const std::string& picture) {
    rapidjson::Document frames;
    frames.Parse(Files::read(description).c_str());
    if (!frames.IsObject()) return log("No frames in %s", description.c_str());
    const ForwardRefPtr<Texture> texture = Texture::load(picture);
    for (const auto& frame : frames.GetObject()) {
        const auto& numbers = frame.value;
        if (!numbers.IsArray() || numbers.Size() != 4) continue;
        float part[4] = {};
        for (rapidjson::SizeType i = 0; i < 4; ++i) part[i] = numbers[i].IsNumber() ? numbers[i].GetFloat() : 0;
        frameTable[frame.name.GetString()] = {texture, {part[0], part[1], part[2], part[3]}};
    }
}

const SpriteFrames::Frame* SpriteFrames::find(const std::string& name) {
    const auto found = frameTable.find(name);
    // Points into the table and stays valid until clear(), also when more sheets are loaded.
    return found == frameTable.end() ? nullptr : &found->second;
}

void SpriteFrames::clear() {
    frameTable.clear();
}

Action* Actions::frames(std::vector<std::string> names, float secondsEach) {
    // Without names there would be no last index to hold to.
    if (names.empty()) return delay(0);
    FrameAction* action = new FrameAction;
    action->seconds = static_cast<double>(secondsEach) * static_cast<double>(names.size());
    action->names = std::move(names);
    action->releaseLater();
    return action;
}

}  // namespace engine
