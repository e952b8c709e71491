/*
 * Puts a figure together from cells of two pre-drawn sheets and a separate head picture, and
 * paints weapons from plain rectangles or pictures. The methods for whole figures ask upperBodyAt
 * for bare rectangles, grow each by its part's outline and hand them to the methods for single
 * parts, which end in drawPart or drawPDF. Sizes, cell origins and sheets are read from the theme
 * as they stand, so updateSizes and loadSprites have to come first. Depth comes from the order of
 * the calls alone: far limbs go first and the front arm last.
 */
#include "engine/RenderTexture.h"
#include "foundation/UCGContext.h"
#include "themes/CharacterTheme.h"

using namespace Utils;

namespace {

constexpr const char *tubeColor = "43613e", *ringColor = "31402c";  // the rocket launcher's

// Negative padding enlarges: a part of 20 x 40 with an outline of 2 becomes 24 x 44 and starts 2
// further left and up, so the part itself stays where it was.
Rect grown(const Rect& part, float outline) {
    return rectWithPadding(-outline, part);
}

}  // namespace

// The translation acts on the coordinates before the scaling does, so x ends up at 2 * rect.x +
// rect.width - x. For a rectangle from 10 to 30 this swaps 10 and 30 and leaves the middle, 20, in
// place.
void CharacterTheme::flipRectHorizontally(Rect rect, UCGContext* context) {
    UCGContextScaleCTM(context, -1, 1);
    UCGContextTranslateCTM(context, -2 * rect.x - rect.width, 0);
}

void CharacterTheme::flipRectVertically(Rect rect, UCGContext* context) {
    UCGContextScaleCTM(context, 1, -1);
    UCGContextTranslateCTM(context, 0, -2 * rect.y - rect.height);
}

// The rectangle gives both the target and the size of the cell cut from the sheet, so it has to
// include the outline. A bare part's rectangle would cut the picture off instead of shrinking it.
// Cells are kept in points, and sheetScale turns them into the sheet's own measure.
void CharacterTheme::drawSprite(const RenderTexture* sheet, Point origin, UCGContext* context, Rect rect) const {
    const Rect cell{origin * sheetScale, rect.size() * sheetScale};
    UCGContextDrawImage(context, rect, Sprite::create(sheet->texture(), cell));
}

// Only the width of the rectangle counts for a picture that exists: one of 200 x 300 in a
// rectangle 50 wide becomes 50 x 75, whatever the rectangle's height. A missing picture has no
// proportions to keep and takes the rectangle's size.
void CharacterTheme::drawPDF(const std::string& picture, UCGContext* context, Rect rect, Color) {
    Sprite* sprite = Sprite::create(picture);
    const Size size = sprite->contentSize();
    sprite->setContentSize(sprite->isPictureMissing() ? rect.size() : size * (rect.width / size.width));
    UCGContextDrawImage(context, rect, sprite);
}

// The caller picks the cell and this method the sheet, so both must follow the same front flag.
// Saving and restoring the state keeps the mirroring from reaching the next part.
void CharacterTheme::drawPart(UCGContext* context, Rect rect, Point origin, bool front, bool mirrored,
                              bool flippedVertically) {
    UCGContextSaveGState(context);
    if (flippedVertically) flipRectVertically(rect, context);
    if (mirrored) flipRectHorizontally(rect, context);
    drawSprite(front ? bodySheet : shadedBodySheet, origin, context, rect);
    UCGContextRestoreGState(context);
}

void CharacterTheme::drawArmInContext(UCGContext* context, Rect rect, bool front, bool mirrored,
                                      bool flippedVertically) {
    drawPart(context, rect, front ? frontArmOrigin : backArmOrigin, front, mirrored, flippedVertically);
}

void CharacterTheme::drawForeArmInContext(UCGContext* context, Rect rect, bool front, bool mirrored,
                                          bool flippedVertically) {
    drawPart(context, rect, front ? frontForeArmOrigin : backForeArmOrigin, front, mirrored, flippedVertically);
}

void CharacterTheme::drawLegInContext(UCGContext* context, Rect rect, bool front, bool mirrored) {
    drawPart(context, rect, front ? frontLegOrigin : backLegOrigin, front, mirrored);
}

