/*
 * Makes the game's pictures and sets up the scenery behind the climb. Background and ground follow
 * the theme and are replaced at each call of createThemeTextures; clouds, coins, bullets and the
 * shooter are made once. placeScenery puts ground and background under the shooter's feet, and
 * addClouds then goes on upwards from nextCloudY. All scenery moves with sceneryNode at three
 * quarters of the world's pace.
 */
#include "engine/Random.h"
#include "engine/Sprite.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/UCGContext.h"
#include "minigames/FlipGameView.h"
#include "themes/CharacterTheme.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/MaskedView.h"
#include "ui/SpriteWithRatio.h"

using namespace Utils;

namespace {

constexpr float sceneryShare = 0.75f;                   // of the world's motion
constexpr int backgroundOrder = -10, groundOrder = -9;  // clouds lie before both
constexpr Size cloud{0.5f, 0.14f};                      // parts of the screen's width
constexpr std::uint8_t faintCloud = 64, brightCloud = 127;

}  // namespace

void FlipGameView::createThemeTextures() {
    createBackground();
    // The cloud's texture stands for all pictures of createPictures, the shooter included.
    if (!cloudTexture) createPictures();
}

void FlipGameView::createBackground() {
    // Both are null at the first call, and the background stays null with a theme that has none.
    for (Sprite* old : {backgroundSprite.get(), groundSprite.get()})
        if (old) old->removeFromParent();
    backgroundSprite = theme->backgroundImageOfWidth(static_cast<int>(viewSize.width));
    if (backgroundSprite) {
        SpriteWithRatio::fitSpriteWidth(backgroundSprite, viewSize.width);
        backgroundSprite->setAnchor(0.5f, 0);
        sceneryNode->addChild(backgroundSprite, backgroundOrder);
    }
    // Half a screen is enough: at a height of 800 and a step of 86 the feet stand at 320 - 43 =
    // 277, and the view never sinks below its start.
    const auto ground = MiniGamePictures::ground({viewSize.width, viewSize.height / 2}, *theme->fixedBodyTheme);
    groundSprite = MiniGamePictures::show(ground, sceneryNode, {}, groundOrder);
    groundSprite->setAnchor(0.5f, 1);
}

// Those that every theme shares.
void FlipGameView::createPictures() {
    cloudSize = cloud * viewSize.width;
    cloudTexture = MiniGamePictures::paint(cloudSize, [](UCGContext* context) {
        const Rect whole{{}, context->contentSize()};
        context->path = MaskedView::roundedPath(whole, 0.49f * whole.height, CornersAll);
        UCGContextSetFillColorWithColor(context, {1, 1, 1, 1});
        UCGContextFillPath(context);
    });
    coinTexture = MiniGamePictures::coin(pickupSize);
    bulletPickupTexture = MiniGamePictures::bullet({pickupSize, pickupSize});
    createKiller();
}

// The player's own, as high as a step of the score.
void FlipGameView::createKiller() {
    CharacterTheme* skin = ThemeManager::sharedInstance().currentCharacter;
    // Comes first, since the width and height read below depend on it.
    skin->updateSizes(scoreStep);
    skin->loadSprites();
    // An equal margin on all sides keeps the figure's middle in the picture's middle, about which
    // it turns.
    const float margin = skin->width / 2;
    const auto picture =
        MiniGamePictures::paint({skin->width + 2 * margin, skin->height + 2 * margin}, [=](UCGContext* context) {
            skin->drawStandingInContext(context, {margin, margin}, false);
        });
    killer.sprite = MiniGamePictures::show(picture, worldLayer, {});
    killer.wrapSprite = MiniGamePictures::show(picture, worldLayer, {});
    killer.shootOffset = {-skin->width / 2, 0};
    // At a height of 86 the radius is 19.35 and the offset 23.65, so the outer discs end just at
    // head and feet, 43 from the centre.
    killer.contactRadius = 0.225f * skin->height;
    killer.contactOffset = {0, skin->height / 2 - killer.contactRadius};
    wrapMargin = skin->height / 2;
}

// The ground lies at the shooter's feet, and the picture stands on it.
void FlipGameView::placeScenery() {
    // He is a step high, so half a step below his centre are his feet. World and scenery agree
    // here only because worldOffset is 0 at the start.
    const Point ground = killer.center - Point{0, scoreStep / 2};
    groundSprite->setPosition(ground);
    nextCloudY = ground.y + 3 * cloudSize.height;
    if (!backgroundSprite) return;
    backgroundSprite->setPosition(ground);
    nextCloudY += backgroundSprite->height();
}

float FlipGameView::sceneryOffset() const {
    return sceneryShare * worldOffset;
}

void FlipGameView::addClouds() {
    // nextCloudY is the lower edge of the next cloud, which is made once the top of the view gets
    // there; at most one a call.
    if (viewSize.height - sceneryOffset() < nextCloudY) return;
    const float x = viewSize.width / 10 * static_cast<float>(Random::next() % 10);
    const Point position{x, nextCloudY + cloudSize.height / 2};
    Sprite* sprite = MiniGamePictures::show(cloudTexture, sceneryNode, position);
    sprite->setOpacity(Random::next() % 3 == 0 ? faintCloud : brightCloud);
    clouds.push_back({position.y + cloudSize.height / 2, OnLayer<Sprite>(sprite)});
    // Counted from the middle of this cloud, so 2.5 to 5.5 cloud heights stay free between two.
    nextCloudY = position.y + cloudSize.height * static_cast<float>(3 + Random::next() % 4);
}
