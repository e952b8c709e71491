#include "operations/PastHitlistsView.h"

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "foundation/ScreenManager.h"
#include "operations/OperationMenuButton.h"
#include "operations/OperationView.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/HeaderBarView.h"
#include "ui/MaskedView.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/PictureText.h"
#include "ui/ScrollViewContainerWithBottomPadding.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/TitleBarView.h"
#include "ui/ViewUtils.h"
#include "world/EventManager.h"
#include "world/OperationDescriptor.h"

#include <algorithm>
#include <ranges>

namespace {

constexpr Color white{1, 1, 1, 1}, black{0, 0, 0, 1};
constexpr float crossScale = 0.5f;

constexpr float messageSize = 20, messageWidth = 0.8f;  // of the screen's

// Cards
constexpr float gap = 10, marginPart = 1.5f;  // of the gap
constexpr float corner = 16, smallestCard = 135;
constexpr float titleSize = 22, descriptionSize = 14, descriptionGap = 0.2f;  // of its size
constexpr float badgeSize = 1.1f;                                             // of the title's
constexpr float buttonHeight = 45, buttonCorner = 0.2f, buttonText = 0.5f;    // of its height
constexpr float buttonBorder = 3;

}  // namespace

bool PastHitlistsView::init() {
    if (!PopupView::init()) return false;
    isFullScreen = true;
    createGDPRBannerEvent();
    contentRoot->addChild(headerBar = HeaderBarView::create());
    TitleBarView* bar = headerBar->titleBar;
    bar->delegate = this;
    bar->addShopButton();
    bar->addCoins();
    bar->addTickets();
    bar->setRightButtonIcon(IconSprite::IconViewTypeThinCross, crossScale);
    headerBar->title = LocalizationManager::sharedInstance().getLocalizedString("operation.title");
    return true;
}

void PastHitlistsView::layoutFullScreen(Size screen) {
    headerBar->layout(screen.width);
    headerBar->setAnchor(0.5f, 1);
    headerBar->setPosition(screen.width / 2, screen.height);

    std::vector<Node*> cards;
    const float space = plainPt(gap);
    float y = space;
    for (const auto& operation : EventManager::sharedInstance().operations | std::views::reverse) {
        if (!operation->isReady() || !operation->isDateComplete() || !operation->playing) continue;
        if (operation.get() == currentOperation) continue;
        cards.push_back(createCard(operation.get(), screen.width - 2 * space));
        y += space + cards.back()->height();
    }
    if (cards.empty()) {
        Label* label = ApplicationUtils::createLabel(
            LocalizationManager::sharedInstance().getLocalizedStringUpperCase("operation.none"),
            SettingsManager::sharedInstance().blackFontName, pt(messageSize), {messageWidth * screen.width, 0},
            HorizontalAlign::Center);
        label->setTextColor(byteColor(black));
        label->setPosition(screen.width / 2, screen.height / 2);
        contentRoot->addChild(label);
        return;
    }
    const float listHeight = screen.height - headerBar->height();
    contentRoot->addChild(listContainer = ScrollViewContainerWithBottomPadding::create());
    listContainer->setContentSize({screen.width, listHeight});
    listContainer->setPosition(0, listHeight);
    listContainer->updateContentHeight(y);
    for (Node* card : cards) {
        card->setAnchor(0, 1);
        card->setPosition(space, y);
        listContainer->innerContainer->addChild(card);
        y -= space + card->height();
    }
}

// Built from the bottom up.
Node* PastHitlistsView::createCard(OperationDescriptor* operation, float width) {
    operation->updateSortedOpponents(true);
    const LocalizationDescriptor* texts = operation->getLocalizationForLocale();
    const float space = plainPt(gap), margin = marginPart * space, room = width - 2 * margin;
    MaskedView* card = MaskedView::create();
    Node* content = card->getMaskedNode();
    const int rank = operation->getLeaderboardRank();
    Node* badge = nullptr;
    if (rank <= operation->getCapacity())
        badge = OperationMenuButton::addBadgeToNode(content, rank, {}, badgeSize * pt(titleSize), true);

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
    addText(texts ? texts->title : "", titleSize);

    const float height = std::max(y + space, pt(smallestCard));
    if (badge) {
        badge->setAnchor(1, 1);
        badge->setPosition(width - margin, height - margin);
    }
    card->round({0, 0, width, height}, plainPt(corner));
    Sprite* picture = Sprite::create(operation->getPictureResourcePath());
    OperationView::fitSpriteSize(picture, card->contentSize());
    picture->setAnchor(0, 0);
    content->addChild(picture, -2);
    return card;
}

Node* PastHitlistsView::createClaimButton(OperationDescriptor* operation, Rect buttonFrame) {
    const float height = buttonFrame.height;
    auto* button = TextMaskedButtonWithBackground::create();
    button->cornerRadius = buttonCorner * height;
    button->setText(LocalizationManager::sharedInstance().getLocalizedStringUpperCase("reward.claim"),
                    SettingsManager::sharedInstance().blackFontName, buttonText * height, 0);
    button->setBackgroundColors(black, white);
    button->setColors(white, black);
    button->setFrame(buttonFrame);
    button->addBorder(plainPt(buttonBorder), black);
    button->clickCallback = [button, operation](Object*) {
        button->setEnabled(false);
        OperationView::checkPendingRewards(operation);
    };
    return button;
}

void PastHitlistsView::updateForBanners() {
    PopupView::updateForBanners();
    if (!listContainer) return;
    listContainer->updateTopPadding(ViewUtils::completeTopPadding());
    listContainer->updateBottomPadding(ViewUtils::completeBottomPadding());
}
