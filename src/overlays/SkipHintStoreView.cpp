/*
 * Lets the player pass a level, either with a skip in stock or by paying. The layout reads the
 * stock once and shows one skip button or two offers; it does not change afterwards. Using a skip
 * or paying tickets goes through skipLevel(), which tells the delegate and hides the popup, and
 * didHide() then saves the user. Buying a pack saves at once and leaves closing to the delegate.
 * The title bar is kept as a field because a failed payment shakes its counter.
 */
#include "overlays/SkipHintStoreView.h"

#include "ads/VorlanManager.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/ScreenManager.h"
#include "foundation/UCGContext.h"
#include "overlays/SkipHintStoreViewDelegate.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/Placeholders.h"
#include "services/SettingsManager.h"
#include "services/SoundManager.h"
#include "themes/CharacterTheme.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/CountMaskedButtonWithBackground.h"
#include "ui/ElementCountView.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/TitleBarView.h"
#include "world/Economy.h"
#include "world/UserDescriptor.h"
#include "world/WorldManager.h"

#include <algorithm>

namespace {

// These follow the close button's size, so the spacing scales along with it.
constexpr float gapPart = 0.6f, marginPart = 0.3f, barPart = 1.15f;  // of the close button
constexpr float iconPart = 0.25f;                                    // of the width
constexpr float textSize = 20, stockSize = 18, buttonPadding = 16, lowestButton = 50;
constexpr float oneDigitPart = 1.1f, moreDigitsPart = 1.35f;  // the stock's circle to its digits
constexpr float circleGap = 0.25f;                            // of the circle

float margin() {
    return marginPart * PopupView::quitSize();
}

float gap() {
    return gapPart * PopupView::quitSize();
}

// The text wraps at the given width, so the label's height is known only after this and callers
// build their layout on it.
Label* createText(const char* key, float width, Color color) {
    Label* label = ApplicationUtils::createLabel(capitals(key), SettingsManager::sharedInstance().boldFontName,
                                                 pt(textSize), {width, 0}, HorizontalAlign::Center);
    label->setTextColor(byteColor(color));
    return label;
}

Color pressedColor(const Theme* theme) {
    return Utils::ColorManager::colorForColorStruct(theme->victim->baseBloodColor);
}

BackgroundColorView* createStock(int stock, const Theme* theme) {
    Label* digits = ApplicationUtils::createLabel(std::to_string(stock), ElementCountView::digitFont, pt(stockSize));
    digits->setTextColor(byteColor(theme->menuTextColor));
    // The circle follows the longer side of the digits. For 7 with digits of 20 by 24 it is 24 *
    // 1.1 = 26.4; for 12 with 28 by 24 it is 28 * 1.35 = 37.8, as wider text needs more room at
    // its corners.
    const float side = std::max(digits->width(), digits->height()) * (stock < 10 ? oneDigitPart : moreDigitsPart);
    auto* circle = BackgroundColorView::create();
    circle->isCircle = true;
    circle->color = theme->foregroundColor;
    circle->setFrame({0, 0, side, side});
    // The anchor is the middle of the left edge, so a position gives the circle's left end and its
    // centre line.
    circle->setAnchor(0, 0.5f);
    digits->setPosition(side / 2, side / 2);
    circle->addChild(digits);
    return circle;
}

void reportPayment(const char* item, int price) {
    // Takes the price as a positive number and reports it as a loss: a price of 3 is sent as -3.
    // Callers report only after the payment has succeeded.
    VorlanManager::sharedInstance().trackGameEconomyEvent("skip_level", "consumed", item, -price);
}

void persist(UserDescriptor* user) {
    WorldManager::sharedInstance().persistUserDescriptor(user);
}

}  // namespace

bool SkipHintStoreView::init() {
    if (!PopupView::init()) return false;
    createQuit();
    isOnTop = true;
    return true;
}

float SkipHintStoreView::layoutContent(float width) {
    const int stock = WorldManager::sharedInstance().user->skips;
    float y = margin();
    // The content is built from the bottom up: each part returns its top, and the next starts one
    // gap above that.
    y = stock > 0 ? addSkipButton(y, width, stock) : addOffers(y, width);
    y = addIcon(y + gap(), width);
    y = addExplanation(y + gap(), width);

    const float barHeight = barPart * quitSize();
    // A frame's y is its upper edge, so the bar's height is added before it is placed. That edge
    // is then the height of the whole content.
    y += gap() + barHeight;
    titleBar = TitleBarView::create();
    titleBar->addShopButton();
    titleBar->addCoins();
    titleBar->addTickets();
    titleBar->setFrame({0, y, width, barHeight});
    contentRoot->addChild(titleBar);
    return y;
}

float SkipHintStoreView::addSkipButton(float bottom, float width, int stock) {
    const float inner = width - 2 * margin(), padding = pt(buttonPadding);
    BackgroundColorView* circle = createStock(stock, theme);
    // The title gets what the paddings, the circle and a gap of a quarter circle leave. With 300
    // inside, a padding of 16 and a circle of 40 that is 300 - 32 - 50 = 218.
    const float titleWidth = inner - 2 * padding - (1 + circleGap) * circle->width();
    Label* title = createText("skip.buy.singular", titleWidth, theme->foregroundColor);
    // A title that wraps makes the button higher: with a padding of 16 a title of 30 gives 62,
    // while one of 12 would give 44 and is raised to a minimum of 50.
    const float height = std::max(pt(lowestButton), 2 * padding + title->height());

    auto* button = MaskedButtonWithBackground::create();
    button->clickCallback = [this](Object*) { skipAction(); };
    button->cornerRadius = innerCornerRadius;
    button->setBackgroundColors(theme->menuTextColor, pressedColor(theme));
    button->setFrame({margin(), bottom + height, inner, height});
    title->setAnchor(0, 0.5f);
    title->setPosition(padding, height / 2);
    button->addChild(title);
    circle->setPosition(inner - padding - circle->width(), height / 2);
    button->addChild(circle);
    contentRoot->addChild(button);
    return bottom + height;
}

