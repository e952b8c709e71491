#pragma once

#include "engine/Actions.h"
#include "engine/Sprite.h"

#include <string>
#include <vector>

namespace engine {

// Parts of a sheet by name. The description is JSON: frame name -> [x, y, width, height].
namespace SpriteFrames {

struct Frame {
    ForwardRefPtr<Texture> texture;
    Rect part;
};
void load(const std::string& description, const std::string& picture);
const Frame* find(const std::string& name);
void clear();

}  // namespace SpriteFrames

namespace Actions {

// Shows named frames one after the other on a sprite.
Action* frames(std::vector<std::string> names, float secondsEach);

}  // namespace Actions
}  // namespace engine
