#pragma once

#include "engine/Geometry.h"
#include "engine/Object.h"
#include "foundation/Engine.h"

#include <functional>
#include <vector>

class OpenGL2TextureImage;
namespace Shapes {
class Polygon;
}
namespace Utils {
class UCGContext;
}

// A drawn picture on the play field that follows a position and a rotation.
class OpenGLPolygonTexture : public Object {
public:
    static OpenGLPolygonTexture* create() { return make<OpenGLPolygonTexture>(); }
    OpenGLPolygonTexture();
    ~OpenGLPolygonTexture() override;
    virtual bool init() { return true; }

    using Paint = std::function<void(const ForwardRefPtr<Utils::UCGContext>& context)>;
    void createPolygonAndTextureWithSize(Size pictureSize, bool flip, const Paint& paint);
    void createPolygonAndTextureWithSize(Size pictureSize, Point offset, bool flip, const Paint& paint);

    // Many at once, which share one picture: that's faster to draw, now and in each frame.
    struct Drawing {
        ForwardRefPtr<OpenGLPolygonTexture> texture;
        Size size;
        Paint paint;
    };
    static void createTogether(const std::vector<Drawing>& drawings);

    void setPosition(Point newPosition, float newRotation);  // for the next draw; radians
    void setVisible(bool visible);                           // once it was drawn
    void draw();                                             // every frame
    void stopDrawing();                                      // until the next draw
    OpenGLPolygonTexture* copy() const;                      // shares the picture
    void drawTinted() {}

    UnownedPtr<Node> parent = nullptr;
    int zOrder = 0;
    ForwardRefPtr<Shapes::Polygon> polygon;  // places the sprite inside the node
    ForwardRefPtr<OpenGL2TextureImage> textureImage;
    Rect cell;  // of the shared picture; empty: all of it
    ForwardRefPtr<Node> node;
    ForwardRefPtr<Sprite> sprite;
    Size size;
    Point position;
    float rotation = 0;

private:
    void createPolygon(Size pictureSize, Point offset);
};
