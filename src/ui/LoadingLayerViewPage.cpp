/*
 * Builds the page that a loading layer shows and closes that layer again. The factory functions
 * store just the kind and the text; the nodes are made in start(), which the layer calls once the
 * page has its size. A tap on a message and the cross of a cancelable page both end in
 * dismissAction(), which runs the cancel action, if there is one, and then hides the layer.
 */
#include "ui/LoadingLayerViewPage.h"

#include "engine/Label.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "ui/ActivityIndicatorNode.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/LoadingLayerView.h"
#include "ui/ViewUtils.h"

namespace {

constexpr const char* font = "sans-serif-black";
constexpr float textSize = 18, crossSize = 35;
constexpr float textShare = 0.8f;  // of the width
constexpr float iconShare = 0.5f;  // of the cross's button
constexpr float gapShare = 0.25f;  // of the spinner, between it and the text
constexpr Color white{1, 1, 1, 1};

}  // namespace

LoadingLayerViewPage* LoadingLayerViewPage::create(Kind kind, const std::string& text) {
    LoadingLayerViewPage* page = make<LoadingLayerViewPage>();
    page->setTouchEnabled(true);
    page->kind = kind;
    page->text = text;
    return page;
}

LoadingLayerViewPage* LoadingLayerViewPage::messagePage(const std::string& text) {
    return create(Kind::Message, text);
}

LoadingLayerViewPage* LoadingLayerViewPage::activityOnlyPage() {
    return create(Kind::Activity);
}

LoadingLayerViewPage* LoadingLayerViewPage::loadingPage(const std::string& text) {
    return create(Kind::Loading, text);
}

LoadingLayerViewPage* LoadingLayerViewPage::cancelableLoadingPage(const std::string& text,
                                                                  std::function<void()> cancelAction) {
    LoadingLayerViewPage* page = create(Kind::CancelableLoading, text);
    page->cancelAction = std::move(cancelAction);
    return page;
}

// Text and spinner stand together in the middle of what the banner leaves free.
void LoadingLayerViewPage::start() {
    const float bottom = ViewUtils::completeBottomPadding();
    // With a bottom padding of 100 and a height of 1100 the middle lies at 600, halfway between
    // the banner's edge and the top.
    const Point middle{width() / 2, (bottom + height()) / 2};
    Label* label = nullptr;
    ActivityIndicatorNode* spinner = nullptr;
    if (kind != Kind::Activity) {
        label = ApplicationUtils::createLabel(ApplicationUtils::toUppercase(text), font, plainPt(textSize),
                                              {textShare * width(), 0}, HorizontalAlign::Center);
        label->setPosition(middle);
        addChild(label);
    }
    if (kind == Kind::Message) {
        onClick = [this](Object*) { dismissAction(); };
    } else {
        spinner = ActivityIndicatorNode::create();
        spinner->setPosition(middle);
        addChild(spinner);
        spinner->startAnimating();
    }
    if (label && spinner) {
        // Centres the pair as one block, the spinner on top. With a spinner 40 high and a label 20
        // high, above is 50: the label's middle goes 25 down and the spinner's 15 up, so the block
        // reaches from 35 below the middle to 35 above it, with a gap of 10 between them.
        const float above = spinner->height() * (1 + gapShare);
        label->setPosition(middle - Point(0, above / 2));
        spinner->setPosition(middle + Point(0, (label->height() + above - spinner->height()) / 2));
    }
    if (kind == Kind::CancelableLoading) addCross();
}

void LoadingLayerViewPage::addCross() {
    const float side = plainPt(crossSize);
    auto* cross = IconSpriteButtonWithHighlightedAlpha::create();
    cross->clickCallback = [this](Object*) { dismissAction(); };
    cross->setColor(white);
    cross->setType(IconSprite::IconViewTypeThinCross, iconShare);
    cross->setFrame({width() - side, height() - ApplicationUtils::getTopPadding(), side, side});
    addChild(cross);
}

void LoadingLayerViewPage::dismissAction() {
    // The action may free them.
    const ForwardRefPtr<LoadingLayerViewPage> keptPage = this;
    const ForwardRefPtr<LoadingLayerView> keptLayer = layer;
    // A copy, so that the function being run outlives a change to the member.
    const auto cancel = cancelAction;
    if (cancel) cancel();
    // pushPage() takes the old page out of the layer. A page without a parent was therefore
    // replaced during the action, and the layer has to stay for its successor.
    if (parent()) keptLayer->hide();  // no other page has followed
}
