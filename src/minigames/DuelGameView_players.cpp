/*
 * Builds and draws what stands for the two people in a duel: figures, pinned bodies, markers,
 * names, speech bubbles and the aiming clock. The steps depend on each other: layoutElements sets
 * the sizes, createTextures makes markers and bubbles from them, placeCharacter fills a DuelPlayer
 * and moves its marker to the head, and placeBubbles lines the names up with the markers. colorOf
 * and gradientOf decide which player is red and which is blue. The clock is painted bit by bit:
 * resetTimerDrawing starts a fresh dial and drawTimer adds to it.
 */
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "foundation/Box2DJoint.h"
#include "foundation/Geometry.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/Polygon.h"
#include "foundation/ScreenManager.h"
#include "foundation/UCGContext.h"
#include "minigames/DuelGameView.h"
#include "minigames/EmojiBar.h"
#include "minigames/EmojiBubble.h"
#include "play/Bullet.h"
#include "play/CutElement.h"
#include "play/Grenade.h"
#include "play/Killer.h"
#include "play/ScreenRect.h"
#include "play/Victim.h"
#include "play/Weapon.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/Placeholders.h"
#include "themes/CharacterTheme.h"
#include "themes/ThemeManager.h"
#include "ui/BackgroundColorView.h"

#include <algorithm>
#include <numbers>

using namespace Utils;

namespace {

// In design points of the play field
constexpr Size indicator{25, 20};
constexpr float lowestOverlay = 2, highestOverlay = 6;
constexpr int bobFrames = 50;

// In layout points
constexpr float bubbleSize = 25, emojiSize = 20, barMargin = 10, smallBarMargin = 8;

constexpr float pi = std::numbers::pi_v<float>;
constexpr int discSegments = 80, timerSegments = 250;

}  // namespace

void DuelGameView::layoutElements() {
    GameView::layoutElements();
    // These sizes feed createTextures and placeBubbles, so they have to be set before either runs.
    // At a finalScale of 2 the marker is 50 by 40.
    indicatorSize = indicator * finalScale;
    overlayBob.init(finalScaledValue(lowestOverlay), finalScaledValue(highestOverlay), bobFrames);
    bubbleHeight = plainPt(bubbleSize);
    timerRadius = 0.4f * bubbleHeight;

    for (DuelPlayer* player : players()) {
        player->emojiBubble->emojiSize = plainPt(emojiSize);
        player->emojiBubble->emojiSpacing = 0.2f * plainPt(emojiSize);
    }
    const float margin = pt(smallBarMargin, barMargin);
    const float width = viewSize.width - 2 * margin, height = width / 9;  // eight emojis and a cross
    emojiBar->setFrame({margin, margin + bottomPadding + height, width, height});
}

// Players are told apart by address, so pass player1 or player2 itself; a copy would count as
// player2. With playerIndex 1, player1 is red. With any other index both comparisons flip and
// player2 is red.
Color DuelGameView::colorOf(const DuelPlayer& player) const {
    const ThemeManager& themes = ThemeManager::sharedInstance();
    return (&player == &player1) == (playerIndex == 1) ? themes.redColor : themes.blueColor;
}

// Follows the same rule as colorOf; change both together, or a player's explosions lose the
// player's colour.
const GradientManager& DuelGameView::gradientOf(const DuelPlayer& player) const {
    const ThemeManager& themes = ThemeManager::sharedInstance();
    return (&player == &player1) == (playerIndex == 1) ? themes.redExplosionGradient : themes.blueExplosionGradient;
}

void DuelGameView::createInitialElements() {
    GameView::createInitialElements();
    // placeCharacter leaves killer on whichever figure was made last, so it is set back to the
    // local one here.
    killer = localPlayer().shooter;
    // Comes last because it reads the marker positions that placeCharacter sets.
    placeBubbles();
}

// Both people get the same character, whatever the element; their colours and names tell them
// apart.
CharacterTheme* DuelGameView::skinOf(const CutElement*) const {
    return ThemeManager::sharedInstance().characterForIndex(0);
}

