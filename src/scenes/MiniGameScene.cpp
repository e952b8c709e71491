/*
 * Runs a mini game from its choice to its payout. A table maps the descriptor's type to the view
 * to create and the themes it may wear; setMiniGame hosts that view and starts it. The view
 * reports back through its delegate: gameOver books score and coins, then fills and shows the
 * panel, whose buttons lead to a restart in the same view or to leaving. The descriptor has to be
 * set first, since starting, scoring and the events read it.
 */
#include "scenes/MiniGameScene.h"

#include "ads/VideoGateway.h"
#include "ads/VorlanManager.h"
#include "engine/Events.h"
#include "engine/Random.h"
#include "engine/Text.h"
#include "foundation/InteractionsManager.h"
#include "minigames/BBulletGameView.h"
#include "minigames/FlappyGameView.h"
#include "minigames/FlipGameView.h"
#include "overlays/SuccessAlertView.h"
#include "services/ApplicationUtils.h"
#include "services/GameServiceManager.h"
#include "services/LocalizationManager.h"
#include "services/Notifications.h"
#include "services/SoundManager.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "world/MiniGameDescriptor.h"
#include "world/UserDescriptor.h"
#include "world/WorldManager.h"

#include <algorithm>

namespace {

constexpr float panelDelay = 0.1f;  // seconds

// A template because the views don't share one delegate type: the owner converts to whichever of
// its delegate bases the view's field takes.
template <class View>
PlayNode* createGame(MiniGameScene* owner) {
    View* view = View::create();
    view->delegate = owner;
    return view;
}

constexpr ThemeType bulletzThemes[] = {ThemeTypeCity,   ThemeTypeNightCity, ThemeTypeJapan,      ThemeTypeCastle,
                                       ThemeTypeForest, ThemeTypeJapan2,    ThemeTypeSnowForest, ThemeTypeVampire,
                                       ThemeTypeEgypt,  ThemeTypePirates};
constexpr ThemeType flipThemes[] = {ThemeTypeCity,    ThemeTypeNightCity,  ThemeTypeJapan,  ThemeTypeJapan2,
                                    ThemeTypeForest,  ThemeTypeSnowForest, ThemeTypeCastle, ThemeTypePrison,
                                    ThemeTypePirates, ThemeTypeSea};
constexpr ThemeType flappyThemes[] = {ThemeTypeCity, ThemeTypeJapan, ThemeTypeJapan2, ThemeTypeForest,
                                      ThemeTypeGraveyard};

// The spans point into the arrays above, which live as long as the program. Each type has one row,
// so setMiniGame creates one game at most.
const struct {
    MiniGameType type;
    PlayNode* (*create)(MiniGameScene* owner);
    std::span<const ThemeType> themes;
} games[] = {
    {MiniGameTypeBulletz, createGame<BBulletGameView>, bulletzThemes},
    {MiniGameTypeFlip, createGame<FlipGameView>, flipThemes},
    {MiniGameTypeFlappy, createGame<FlappyGameView>, flappyThemes},
};

}  // namespace

void MiniGameScene::open(MiniGameDescriptor* miniGame) {
    SoundManager::sharedInstance().playOpen();
    MiniGameScene* scene = create();
    scene->setMiniGame(miniGame);
    scene->enter();
}

bool MiniGameScene::init() {
    if (!PlayScene::init()) return false;
    createSuccessAlertView(this);
    return true;
}

// A type without a row leaves game null, which is why currentScore and the restart test for it.
void MiniGameScene::setMiniGame(MiniGameDescriptor* newMiniGame) {
    miniGame = newMiniGame;
    trackPlaying();
    for (const auto& row : games) {
        if (row.type != miniGame->type) continue;
        // The pool must be filled before randomTheme draws from it, or the first game would get
        // the city fallback.
        createThemesWithTypes(row.themes);
        host(row.create(this));
        game->setCurrentTheme(randomTheme(nullptr));
        game->layout();
        game->newGame();
    }
}

void MiniGameScene::createThemesWithTypes(std::span<const ThemeType> types) {
    themePool.clear();
    for (const ThemeType type : types) themePool.push_back(ThemeManager::sharedInstance().themeForType(type));
}

