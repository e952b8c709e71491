/*
 * Builds a shop item and carries out its trade of videos for coins, tickets or a pack. setFrame()
 * makes the button before the contents, because both layouts take its top edge as the lower end of
 * their room. A tap runs videoPurchase(), whose callback raises a stored count and, once enough
 * videos are seen, pays out and starts the count again. The bundle pointer decides between a pack,
 * which has an owned mark to replace its button, and other goods, which can be had repeatedly.
 */
#include "economy/ShopViewItem.h"

#include "ads/VideoGateway.h"
#include "ads/VorlanManager.h"
#include "engine/Label.h"
#include "foundation/UCGContext.h"
#include "services/LocalizationManager.h"
#include "services/Placeholders.h"
#include "services/SettingsManager.h"
#include "themes/CharacterTheme.h"
#include "themes/ThemeManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/ElementCountView.h"
#include "ui/MaskedView.h"
#include "ui/PictureText.h"
#include "ui/Stripes.h"
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"
#include "world/BundleDescriptor.h"
#include "world/CharacterDescriptor.h"
#include "world/UserDescriptor.h"
#include "world/WorldManager.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr Color white{1, 1, 1, 1}, black{0, 0, 0, 1}, stripeColor{1, 1, 1, 0.25f}, countColor{0, 0, 0, 0.5f};
constexpr int groundZ = -10, pictureZ = -9, frontZ = 10;

// Of the item's height
constexpr float buttonPart = 0.25f, buttonText = 0.12f;
constexpr float titleBand = 0.25f, titlePart = 0.55f;                  // the text's size in it
constexpr float countBand = 0.2f, countPart = 0.6f, countGap = 0.25f;  // the size and the gap in it
constexpr float textFoot = 0.1f;                                       // of its size: free below capitals and digits

constexpr float buttonMargin = 0.1f, tickPart = 0.65f;  // of the button's height
constexpr float buttonCorner = 0.8f;                    // of the item's

// Of a pack
constexpr float figurePart = 0.82f;  // of the height between title and button
constexpr float plusPart = 0.1f;     // of its width

constexpr float plusLength = 0.7f, plusLine = 0.1f;  // of its room

enum class Count { Total, Gain };

ElementCountView* createCounter(ElementViewType type, int amount, Count count, float size) {
    ElementCountView* counter = ElementCountView::create();
    counter->setType(type);
    counter->setTextColor(white);
    counter->setFont(ElementCountView::digitFont, size);
    if (count == Count::Gain) {
        counter->setCountReward(amount);
    } else {
        counter->setCountSimple(amount);
    }
    counter->update();
    return counter;
}

}  // namespace

void ShopViewItem::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    MaskedView* mask = MaskedView::create();
    mask->round(invertedBounds, cornerRadius);
    addChild(mask);
    BackgroundColorView* ground = BackgroundColorView::create();
    ground->color = backgroundColor;
    ground->setFrame(invertedBounds);
    // The ground has the lowest z, so the picture one step above it and the contents at the usual
    // 0 both cover it.
    mask->getMaskedNode()->addChild(ground, groundZ);

    // A height of 120 gives a button of 30 and a margin of 3. A frame's y is its top edge, so 33
    // leaves 3 units free below the button.
    const float buttonHeight = buttonPart * height(), margin = buttonMargin * buttonHeight;
    createButton({margin, buttonHeight + margin, width() - 2 * margin, buttonHeight});
    if (bundle) {
        layoutPack(mask->getMaskedNode());
    } else {
        layoutGoods(mask->getMaskedNode());
    }
    // Comes last, as it shows or hides the button and the mark made in createButton().
    updatePrice();
}

