#pragma once

#include "ui/PopupView.h"

#include <cstdint>
#include <string>

class CharacterTheme;
class MaskedButtonWithBackground;
class PVPGameOverViewDelegate;
class TitleBarView;

enum DuelResult : std::int32_t {
    DuelResultVictory,
    DuelResultDefeat,
    DuelResultDraw,
    DuelResultForfeit,  // of the opponent
    DuelResultError,
    DuelResultRematchCancelled,
};

// Tells how a duel ended and offers another one. Set the fields before it opens.
class PVPGameOverView : public PopupView {
public:
    static PVPGameOverView* create() { return make<PVPGameOverView>(); }
    bool init() override;
    float layoutContent(float width) override;
    void quitAction() override;
    void update(float seconds) override;  // rocks the rematch button

    UnownedPtr<PVPGameOverViewDelegate> gameOverDelegate = nullptr;
    UnownedPtr<CharacterTheme> opponentCharacter = nullptr;
    std::string playerName, opponentName;
    std::int32_t rewardCoins = 0, price = 0;  // what was won, and what another match costs
    std::int32_t resultCode = DuelResultVictory;

    void buttonAction(Object* button);
    void applyDelayedIndex();
    void cancelDelayedIndex() { delayedButton = nullptr; }
    void wobbleRematchButton();  // the opponent wants a rematch
    void updateRematchButton();  // as at first

    UnownedPtr<MaskedButtonWithBackground> replayButton = nullptr, rematchButton = nullptr;

private:
    float addButtons(float width);  // each part tells its top
    float addReward(float y, float width);
    float addPortraits(float y, float width);
    float addResult(float y, float width);
    float addTitleBar(float y, float width);
    MaskedButtonWithBackground* createButton(const char* textKey, float width, float& height);

    UnownedPtr<TitleBarView> titleBar = nullptr;
    float wobbleStep = 0;  // degrees a frame
    std::int32_t wobbleCounter = 0;
    bool delayGranted = false;
    UnownedPtr<Object> delayedButton = nullptr;
};
