/*
 * Plays an online duel between the game view and the connection. Both sides send their turn; the
 * first player simulates once both turns are there and sends the recorded steps, which the second
 * player plays back. A shared turn number keeps messages of other turns out. An ending is first
 * concluded, which settles coins and statistics, and then shown in a popup that leads to a
 * rematch, another duel or the lobby. The opponent may leave at any stage, so the handlers check
 * what is on screen before they act.
 */
#include "scenes/DuelScene.h"

#include "ads/VideoGateway.h"
#include "ads/VorlanManager.h"
#include "foundation/InteractionsManager.h"
#include "minigames/DuelGameView.h"
#include "minigames/OnlinePopup.h"
#include "minigames/OnlinePopupRoom.h"
#include "minigames/PVPGameOverView.h"
#include "services/Doors.h"
#include "services/GameServiceManager.h"
#include "services/Json.h"
#include "services/LocalizationManager.h"
#include "services/Placeholders.h"
#include "services/SoundManager.h"
#include "themes/ThemeManager.h"
#include "ui/LoadingLayerView.h"
#include "ui/LoadingLayerViewPage.h"
#include "ui/MaskedButtonWithBackground.h"
#include "world/LevelDescriptor.h"
#include "world/OnlineMiniGameDescriptor.h"
#include "world/UserDescriptor.h"
#include "world/WorldManager.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int levelID = 1, usualBullets = 3;

// In the order of DuelResult
const struct {
    const char* text;
    // The amount of the room that is credited; null pays nothing.
    int OnlinePopupRoom::*coins;
    // Null leaves the statistics alone: a rematch that fell through is no match played.
    void (DuelScene::*count)();
    const char* economyContext;
    bool isVictory = false;
} outcomes[] = {
    {"Victory", &OnlinePopupRoom::reward, &DuelScene::addVictory, "duel_summary", true},
    {"Defeat", nullptr, &DuelScene::addDefeat, nullptr},
    {"Draw", &OnlinePopupRoom::entryFee, &DuelScene::addDraw, "duel_summary"},
    {"Forfait", &OnlinePopupRoom::reward, &DuelScene::addVictory, "duel_summary", true},
    {"Error", nullptr, &DuelScene::addDefeat, nullptr},
    {"Rematch Error", &OnlinePopupRoom::entryFee, nullptr, "duel_refund"},
};

// The opponent chose it himself.
std::string inOneShortLine(std::string name) {
    // A UTF-8 letter takes at most 4 bytes, so 20 proper letters fit into 80. The byte limit cuts
    // names that are padded with stray continuation bytes.
    constexpr int mostLetters = 20, mostBytes = 4 * mostLetters;
    // Runs before the blank test, so a name made of line breaks alone also ends up as "?".
    std::ranges::replace_if(
        name, [](unsigned char letter) { return letter < ' '; }, ' ');
    if (name.find_first_not_of(' ') == std::string::npos) return "?";
    int letters = 0;
    for (int i = 0; i < static_cast<int>(name.size()); ++i) {
        // Continuation bytes have the form 10xxxxxx. Cutting where a letter begins keeps the one
        // before whole: of 21 two-byte letters the first 40 bytes stay.
        const bool beginsLetter = (name[i] & 0xc0) != 0x80;
        if ((beginsLetter && ++letters > mostLetters) || i == mostBytes) return name.substr(0, i) + "…";
    }
    return name;
}

std::string playerName() {
    return localized("operation.leaderboard.me");
}

}  // namespace

DuelScene::DuelScene() = default;
DuelScene::~DuelScene() = default;

bool DuelScene::init() {
    if (!PlayScene::init()) return false;
    duelView = DuelGameView::create();
    duelView->delegate = this;
    duelView->duelDelegate = this;
    duelView->layout();
    host(duelView);
    return true;
}

void DuelScene::initialize(float) {
    // Held until this method returns, so no touch gets in while the match is being set up.
    const InteractionLock lock;
    DuelConnection::current().delegate = this;
    // With index 1 the local player's name goes first, otherwise the opponent's does.
    const bool isFirst = opponent.playerIndex == 1;
    duelView->setPlayers(opponent.playerIndex, isFirst ? playerName() : opponent.name,
                         isFirst ? opponent.name : playerName());
    prepareGameView();
}

void DuelScene::prepareGameView() {
    duelView->setCurrentTheme(room->theme);
    const rapidjson::Value& level = room->levelWithID(levelID);
    const int bullets = LevelDescriptor::shotTargetOf(level);
    // A level without a shot target reports 0 and gets the usual three bullets.
    duelView->perfectShots = bullets ? bullets : usualBullets;
    duelView->loadLevel(Json::member(level, "j"));
    VorlanManager::sharedInstance().trackEvent("DUEL_AVAILABLE_BULLETS",
                                               ValueMap{{"level", levelID}, {"bullets", duelView->perfectShots}});
}

