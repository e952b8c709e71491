/*
 * Lists the finished operations that the player took part in as cards in a scrolling popup. Each
 * card shows picture, title, description and, within the capacity, the rank; if rewards wait, it
 * has a button that pays them through OperationView. The layout runs twice over the cards, first
 * to create them and add up their heights, then to place them from the top down. currentOperation
 * must be set before the popup opens, or that operation isn't left out.
 */
#include "operations/PastHitlistsView.h"

#include "engine/Label.h"
#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "foundation/ScreenManager.h"
#include "operations/OperationMenuButton.h"
#include "operations/OperationView.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/HeaderBarView.h"
#include "ui/MaskedView.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/PictureText.h"
#include "ui/ScreenMessage.h"
#include "ui/ScrollViewContainerWithBottomPadding.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/TitleBarView.h"
#include "world/EventManager.h"
#include "world/OperationDescriptor.h"

#include <algorithm>
#include <ranges>

namespace {

constexpr Color white{1, 1, 1, 1}, black{0, 0, 0, 1};

// Cards
constexpr float gap = 10, marginPart = 1.5f;  // of the gap
constexpr float corner = 16, smallestCard = 135;
constexpr float titleSize = 22, descriptionSize = 14, descriptionGap = 0.2f;  // of its size
constexpr float badgeSize = 1.1f;                                             // of the title's
constexpr float buttonHeight = 45, buttonCorner = 0.2f, buttonText = 0.5f;    // of its height
constexpr float buttonBorder = 3;

}  // namespace

bool PastHitlistsView::init() {
    if (!HeaderPopupView::init()) return false;
    header->titleBar->addTickets();
    header->title = localized("operation.title");
    return true;
}

void PastHitlistsView::layoutFullScreen(Size screen) {
    HeaderPopupView::layoutFullScreen(screen);

    std::vector<Node*> cards;
    const float space = plainPt(gap);
    // Heights are known only after the cards exist, so y first grows to the content's height. With
    // a gap of 10 and cards of 135 and 200 it ends at 365; the second loop then hangs the first
    // card at 365 and the next at 220.
    float y = space;
    // The manager's last operation comes first.
    for (const auto& operation : EventManager::sharedInstance().operations | std::views::reverse) {
        if (!operation->isReady() || !operation->isDateComplete() || !operation->playing) continue;
        if (operation.get() == currentOperation) continue;
        cards.push_back(createCard(operation.get(), screen.width - 2 * space));
        y += space + cards.back()->height();
    }
    // Without cards there is a message and no list, so the steps below, which use the list, are
    // skipped.
    if (cards.empty()) return contentRoot->addChild(createScreenMessage(screen, capitals("operation.none")));
    createList(screen.width);
    list->updateContentHeight(y);
    for (Node* card : cards) {
        card->setAnchor(0, 1);
        card->setPosition(space, y);
        list->innerContainer->addChild(card);
        y -= space + card->height();
    }
    updateForBanners();
    list->scrollView->setOffset({});  // at the newest one, whose prize may wait
}

// Built from the bottom up.
Node* PastHitlistsView::createCard(OperationDescriptor* operation, float width) {
    // Rank and waiting rewards are read further down, so the opponents are sorted first.
    operation->updateSortedOpponents(true);
    const LocalizationDescriptor* texts = operation->getLocalizationForLocale();
    const float space = plainPt(gap), margin = marginPart * space, room = width - 2 * margin;
    MaskedView* card = MaskedView::create();
    Node* content = card->getMaskedNode();
    const int rank = operation->getLeaderboardRank();
    Node* badge = nullptr;
    // A rank beyond the capacity has no badge. The badge is made before the texts, because its
    // width narrows them, but placed after them, when the card's height is known.
    if (rank <= operation->getCapacity())
        badge = OperationMenuButton::addBadgeToNode(content, rank, {}, badgeSize * pt(titleSize), true);

    // y is the lower edge of the next part. With a gap of 10 the margin is 15; a button of 45
    // raises y to 75, where the description starts, and the title comes above it.
    float y = margin;
    if (operation->rewardsPending()) {
        const float height = pt(buttonHeight);
        content->addChild(createClaimButton(operation, {margin, y + height, room, height}));
        y += height + margin;
    }
    const auto addText = [&](const std::string& text, float size) {
        const float textRoom = badge ? room - badge->width() - space : room;
        Label* label = createPictureText(text, pt(size), textRoom, HorizontalAlign::Left);
        label->setAnchor(0, 0);
        label->setPosition(margin, y);
        content->addChild(label);
        y += label->height();
    };
    if (texts && !texts->description.empty()) {
        addText(texts->description, descriptionSize);
        y += descriptionGap * pt(descriptionSize);
    }
    // The title is added last because it stands highest.
    addText(texts ? texts->title : "", titleSize);

    // A card with little text is filled up to the smallest height, and the free space lies above
    // the title.
    const float height = std::max(y + space, pt(smallestCard));
    if (badge) {
        badge->setAnchor(1, 1);
        badge->setPosition(width - margin, height - margin);
    }
    // The mask gets its shape first, as the picture is scaled to the card's size.
    card->round({0, 0, width, height}, plainPt(corner));
    Sprite* picture = Sprite::create(operation->getPictureResourcePath());
    OperationView::fitSpriteSize(picture, card->contentSize());
    picture->setAnchor(0, 0);
    // The picture must lie behind texts, button and badge, though it is added last.
    content->addChild(picture, -2);
    return card;
}

Node* PastHitlistsView::createClaimButton(OperationDescriptor* operation, Rect buttonFrame) {
    const float height = buttonFrame.height;
    auto* button = TextMaskedButtonWithBackground::create();
    button->cornerRadius = buttonCorner * height;
    button->setText(capitals("reward.claim"), SettingsManager::sharedInstance().blackFontName, buttonText * height, 0);
    button->setBackgroundColors(black, white);
    button->setColors(white, black);
    button->setFrame(buttonFrame);
    button->addBorder(plainPt(buttonBorder), black);
    // The button is captured as a plain pointer: a counted reference in its own callback would
    // keep it alive. The operation must outlive the card.
    button->clickCallback = [button, operation](Object*) {
        // Disabled before the payment, so that a second tap does nothing; the card itself stays as
        // it is.
        button->setEnabled(false);
        OperationView::checkPendingRewards(operation);
    };
    return button;
}
