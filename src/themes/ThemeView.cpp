/*
 * Paints a theme's background and ground into one texture and shows it as a sprite behind the
 * characters. updateForTheme also sets the ground line and character height that addCharacter
 * reads, so it has to run first. Running it again replaces the sprite but leaves characters
 * already added where they stand.
 */
#include "themes/ThemeView.h"

#include "engine/Sprite.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/Polygon.h"
#include "themes/CharacterTheme.h"
#include "themes/SolidBodyTheme.h"
#include "themes/Theme.h"

using namespace Utils;

namespace {

constexpr float designWidth = 440;  // of a level; what follows is in its points
constexpr float grid = 8, figureHeight = 96;
constexpr float sunkenEdge = 17;  // a little more than a border is wide
constexpr int behindCharacters = -10;

}  // namespace

void ThemeView::updateForTheme(Theme* theme) {
    if (preview) preview->removeFromParent();

    const float unit = scale * width() / designWidth, step = grid * unit;
    // At width 440, scale 1, height 300 and offset 50, the line snaps from 250 to 31 steps of 8,
    // which is 248; the ground is then 52 high.
    groundLine = step * std::round((height() - bottomOffset) / step);
    characterHeight = figureHeight * unit;

    // Drawn upside down: y counts down from the view's top edge.
    OpenGL2TextureImage* image = OpenGL2TextureImage::create();
    image->width = static_cast<int>(width());
    image->height = static_cast<int>(height());
    const auto context = image->getContextToDrawTexture();

    if (Sprite* background = theme->backgroundImageOfWidth(image->width)) {
        background->setScale(width() * scale / background->width());
        background->setFlippedY(true);
        background->setAnchor(0, 1);
        background->setPosition(0, groundLine);
        context->addChild(background);
    }

    // Only the ground's upper edge shows; the others lie outside.
    const float depth = height() - groundLine, edge = sunkenEdge * unit;
    Shapes::Polygon* box = Shapes::Polygon::create();
    // With those numbers the box is 69 high and centred at 282.5, so it reaches from 248 to 317,
    // 17 past the bottom. It is divided by the unit because drawEnvelop gets the unit separately.
    box->setAsBoxOfSize({(width() + 2 * edge) / unit, (depth + edge) / unit});
    VertexArray* outline = VertexArray::create();
    for (const Point vertex : box->vertices) outline->addVertex(vertex);
    context->getStencil()->drawRect({0, groundLine}, {width(), height()}, {1, 1, 1, 1});
    theme->fixedBodyTheme->drawEnvelop(outline, context, {}, {width() / 2, height() - depth / 2 + edge / 2}, unit,
                                       {{}, contentSize()});
    SolidBodyTheme::turnPicturesOver(context);
    image->createTexture();

    preview = Sprite::create(image->texture());
    preview->setPosition(width() / 2, height() / 2);
    addChild(preview, behindCharacters);
}

UCGContext* ThemeView::addCharacter(CharacterTheme* character, float x, bool mirrored) {
    UCGContext* figure = UCGContext::createWithParent(this);
    // The sprites are needed just while drawing, so they are dropped again right after it.
    character->updateSizes(characterHeight);
    character->loadSprites();
    character->drawStandingInContext(figure, {x - character->width / 2, groundLine - characterHeight}, mirrored);
    character->dropSprites();
    return figure;
}