void DuelScene::onEnterTransitionFinished() {
    PlayScene::onEnterTransitionFinished();
    startMatch();
}

// Unless the opponent has gone already.
void DuelScene::startMatch() {
    // Called when the scene has entered and again when the mask has opened for a rematch. breakOff
    // takes the view out of Loaded, so a match that ended before it began is not started.
    if (duelView->state == DuelStepSimulationState::Loaded) duelView->startPVP();
}

// A turn

void DuelScene::duelGameViewDidPlay(DuelGameView*, const DuelTurnDescriptor& turn) {
    // The own turn is stored before the check, since the simulation may start at once if the
    // opponent was quicker.
    duelView->localPlayer().turn = turn;
    DuelConnection::current().sendTurn(numbered(turn.dictionaryRepresentation()));
    simulateWhenBothPlayed();
}

ValueMap DuelScene::numbered(ValueMap message) const {
    message[DuelConnection::turnKey] = turnNumber;
    return message;
}

bool DuelScene::isOfThisTurn(const rapidjson::Value& message) const {
    // A missing number reads as -1 and is compared like any other.
    return Json::integer(Json::member(message, DuelConnection::turnKey), -1) == turnNumber;
}

void DuelScene::duelConnectionDidReceiveTurn(const rapidjson::Value& json) {
    if (!isOfThisTurn(json)) return;
    DuelTurnDescriptor turn;
    turn.loadDictionary(json);
    // This must come before the clamp, which lets NaN through. A turn with an unusable angle or
    // power counts as no shot.
    if (!std::isfinite(turn.angle) || !std::isfinite(turn.power)) turn = {.didNotShoot = true};
    turn.power = std::clamp(turn.power, 0.f, 1.f);
    // Kept aside because it may arrive while the local player is still aiming.
    opponentTurn = turn;
    simulateWhenBothPlayed();
}

void DuelScene::simulateWhenBothPlayed() {
    // Both the own shot and the opponent's turn lead here, and the later of the two gets past. The
    // second player stops at this line and waits for the steps.
    if (duelView->state != DuelStepSimulationState::WaitingAsPlayer1 || !opponentTurn) return;
    takeOpponentTurn();
    duelView->startSimulation();
    // The steps go out under the number of the turn they belong to, so the counter moves on
    // afterwards: turn 4 sends its shot and its steps as 4, then becomes 5.
    DuelConnection::current().sendSteps(numbered(duelView->recordedSteps()));
    ++turnNumber;
}

void DuelScene::duelConnectionDidReceiveSteps(const rapidjson::Value& steps) {
    // Steps are taken just by a second player who is waiting for them, which also drops a repeated
    // message.
    if (duelView->state != DuelStepSimulationState::WaitingAsPlayer2 || !isOfThisTurn(steps)) return;
    takeOpponentTurn();
    ++turnNumber;
    if (!duelView->playRecordedSteps(steps)) duelView->startSimulation();  // from both turns, as he did
}

// For a turn that got lost the steps are enough: only his arm doesn't move.
void DuelScene::takeOpponentTurn() {
    duelView->opponent().turn = opponentTurn.value_or(DuelTurnDescriptor{.didNotShoot = true});
    // Emptied so that the next simulation waits for a fresh turn.
    opponentTurn.reset();
}

void DuelScene::duelGameViewDidSendEmoji(DuelGameView*, int index) {
    DuelConnection::current().sendEmoji(index);
}

void DuelScene::duelConnectionDidReceiveEmoji(int index) {
    duelView->showOpponentEmoji(index);
}

// The results

void DuelScene::duelGameViewVictory(DuelGameView*) {
    conclude(DuelResultVictory);
}

void DuelScene::duelGameViewDefeat(DuelGameView*) {
    conclude(DuelResultDefeat);
}

void DuelScene::duelGameViewDraw(DuelGameView*) {
    conclude(DuelResultDraw);
}

void DuelScene::duelGameViewForfait(DuelGameView*) {
    conclude(DuelResultForfeit);
}

void DuelScene::duelGameViewError(DuelGameView*) {
    conclude(DuelResultError);
}

void DuelScene::duelGameViewRematchError(DuelGameView*) {
    conclude(DuelResultRematchCancelled);
}

