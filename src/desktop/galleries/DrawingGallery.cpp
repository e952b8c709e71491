/*
 * Exercises the drawing functions one at a time, as a grid of captioned squares followed by rows
 * of tinted icons. Each piece is a caption with a function that draws in a square of 100 units,
 * and drawingGallery gives it a fresh context on a node scaled to the cell, so pieces need not
 * know the screen size. Colour, line width, alpha and clips are thus set anew by each piece. One y
 * runs down the sheet through both the pieces and the icons.
 */
#include "engine/Frame.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "foundation/GradientManager.h"
#include "foundation/IconSprite.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/Polygon.h"
#include "foundation/RoundedRectMask.h"
#include "foundation/UCGContext.h"

#include <numbers>

using namespace Utils;

namespace {

constexpr float side = 100;  // of the square that each piece draws in
constexpr int columns = 4, iconColumns = 6;
constexpr float captionSize = 13;

constexpr const char *paper = "20283a", *ink = "f4f1e8", *red = "e8483f", *gold = "fbcd17", *green = "5cdf42",
                     *blue = "3f8be8";

void setFill(UCGContext* context, const char* color) {
    UCGContextSetFillColorWithColor(context, ColorManager::colorForHex(color));
}

void setStroke(UCGContext* context, const char* color, float width) {
    UCGContextSetStrokeColorWithColor(context, ColorManager::colorForHex(color));
    UCGContextSetLineWidth(context, width);
}

// Only builds the path and leaves the stroking to the caller, so the plain and the rounded stroke
// can be compared on the same corners and ends.
void zigzag(UCGContext* context) {
    UCGContextBeginPath(context);
    // The first point is added as a line too; with an empty path it is the starting point.
    for (const Point p : {Point{10, 20}, Point{35, 80}, Point{60, 20}, Point{90, 80}}) {
        UCGContextAddLineToPoint(context, p.x, p.y);
    }
}

// A target with its top marked, so that turning and mirroring show.
void drawTarget(UCGContext* context) {
    setFill(context, blue);
    UCGContextCreateSquirclePath(context, {0, 0, 80, 80}, 16);
    UCGContextFillPath(context);
    setFill(context, ink);
    UCGContextFillEllipseInRect(context, {10, 10, 60, 60});
    setFill(context, red);
    UCGContextFillEllipseInRect(context, {22, 22, 36, 36});
    setFill(context, gold);
    UCGContextBeginPath(context);
    // A triangle near the top that lies wholly left of the middle line at x = 40. Being off
    // centre, it tells left from right as well as top from bottom.
    for (const Point p : {Point{40, 76}, Point{28, 56}, Point{40, 56}}) UCGContextAddLineToPoint(context, p.x, p.y);
    UCGContextFillPath(context);
}

// Draws the target into a texture of 80 by 80, so that it can be tested as an image. The texture
// is created only after the drawing is done.
Sprite* targetSprite() {
    OpenGL2TextureImage* image = OpenGL2TextureImage::create();
    image->width = image->height = 80;
    drawTarget(image->getContextToDrawTexture());
    image->createTexture();
    return Sprite::create(image->texture());
}

// Paints the gradient's steps as bands side by side from x = 5 to 95: nine steps are 10 wide,
// fifty are 1.8 wide.
void drawGradient(UCGContext* context, const GradientManager& gradient, int steps) {
    const float width = 90.f / steps;
    for (int i = 0; i < steps; ++i) {
        UCGContextSetFillColorWithColor(context, ColorManager::colorForColorStruct(gradient.colorStructForStep(i)));
        UCGContextFillRect(context, {5 + i * width, 15, width, 70});
    }
}

// The function is a plain pointer, so the lambdas in the table must not capture anything; what
// they need comes from the context and the constants above.
struct Piece {
    const char* caption;
    void (*draw)(UCGContext* context);
};

constexpr Piece pieces[] = {
    {"fills",
     [](UCGContext* context) {
         setFill(context, blue);
         UCGContextFillRect(context, {5, 30, 55, 55});
         // Set between the two shapes, so only the gold ellipse is see-through where it overlaps
         // the blue.
         UCGContextSetAlpha(context, 0.7f);
         setFill(context, gold);
         UCGContextFillEllipseInRect(context, {35, 10, 60, 50});
     }},
    {"rounded rectangle",
     [](UCGContext* context) {
         setFill(context, green);
         UCGContextCreateSquirclePath(context, {5, 15, 90, 70}, 22);
         UCGContextFillPath(context);
     }},
    {"stroke",
     [](UCGContext* context) {
         setStroke(context, gold, 10);
         zigzag(context);
         UCGContextStrokePath(context);
     }},
    {"round stroke",
     [](UCGContext* context) {
         setStroke(context, gold, 10);
         zigzag(context);
         UCGContextStrokePathRounded(context);
     }},
    {"outlines",
     [](UCGContext* context) {
         setStroke(context, ink, 4);
         UCGContextStrokeRect(context, {8, 8, 84, 84});
         setStroke(context, red, 6);
         UCGContextStrokeEllipseInRect(context, {18, 28, 64, 44});
     }},
    {"rings",
     [](UCGContext* context) {
         setFill(context, "3a465f");
         // The whole ring goes first as a dark track, and the red arc with the same radii is laid
         // over it.
         DrawThickCircle(context, {50, 50}, 32, 45, 0, 2 * std::numbers::pi_v<float>);
         setFill(context, red);
         // The end angle is smaller than the start, so this also tests an arc whose angles do not
         // simply increase.
         DrawThickCircle(context, {50, 50}, 32, 45, 5.5f, 1.6f);
     }},
    {"united clips",
     [](UCGContext* context) {
         // The ellipse and the rectangle overlap only from x 45 to 60 and y 25 to 55, so a union
         // and an intersection of the clips look clearly different.
         UCGContextAddEllipseInRect(context, {5, 25, 55, 55});
         UCGContextClip(context);
         UCGContextAddRect(context, {45, 10, 45, 45});
         UCGContextClip(context);
         GradientManager bands;
         const ColorManagerColor colors[] = {ColorManager::colorStructForHex(red),
                                             ColorManager::colorStructForHex(ink)};
         bands.initWithColorStructs(colors, 2);
         drawGradient(context, bands, 9);
     }},
    {"rounded corners",
     [](UCGContext* context) {
         Shapes::Polygon* star = Shapes::Polygon::create();
         for (int i = 0; i < 10; ++i) {
             // Ten corners, 36 degrees apart, alternate between 46 and 20 units from the middle,
             // which makes a star with five points.
             star->addVertex(rotatePointAroundPointDegrees({50, i % 2 ? 70.f : 96.f}, {50, 50}, i * 36));
         }
         star->smoothCorners(7, 5, false);
         // Called after smoothCorners, which changes the corners, and before the vertices are
         // read.
         star->updateCount();
         setStroke(context, gold, 5);
         UCGContextBeginPath(context);
         for (const Point p : star->vertices) UCGContextAddLineToPoint(context, p.x, p.y);
         // Returns to the first vertex, as the outline would otherwise stay open.
         UCGContextAddLineToPoint(context, star->vertices[0].x, star->vertices[0].y);
         UCGContextStrokePathRounded(context);
     }},
    {"plain sprite",
     [](UCGContext* context) {
         UCGContextDrawImage(context, {0, 0, side, side}, targetSprite());
     }},
    {"mirrored twice",
     [](UCGContext* context) {
         // Turns both axes before the same image is drawn into the same rectangle as in the plain
         // sprite, so the two can be compared by the target's mark.
         UCGContextScaleCTM(context, -1, -1);
         UCGContextDrawImage(context, {0, 0, side, side}, targetSprite());
     }},
    {"polygon texture",
     [](UCGContext* context) {
         OpenGLPolygonTexture* texture = OpenGLPolygonTexture::create();
         // The parent is set before the texture is made and drawn.
         texture->parent = context;
         texture->createPolygonAndTextureWithSize({80, 80}, false, drawTarget);
         texture->setPosition({50, 50}, 0);
         texture->draw();
         texture->node.reset();  // stays on the sheet
     }},
    {"mask",
     [](UCGContext* context) {
         ClippingNode* mask = createRoundedRectMaskNode({90, 70}, 30, 0, 12);
         // Centres the mask of 90 by 70 in the square of 100: margins of 5 at the sides and 15
         // above and below.
         mask->setPosition(5, 15);
         context->addChild(mask);
         DrawNode* inside = DrawNode::create();
         inside->drawRect({0, 0}, {90, 70}, ColorManager::colorForHex(blue));
         // Covers the lower left quarter, so one rounded corner is cut from gold and the others
         // from blue.
         inside->drawRect({0, 0}, {45, 35}, ColorManager::colorForHex(gold));
         mask->addChild(inside);
     }},
    {"gradient",
     [](UCGContext* context) {
         GradientManager fire;
         // The 50 is the number of steps, and the same number is passed to drawGradient to show
         // the whole range.
         fire.initWithStartColorStruct(ColorManager::colorStructForHex("fed73a"),
                                       ColorManager::colorStructForHex("ff0000"), 50);
         drawGradient(context, fire, 50);
     }},
    {"lighter and darker",
     [](UCGContext* context) {
         for (int i = 0; i < 5; ++i) {
             // The offsets run from -0.3 to 0.3 in steps of 0.15, so the middle strip is the
             // unchanged blue. Five strips of 14 fill y from 15 to 85.
             UCGContextSetFillColorWithColor(
                 context, ColorManager::addOffsetToComponentsOfColor(0.15f * (i - 2), ColorManager::colorForHex(blue)));
             UCGContextFillRect(context, {5, 15 + i * 14.f, 90, 14});
         }
     }},
    {"missing picture",
     [](UCGContext* context) {
         // Names a file that does not exist, to show what is drawn in its place.
         UCGContextDrawImageScaled(context, {20, 20, 60, 60}, Sprite::create("no such picture.png"));
     }},
    {"baked tint",
     [](UCGContext* context) {
         Sprite* icon = IconSprite::iconWithType(IconSprite::IconViewTypeCrown);
         // The tint comes before rasterizeSprite, so that the colour is part of the new picture.
         IconSprite::updateSpriteColor(ColorManager::colorForHex(gold), icon);
         Sprite* baked = IconSprite::rasterizeSprite(icon);
         baked->setContentSize({80, 80});
         UCGContextScaleCTM(context, 1, -1);
         UCGContextDrawImage(context, {10, 10, 80, 80}, baked);
     }},
};

}  // namespace