void ShopViewItem::createButton(Rect place) {
    addChild(button = TitleIconSpriteMaskedButtonWithBackground::create(), frontZ);
    button->clickCallback = [this](Object*) { videoPurchase(); };
    button->setType(IconSprite::IconViewTypeMovie, 0.5f);
    button->horizontalLayout = true;
    // The blank only brings in font and size; updateVideos() puts the real words in their place.
    button->setText(" ", SettingsManager::sharedInstance().blackFontName, buttonText * height(), 0);
    updateVideos();
    button->setColors(white);
    button->setBackgroundColors(black, ThemeManager::sharedInstance().goldColor);
    button->cornerRadius = buttonCorner * cornerRadius;
    button->setFrame(place);
    // Other goods have no mark, so ownedMark stays null for them and updatePrice() must return
    // before it touches it.
    if (!bundle) return;

    addChild(ownedMark = BackgroundColorView::create(), frontZ);
    ownedMark->color = black;
    ownedMark->cornerRadius = button->cornerRadius;
    // The same place and corner as the button, since updatePrice() shows just one of the two.
    ownedMark->setFrame(place);
    Sprite* tick = IconSprite::iconWithType(IconSprite::IconViewTypeTick);
    IconSprite::updateSpriteColor(white, tick);
    tick->setContentSize({tickPart * place.height, tickPart * place.height});
    tick->setPosition(place.width / 2, place.height / 2);
    ownedMark->addChild(tick);
}

// The character, a plus sign, and the coins over the tickets, in a row between title and button
void ShopViewItem::layoutPack(Node* content) {
    content->addChild(createStripes(bounds.size(), stripeColor));
    const float band = titleBand * height(), textSize = titlePart * band;
    Label* title = createPictureText(bundle->name, textSize);
    title->setPosition(width() / 2, height() - band / 2);
    content->addChild(title, frontZ);

    ElementCountView* coinCounter = createCounter(ElementViewTypeCoins, coins, Count::Total, textSize);
    ElementCountView* ticketCounter = createCounter(ElementViewTypeTickets, tickets, Count::Total, textSize);
    const Size coinSize = coinCounter->minimumSize(), ticketSize = ticketCounter->minimumSize();
    const float counts = std::max(coinSize.width, ticketSize.width);

    // The room reaches from the button's top edge to the title's lower edge. The title has a free
    // strip below its capitals, which is added to the room so that the contents look centred.
    const float bottom = button->getFrame().y, top = title->position().y - title->height() / 2 + textFoot * textSize;
    const float middle = (bottom + top) / 2, figureHeight = figurePart * (top - bottom);
    const float figure = CharacterTheme::widthPart * figureHeight, plus = plusPart * width();
    // What the three parts leave free is halved to centre them. With a width of 200, counts 60,
    // figure 50 and plus 20, the row starts at 35. x then moves on past each part.
    float x = (width() - counts - figure - plus) / 2;
    Utils::UCGContext* pen = Utils::UCGContext::createWithParent(content);
    pen->setSize(bounds.size());
    CharacterTheme* character = ThemeManager::sharedInstance().characterForType(bundle->characterType);
    character->updateSizes(figureHeight);
    character->loadSprites();
    // This y is the distance from the item's top edge down to the figure's. With a height of 120,
    // middle 60 and a figure of 40 it is 40.
    character->drawStandingInContext(pen, {x, height() - middle - figureHeight / 2}, false);
    character->dropSprites();
    x += figure;

    // Both are half measures, taken to either side of the centre. A room of 20 gives 7 and 1, so
    // each bar is 14 long and 2 thick.
    const float half = plusLength * plus / 2, line = plusLine * plus / 2, plusX = x + plus / 2;
    pen->drawRect({plusX - half, middle - line}, {plusX + half, middle + line}, black);
    pen->drawRect({plusX - line, middle - half}, {plusX + line, middle + half}, black);
    x += plus;

    // The coins stand on the middle line and the tickets hang below it. Both get the wider one's
    // width, so that they line up.
    coinCounter->setFrame({x, middle + coinSize.height, counts, coinSize.height});
    ticketCounter->setFrame({x, middle, counts, ticketSize.height});
    for (ElementCountView* counter : {coinCounter, ticketCounter}) content->addChild(counter);
}

