/*
 * Builds the question sheet and passes its answers to the delegate. show() opens the sheet and
 * fills it through update(), which can be called again to replace the question and both buttons.
 * The sheet doesn't close itself on an answer: the delegate either hides it or gives it the next
 * question.
 */
#include "ui/StoreReviewManagerAlertView.h"

#include "engine/Label.h"
#include "foundation/ColorManager.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/StoreReviewManagerAlertViewDelegate.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/ViewUtils.h"

#include <algorithm>

using Utils::ColorManager::colorForHex;

namespace {

constexpr float margin = 16, gap = 16, questionSize = 28, answerSize = 18;
constexpr float answerHeight = 3;  // of its text size
constexpr int popupZ = 10000;

}  // namespace

StoreReviewManagerAlertView::StoreReviewManagerAlertView() = default;

StoreReviewManagerAlertView::~StoreReviewManagerAlertView() {
    // Lets the delegate drop its unowned pointer before the sheet is gone.
    if (reviewDelegate) reviewDelegate->storeReviewManagerAlertViewWillDie(this);
}

bool StoreReviewManagerAlertView::init() {
    if (!PopupView::init()) return false;
    isFullScreen = true;
    return true;
}

void StoreReviewManagerAlertView::show(const StoreReviewQuestion& question) {
    // The sheet is opened before it is filled, since update() measures contentRoot.
    open();
    setZ(popupZ);
    update(question);
}

void StoreReviewManagerAlertView::update(const StoreReviewQuestion& question) {
    // The former question goes as a whole with its node, so its label and buttons can't pile up
    // under the new ones.
    if (contentNode) contentNode->removeFromParent();
    const float border = plainPt(margin), textSize = pt(answerSize), buttonHeight = answerHeight * textSize;
    const float top = border + ViewUtils::completeTopPadding(), bottom = border + ViewUtils::completeBottomPadding();
    // What remains inside the margins and the paddings at top and bottom; the positions below are
    // relative to this area.
    const Size room{contentRoot->width() - 2 * border, contentRoot->height() - top - bottom};
    contentNode = Node::create();
    contentNode->setContentSize(room);
    contentNode->setPosition(border, bottom);
    contentRoot->addChild(contentNode);

    Label* label = ApplicationUtils::createLabel(question.question, "sans-serif-light", pt(questionSize),
                                                 {room.width, 0}, HorizontalAlign::Center);
    label->setTextColor({0, 0, 0});
    // The space for both answers and a gap above each. With a button height of 54 and a gap of 16
    // it is 140, while the upper button ends at 124.
    const float answersTop = 2 * (buttonHeight + plainPt(gap)), labelTop = room.height - 2 * border;
    label->setAnchor(0.5f, 1);
    // A long question shrinks to stay above the answers, and a short one is never enlarged. A
    // label 500 high with room for 400 gets a scale of 0.8.
    label->setScale(std::min(1.f, (labelTop - answersTop) / label->height()));
    label->setPosition(room.width / 2, labelTop);
    contentNode->addChild(label);

    const auto addAnswer = [&](const std::string& text, float top, void (StoreReviewManagerAlertView::*action)()) {
        auto* button = TextMaskedButtonWithBackground::create();
        button->cornerRadius = 0.2f * buttonHeight;
        // The maximum width of 0 keeps an answer on one line.
        button->setText(ApplicationUtils::toUppercase(text), "sans-serif-medium", textSize, 0);
        button->setColors({0, 0, 0, 1});
        button->setBackgroundColors(colorForHex("dddddd"), colorForHex("eeeeee"));
        // A frame is placed by its upper edge, so the No button, with its top at one button
        // height, stands on the bottom of the area.
        button->setFrame({0, top, room.width, buttonHeight});
        button->clickCallback = [this, action](Object*) { (this->*action)(); };
        contentNode->addChild(button);
    };
    addAnswer(question.no, buttonHeight, &StoreReviewManagerAlertView::noAction);
    addAnswer(question.yes, 2 * buttonHeight + plainPt(gap), &StoreReviewManagerAlertView::yesAction);
}

void StoreReviewManagerAlertView::yesAction() {
    // Without a delegate an answer does nothing and the sheet stays.
    if (reviewDelegate) reviewDelegate->storeReviewManagerAlertViewDidReceiveYes(this);
}

void StoreReviewManagerAlertView::noAction() {
    if (reviewDelegate) reviewDelegate->storeReviewManagerAlertViewDidReceiveNo(this);
}
