/*
 * Fills a popup card with switches, two half-width items for legal texts and, in some channels, a
 * row that opens another popup. The switches share their index with a table of settings members,
 * which creation, refresh and tap handling all walk. A tap changes the setting first and then sets
 * the ticks again from the settings, so these decide what the rows show.
 */
#include "ui/SettingsView.h"

#include "ads/PexoraSdk.h"
#include "ads/VorlanManager.h"
#include "foundation/ColorManager.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "themes/Theme.h"
#include "ui/ConnectView.h"
#include "ui/MaskedButtonWithBackground.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/SettingsItem.h"
#include "ui/SettingsONOFFItem.h"
#include "world/WorldManager.h"

#include <algorithm>

namespace {

// From top to bottom.
struct Switch {
    // The member pointers let one loop serve all the settings: invert is called on a tap, disabled
    // is read for the tick and for the event. The tick shows the opposite of disabled.
    const char *titleKey, *bundle, *option;
    void (SettingsManager::*invert)();
    bool SettingsManager::*disabled;
};
constexpr Switch switchRows[] = {
    {"settings.music", "game", "music", &SettingsManager::invertMusicDisabled, &SettingsManager::musicDisabled},
    {"settings.sounds", "game", "sounds", &SettingsManager::invertSoundsDisabled, &SettingsManager::soundsDisabled},
    {"settings.blood", "", "blood", &SettingsManager::invertBloodDisabled, &SettingsManager::bloodDisabled},
};

}  // namespace

bool SettingsView::init() {
    if (!PopupView::init()) return false;
    isOnTop = true;
    createTitle(capitals("settings.title", "game"));
    for (std::size_t i = 0; i < switches.size(); ++i) {
        switches[i] = addONOFFItem(capitals(switchRows[i].titleKey, switchRows[i].bundle));
    }
    addConnectItem();
    privacyItem = addItem(capitals("general.privacy", "general"));
    privacyItem->addTarget([this](Object* button) { onClickUserPrivacy(button); });
    agreementItem = addItem(capitals("general.uesragreement", "general"));
    agreementItem->addTarget([this](Object* button) { onClickUserAgreement(button); });
    // Sets the first ticks from the settings, so all the switches must exist by now.
    updateButtons();
    createQuit();
    createOriginAd();
    return true;
}

SettingsONOFFItem* SettingsView::addONOFFItem(const std::string& text) {
    auto* item = SettingsONOFFItem::create();
    item->setTitle(text);
    item->addTarget([this](Object* button) { buttonAction(button); });
    contentRoot->addChild(item);
    return item;
}

SettingsItem* SettingsView::addItem(const std::string& text) {
    SettingsItem* item = SettingsItem::create();
    item->setTitle(text);
    item->alignment = HorizontalAlign::Center;
    contentRoot->addChild(item);
    return item;
}

void SettingsView::addConnectItem() {
    const std::string channel = PexoraSdk::getChannel();
    // The first name may stand anywhere in the channel, the second must be the whole of it. Other
    // channels get no row, so later code tests connectItem before using it.
    const bool isVivo = channel.find("vivo") != std::string::npos;
    if (!isVivo && channel != "oppo") return;
    connectItem = addItem(localized(isVivo ? "settings.connect" : "settings.connect.qq"));
    connectItem->addTarget([this](Object* button) { buttonAction(button); });
}

void SettingsView::setTheme(Theme* newTheme) {
    // The base goes first because the colours below are read from the theme member, not from the
    // argument.
    PopupView::setTheme(newTheme);
    const Color pressed = Utils::ColorManager::colorForColorStruct(theme->backgroundColor);
    const auto paint = [&](SettingsItem* item, Color normal, Color pressedColor) {
        item->setNormalColor(normal, pressedColor);
        item->setTitleColor(theme->menuTextColor);
    };
    for (SettingsONOFFItem* item : switches) paint(item, theme->foregroundColor, pressed);
    // The same colour for both states, so these two don't change while pressed.
    paint(privacyItem, theme->foregroundColor, theme->foregroundColor);
    paint(agreementItem, theme->foregroundColor, theme->foregroundColor);
    if (connectItem) paint(connectItem, theme->highlightColor, pressed);
}

float SettingsView::layoutContent(float width) {
    // y grows upwards from the card's lower edge, so the switches are stacked in reverse and the
    // table's first ends up under the title. If the two half-width items are 50 and 70 high and
    // the border is 2, they move y up by 72.
    float y = 0;
    if (connectItem) stack(connectItem, width, y);
    const float half = width / 2;
    const float height = std::max(privacyItem->layoutWithWidth(half), agreementItem->layoutWithWidth(half));
    privacyItem->setPosition(0, y);
    agreementItem->setPosition(half, y);
    y += height + borderWidth;
    for (auto item = switches.rbegin(); item != switches.rend(); ++item) stack(*item, width, y);
    return layoutTitle(width, y);
}

void SettingsView::updateButtons() {
    for (std::size_t i = 0; i < switches.size(); ++i) {
        switches[i]->setOn(!(SettingsManager::sharedInstance().*switchRows[i].disabled));
    }
}

void SettingsView::buttonAction(Object* button) {
    SettingsManager& settings = SettingsManager::sharedInstance();
    for (std::size_t i = 0; i < switches.size(); ++i) {
        if (switches[i]->button != button) continue;
        const Switch& row = switchRows[i];
        (settings.*row.invert)();
        // Read after the inversion, so the event carries the new value.
        trackOption(row.option, settings.*row.disabled);
        updateButtons();
        return;
    }
    if (connectItem && connectItem->button == button) {
        ConnectView* links = ConnectView::create();
        // Set before opening, since a popup without a theme opens in the first one.
        links->setTheme(theme);
        links->open();
    }
}

void SettingsView::trackOption(const std::string& name, bool disabled) {
    const ValueMap option{{"optionName", name}, {"changeValue", disabled}};
    VorlanManager::sharedInstance().trackEvent(
        "options", ApplicationUtils::mergeValueMaps(WorldManager::sharedInstance().globalEventParameters(), option), 4);
}

void SettingsView::onClickUserPrivacy(Object*) {
    PexoraSdk::openProtocol();
}

void SettingsView::onClickUserAgreement(Object*) {
    PexoraSdk::openUserAgreement();
}

void SettingsView::showSDKs() {
    // The count is raised before the test, so the debugger comes up when it reaches a multiple of
    // five, such as 5 or 10.
    if (++taps % 5 == 0) VorlanManager::sharedInstance().showMediationDebugger();
}