// Works on a copy of the pool without the current theme. With five themes and one of them worn,
// four are left and the remainder picks index 0 to 3; the cast keeps it from being negative. A
// pool with just the current theme gives that one again, an empty pool the city.
Theme* MiniGameScene::randomTheme(const Theme* current) const {
    std::vector<Theme*> others = themePool;
    std::erase(others, current);
    if (!others.empty()) return others[static_cast<std::size_t>(Random::next()) % others.size()];
    return themePool.empty() ? ThemeManager::sharedInstance().themeForType(ThemeTypeCity) : themePool.front();
}

int MiniGameScene::currentScore() const {
    return game ? game->score : 0;
}

// A restart counts as a new play, with its own start events. The theme now worn is passed on so
// that the next one differs where it can.
void MiniGameScene::successAlertViewRestart(SuccessAlertView*) {
    trackPlaying();
    if (game) game->resetAnimated(randomTheme(game->theme));
}

bool MiniGameScene::successAlertViewShouldDelayIndex(SuccessAlertView*) {
    return VideoGateway::showGameOverAd();
}

void MiniGameScene::gameOver() {
    const InteractionLock lock;
    SoundManager::sharedInstance().playGameOver();
    // Read once, so that the payment, the events and the panel name the same coins.
    const int score = game->score, coins = game->coins;
    VorlanManager::sharedInstance().trackEvent("MINIGAME_GAMEOVER", miniGame->eventDictionary());
    eventAccount();
    trackDNAEvent("miniGameGameOver", score, coins);

    // Compared before setBestScore takes the score: 120 against a best of 100 is a record, but
    // would not be against itself. Equalling the best is none.
    successAlertView->newRecord = score > miniGame->bestScore;
    miniGame->setBestScore(score);
    WorldManager& world = WorldManager::sharedInstance();
    world.user->addCoins(coins);
    world.persistMiniGameDescriptor(miniGame);
    // Sends bestScore as setBestScore left it, not the score of this round.
    GameServiceManager::sharedInstance().reportScore(miniGame->bestScore, miniGame->leaderboardKey, true);
    VorlanManager::sharedInstance().trackGameEconomyEvent("minigame_summary", "earned", "cash", coins, "minigame",
                                                          miniGame->name);

    successAlertView->setTheme(game->theme);
    successAlertView->setStars(-1);
    successAlertView->setCoins(coins);
    successAlertView->setTitle(localized("tip.gameover"));
    successAlertView->setActions(SuccessAlertViewActionTypeRestart, SuccessAlertViewActionTypeQuit);
    successAlertView->show(panelDelay);
}

// From the panel the round is already reported as over, so only a quit out of the game itself
// counts as abandoned.
void MiniGameScene::quitInternal(bool fromPopup) {
    if (!fromPopup) trackDNAEvent("miniGameAbandoned", currentScore());
    leave();
}

void MiniGameScene::willLeave() {
    Events::post(Notifications::miniGameSceneWillBeHidden, this);
}

void MiniGameScene::trackPlaying() {
    // Comes first, so that both events describe the descriptor after this play.
    miniGame->play();
    VorlanManager::sharedInstance().trackEvent("MINIGAME_PLAY", miniGame->playEventDictionary());
    trackDNAEvent("miniGameStarted", 0);
}

// Where both maps have a key, the mini game's entry replaces the global one. A game over with 0
// coins still sends coinsEarned; starting and abandoning use the default of -1 and leave it out.
void MiniGameScene::trackDNAEvent(const std::string& name, int score, int coins) {
    ValueMap parameters = ApplicationUtils::mergeValueMaps(WorldManager::sharedInstance().globalEventParameters(),
                                                           miniGame->dnaEventDictionary(score));
    if (coins >= 0) parameters["coinsEarned"] = coins;
    VorlanManager::sharedInstance().trackEvent(name, parameters);
}

void MiniGameScene::eventAccount() {
    // Numbers start at 1 here: a type of value 0 is sent as num_1.
    VorlanManager::sharedInstance().trackEvent(
        "self_mini", ValueMap{{"type", format("num_%d", miniGame->type + 1)}, {"score", currentScore()}});
}