void CharacterTheme::drawBottomLegInContext(UCGContext* context, Rect rect, bool front, bool mirrored) {
    drawPart(context, rect, front ? frontLowerLegOrigin : backLowerLegOrigin, front, mirrored);
}

// The torso has one cell, on the near limbs' sheet, so it is passed as front.
void CharacterTheme::drawBodyInContext(UCGContext* context, Rect rect, bool mirrored) {
    drawPart(context, rect, torsoOrigin, true, mirrored);
}

// The head is on neither sheet, hence the separate path with its own mirroring. A dead figure
// without a picture for it keeps the usual head.
void CharacterTheme::drawHeadInContext(UCGContext* context, Rect rect, bool dead, bool mirrored) {
    UCGContextSaveGState(context);
    if (mirrored) flipRectHorizontally(rect, context);
    drawPDF(dead && !deadHeadImageName.empty() ? deadHeadImageName : headImageName, context, rect);
    UCGContextRestoreGState(context);
}

// Returns rectangles without outlines. The torso is centred below the head, and each arm is
// centred on one of the torso's side edges: with an origin at 0, a width of 45, a torso 20 wide
// and arms 8 wide, the torso starts at 12.5 and the arms at 8.5 and 28.5. Mirroring swaps the two
// places, as the parts' own flips happen in place and move nothing.
CharacterTheme::UpperBody CharacterTheme::upperBodyAt(Point origin, bool mirrored) const {
    const Rect torso{{origin.x + (width - torsoSize.width) / 2, origin.y + headSize.height}, torsoSize};
    const float shoulder = torso.y + 0.05f * torso.height;
    const float left = torso.x - armSize.width / 2, right = left + torso.width;
    const Point front{mirrored ? right : left, shoulder}, back{mirrored ? left : right, shoulder};
    // Arms hang straight down, so a forearm starts exactly where the upper arm ends.
    const Point elbow{0, armSize.height};
    return {.head = {{origin.x + (width - headSize.width) / 2, origin.y}, headSize},
            .torso = torso,
            .frontArm = {front, armSize},
            .frontForeArm = {front + elbow, foreArmSize},
            .backArm = {back, armSize},
            .backForeArm = {back + elbow, foreArmSize}};
}

// Once grown, forearm and upper arm overlap at the elbow by their outlines. The upper arm goes
// second and covers the joint.
void CharacterTheme::drawBackArm(UCGContext* context, const UpperBody& body, bool mirrored) {
    drawForeArmInContext(context, grown(body.backForeArm, foreArmOutline), false, mirrored, false);
    drawArmInContext(context, grown(body.backArm, armOutline), false, mirrored, false);
}

void CharacterTheme::drawTorsoAndHead(UCGContext* context, const UpperBody& body, bool mirrored) {
    drawBodyInContext(context, grown(body.torso, torsoOutline), mirrored);
    drawHeadInContext(context, grown(body.head, headOutline), false, mirrored);
}

void CharacterTheme::drawFrontArm(UCGContext* context, const UpperBody& body, bool mirrored) {
    drawForeArmInContext(context, grown(body.frontForeArm, foreArmOutline), true, mirrored, false);
    drawArmInContext(context, grown(body.frontArm, armOutline), true, mirrored, false);
}

void CharacterTheme::drawStandingInContext(UCGContext* context, Point origin, bool mirrored) {
    const UpperBody body = upperBodyAt(origin, mirrored);
    drawWithoutFrontArmInContext(context, origin, mirrored);
    if (isKiller) {
        UCGContext* gun = UCGContext::createWithParent(context->getDrawable());
        gun->setAnchor(0.5f, 0.5f);
        gun->setSize(gunSize);
        // Positions of child contexts count from the bottom, rectangles from the top. With a
        // context 100 high, a forearm ending at 60 and an armWidth of 8 this gives 44, which is 56
        // from the top: half an armWidth above the forearm's end.
        gun->setPosition(body.frontForeArm.center().x, context->height() - body.frontForeArm.maxY() + armWidth / 2);
        gun->setRotation(90);
        if (mirrored) gun->setScaleY(-1);  // of the turned gun: left and right
        drawGunInContext(gun, {{}, gunSize});
    }
    // After the gun, so that the hand closes over it.
    drawFrontArm(context, body, mirrored);
}

