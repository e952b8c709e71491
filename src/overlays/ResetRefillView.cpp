/*
 * Lays out a popup with one button that plays a video for more restarts, and a text above it. A
 * tap goes to the video gateway, whose answer sets the number of restarts and runs quitAction(),
 * which reports that number to the delegate and hides the popup. Without restarts to offer, a
 * timer takes the same way out and reports 0. videoRefill has to be set before the layout, which
 * reads it.
 */
#include "overlays/ResetRefillView.h"

#include "ads/VideoGateway.h"
#include "ads/VorlanManager.h"
#include "engine/Label.h"
#include "engine/Scene.h"
#include "engine/Sprite.h"
#include "foundation/ScreenManager.h"
#include "overlays/ResetRefillViewDelegate.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "themes/Theme.h"
#include "ui/BackgroundColorView.h"
#include "ui/MaskedButtonWithBackground.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/Stripes.h"

#include <cmath>

namespace {

constexpr float marginPart = 0.3f;                       // of the close button
constexpr float buttonWidth = 0.5f, buttonRatio = 0.8f;  // of what the margins leave; height to width
constexpr float textSize = 24;
constexpr float closeDelay = 0.3f;  // seconds

constexpr Color black{0, 0, 0, 1}, stripeColor{1, 1, 1, 0.25f};
constexpr float pressedShade = -0.12f;

// Parts of a button's content are measured in this unit, the bar at its foot in parts of its height too.
constexpr float unit = 8;
constexpr float countSize = 3, refreshSize = 3.5f, movieSize = 2, topMargin = 2, barMargin = 0.4f;
constexpr float barHeight = 0.3f;

// A striped panel with what a video brings.
class RefillButton : public MaskedButtonWithBackground {
public:
    static RefillButton* create() { return make<RefillButton>(); }

    // Builds the whole content from color and count, so both must be set before. It adds new
    // children at each call and is meant to run once per button.
    void setFrame(Rect newFrame) override {
        MaskedButtonWithBackground::setFrame(newFrame);
        const float width = bounds.width, height = bounds.height, t = pt(unit);
        panel = BackgroundColorView::create();
        panel->setFrame(invertedBounds);
        content()->addChild(panel);
        content()->addChild(createStripes(bounds.size(), stripeColor));

        const float top = height - topMargin * t;
        // The count starts at the button's middle and the refresh picture ends there, so the two
        // meet at the centre whatever the number's length. The text may take up half the width
        // less half a unit.
        Label* label =
            ApplicationUtils::createLabel("+" + std::to_string(count), SettingsManager::sharedInstance().blackFontName,
                                          countSize * t, {(width - t) / 2, 0});
        label->setAnchor(0, 1);
        label->setPosition(width / 2, top);
        content()->addChild(label);
        addPicture("IconViewTypeRefreshMedium.png", refreshSize * t, {1, 1}, {width / 2, top});

        auto* bar = BackgroundColorView::create();
        bar->color = black;
        bar->cornerRadius = barHeight * height / 2;
        // A frame's y is its upper edge: the bar's height plus its margin puts the lower edge just
        // one margin above the button's foot.
        bar->setFrame({barMargin * t, barHeight * height + barMargin * t, width - t, barHeight * height});
        content()->addChild(bar);
        // Centred at half the bar's height above the bar's lower edge, so the picture sits in the
        // middle of the bar's height.
        addPicture("IconViewTypeMovie.png", movieSize * t, {0.5f, 0.5f},
                   {width / 2, barHeight * height / 2 + barMargin * t});
        // The panel has no shade of its own yet; it gets one through fill().
        updateBackgroundColor();
    }
    void setNormalState() override { fill(color); }
    void setSelectedState() override { fill(Utils::ColorManager::addOffsetToComponentsOfColor(pressedShade, color)); }