Node* drawingGallery() {
    const Size screen = Frame::screenSize();
    // A piece takes 80% of the cell's width: with a cell of 80 its 100 units are scaled by 0.64.
    const float cell = screen.width / columns, scale = 0.8f * cell / side;
    Node* sheet = Node::create();
    sheet->setContentSize(screen);
    UCGContext* background = UCGContext::createWithParent(sheet);
    setFill(background, paper);
    UCGContextFillRect(background, {{}, screen});

    float y = screen.height;
    for (std::size_t i = 0; i < std::size(pieces); ++i) {
        // Moves down a row before its first piece. A row is 1.22 cells high: 0.2 below the square
        // for the caption, 0.8 for the square and 0.22 left over.
        if (i % columns == 0) y -= 1.22f * cell;
        const float x = (i % columns + 0.5f) * cell;
        Node* square = Node::create();
        square->setContentSize({side, side});
        // Anchored in the middle of its bottom edge, to stand on the point given below.
        square->setAnchor(0.5f, 0);
        square->setScale(scale);
        square->setPosition(x, y + 0.2f * cell);
        pieces[i].draw(UCGContext::createWithParent(square));
        sheet->addChild(square);

        Label* caption = Label::create(pieces[i].caption, "sans-serif-medium", captionSize);
        caption->setPosition(x, y + 0.1f * cell);
        sheet->addChild(caption);
    }

    const float iconCell = screen.width / iconColumns;
    for (int type = IconSprite::IconViewTypeGrid; type <= IconSprite::IconViewTypeInfo; ++type) {
        // Goes on from the y of the last piece. The first type must be a multiple of six, or its
        // row would start without moving down. The types must also follow one another without
        // holes, as the loop casts every number to a type.
        if (type % iconColumns == 0) y -= iconCell;
        Sprite* icon = IconSprite::iconWithType(static_cast<IconSprite::IconViewType>(type));
        // Fits the longer side to 60% of the cell, so wide and tall icons both stay inside.
        icon->setScale(0.6f * iconCell / std::max(icon->width(), icon->height()));
        icon->setPosition((type % iconColumns + 0.5f) * iconCell, y + 0.5f * iconCell);
        IconSprite::updateSpriteColor(ColorManager::colorForHex(ink), icon);
        sheet->addChild(icon);
    }
    return sheet;
}
