/*
 * Replaces the running scene by one with four mode buttons of equal size, stacked from the top
 * down. The buttons get their kind, counts, badge or lock first, and are framed and added once the
 * new scene runs. What changes with time comes last: the timer of one button, and the server's
 * date, after which the online button updates its info.
 */
#include "desktop/ModeButtons.h"

#include "engine/ColorLayer.h"
#include "engine/Frame.h"
#include "engine/Scene.h"
#include "foundation/ScreenManager.h"
#include "mainscreen/ModeButton.h"
#include "services/LocalizationManager.h"
#include "world/OnlineMiniGameDescriptor.h"
#include "world/WorldManager.h"
#include "world/WorldPosition.h"

#include <algorithm>

namespace {

// In points; the first two are upper limits, and small screens get smaller buttons.
constexpr float widest = 300, highest = 125, gap = 12, border = 2;

ModeButton* createButton(ModeButtonKind kind, const char* titleKey, const char* picture) {
    ModeButton* button = ModeButton::create();
    button->kind = kind;
    button->title = localized(titleKey);
    button->picture = picture;
    return button;
}

}  // namespace

void showModeButtons() {
    const WorldManager& world = WorldManager::sharedInstance();
    ModeButton* play = createButton(ModeButtonKindPlay, "normal.title", "classic_mode_main.png");
    play->world = world.worldAtIndex(WorldPositionClassic);
    play->addCount(ElementViewTypeGoldStar);
    ModeButton* tap = createButton(ModeButtonKindTap, "games.title", "games_mode.png");
    tap->showNewBadge("MODE_BUTTON_BADGE");
    ModeButton* online = createButton(ModeButtonKindPlay, "multiplayer.duel.title", "online_mode.png");
    online->onlineGame = world.onlineMiniGameForType(OnlineMiniGameTypeDuel);
    online->addCount(ElementViewTypeVictory);
    ModeButton* locked = createButton(ModeButtonKindPlay, "grenade.title", "grenade_mode.png");
    locked->setContentLocked(world.grenadesLock);

    Scene* scene = Scene::create();
    Scenes::replace(scene);
    scene->addChild(ColorLayer::create({104, 211, 255}));
    const Size screen = Frame::screenSize();
    const float space = plainPt(gap), width = std::min(plainPt(widest), screen.width - 2 * space);
    // Four buttons need five gaps, three between them and two outside. With gaps of 12, a screen
    // 400 high gives (400 - 60) / 4 = 85 for each, while one of 600 would give 135 and is held at
    // 125.
    const float height = std::min(plainPt(highest), (screen.height - 5 * space) / 4);
    // The top edge of the next button, as y grows upwards and frames hang down from theirs.
    float y = screen.height - space;
    for (ModeButton* button : {play, tap, online, locked}) {
        button->setFrame({(screen.width - width) / 2, y, width, height});
        button->addBorder(plainPt(border), {0, 0, 0, 1});
        scene->addChild(button);
        y -= height + space;
    }
    tap->startVIPTimer();
    // The answer can come later and finds the button by a plain pointer, so the button has to
    // exist until then.
    WorldManager::sharedInstance().updateLastServerDate([online](bool) { online->updateInfo(); });
}
