/*
 * Counts shots, turns them into stars and shows what is left. resetShots sets the limit, takeShot
 * spends from it, and the markers in lifePolygons follow through addOneLife and removeOneLife.
 * Each change ends in layoutLives, which shows either a row of markers or, when the row would be
 * too long, an icon with a number. createLifeTexture has to run before markers or icons are used,
 * since it makes the pictures for both.
 */
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/Text.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/UCGContext.h"
#include "play/GameView.h"
#include "play/Killer.h"
#include "play/LifePolygon.h"
#include "play/Weapon.h"
#include "services/LocalizationManager.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"

namespace {

constexpr int longestRow = 12, longestGrenadeRow = 8;

}  // namespace

// Without a target for three stars there is no limit. A mission counts over all its levels.
void GameView::resetShots() {
    // In a mission only the first call clears the count; later levels go on from it. With
    // perfectShots 3 and extraShots 4 the limit is 7, and with fixedShots it is 3.
    if (!missionMode || !missionShotsStarted) shotsUsed = 0;
    if (missionMode) missionShotsStarted = true;
    if (liveEnabled()) shotsAvailable = perfectShots && !fixedShots ? perfectShots + extraShots : perfectShots;
}

// A power-up's weapon costs no shot, but nobody shoots after the last one.
bool GameView::takeShot() {
    // Without a limit the row works the other way round: it gains a marker with each shot, and
    // shotsUsed stays as it is.
    if (shotsAvailable == 0) {
        addOneLife();
        return true;
    }
    if (shotsUsed >= shotsAvailable) return false;
    // savedWeapon is set only while a power-up's weapon is armed.
    if (!killer->savedWeapon) {
        ++shotsUsed;
        removeOneLife();
    }
    return true;
}

void GameView::restoreLives() {
    if (!liveEnabled()) return;
    shotsUsed = 0;
    resetLives();
}

// Who needed every shot that there was gets none.
int GameView::starCount() const {
    // With perfectShots 3 and extraShots 4, up to 3 shots give three stars, 4 or 5 give two, 6
    // gives one and 7 gives none. The test for 0 comes first, or an extraShots of 1 would give one
    // star for the last shot.
    const int extra = shotsUsed - perfectShots;
    if (extra <= 0) return 3;
    if (extra == extraShots) return 0;
    return extra <= extraShots / 2 ? 2 : 1;
}

bool GameView::showLifeCount() {
    return livesLeft() > (grenadeAmmunition ? longestGrenadeRow : longestRow);
}

void GameView::createLifeTexture() {
    // The height is kept and the width follows from it. This has to come before paint, which draws
    // at lifeCountSize.
    lifeCountSize = grenadeAmmunition ? ThemeManager::grenadeSizeForHeight(lifeCountSize.height)
                                      : ThemeManager::bulletSizeForHeight(lifeCountSize.height);
    lifeMarkerGap = 0.25f * lifeCountSize.width;

    const auto paint = [this](Color fill) {
        OpenGLPolygonTexture* picture = OpenGLPolygonTexture::create();
        picture->createPolygonAndTextureWithSize(lifeCountSize, true, [&](Utils::UCGContext* context) {
            const auto draw =
                grenadeAmmunition ? ThemeManager::drawGrenadeInContext : ThemeManager::drawBulletInContext;
            draw(context, lifeCountSize.height, {{}, context->contentSize()}, fill, theme->foregroundColor);
        });
        return picture;
    };
    perfectLifeImage = paint(theme->highlightColor);
    lifeImage = paint(theme->menuTextColor);

    const auto showIcon = [this](ForwardRefPtr<Sprite>& icon, OpenGLPolygonTexture* picture) {
        // On a repeated call the old icon leaves the HUD first, or both would stay there.
        if (icon) icon->removeFromParent();
        icon = Sprite::create(picture->textureImage->texture());
        icon->setFlippedY(true);
        icon->setAnchor(0, 0.5f);
        icon->setVisible(false);
        hudNode->addChild(icon, controlsOrder);
    };
    showIcon(perfectLifeCountIcon, perfectLifeImage);
    showIcon(lifeCountIcon, lifeImage);
}

void GameView::resetLives() {
    if (!liveEnabled()) return;
    lifePolygons.clear();
    while (livesLeft() < shotsAvailable - shotsUsed) lifePolygons.push_back(nextLife());
    layoutLives();
}

LifePolygon* GameView::nextLife() const {
    // Markers are added from the ordinary ones to the perfect ones and taken from the end, so the
    // perfect ones are spent first. With a limit of 7 and perfectShots 3, the first four are
    // ordinary and the last three perfect.
    const bool isPerfect = perfectShots && !fixedShots && shotsAvailable - livesLeft() <= perfectShots;
    LifePolygon* marker = LifePolygon::create();
    marker->parentNode = elementsNode;
    marker->markerTexture = isPerfect ? perfectLifeImage : lifeImage;
    return marker;
}

void GameView::addOneLife() {
    // The limit caps the row only if there is one; at 0 it may grow freely.
    if (!liveEnabled() || (shotsAvailable && livesLeft() >= shotsAvailable)) return;
    lifePolygons.push_back(nextLife());
    layoutLives();
}

void GameView::removeOneLife() {
    if (!liveEnabled()) return;
    if (!lifePolygons.empty()) lifePolygons.pop_back();
    layoutLives();
}

void GameView::layoutLives() {
    if (!liveEnabled()) return;
    const int count = livesLeft();
    if (killer) killer->weaponVisible = !(shotsAvailable && killer->weapon->isGrenade && count == 0);

    const bool isCounted = showLifeCount(), isOrdinary = fixedShots || count < perfectShots;
    lifeCountLabel->setVisible(isCounted);
    lifeCountIcon->setVisible(isCounted && isOrdinary);
    perfectLifeCountIcon->setVisible(isCounted && !isOrdinary);
    targetLabel->setVisible(!isCounted);
    for (LifePolygon* marker : lifePolygons)
        if (marker->context) marker->context->setVisible(!isCounted);
    if (isCounted) return layoutLifeCount(count, {viewSize.width / 2, lifeRowY});

    const std::string caption = capitals("game.target.name");
    targetLabel->setText(shotsAvailable && count == 0 ? caption + " 0" : caption);
    targetLabel->setPosition(viewSize.width / 2, lifeRowY);
    const float step = lifeCountSize.width + lifeMarkerGap;
    // Centres the row: three markers with a step of 10 stand at -10, 0 and 10 from the middle.
    Point place{viewSize.width / 2 - (count - 1) * step / 2, lifeRowY - 1.2f * targetLabel->height()};
    for (LifePolygon* marker : lifePolygons) {
        marker->position = place;
        place.x += step;
    }
}

void GameView::layoutLifeCount(int count, Point middle) {
    PlayNode::layoutLifeCount(count, middle);
    // Both icons share one place, as at most one of them is visible. The base class has to place
    // lifeCountIcon first.
    perfectLifeCountIcon->setPosition(lifeCountIcon->position());
}

void GameView::drawLives() {
    if (showLifeCount()) return;
    for (LifePolygon* marker : lifePolygons) marker->draw();
}
