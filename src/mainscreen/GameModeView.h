#pragma once

#include "mainscreen/ModeView.h"

class MaskedButtonWithBackground;
class SeasonDescriptor;
class WorldDescriptor;

// A card that leads into the levels of a world, or of a season: at once to the right one, or to the
// list of them. It counts their stars.
class GameModeView : public ModeView {
public:
    static GameModeView* create() { return make<GameModeView>(); }
    void createElements() override;
    float getCount() override;
    void layoutCount() override;

    void playLastLevel();  // the newest open one; a random one of a finished world
    void openLevelList();
    void openRewardList();  // the gifts of the season

    UnownedPtr<WorldDescriptor> world = nullptr;
    UnownedPtr<SeasonDescriptor> season = nullptr;  // without a world
    bool isMissions = false;                        // always leads to the list
    bool hasLargePlayText = false;                  // as a season has
    bool isThemed = false;                          // buttons in the first theme's colours

private:
    WorldDescriptor* levels() const;  // the world or the season; null without both

    MaskedButtonWithBackground* createPlayButton();
    MaskedButtonWithBackground* addListButton(const MaskedButtonWithBackground* play);
    void addGiftsButton();

    UnownedPtr<Label> titleLabel = nullptr;
    float textSize = 0;
};