void CharacterTheme::drawWithoutFrontArmInContext(UCGContext* context, Point origin, bool mirrored) {
    const UpperBody body = upperBodyAt(origin, mirrored);
    const float halfGap = width * 0.1f * 0.5f, middle = body.torso.center().x;
    const float left = middle - halfGap - legSize.width, right = middle + halfGap;
    // Unmirrored, the front leg is the left one, on the same side as the front arm. Legs are
    // placed from the bottom of the figure upward by twice the upper leg's height, so the feet
    // meet the bottom only while both halves of a leg are equally high.
    const auto drawLeg = [&](bool front) {
        const Rect leg{{front == mirrored ? right : left, origin.y + height - 2 * legSize.height}, legSize};
        const Rect lowerLeg{{leg.x, leg.maxY()}, lowerLegSize};
        drawBottomLegInContext(context, grown(lowerLeg, lowerLegOutline), front, mirrored);
        drawLegInContext(context, grown(leg, legOutline), front, mirrored);
    };

    drawBackArm(context, body, mirrored);
    drawLeg(false);
    // Torso and head always cover the far leg. The flag decides just whether they go before the
    // near leg or after it, as a coat must.
    if (!bodyInFrontOfLegs) drawTorsoAndHead(context, body, mirrored);
    drawLeg(true);
    if (bodyInFrontOfLegs) drawTorsoAndHead(context, body, mirrored);
}

// Only the rectangle's origin is used; the size is the theme's, which is why the bust falls
// exactly on that of the standing figure.
void CharacterTheme::drawPortraitInContext(UCGContext* context, Rect rect, bool mirrored) {
    const UpperBody body = upperBodyAt(rect.origin(), mirrored);
    drawBackArm(context, body, mirrored);
    drawTorsoAndHead(context, body, mirrored);
    drawFrontArm(context, body, mirrored);
}

// Everything is measured from a square hand of side a in the middle of the rectangle. The muzzle
// is counted from the hand's centre: with a = 8 the barrel ends 12 to the right, and the offset of
// 14 and 6 lies 2 beyond that, at half the barrel's height.
void CharacterTheme::drawGunInContext(UCGContext* context, Rect rect, Color color) {
    const float a = armWidth;
    const Rect hand = centeredRect({a, a}, rect);
    UCGContextSaveGState(context);
    UCGContextSetFillColorWithColor(context, color);
    UCGContextFillRect(context, {hand.x, hand.y + a, 2 * a, a / 2});
    UCGContextFillRect(context, {hand.x, hand.y + 0.3f * a, a / 2, 0.7f * a});
    UCGContextRestoreGState(context);
    gunMuzzleOffset = {1.75f * a, 0.75f * a};
}

// The tube takes the whole width of the rectangle, so its end is half that width from the hand's
// centre; its middle line is one armWidth below the centre. The rings are painted after the tube
// and stand out by a tenth of an armWidth above and below.
void CharacterTheme::drawRocketLauncherInContext(UCGContext* context, Rect rect) {
    const float a = armWidth, ring = 0.36f * a;
    const Rect hand = centeredRect({a, a}, rect);
    UCGContextSaveGState(context);
    UCGContextSetFillColorWithColor(context, ColorManager::colorForHex(tubeColor));
    UCGContextFillRect(context, {rect.x, hand.y + a, rect.width, a});
    UCGContextFillRect(context, {hand.x, hand.y + 0.3f * a, a / 2, 0.7f * a});
    UCGContextSetFillColorWithColor(context, ColorManager::colorForHex(ringColor));
    UCGContextFillRect(context, {rect.x, hand.y + 0.9f * a, ring, 1.2f * a});
    UCGContextFillRect(context, {rect.maxX() - ring, hand.y + 0.9f * a, ring, 1.2f * a});
    UCGContextRestoreGState(context);
    launcherMuzzleOffset = {rect.width / 2, a};
}

void CharacterTheme::drawGrenadeInContext(UCGContext* context, Rect rect) {
    drawPDF("weapon_grenade.png", context, rect);
}

void CharacterTheme::drawSuperGrenadeInContext(UCGContext* context, Rect rect) {
    drawPDF("weapon_super_grenade.png", context, rect);
}

void CharacterTheme::drawRocketInContext(UCGContext* context, Rect rect) {
    drawPDF("weapon_rocket.png", context, rect);
}