void DuelScene::conclude(int newResult) {
    // The result is the index into the table, so a new DuelResult needs a row at the same place.
    const auto& outcome = outcomes[newResult];
    trackPlayEvent(outcome.text);
    prepareGameOver();
    result = newResult;
    WorldManager& world = WorldManager::sharedInstance();
    // A victory or forfeit earns the reward, a draw or cancelled rematch gives back the entry fee,
    // and a defeat or error yields 0.
    coinsEarned = outcome.coins ? room->*outcome.coins : 0;
    if (coinsEarned > 0) world.user->addCoins(coinsEarned);
    if (outcome.count) (this->*outcome.count)();
    // Stored after the count above, so that the saved record includes this match.
    world.persistOnlineMiniGameDescriptor(room->descriptor);
    victory = outcome.isVictory;
    if (outcome.economyContext)
        OnlinePopup::trackGameEconomyDuelEvent(outcome.economyContext, "earned", "cash", coinsEarned);
}

void DuelScene::addVictory() {
    room->descriptor->setWins(room->descriptor->wins() + 1);
}

void DuelScene::addDefeat() {
    room->descriptor->setLoses(room->descriptor->loses() + 1);
}

void DuelScene::addDraw() {
    room->descriptor->setDraws(room->descriptor->draws() + 1);
}

void DuelScene::duelGameViewFinish(DuelGameView*) {
    SoundManager& sounds = SoundManager::sharedInstance();
    // victory, result and coinsEarned were set by conclude, which therefore has to run before the
    // view finishes.
    victory ? sounds.playVictoryStar() : sounds.playShouldReset();
    const OnlineMiniGameDescriptor* duel = room->descriptor->parent;
    // The leaderboard gets the wins of the parent descriptor, not those of this room.
    GameServiceManager::sharedInstance().reportScore(duel->wins(), duel->leaderboardKey, true);
    showResult();
}

void DuelScene::showResult() {
    resultPopup = PVPGameOverView::create();
    resultPopup->gameOverDelegate = this;
    resultPopup->opponentCharacter = ThemeManager::sharedInstance().characterForType(opponent.character);
    resultPopup->playerName = playerName();
    resultPopup->opponentName = opponent.name;
    resultPopup->resultCode = result;
    resultPopup->rewardCoins = coinsEarned;
    resultPopup->price = room->entryFee;
    resultPopup->setTheme(room->theme);
    resultPopup->open();
    updateRematchButton();
}

void DuelScene::updateRematchButton() {
    resultPopup->updateRematchButton();
    // An absent opponent outweighs his earlier wish for a rematch: the button is disabled and does
    // not wobble.
    if (endingWithoutOpponent) {
        resultPopup->rematchButton->setEnabled(false);
    } else if (opponentWantsRematch) {
        resultPopup->wobbleRematchButton();
    }
}

// The opponent goes

void DuelScene::duelConnectionDidLeave() {
    opponentGoes(DuelResultForfeit);
}

void DuelScene::duelConnectionDidFail() {
    opponentGoes(DuelResultError);
}

void DuelScene::opponentGoes(int ending) {
    // Remembered in every case, because a popup that opens later reads it to disable its rematch
    // button.
    endingWithoutOpponent = ending;
    if (waitingLayer) {
        // He went while a rematch was awaited. The fee comes back through the cancelled result,
        // and a new popup replaces the old one to show it.
        endWaiting();
        conclude(DuelResultRematchCancelled);
        resultPopup->hideStatic();
        showResult();
    } else if (resultPopup) {
        // The match is already settled, so neither coins nor statistics change.
        updateRematchButton();
    } else if (!duelView->matchOver) {
        // The match was still running and ends with the given result, which is settled before the
        // view is told to finish.
        conclude(ending);
        breakOff();
    }
}

void DuelScene::breakOff() {
    // Set first, so that a second report of his leaving does not conclude the match again.
    duelView->matchOver = true;
    duelView->updateSimulationState(DuelStepSimulationState::Played);  // an aim ends
    duelView->delegateFinish();
}

// The ways on

bool DuelScene::pVPGameOverViewRematch(PVPGameOverView*) {
    // A second press while waiting must not take the fee again.
    if (waitingLayer) return true;
    // The fee is taken before asking. It returns if the request is cancelled or the opponent goes.
    if (!WorldManager::sharedInstance().user->spendCoins(room->entryFee)) return false;
    action = "Rematch";
    waitForRematch();
    return true;
}

void DuelScene::waitForRematch() {
    ++rematchCount;
    waitingStart = ApplicationUtils::getCurrentTime();
    waitingLayer = LoadingLayerView::create();
    waitingLayer->show();
    waitingLayer->pushPage(LoadingLayerViewPage::cancelableLoadingPage(
        fillPlaceholders(localized("multiplayer.duel.waiting"), {opponent.name}), [this] { cancelRematch(); }));
    // Asked last, because the handlers of the answer ignore it unless the waiting layer is there.
    DuelConnection::current().askRematch();
}

