/*
 * Paints the pictures of blocks and pickups, and the frame around the field. The sizes come from
 * blockSize and the outlines, so createOutlines has to run before createTextures. Blocks of one
 * shape share a white picture, which Block::setCount tints for each sprite. The frame is a single
 * polygon as large as the view, with one hole for the field and one for the bar above it.
 */
#include "engine/ClippingNode.h"
#include "engine/Sprite.h"
#include "foundation/ColorManager.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/UCGContext.h"
#include "foundation/VertexArray.h"
#include "minigames/BBulletGameView.h"
#include "play/CutElement.h"
#include "play/Killer.h"
#include "ui/MaskedView.h"

using namespace Utils;

namespace {

constexpr float cornerRadius = 8, frameMargin = 24;  // in design points
constexpr float edgeWidth = 0.1f;                    // of a block
constexpr const char* edgeColor = "aaaaaa";

// White, with a grey edge inside: its sprites are tinted.
ForwardRefPtr<OpenGL2TextureImage> paintBlock(float size, const std::vector<Point>& outline) {
    // The line is drawn along the clip's outline and its outer half is cut off, hence twice the
    // width: for a size of 50 it is 10 wide, and 5 of that remain inside.
    return MiniGamePictures::paint({size, size}, [&](UCGContext* context) {
        MiniGamePictures::clip(context, outline);
        UCGContextSetFillColorWithColor(context, {1, 1, 1, 1});
        UCGContextFillRect(context, {{}, context->contentSize()});
        MiniGamePictures::strokeClip(context, ColorManager::colorForHex(edgeColor), 2 * edgeWidth * size);
    });
}

}  // namespace

void BBulletGameView::createTextures() {
    GameView::createTextures();
    // The base class paints its textures in every call, but those below are kept once they exist.
    if (squareBlockTexture) return;
    const float radius = finalScaledValue(cornerRadius);
    squareBlockTexture =
        paintBlock(blockSize, MaskedView::roundedPath({0, 0, blockSize, blockSize}, radius, CornersAll));
    // The corners are rounded for the picture; the blocks copy the sharp ones of trianglePolygon
    // for their contacts.
    std::vector<Point> triangle =
        Shapes::Polygon::smoothedCornersVertices(trianglePolygon->vertices, radius, 4, true, true);
    // The outline lies around (0, 0) and the picture begins there, so a corner at -blockSize / 2
    // moves to 0 and one at blockSize / 2 to blockSize.
    for (Point& corner : triangle) corner += {blockSize / 2, blockSize / 2};
    triangleBlockTexture = paintBlock(blockSize, triangle);

    const Size pickup = pickupPolygon->containingBox().size();
    bulletPickupImage = MiniGamePictures::bullet(pickup);
    coinPickupImage = MiniGamePictures::coin(pickup.width);
}

// Covers all but the field and the bar above it, in the style of a level's fixed bodies.
void BBulletGameView::createFixedElementTextures() {
    // Takes a rectangle in view points and gives its outline in design points, the unit of
    // cornerRadius.
    const auto outlineOf = [](Rect rect, bool isRound) {
        Shapes::Polygon* outline = Shapes::Polygon::create();
        outline->setAsBoxOfSizeAtOrigin(rect.size() / finalScale, rect.origin() / finalScale);
        if (isRound) outline->smoothCorners(cornerRadius, 5, false);
        VertexArray* array = VertexArray::create();
        array->vertices = outline->vertices;
        return array;
    };
    const float width = viewSize.width - leftMargin - rightMargin, top = viewSize.height - topOffset;
    const RefList<VertexArray> holes{
        outlineOf({leftMargin, floorY, width, top - floorY}, true),
        outlineOf({leftMargin, bulletCountPosition.y - barHeight / 2, width, barHeight}, true)};
    // The outer edge lies this far outside the view on each side, so that its border does not show
    // in the picture.
    const float margin = finalScaledValue(frameMargin);
    const VertexArray* edge =
        outlineOf({-margin, -margin, viewSize.width + 2 * margin, viewSize.height + 2 * margin}, false);

    CutElement* element = CutElement::create();
    element->isFixed = true;
    element->center = -playFieldCenter / finalScale;  // so that its points are the view's
    fixedElementsTexture = OpenGLPolygonTexture::create();
    fixedElementsTexture->parent = frameNode;
    fixedElementsTexture->createPolygonAndTextureWithSize(viewSize, true, [&](UCGContext* context) {
        // Inverted, the stencil keeps the drawing out of the holes. Their outlines are scaled back
        // to view points for it.
        context->getClipper()->setInverted(true);
        for (const VertexArray* hole : holes) {
            std::vector<Point> outline = hole->vertices;
            for (Point& corner : outline) corner *= finalScale;
            context->getStencil()->drawPolygon(outline, {1, 1, 1, 1});
        }
        drawElement(element, edge, holes, {{}, viewSize}, UCGContext::createWithParent(context->getDrawable()), true,
                    false, false);
    });
    fixedElementsTexture->polygon->position = {viewSize.width / 2, viewSize.height / 2};
}
