#pragma once

#include "engine/Color.h"
#include "foundation/AutoreverseValue.h"
#include "minigames/DuelPlayer.h"
#include "minigames/EmojiBarDelegate.h"
#include "minigames/MultiplayerAnimatedInfoMessageDelegate.h"
#include "play/GameView.h"

#include <array>
#include <map>
#include <set>

class DuelGameViewDelegate;
class EmojiBar;
class MultiplayerAnimatedInfoMessage;

enum class DuelStepSimulationState : std::int32_t {
    Loaded,
    WaitingAsPlayer1,  // for the opponent's turn
    WaitingAsPlayer2,
    Aiming,
    Played,  // about to wait
    Simulating,
    Replaying,
    Over,
};

// Two shooters in one level, who aim at the same time. Both shots of a turn are simulated in one go
// and then shown; the first hit decides the match.
//
// The owner sets who plays, loads a level and starts the first turn. When the local player has
// decided, it sets the opponent's turn. Player 1's phone then starts the simulation, and player 2's
// shows what that one has recorded: two phones of different sizes could see different winners. A duel
// level's entry has in "shots" a turn that wins for each player, as DuelTurnDescriptor writes it.
class DuelGameView : public GameView, public MultiplayerAnimatedInfoMessageDelegate, public EmojiBarDelegate {
public:
    // DuelGameView.cpp: turns, from the announcement to the decision
    static DuelGameView* create() { return make<DuelGameView>(); }
    DuelGameView();
    ~DuelGameView() override;
    bool init() override;
    void resetValues() override;
    void destroyWorld() override;

    // Before the level is loaded. Without a name stands "name1" or "name2".
    void setPlayers(int localPlayer, const std::string& name1, const std::string& name2);
    std::array<DuelPlayer*, 2> players() { return {&player1, &player2}; }
    DuelPlayer& localPlayer() { return playerIndex == 1 ? player1 : player2; }
    DuelPlayer& opponent() { return playerIndex == 1 ? player2 : player1; }
    DuelPlayer player1, player2;  // from the level, in its order
    int playerIndex = 1;          // who plays on this phone

    void startPVP();  // the first turn; not while the scene still slides in
    void stopPVP() {}
    void readOpponentData() {}
    bool checkError() const { return false; }
    void updateSimulationState(DuelStepSimulationState newState);
    void completePlaying();        // with the current aim
    void completePlayingNoTime();  // without a shot, unless the player aims
    void completePlaying(const DuelTurnDescriptor& turn);
    bool opponentArmAngleCanBeSet() const;
    void delegateFinish(float delay = 0);  // in seconds
    void delegateFinishInternal(float);

    DuelGameViewDelegate* duelDelegate = nullptr;
    DuelStepSimulationState state = DuelStepSimulationState::Loaded;
    bool matchOver = false;  // decided, perhaps not seen yet

    bool canAim() const override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void drawGame() override;
    void ButtonActionQuit() override;
    void multiplayerAnimatedInfoMessageDidHide(MultiplayerAnimatedInfoMessage* message) override;

    // What levels have and duels have not
    bool hideTutorial() override { return true; }
    bool levelComplete() override { return false; }
    bool shouldShowResetBar() override { return false; }

    // Emojis show above the head of who sends them.
    bool canSendEmojis() const;
    void emojiBarSendEmoji(EmojiBar* bar, int index) override;
    void showOpponentEmoji(int index);
    int emojisLeft = 0;  // in this turn
    EmojiBar* emojiBar = nullptr;

    ForwardRefPtr<MultiplayerAnimatedInfoMessage> infoMessage;  // while a turn is announced
    float timerValue = 0;                                       // the time to aim, from 1 to 0
    int framesToNextTick = 0;

private:
    void startTurn();
    void runTimer();

public:
    // DuelGameView_players.cpp: who stands in the level, and the bubbles that tell about them
    void layoutElements() override;
    void createInitialElements() override;
    void createTextures() override;
    void createGrenadeTextureAndTrailerForWeapon(Weapon* weapon, CharacterTheme* skin) override;
    void drawShooters() override;
    void resetTimerDrawing();

    // The local player is red, whichever side that is.
    Color colorOf(const DuelPlayer& player) const;
    const Utils::GradientManager& gradientOf(const DuelPlayer& player) const;

    ForwardRefPtr<Node> overlayNode;  // what floats above the heads
    AutoreverseValue overlayBob;
    BackgroundColorView *waitingBubble = nullptr, *aimingBubble = nullptr;

private:
    CharacterTheme* skinOf(const CutElement* element) const override;
    void placeCharacter(const CutElement* element, float height, Point place) override;
    void placeBubbles();
    void createPlayerIndicatorTexture(DuelPlayer& player);
    BackgroundColorView* createTextBubbleTexture(const std::string& text, Color color, float height, Node* parent,
                                                 float extraWidth = 0);
    void createTimer();
    void drawTimer();

    Size indicatorSize;
    float bubbleHeight = 0, timerRadius = 0;
    DrawNode* timerDial = nullptr;  // in the aiming bubble
    int timerSegmentsDrawn = 0;
    Point timerHand;
    Color playerColour;  // of the shooter that is being made

public:
    // DuelGameView_simulation.cpp: both shots, step by step into records; nothing is drawn or heard
    void simulate();
    void startSimulation();  // and shows it
    void createSteps();
    void clearSteps();
    void beginContact(Box2DWorld* world, b2Contact* contact) override;
    void preSolveContact(Box2DWorld* world, b2Contact* contact, const b2Manifold* old) override;
    bool contactIsEnabled(b2Contact* contact) const;
    bool ignoreGrenadeAndVictimContact(const Grenade* grenade, const Victim* victim) const;

    int simulationStep = 0;
    RefList<Shapes::Shape> explosionList;  // what breaks or explodes next

private:
    void shoot(DuelPlayer& player);
    void simulateFrame();
    void burnFuses();
    void breakShapes();
    void blowUp(const Shapes::Shape* shape);
    void removeShots();
    void hitShape(CuttableComposedShape* shape, DuelPlayer& shooter);
    void hitPart(KillablePart* part, DuelPlayer& shooter, b2Contact* contact);
    void record(DuelPlayer& player, DuelStepType type, Point center);
    DuelPlayer* shooterOf(const Shapes::Shape* shot);
    DuelPlayer& enemyOf(const DuelPlayer& player) { return &player == &player1 ? player2 : player1; }
    bool isHit(const DuelPlayer& player);  // by the shots on record

    std::map<const Shapes::Shape*, int> hitCounts;  // of this simulation
    std::set<const Shapes::Shape*> handledShapes;   // broken in it; bullets fly through them

public:
    // DuelGameView_replay.cpp: the outcome, and the records shown frame by frame
    void playSimulation();
    ValueMap recordedSteps() const;                            // for the other phone
    bool playRecordedSteps(const rapidjson::Value& recorded);  // there; false when they are damaged
    void stepSimulation();
    void endSimulation();
    void grenadeExplosion(DuelPlayer& player);
    void destroyElements(const DuelSteps& steps);
    void addImpacts(const DuelSteps& steps);

private:
    void reportOutcome();
    void showShot(DuelPlayer& player);
    int lastImpactStep = 0;
};