// The first two people are the players.
void DuelGameView::placeCharacter(const CutElement* element, float height, Point place) {
    // An empty player1.shooter means that this is the first call. The second call finds it set and
    // fills player2.
    DuelPlayer& player = player1.shooter ? player2 : player1;
    CharacterTheme* skin = skinOf(element);
    // Set before the figure is made, because createGrenadeTextureAndTrailerForWeapon paints with
    // this shared colour and not with a player's own.
    playerColour = colorOf(player);
    createCurrentKillerOfHeight(height, place, element->isMirrored, grenadeAmmunition, skin, killerNode);
    player.shooter = killer;
    player.trailPicture = tintedTrailPicture(playerColour);

    player.body = createVictim(height, place, element->isMirrored, skin);
    player.body->fragile = true;
    // Recorded steps name a body by this index, and isHit and addImpacts find the player through
    // it.
    player.body->elementIndex = element->index;
    Box2DRevoluteJoint* pin = Box2DRevoluteJoint::create();
    pin->shapeA = screenRect;
    pin->shapeB = player.body;
    // The anchor is the body's place as seen from screenRect, so the joint holds the body just
    // where it was created.
    pin->localAnchorA = player.body->position - screenRect->position;
    pin->setFixed();
    world->addJoint(pin);
    // Kept on the body so that the joint can be found again when the body has to come loose.
    player.body->pinJoint = pin;

    player.indicator->setPosition(place + Point{0, height / 2}, 0);
}

// Long names stay on the screen.
void DuelGameView::placeBubbles() {
    for (DuelPlayer* player : players()) {
        const Point head = player->indicator->position;
        BackgroundColorView* name = player->nameBubble;
        // How far the name's centre may move from the middle. In a view 400 wide, a name 100 wide
        // has room 150, so a head at x 30 gives x 50 and the name starts right at the edge. A name
        // wider than the view gets room 0 and is centred; without the max, clamp would get its
        // limits the wrong way round.
        const float room = std::max(0.f, viewSize.width / 2 - name->width() / 2);
        const float x = viewSize.width / 2 + std::clamp(head.x - viewSize.width / 2, -room, room);
        name->setPosition(x, head.y + indicatorSize.height + name->height() / 2);
        // The emoji bubble keeps to the head's own x and sits above the name, even where the name
        // had to move aside.
        player->emojiBubble->setPosition(head.x,
                                         name->position().y + name->height() / 2 + 0.25f * indicatorSize.height);
    }
    // Both bubbles share one place below the life row and the target label, so they are not meant
    // to be seen together.
    const float underMarkers = lifeRowY - 1.2f * targetLabel->height() - 0.75f * lifeCountSize.height;
    for (BackgroundColorView* bubble : {waitingBubble, aimingBubble})
        bubble->setPosition(viewSize.width / 2, underMarkers - bubbleHeight / 2);
}

void DuelGameView::createTextures() {
    GameView::createTextures();
    for (DuelPlayer* player : players()) {
        createPlayerIndicatorTexture(*player);
        // Textures can be made more than once, so the old bubble leaves the tree before its
        // pointer is replaced.
        if (player->nameBubble) player->nameBubble->removeFromParent();
        // Filled in before the waiting text below, which quotes the opponent's name.
        if (player->name.empty()) player->name = player == &player1 ? "name1" : "name2";
        player->nameBubble =
            createTextBubbleTexture(player->name, colorOf(*player), 0.9f * indicatorSize.height, overlayNode);
    }

    const Color red = ThemeManager::sharedInstance().redColor;
    for (BackgroundColorView* old : {waitingBubble, aimingBubble})
        if (old) old->removeFromParent();
    waitingBubble = createTextBubbleTexture(fillPlaceholders(capitals("multiplayer.duel.waiting"), {opponent().name}),
                                            red, bubbleHeight, hudNode);
    // The extra width leaves room at the right end for the clock that createTimer puts there.
    aimingBubble =
        createTextBubbleTexture(capitals("multiplayer.duel.aiming"), red, bubbleHeight, hudNode, 1.1f * bubbleHeight);
    // Needs the new aimingBubble: it reads its width and adds the dial and clock as its children.
    createTimer();
}

// A triangle that points at the player's head.
void DuelGameView::createPlayerIndicatorTexture(DuelPlayer& player) {
    player.indicator = OpenGLPolygonTexture::create();
    player.indicator->parent = overlayNode;
    player.indicator->createPolygonAndTextureWithSize(
        indicatorSize, {0, indicatorSize.height / 2}, false, [&](const auto& context) {
            // The padding keeps the outline inside the texture. For a marker 25 wide it is 6.25,
            // while the line is 5 wide and reaches 2.5 beyond the triangle.
            const Rect rect = rectWithPadding(0.25f * indicatorSize.width, {{}, indicatorSize});
            UCGContextSetFillColorWithColor(context, colorOf(player));
            UCGContextSetStrokeColorWithColor(context, colorOf(player));
            UCGContextSetLineWidth(context, 0.2f * indicatorSize.width);
            UCGContextMoveToPoint(context, rect.center().x, rect.minY());
            UCGContextAddLineToPoint(context, rect.maxX(), rect.maxY());
            UCGContextAddLineToPoint(context, rect.minX(), rect.maxY());
            UCGContextAddLineToPoint(context, rect.center().x, rect.minY());
            UCGContextFillPath(context);
            UCGContextStrokePathRounded(context);
        });
}

