/*
 * Fills a popup with an explanation for one tutorial type: a picture above a text above a button
 * that closes it. The type is looked up in a table that gives the text's key and the picture's
 * file. Theme and type have to be set before the content is laid out, because layoutContent reads
 * the theme's colours and what setType has stored; teach keeps this order.
 */
#include "ui/TutorialView.h"

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "foundation/ColorManager.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "themes/CharacterTheme.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/TextMaskedButtonWithBackground.h"

#include <cmath>

namespace {

struct Tutorial {
    TutorialType type;
    const char *textKey, *picture;
};

// A new tutorial type needs a row here, or setType finds neither text nor picture for it.
constexpr Tutorial tutorials[] = {
    {TutorialTypeShoot, "tutorial.shoot", "Misc/tutorial_shoot.png"},
    {TutorialTypeGrenade, "tutorial.grenade", "Misc/tutorial_grenade.png"},
    {TutorialTypeHostage, "tutorial.hostage", "Misc/tutorial_hostage.png"},
    {TutorialTypeMission, "tutorial.mission", "Misc/tutorial_mission.png"},
    {TutorialTypeBackfire, "tutorial.backfire", "Misc/tutorial_backfire.png"},
    {TutorialTypeOperation, "operation.tutorial", "hitlist_default.png"},
};

constexpr float buttonHeight = 50, gap = 10;
// A button 50 high gives a text of 17.5 and a button title of 22.5.
constexpr float textPart = 0.35f, buttonTextPart = 0.45f;  // of the button's height

}  // namespace

void TutorialView::teach(TutorialType type, Theme* theme, Scene* scene) {
    TutorialView* view = create();
    view->setTheme(theme);
    view->setType(type);
    view->show(scene);
}

bool TutorialView::init() {
    if (!PopupView::init()) return false;
    isOnTop = true;
    return true;
}

// A type without a row, such as TutorialTypeNone, leaves text and picture as they were, which is
// empty in a new view.
void TutorialView::setType(TutorialType newType) {
    type = newType;
    for (const Tutorial& tutorial : tutorials) {
        if (tutorial.type != type) continue;
        text = capitals(tutorial.textKey);
        picture = tutorial.picture;
    }
}

// Stacks the parts from the lower edge up and returns the height they take. With a width of 300, a
// button of 50, a margin of 10 and a text 40 high, the text starts at 60, the picture at 110, and
// the result is 410.
float TutorialView::layoutContent(float width) {
    const float button = std::round(pt(buttonHeight)), margin = pt(gap);
    contentRoot->addChild(createButton(width, button));

    float y = button + margin;
    Label* label = ApplicationUtils::createLabel(text, SettingsManager::sharedInstance().boldFontName,
                                                 textPart * button, {width - 2 * margin, 0}, HorizontalAlign::Center);
    label->setTextColor(byteColor(theme->menuTextColor));
    label->setAnchor(0.5f, 0);
    label->setPosition(width / 2, y);
    contentRoot->addChild(label);
    // The label's measured height goes in, so a translation that needs more lines pushes the
    // picture up instead of running into it.
    y += label->height() + margin;

    Sprite* sprite = Sprite::create(picture);
    // The picture is stretched to a square as wide as the content, whatever its own proportions.
    sprite->setContentSize({width, width});
    sprite->setAnchor(0, 0);
    sprite->setPosition(0, y);
    contentRoot->addChild(sprite);
    return y + width;
}

// Needs a theme with a victim, whose blood colour becomes a background colour of the button.
Node* TutorialView::createButton(float width, float height) {
    auto* button = TextMaskedButtonWithBackground::create();
    button->clickCallback = [this](Object*) { hide(); };
    button->setText(capitals("tutorial.ok"), SettingsManager::sharedInstance().blackFontName, buttonTextPart * height,
                    0);
    button->setColors(theme->menuTextColor);
    button->setBackgroundColors(Utils::ColorManager::colorForColorStruct(theme->victim->baseBloodColor),
                                ThemeManager::sharedInstance().goldColor);
    button->setFrame({0, height, width, height});
    return button;
}
