/*
 * Runs a duel's turns from the announcement to the local player's decision, and reports the end of
 * the match. State changes go through updateSimulationState, which also starts a turn or ends the
 * aim. Both a lifted finger and a timer that has run out lead to completePlaying with a turn; it
 * passes through Played to one of the waiting states and then tells the delegate. drawGame runs
 * once a frame and decides by the state whether the timer, the world or the replay moves on.
 */
#include "minigames/DuelGameView.h"

#include "ads/VorlanManager.h"
#include "engine/Actions.h"
#include "engine/Touch.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/Polygon.h"
#include "minigames/DuelGameViewDelegate.h"
#include "minigames/EmojiBar.h"
#include "minigames/EmojiBubble.h"
#include "minigames/MultiplayerAnimatedInfoMessage.h"
#include "play/Killer.h"
#include "play/ShootPowerIndicator.h"
#include "play/Victim.h"
#include "services/LocalizationManager.h"
#include "services/SoundManager.h"
#include "ui/BackgroundColorView.h"

using enum DuelStepSimulationState;

namespace {

constexpr int overlayOrder = -10;  // in the HUD, below the aim
constexpr int emojisInTurn = 10;

constexpr float turnFrames = 600;
constexpr float lastSeconds = 0.3f;  // of the turn, when the clock ticks faster
constexpr int slowTick = 50, fastTick = 15;

}  // namespace

DuelGameView::DuelGameView() = default;

DuelGameView::~DuelGameView() {
    // The message may outlive this view and must not call back into it.
    if (infoMessage) infoMessage->delegate = nullptr;
}

bool DuelGameView::init() {
    if (!GameView::init()) return false;
    overlayNode = Node::create();
    overlayNode->setContentSize(viewSize);
    hudNode->addChild(overlayNode, overlayOrder);
    for (DuelPlayer* player : players()) overlayNode->addChild(player->emojiBubble = EmojiBubble::create());

    emojiBar = EmojiBar::create();
    emojiBar->delegate = this;
    for (int i = 0; i < emojiCount; ++i) emojiBar->addEmoji(emojiPicture(i));
    hudNode->addChild(emojiBar, controlsOrder);

    hideSkip = hideReset = fixedShots = true;
    updateButtonVisibility();
    return true;
}

void DuelGameView::resetValues() {
    GameView::resetValues();
    matchOver = false;
    lastImpactStep = 0;
    updateSimulationState(Loaded);
}

void DuelGameView::destroyWorld() {
    // References to shapes are dropped before the base class destroys the world they belong to.
    clearSteps();
    explosionList.clear();
    for (DuelPlayer* player : players()) {
        player->shooter.reset();
        player->body.reset();
    }
    GameView::destroyWorld();
}

void DuelGameView::setPlayers(int localPlayer, const std::string& name1, const std::string& name2) {
    playerIndex = localPlayer;
    player1.name = name1;
    player2.name = name2;
    texturesNeedRebuild = true;
}

void DuelGameView::startPVP() {
    updateSimulationState(Aiming);
}

// The state is set first, so that what is called here already sees the new one. Each call with
// Aiming starts a fresh turn, even if the state was Aiming before.
void DuelGameView::updateSimulationState(DuelStepSimulationState newState) {
    state = newState;
    if (state == Aiming) startTurn();
    if (state == Played) endAim(aimingTouch);
}

void DuelGameView::startTurn() {
    emojisLeft = emojisInTurn;
    for (DuelPlayer* player : players()) player->emojiBubble->clear();

    // While this message is there, canAim refuses and runTimer stands still, so the announcement
    // costs no time to aim.
    infoMessage = MultiplayerAnimatedInfoMessage::create();
    infoMessage->delegate = this;
    infoMessage->show(localized("multiplayer.duel.turn"), theme);

    resetTimerDrawing();
    framesToNextTick = 0;
    timerValue = 1;
}

void DuelGameView::multiplayerAnimatedInfoMessageDidHide(MultiplayerAnimatedInfoMessage* message) {
    // A message from an earlier turn may hide late and must not clear the present one.
    if (message == infoMessage) infoMessage.reset();
}

bool DuelGameView::canAim() const {
    return state == Aiming && !infoMessage && GameView::canAim();
}

