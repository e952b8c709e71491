#pragma once

// The game writes the engine's names without their namespace.
namespace engine {
class Label;
class Node;
class Sprite;
}  // namespace engine
using namespace engine;
