#pragma once

#include "engine/Node.h"
#include "foundation/Engine.h"

#include <functional>
#include <memory>
#include <vector>

class OpenGL2TextureImage;
class SolidBodyTheme;
namespace Utils {
class UCGContext;
}

// Pictures that mini games draw once and show often.
namespace MiniGamePictures {

ForwardRefPtr<OpenGL2TextureImage> paint(Size size, const std::function<void(Utils::UCGContext*)>& painter);
ForwardRefPtr<OpenGL2TextureImage> coin(float side);
ForwardRefPtr<OpenGL2TextureImage> bullet(Size size);  // in its middle, black with a white edge

// Draws nothing outside the outline any more; then strokes along it.
void clip(Utils::UCGContext* context, const std::vector<Point>& outline);
void strokeClip(Utils::UCGContext* context, Color color, float width);

// A strip with borders above and below only, painted as in a level.
ForwardRefPtr<OpenGL2TextureImage> ground(Size size, const SolidBodyTheme& style);
float fieldScale();  // screen points for a design point of a level
float brickWidth();

// The way it was drawn: upright.
Sprite* show(const OpenGL2TextureImage* picture, Node* layer, Point position, int z = 0);

}  // namespace MiniGamePictures

// What shows a thing on a layer: it leaves the layer with the thing.
struct LeavesLayer {
    void operator()(Node* node) const { node->removeFromParent(); }
};
template <class T>
using OnLayer = std::unique_ptr<T, LeavesLayer>;
