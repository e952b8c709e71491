#pragma once

#include "mainscreen/ModeView.h"

#include <cstdint>
#include <functional>

class BackgroundColorView;
class OnlineMiniGameDescriptor;
class WorldDescriptor;

enum ModeButtonKind : std::int32_t {
    ModeButtonKindPlay,  // a play button, with the count above it
    ModeButtonKindTap,   // a tap anywhere; the title stands in the middle
};

// A card that knows by itself what a mode can show: stars or wins, how many play it online, and
// the time until the next VIP level.
class ModeButton : public ModeView {
public:
    static ModeButton* create() { return make<ModeButton>(); }
    void createElements() override;
    float getCount() override;
    void layoutCount() override;
    void OnButtonClicked(Object* sender);

    void updateInfo();  // who plays online, once the server's time is known
    void layoutInfoLabel();
    static int playersOnline(std::int64_t date);  // in thousands; the date alone decides
    void startVIPTimer();                         // after the frame is set, and when progress may have changed

    ModeButtonKind kind = ModeButtonKindPlay;
    UnownedPtr<WorldDescriptor> world = nullptr;                // whose stars count
    UnownedPtr<OnlineMiniGameDescriptor> onlineGame = nullptr;  // or whose wins
    std::function<void(Object* sender)> tapCallback;

protected:
    void layoutBadge() override;

private:
    void addPlayButton();

    UnownedPtr<TextMaskedButtonWithBackground> playButton = nullptr;
    UnownedPtr<Label> titleLabel = nullptr, infoLabel = nullptr;
    UnownedPtr<BackgroundColorView> infoPill = nullptr;
    std::string infoText;
};