// The extra width takes the place of the right padding. At height 100 the padding is 22.5, so a
// label 200 wide gives a bubble of 245, or 332.5 with 110 extra. The text starts at the left
// padding in both cases.
BackgroundColorView* DuelGameView::createTextBubbleTexture(const std::string& text, Color color, float height,
                                                           Node* parent, float extraWidth) {
    Label* label = ApplicationUtils::createLabel(text, "sans-serif-black", 0.55f * height);
    label->setTextColor({255, 255, 255, 255});
    const float padding = 0.225f * height;
    BackgroundColorView* bubble = BackgroundColorView::create();
    bubble->color = color;
    bubble->cornerRadius = 0.49f * height;
    bubble->setFrame({0, 0, (extraWidth > 0 ? 1 : 2) * padding + label->width() + extraWidth, height});
    bubble->setAnchor(0.5f, 0.5f);
    parent->addChild(bubble);
    label->setPosition(padding + label->width() / 2, height / 2);
    bubble->addChild(label);
    return bubble;
}

void DuelGameView::createTimer() {
    // The middle of the extra space: createTextures adds 1.1 bubble heights, and half of that is
    // 0.55.
    const Point place{aimingBubble->width() - 0.55f * bubbleHeight, bubbleHeight / 2};
    timerDial = DrawNode::create();
    Sprite* clock = Sprite::create("Misc/timer.png");
    clock->setContentSize(Size{1.35f, 1.35f} * timerRadius);
    // The order matters: the clock picture is added after the dial and so lies on top of it.
    for (Node* part : {static_cast<Node*>(timerDial), static_cast<Node*>(clock)}) {
        part->setPosition(place);
        aimingBubble->addChild(part);
    }
}

// Has to run before drawTimer in each new countdown, since it puts the hand back to twelve o'clock
// and forgets the segments drawn.
void DuelGameView::resetTimerDrawing() {
    timerDial->clear();
    timerDial->drawDisc({}, timerRadius, 0, discSegments, 1, 1, {1, 1, 1, 1});
    // The smaller red disc leaves a white ring, 0.18 of the radius wide, which drawTimer then
    // covers.
    timerDial->drawDisc({}, 0.82f * timerRadius, 0, discSegments, 1, 1, ThemeManager::sharedInstance().redColor);
    timerHand = {0, timerRadius};
    timerSegmentsDrawn = 0;
}

// The time that is over turns red, clockwise.
void DuelGameView::drawTimer() {
    // A timerValue of 1 gives no segments and 0.5 gives 125, half the dial. Fractions are cut off,
    // so a segment appears once its time is fully over.
    const int segments = static_cast<int>(timerSegments * (1 - timerValue));
    // Adds just the segments missing since the last call. If timerValue rises, nothing is taken
    // back until resetTimerDrawing.
    for (; timerSegmentsDrawn < segments; ++timerSegmentsDrawn) {
        const Point next = rotatePointAroundCenterRadians(timerHand, -2 * pi / timerSegments);
        timerDial->drawTriangle(timerHand, next, {}, ThemeManager::sharedInstance().redColor);
        timerHand = next;
    }
}

void DuelGameView::createGrenadeTextureAndTrailerForWeapon(Weapon* weapon, CharacterTheme* skin) {
    const Size size = sizePlusExtra(skin->grenadeSize, skin->grenadeMargin);
    weapon->texture->createPolygonAndTextureWithSize(size, false, [&](const auto& context) {
        const auto disc = [&](Color color, float inset) {
            const float radius = grenadeRadius * (1 - inset);
            UCGContextSetFillColorWithColor(context, color);
            UCGContextFillEllipseInRect(context, centeredRect({2 * radius, 2 * radius}, {{}, size}));
        };
        disc(playerColour, 0);
        // Half-transparent black darkens the whole disc; the smaller disc after it brings the
        // plain colour back, leaving a dark rim 0.16 of the radius wide.
        disc({0, 0, 0, 0.5f}, 0);
        disc(playerColour, 0.16f);
    });
}

void DuelGameView::drawShooters() {
    for (DuelPlayer* player : players()) {
        // There are no steps between rounds, and a shot's picture is dropped when the shot ends,
        // so both are checked first.
        if (player->steps && player->steps->bullet) player->steps->bullet->draw();
        if (player->steps && player->steps->grenade) player->steps->grenade->draw();
        player->nameBubble->setVisible(player->isAlive());
        if (player->isAlive()) {
            player->shooter->draw();
            player->indicator->draw();
        } else {
            if (player->shooter) player->shooter->stopDrawing();
            player->indicator->stopDrawing();
        }
    }
}
