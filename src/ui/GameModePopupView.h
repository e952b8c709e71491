#pragma once

#include "ui/PopupView.h"

#include <cstdint>
#include <string>

class ContentLockedDescriptor;

// How an announcement shows its picture; the title lies on it.
enum GameModePicture : std::int32_t {
    GameModePictureBand,       // a band out of its middle
    GameModePictureRoom,       // the lower part, with the title in its middle
    GameModePictureOperation,  // the lower part
    GameModePictureWhole,
};

// Announces that something new can be played. Set the fields before it opens.
class GameModePopupView : public PopupView {
public:
    static GameModePopupView* create() { return make<GameModePopupView>(); }
    bool init() override;
    float layoutContent(float width) override;  // in the colours of the theme
    void PlayNow();

    std::string title, text, picture;  // texts are shown in capitals, the picture is a file
    GameModePicture pictureKind = GameModePictureBand;
    bool playNow = false;  // offers to play at once, if the settings want that and the lock is open
    UnownedPtr<ContentLockedDescriptor> lock = nullptr;

private:
    Node* createPicture(float width);
    Label* addTitle(float width);
    Node* createText(float width);
    Node* createPlayNowButton(float width);
};