void DuelGameView::onTouchEnded(Touch* touch, Event*) {
    // A touch that was not aiming fires nothing. Otherwise the line is brought to the last
    // position before the shot is read from it.
    if (!endAim(touch)) return;
    updateShootLine(touch->position);
    completePlaying();
}

// The shot goes where the aim line points, also when time runs out on a finger that stands still.
void DuelGameView::completePlaying() {
    if (state != Aiming) return;
    const float power = grenadeAmmunition ? shootPowerIndicator->power : 0;
    completePlaying({.angle = -aimLine->rotation, .power = power});
}

void DuelGameView::completePlayingNoTime() {
    if (state != Aiming) return;
    // A finger that still aims shoots; without one the turn is completed as didNotShoot, so that
    // the other player gets an answer either way.
    touchState == aiming ? completePlaying() : completePlaying({.didNotShoot = true});
}

// What player 2 decided here is for the owner to keep.
void DuelGameView::completePlaying(const DuelTurnDescriptor& turn) {
    // Played ends the aim and Waiting follows at once. The delegate comes last, so it finds the
    // view already waiting and may set the opponent's arm.
    updateSimulationState(Played);
    if (playerIndex == 1) player1.turn = turn;
    updateSimulationState(playerIndex == 1 ? WaitingAsPlayer1 : WaitingAsPlayer2);
    if (duelDelegate) duelDelegate->duelGameViewDidPlay(this, turn);
}

bool DuelGameView::opponentArmAngleCanBeSet() const {
    return state == WaitingAsPlayer1 || state == WaitingAsPlayer2 || state == Aiming;
}

void DuelGameView::delegateFinish(float delay) {
    // Over is set at once although the delegate hears of it after the delay, so a second call in
    // between changes nothing.
    if (state == Over) return;
    clearSteps();  // of a turn that is broken off
    updateSimulationState(Over);
    run(Actions::sequence({Actions::delay(delay), Actions::call([this] { delegateFinishInternal(0); })}));
}

void DuelGameView::delegateFinishInternal(float) {
    if (duelDelegate) duelDelegate->duelGameViewFinish(this);
}

void DuelGameView::ButtonActionQuit() {
    if (!matchOver) GameView::ButtonActionQuit();
}

bool DuelGameView::canSendEmojis() const {
    // While the player aims, the finger belongs to the shot; before and after that in the turn,
    // emojis are free. Loaded and Played allow none.
    return state == Aiming ? touchState != aiming : state != Loaded && state != Played;
}

void DuelGameView::emojiBarSendEmoji(EmojiBar*, int index) {
    // Ten in each turn, filled up again by startTurn. The opponent's are not counted here.
    if (emojisLeft < 1 || !canSendEmojis()) return;
    --emojisLeft;
    localPlayer().emojiBubble->addEmoji(index);
    VorlanManager::sharedInstance().trackEvent("DUEL_SEND_EMOJI", ValueMap{{"emoji", index}});
    if (duelDelegate) duelDelegate->duelGameViewDidSendEmoji(this, index);
}

void DuelGameView::showOpponentEmoji(int index) {
    opponent().emojiBubble->addEmoji(index);
}

void DuelGameView::drawGame() {
    // The world also moves on after the match, while the recorded steps are played in Replaying
    // alone.
    if (state == Replaying || state == Over) stepWorld();
    if (state == Replaying) stepSimulation();
    throwBlood();
    overlayBob.next();
    overlayNode->setPosition(0, overlayBob.value);
    drawField();
    waitingBubble->setVisible(state == WaitingAsPlayer1 || state == WaitingAsPlayer2);
    aimingBubble->setVisible(state == Aiming);
    emojiBar->setVisible(touchState != aiming);
    if (state == Aiming) runTimer();
}

void DuelGameView::runTimer() {
    if (infoMessage) return;
    // A full turn takes 600 frames. The clock ticks in the first of them, then every 50, and every
    // 15 once the value is below 0.3, about the last 180 frames.
    timerValue -= 1 / turnFrames;
    if (framesToNextTick <= 0) {
        framesToNextTick = timerValue >= lastSeconds ? slowTick : fastTick;
        soundManager->playTimer();
    }
    --framesToNextTick;
    timerValue > 0 ? drawTimer() : completePlayingNoTime();
}
