#pragma once

#include "engine/Widget.h"
#include "foundation/FrameCompatible.h"
#include "ui/LockedContentLayerDelegate.h"

#include <rapidjson/document.h>
#include <string>
#include <vector>

class BackgroundColorView;
class ElementCountView;
class OnlineMiniGameDescriptor;
class OnlinePopupRoomDelegate;
class Theme;
struct DuelRoomContentRow;

// The card of a duel room: what it costs, what it pays, and its levels.
class OnlinePopupRoom : public Widget, public FrameCompatible, public LockedContentLayerDelegate {
public:
    static OnlinePopupRoom* create() { return make<OnlinePopupRoom>(); }
    bool init() override;
    void setContent(const DuelRoomContentRow& row);  // before the frame, like the descriptor
    void setFrame(Rect frame) override;              // once

    void playAction();
    void updateStats();
    void updateLock();
    void lockedContentLayerIsUnlockedFromOutside(LockedContentLayer*) override;  // in a match
    void announce();                                                             // once, if it has opened

    // Of all the room's files. Each entry has an "id", in "tr" how many shots both have, and the level in "j".
    void loadLevels();                                  // once
    int randomLevel() const;                            // the "id" of one of them
    const rapidjson::Value& levelWithID(int id) const;  // a null value without one
    std::vector<rapidjson::Document> levels;

    UnownedPtr<OnlinePopupRoomDelegate> delegate = nullptr;
    UnownedPtr<OnlineMiniGameDescriptor> descriptor = nullptr;
    UnownedPtr<Theme> theme = nullptr;
    int index = 0;  // in the lobby
    int entryFee = 0, reward = 0;
    int mode = 0;  // DuelRoomMode
    std::string modeTitle, name;
    std::vector<std::string> levelFiles;

private:
    float addPlayButton();  // tells its top
    float addTitle();       // tells its bottom
    void addReward(float middle);
    void addLock();

    bool isNew = false;
    UnownedPtr<ElementCountView> winsView = nullptr;
    UnownedPtr<BackgroundColorView> rewardBox = nullptr;
    UnownedPtr<LockedContentLayer> lockLayer = nullptr;
};
