#pragma once

#include "foundation/Box2DPolygon.h"
#include "foundation/OpenGLDrawable.h"
#include "minigames/MiniGamePictures.h"
#include "play/CuttableCompatible.h"

// What the block breaker's lines are made of: a block with the number of hits that break it. It
// never moves by itself.
class Block : public Box2DPolygon, public OpenGLDrawable, public CuttableCompatible {
public:
    static Block* create() { return make<Block>(); }
    Block();
    ~Block() override;

    Node* prepare(const OpenGL2TextureImage* picture, float fontSize = -1);  // below 0: without a number
    void setCount(int newCount);                                             // colours it, too
    void draw() override {}
    virtual void drawWithOffset(float dy);  // instead: while a line slides in

    static Utils::ColorManagerColor HSLtoColor(float hue, float saturation, float lightness);  // each 0 to 1
    static float hueToRGB(float p, float q, float t);

    OnLayer<Node> node;
    UnownedPtr<Sprite> sprite = nullptr;
    UnownedPtr<Label> countLabel = nullptr;  // may be null
    float labelScale = 1;
    int count = 0;
    int line = -1;          // below the ceiling; -1: not in the field yet
    float slideFactor = 2;  // rows of its next slide
};