    Color color;
    int count = 0;

private:
    void addPicture(const char* file, float side, Point anchor, Point place) {
        Sprite* picture = Sprite::create(file);
        picture->setContentSize({side, side});
        picture->setAnchor(anchor);
        picture->setPosition(place);
        content()->addChild(picture);
    }
    void fill(Color shade) {
        // A state can only be painted once setFrame() has made the panel.
        if (!panel) return;
        panel->color = shade;
        panel->update();
    }

    UnownedPtr<BackgroundColorView> panel = nullptr;
};

}  // namespace

bool ResetRefillView::init() {
    if (!PopupView::init()) return false;
    createQuit();
    isOnTop = true;
    return true;
}

float ResetRefillView::layoutContent(float width) {
    // Three margins are taken off the width, then the button gets half of the rest. With a width
    // of 330 and a margin of 30 the room is 240, the button 120 wide and 96 high.
    const float margin = marginPart * quitSize(), room = width - 3 * margin;
    const float button = buttonWidth * room, height = buttonRatio * button;
    if (videoRefill >= 1) {
        addRoundedCornerContainer({(width - button) / 2, margin + height, button, height}, contentRoot,
                                  Utils::ColorManager::colorForHex("6ad450"), videoRefill)
            ->clickCallback = [this](Object*) { OnRewardVideoButtonClicked(); };
    } else {
        // Leaves the text readable for a moment; quitAction() then tells the delegate that 0
        // restarts were added.
        callLater(closeDelay, [this] { quitAction(); });
    }
    Label* label = ApplicationUtils::createLabel(localized("operation.moretries"), "sans-serif-black", pt(textSize),
                                                 {room, 0}, HorizontalAlign::Center);
    label->setTextColor(byteColor(theme->menuTextColor));
    label->setAnchor(0.5f, 0);
    label->setPosition(width / 2, 2 * margin + height);
    contentRoot->addChild(label);
    // One margin lies below the button, one between button and text, and one above the text. The
    // button's height counts even when there is no button.
    return 3 * margin + height + label->height();
}

MaskedButtonWithBackground* ResetRefillView::addRoundedCornerContainer(Rect buttonFrame, Node* parent, Color color,
                                                                       int count) {
    RefillButton* button = RefillButton::create();
    button->cornerRadius = innerCornerRadius;
    button->color = color;
    button->count = count;
    // Comes after the colour, count and corner radius, because setFrame() builds the content from
    // them.
    button->setFrame(buttonFrame);
    parent->addChild(button);
    return button;
}

// A late answer still reaches the level when the offer has closed, unless the player has left.
void ResetRefillView::OnRewardVideoButtonClicked() {
    // The callback holds references to the popup and its parent, so both still exist when the
    // answer comes, however late.
    const ForwardRefPtr<ResetRefillView> kept = this;
    const ForwardRefPtr<Node> scene = parent();
    // The delegate is captured apart from the popup, since quitAction() clears the popup's own
    // pointer.
    VideoGateway::showRewardedInterstitial("home_zudo", [kept, scene, level = refillDelegate] {
        // Tested before the delegate is used: the delegate is not owned, and once another scene
        // runs nothing here vouches for it.
        if (scene != Scenes::running()) return;
        // If the popup was closed during the video, the delegate has heard 0 already. Putting it
        // back lets quitAction() report once more, now with the restarts gained.
        kept->refillDelegate = level;
        kept->restartsToAdd = kept->videoRefill;
        VorlanManager::sharedInstance().trackEvent("RV Reset Refill");
        kept->quitAction();
    });
}

void ResetRefillView::didShow() {
    if (refillDelegate) refillDelegate->resetRefillViewDidShow(this);
}

void ResetRefillView::quitAction() {
    // The pointer is cleared before the call, so a repeated quitAction() finds null and only hides
    // the popup.
    if (auto* listener = std::exchange(refillDelegate, nullptr)) listener->resetRefillViewDidHide(this, restartsToAdd);
    hide();
}
