#pragma once

#include "ui/HeaderPopupView.h"

#include <cstdint>
#include <memory>
#include <vector>

class SeasonDescriptor;
class TextMaskedButtonWithBackground;
class WorldDescriptor;
class WorldLevelListViewV2;

enum LevelBasedModeType : std::int32_t {
    LevelBasedModeTypeGrenades,
    LevelBasedModeTypeHostages,
    LevelBasedModeTypeBackfire,
    LevelBasedModeTypeMissions,
    LevelBasedModeTypeNormal,
    LevelBasedModeTypeSeason,
    LevelBasedModeTypeSinglePlay,
};

// Lists the levels of a mode. Create it, set the season if it is one, tell the type, and open it.
class LevelBasedModePopup : public HeaderPopupView {
public:
    static LevelBasedModePopup* create() { return make<LevelBasedModePopup>(); }
    static LevelBasedModeType typeOfWorld(int position);
    LevelBasedModePopup();
    ~LevelBasedModePopup() override;
    bool init() override;
    void initWithType(LevelBasedModeType type);  // once
    void layoutFullScreen(Size screen) override;
    void updateForBanners() override;
    void titleBarViewLeftButtonAction(TitleBarView*) override;

    UnownedPtr<SeasonDescriptor> season = nullptr;

private:
    // Missions have a tab for each of their worlds; the other modes have one list and no tab.
    struct Mode {
        WorldDescriptor* world = nullptr;
        WorldLevelListViewV2* list = nullptr;  // a tab's is made when the player first goes there
        TextMaskedButtonWithBackground* tab = nullptr;
    };
    float layoutTabs(float width, float y);
    void tabAction(std::size_t index);
    void updateForCurrentMode();
    static void updateListForBanners(WorldLevelListViewV2* list);
    void updateLists();
    void updateProgression();

    UnownedPtr<WorldDescriptor> world = nullptr;  // whose levels and stars are counted
    std::vector<Mode> modes;
    std::size_t currentMode = 0;
    Rect listFrame;
    std::unique_ptr<InteractionLock> slideLock;
};
