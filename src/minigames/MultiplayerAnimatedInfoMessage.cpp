/*
 * Lays a node of the screen's size over the running scene and plays one timed sequence on it: a
 * band unfolds, the text slides in from the left, and later the band folds up again. show() builds
 * the nodes and starts their clocks, the last of which calls hide(). That closes the band, tells
 * the delegate and takes the node out of the scene, so the caller has nothing to end.
 */
#include "minigames/MultiplayerAnimatedInfoMessage.h"

#include "engine/Actions.h"
#include "engine/Scene.h"
#include "foundation/DeviceInfo.h"
#include "foundation/ScreenManager.h"
#include "minigames/MultiplayerAnimatedInfoMessageDelegate.h"
#include "services/ApplicationUtils.h"
#include "services/SettingsManager.h"
#include "themes/Theme.h"
#include "ui/BackgroundColorView.h"
#include "ui/ViewUtils.h"

namespace {

constexpr int messageZ = 1000;
constexpr float textSize = 25;
constexpr float textWidth = 0.8f;     // of the screen's
constexpr float margin = 1.5f;        // of the text size, above and below
constexpr float stripeHeight = 0.8f;  // of the band's
constexpr float openTime = 0.1f, textStart = 0.15f, textTime = 0.15f, closingStart = 1.3f;  // seconds

}  // namespace

void MultiplayerAnimatedInfoMessage::show(const std::string& text, Theme* theme) {
    const Size screen = DeviceInfo::getInstance().visibleSize;
    setContentSize(screen);
    Scenes::running()->addChild(this, messageZ);

    const float size = plainPt(textSize);
    Label* label = ApplicationUtils::createLabel(ApplicationUtils::toUppercase(text),
                                                 SettingsManager::sharedInstance().blackFontName, size,
                                                 {textWidth * screen.width, 0}, HorizontalAlign::Center);
    label->setTextColor(byteColor(theme->menuTextColor));

    // Grows with the lines the text wraps into: with a text size of 25 and a label 30 high the
    // band is 67.5 high, its stripe 54.
    const Size band{screen.width, margin * size + label->height()};
    const auto createBand = [&](Color color, float height) {
        BackgroundColorView* view = BackgroundColorView::create();
        view->color = color;
        view->setFrame({0, 0, band.width, height});
        view->setAnchor(0.5f, 0.5f);
        return view;
    };
    // The band is centred above the bottom padding: with a padding of 40 on a screen 800 high it
    // stands at 420, not 400.
    const float bottom = ViewUtils::completeBottomPadding();
    banner = createBand(theme->foregroundColor, band.height);
    banner->setPosition(screen.width / 2, (bottom + screen.height) / 2);
    addChild(banner);
    const Point middle{band.width / 2, band.height / 2};
    Node* stripe =
        createBand(Utils::ColorManager::colorForColorStruct(theme->backgroundColor), stripeHeight * band.height);
    stripe->setPosition(middle);
    banner->addChild(stripe);
    label->setPosition(middle.x - screen.width, middle.y);
    banner->addChild(label);

    banner->setScaleY(0);
    banner->run(Actions::scaleTo(openTime, 1, 1));
    label->run(Actions::sequence({Actions::delay(textStart), Actions::moveTo(textTime, middle)}));
    // Counted from the start like the other delays: the text arrives at 0.3 s and can be read
    // until 1.3 s.
    run(Actions::sequence({Actions::delay(closingStart), Actions::call([this] { hide(); })}));
}

void MultiplayerAnimatedInfoMessage::hide() {
    banner->run(Actions::sequence({
        Actions::scaleTo(openTime, 1, 0),
        Actions::call([this] {
            // The delegate hears of it while the message is still in the scene; nothing touches
            // the node after its removal.
            if (delegate) delegate->multiplayerAnimatedInfoMessageDidHide(this);
            removeFromParent();
        }),
    }));
}