void DuelScene::cancelRematch() {
    trackRematchQueueEvent(OnlinePopup::cancelQueueEventValue(ApplicationUtils::timeIntervalBetweenOldAndRecentDate(
                               waitingStart, ApplicationUtils::getCurrentTime())),
                           rematchCount);
    // The layer stays up until the connection confirms. A rematch that begins in the meantime
    // still finds it and goes ahead.
    waitingLayer->pushPage(LoadingLayerViewPage::activityOnlyPage());
    DuelConnection::current().cancel();
}

void DuelScene::duelConnectionDidCancel() {
    // Once the waiting has ended, the fee was either refunded or used for a rematch, so a late
    // confirmation pays nothing.
    if (!waitingLayer) return;
    WorldManager::sharedInstance().user->addCoins(room->entryFee);
    endWaiting();
}

void DuelScene::endWaiting() {
    waitingLayer->hide();
    waitingLayer.reset();
}

void DuelScene::opponentAsksRematch(bool asks) {
    opponentWantsRematch = asks;
    // The wish may come before the popup is open; showResult then applies it.
    if (resultPopup) updateRematchButton();
}

// Only now the fee is stored: whoever stops the game while he waits keeps it.
void DuelScene::duelConnectionDidBeginRematch() {
    if (!waitingLayer) return;
    WorldManager::sharedInstance().persistUserDescriptor(WorldManager::sharedInstance().user);
    endWaiting();
    // Otherwise the next popup would wobble for a wish that has already been met.
    opponentWantsRematch = false;
    resultPopup->hide();
    // With the popup gone, an opponent who leaves from now on is handled as leaving a match.
    resultPopup = nullptr;
    duelView->changeBehindMask(
        [this] {
            prepareGameView();
            // If he left while the mask was closing, the old match was possibly still marked as
            // over and the ending was merely noted. It is acted on now that the new level is
            // loaded, and startMatch then finds nothing to start.
            if (endingWithoutOpponent) opponentGoes(*endingWithoutOpponent);
        },
        [this] { startMatch(); });
}

bool DuelScene::pVPGameOverViewReplay(PVPGameOverView*) {
    // This just asks whether the fee can be paid; going on to another duel is left to the lobby.
    if (!WorldManager::sharedInstance().user->canSpendCoin(room->entryFee)) return false;
    quitGame(true);
    return true;
}

void DuelScene::pVPGameOverViewQuit(PVPGameOverView*) {
    quitGame(false);
}

bool DuelScene::pVPGameOverViewShouldDelayAction(PVPGameOverView*, bool isRematch) {
    // A rematch still needs the view, so the match is stopped only for the other ways out, before
    // an ad may cover it.
    if (!isRematch) quitMatch();
    return VideoGateway::showGameAd(false);
}

void DuelScene::gameViewQuit(GameView*) {
    // Giving up counts as a defeat. conclude is not run on this path, so the record is stored
    // here.
    addDefeat();
    WorldManager::sharedInstance().persistOnlineMiniGameDescriptor(room->descriptor);
    quitGame(false);
}

void DuelScene::quitMatch() {
    duelView->stopPVP();
}

void DuelScene::quitGame(bool replay) {
    if (waitingLayer) return;  // the rematch may have begun for the other one
    resultPopup = nullptr;
    // Detached before leaving, so that the connection's farewell does not call back into this
    // scene.
    DuelConnection::current().delegate = nullptr;
    DuelConnection::current().leave();
    lobby->updateProgression();
    quitMatch();
    // The lobby is captured by itself, without the scene, which need not exist any longer when
    // this runs.
    leave([lobby = lobby, replay] { replay ? lobby->replayAfterPopup() : lobby->announceRooms(); });
}

// What is reported

void DuelScene::trackPlayEvent(const std::string& resultText) const {
    VorlanManager::sharedInstance().trackEvent("PLAY_DUEL", ValueMap{{"action", action}, {"result", resultText}});
}

void DuelScene::trackRematchQueueEvent(const std::string& reason, int count) {
    VorlanManager::sharedInstance().trackEvent("QUEUE_REMATCH", ValueMap{{"reason", reason}, {"count", count}});
}

void Doors::startDuel(OnlinePopup* lobby, OnlinePopupRoom* room, const DuelOpponent& opponent) {
    SoundManager::sharedInstance().playOpen();
    DuelScene* scene = DuelScene::create();
    scene->lobby = lobby;
    scene->room = room;
    scene->opponent = opponent;
    // Shortened before initialize, which hands the name to the view; the waiting page and the
    // result popup use the same copy.
    scene->opponent.name = inOneShortLine(opponent.name);
    // The level is loaded before the scene enters, while the match itself waits for the end of the
    // transition.
    scene->initialize(0);
    scene->enter();
}
