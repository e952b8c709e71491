#pragma once

#include "engine/Object.h"
#include "foundation/Engine.h"

#include <memory>
#include <vector>

class FireAnimation;
class OpenGL2TextureImage;
namespace Shapes {
class Polygon;
}

// Draws the explosions and fires of a play field, all with one white disc.
class FireAnimationManager {
public:
    FireAnimationManager();
    ~FireAnimationManager();

    void setOpenGLView(Node* newNode);  // holds the sprites
    void createFireBufferAndTextureWithRadius(float newRadius);

    FireAnimation* addFireAnimation(std::unique_ptr<FireAnimation> animation);
    void removeFireAnimation(FireAnimation* animation);
    void draw();  // every frame
    void reset();

    // Shows a picture where the polygon stands, in its colour when tinted. Without a sprite it
    // makes one. Answers the sprite.
    Sprite* drawTexture(const OpenGL2TextureImage* image, const Shapes::Polygon* polygon, float opacity, bool tinted,
                        Sprite* sprite);

    ForwardRefPtr<OpenGL2TextureImage> puffTexture;
    ForwardRefPtr<Node> node;
    float radius = 0;   // of the disc
    int fireLevel = 0;  // of animations added later
    std::vector<std::unique_ptr<FireAnimation>> animations;
};