float SkipHintStoreView::addOffers(float bottom, float width) {
    const float inner = width - 2 * margin(), padding = pt(buttonPadding);
    // One row per button, from the bottom up: the pack for coins lies below the single skip for
    // tickets.
    const struct {
        void (SkipHintStoreView::*action)();
        ElementViewType unit;
        int price;
        std::string title;
        Color color, background;
    } offers[] = {
        {&SkipHintStoreView::skipPackAction, ElementViewTypeCoins, Economy::skipPackCoins,
         fillPlaceholders(capitals("skip.buy.plural"), {Economy::skipPack}), theme->foregroundColor,
         theme->menuTextColor},
        {&SkipHintStoreView::skipTicketAction, ElementViewTypeTicket, Economy::skipTickets,
         capitals("skip.buy.singular"), theme->menuTextColor, ThemeManager::sharedInstance().goldColor},
    };
    // Starts one margin too low because the loop adds a margin before each button. With bottom 10,
    // margin 10 and two heights of 50, the buttons reach from 10 to 60 and from 70 to 120.
    float y = bottom - margin();
    for (const auto& offer : offers) {
        auto* button = CountMaskedButtonWithBackground::create();
        // The action is copied into the callback, as the table is gone when the player taps.
        button->clickCallback = [this, action = offer.action](Object*) { (this->*action)(); };
        button->cornerRadius = innerCornerRadius;
        button->setPrice(offer.unit, offer.price, ElementCountView::digitFont, pt(textSize));
        button->setTitle(offer.title, SettingsManager::sharedInstance().boldFontName, pt(textSize));
        button->setColors(offer.color);
        button->setBackgroundColors(offer.background, pressedColor(theme));
        // The price and title must be set before this, since the height for the given width
        // depends on them.
        const float height = std::max(pt(lowestButton), 2 * padding + button->prepareForWidth(inner - 2 * padding));
        y += margin() + height;
        button->setFrame({margin(), y, inner, height});
        contentRoot->addChild(button);
    }
    return y;
}

float SkipHintStoreView::addIcon(float bottom, float width) {
    const float side = iconPart * width;
    const auto image = OpenGL2TextureImage::create();
    // The picture has whole pixels, so a side of 82.5 becomes 82.
    image->width = image->height = static_cast<int>(side);
    const auto context = image->getContextToDrawTexture();
    Utils::UCGContextSetFillColorWithColor(context, pressedColor(theme));
    ThemeManager::drawSkipIconInContext(context, {0, 0, side, side});
    // The drawing has to be finished here, as the sprite below takes the texture made from it.
    image->createTexture();

    Sprite* icon = Sprite::create(image->texture());
    icon->setAnchor(0.5f, 0);
    icon->setPosition(width / 2, bottom);
    contentRoot->addChild(icon);
    return bottom + side;
}

float SkipHintStoreView::addExplanation(float bottom, float width) {
    Label* label = createText("skip.available.description", width - 2 * margin(), theme->menuTextColor);
    label->setAnchor(0.5f, 0);
    label->setPosition(width / 2, bottom);
    contentRoot->addChild(label);
    return bottom + label->height();
}

// What a skip costs is stored with the level that it wins.
void SkipHintStoreView::didHide() {
    // The delegate goes first, so that changes it makes to the user are saved by the same call.
    // This save runs at every closing, with or without a skip.
    if (storeDelegate) storeDelegate->skipHintStoreViewDidHide(this);
    persist(WorldManager::sharedInstance().user);
}

void SkipHintStoreView::skipAction() {
    UserDescriptor* user = WorldManager::sharedInstance().user;
    // Needs a stock of at least one; the layout adds the button for this action only then. The
    // lower stock is saved in didHide().
    --user->skips;
    skipLevel();
}

void SkipHintStoreView::skipTicketAction() {
    UserDescriptor* user = WorldManager::sharedInstance().user;
    // Too few tickets: the counter shakes and the popup stays open, with nothing reported.
    if (!user->spendTickets(Economy::skipTickets)) return titleBar->shakeTickets();
    reportPayment("tickets", Economy::skipTickets);
    skipLevel();
}

void SkipHintStoreView::skipLevel() {
    // The delegate hears of the skip before hide(), so the skipped level is dealt with by the time
    // didHide() saves.
    if (storeDelegate) storeDelegate->skipHintStoreViewDidSkip(this);
    hide();
}

void SkipHintStoreView::skipPackAction() {
    UserDescriptor* user = WorldManager::sharedInstance().user;
    if (!user->spendCoins(Economy::skipPackCoins)) return titleBar->shakeCoins();
    SoundManager::sharedInstance().playIAP();
    user->addSkips(Economy::skipPack);
    // Saved right away, because the purchase stands on its own and no level is won with it.
    persist(user);
    reportPayment("cash", Economy::skipPackCoins);
    // Stays last: the delegate may hide this popup and open another in its place.
    if (storeDelegate) storeDelegate->skipHintStoreViewDidGetSkips(this);
}