// The amounts over a picture
void ShopViewItem::layoutGoods(Node* content) {
    const float band = countBand * height(), textSize = countPart * band;
    std::vector<ElementCountView*> counters;
    if (coins > 0) counters.push_back(createCounter(ElementViewTypeCoins, coins, Count::Gain, textSize));
    if (tickets > 0) counters.push_back(createCounter(ElementViewTypeTickets, tickets, Count::Gain, textSize));
    // The start depends on the widths of all counters, so they are summed before any is placed.
    // Half a gap is added first because n counters have only n - 1 gaps between them. With a width
    // of 100, a gap of 4 and counters of 20 and 30, x goes from 52 over 40 to 23.
    float x = (width() + countGap * band) / 2;
    for (ElementCountView* counter : counters) {
        counter->addBackground()->color = countColor;
        counter->setFrameWithBackground();
        x -= (counter->width() + countGap * band) / 2;
    }
    for (ElementCountView* counter : counters) {
        counter->setAnchor(0, 0.5f);
        counter->setPosition(x, height() - band / 2);
        content->addChild(counter);
        x += counter->width() + countGap * band;
    }

    const float y = (button->getFrame().y + height() - band + textFoot * textSize) / 2;
    // The square must cover the item although its centre isn't in the middle. With a height of 120
    // and y at 70 it needs a side of at least 120 + 2 * 10 = 140, to reach down to 0. The mask
    // cuts off what stands out.
    const float side = std::max(width(), height() + 2 * std::abs(y - height() / 2));
    Sprite* sprite = Sprite::create(picture);
    sprite->setContentSize({side, side});
    sprite->setPosition(width() / 2, y);
    content->addChild(sprite, pictureZ);
}

void ShopViewItem::updateVideos() {
    std::string text = localized(bundle ? "reward.claim" : "shop.free");
    // A single video needs no progress, so the plain text stays.
    if (requiredVideos > 1)
        text = fillPlaceholders(localized("shop.claim"),
                                {WorldManager::getIntegerForKey(counterKey.c_str(), 0), requiredVideos});
    button->setString(text, "", 0);
}

void ShopViewItem::updatePrice() {
    // Other goods are never sold out and keep their button.
    if (!bundle) return;
    const bool isOwned = bundle->purchased();
    ownedMark->setVisible(isOwned);
    button->setVisible(!isOwned);
}

// The video counts also when the shop has closed meanwhile.
void ShopViewItem::videoPurchase() {
    const ForwardRefPtr<ShopViewItem> kept = this;
    // The callback takes its own copy of the reference, which keeps the item and its button alive
    // for didWatchVideo().
    VideoGateway::showRewardedInterstitial(placement, [kept] { kept->didWatchVideo(); });
}

void ShopViewItem::didWatchVideo() {
    const int watched = WorldManager::getIntegerForKey(counterKey.c_str(), 0) + 1;
    // With three videos required and one stored, the next makes 2 and is only stored; the one
    // after makes 3, pays and stores 0. A stored count above a lowered requirement pays as well.
    const bool isPaid = watched >= requiredVideos;
    if (isPaid) {
        eventUnlockCharacter();
        applyReward();
        // Has to follow applyReward(), which tells the bundle of the purchase that is asked about
        // here.
        updatePrice();
    }
    // Only now the videos are used up: a stop before that takes none for nothing.
    WorldManager::setIntegerForKey(counterKey.c_str(), isPaid ? 0 : watched);
    // Reads the count back from the store, so it must come after the write.
    updateVideos();
}

void ShopViewItem::applyReward() {
    WorldManager& world = WorldManager::sharedInstance();
    if (coins > 0) world.user->addCoins(coins);
    if (tickets > 0) world.user->addTickets(tickets);
    // Saved after both additions, so that one call covers coins and tickets.
    world.persistUserDescriptor(world.user);
    if (bundle) bundle->didGetPurchased();
}

void ShopViewItem::eventUnlockCharacter() {
    if (!bundle) return;
    // A bundle without a character sends no event.
    if (const CharacterDescriptor* character = WorldManager::sharedInstance().characterForBundle(bundle))
        VorlanManager::sharedInstance().trackEvent("universal_skin_click",
                                                   character->skinEventDictionary(requiredVideos));
}
