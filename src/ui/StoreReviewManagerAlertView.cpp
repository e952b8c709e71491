#include "ui/StoreReviewManagerAlertView.h"

#include "engine/Actions.h"
#include "engine/Label.h"
#include "engine/Scene.h"
#include "foundation/ColorManager.h"
#include "foundation/DeviceInfo.h"
#include "foundation/InteractionsManager.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "ui/BackgroundColorView.h"
#include "ui/StoreReviewManagerAlertViewDelegate.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/ViewUtils.h"

using Utils::ColorManager::colorForHex;

namespace {

constexpr float margin = 16, gap = 16, questionSize = 28, answerSize = 18;
constexpr float answerHeight = 3;  // of its text size
constexpr float slideSeconds = 0.3f;
constexpr int zOrder = 10000;

}  // namespace

StoreReviewManagerAlertView::StoreReviewManagerAlertView() = default;

StoreReviewManagerAlertView::~StoreReviewManagerAlertView() {
    if (reviewDelegate) reviewDelegate->storeReviewManagerAlertViewWillDie(this);
}

bool StoreReviewManagerAlertView::init() {
    setTouchEnabled(true);
    return Widget::init();
}

void StoreReviewManagerAlertView::show(const StoreReviewQuestion& question) {
    Scenes::running()->addChild(this, zOrder);
    const Size screen = DeviceInfo::getInstance().visibleSize;
    setAnchor(0, 0);
    setPosition(0, 0);
    setContentSize(screen);
    panel = BackgroundColorView::create();
    panel->color = {1, 1, 1, 1};
    panel->setFrame({0, 0, screen.width, screen.height});
    panel->setAnchor(0.5f, 0.5f);
    addChild(panel);
    update(question);
    slide(true);
}

void StoreReviewManagerAlertView::hide() {
    slide(false);
}

// Between the screen's middle and the place below it.
void StoreReviewManagerAlertView::slide(bool in) {
    slideLock = std::make_unique<InteractionLock>();
    const Point middle{width() / 2, height() / 2}, below{width() / 2, -height() / 2};
    if (in) panel->setPosition(below);
    Action* move = Actions::moveTo(slideSeconds, in ? middle : below);
    panel->run(Actions::sequence({in ? Actions::easeIn(move, 2) : Actions::easeOut(move, 2), Actions::call([this, in] {
                                      slideLock.reset();
                                      if (!in) removeFromParent();
                                  })}));
}

void StoreReviewManagerAlertView::update(const StoreReviewQuestion& question) {
    if (contentNode) contentNode->removeFromParent();
    const float border = plainPt(margin), textSize = pt(answerSize), buttonHeight = answerHeight * textSize;
    const float top = border + ViewUtils::completeTopPadding(), bottom = border + ViewUtils::completeBottomPadding();
    const Size room{panel->width() - 2 * border, panel->height() - top - bottom};
    contentNode = Node::create();
    contentNode->setContentSize(room);
    contentNode->setPosition(border, bottom);
    panel->addChild(contentNode);

    Label* label = ApplicationUtils::createLabel(question.question, "sans-serif-light", pt(questionSize),
                                                 {room.width, 0}, HorizontalAlign::Center);
    label->setTextColor({0, 0, 0});
    label->setAnchor(0, 1);
    label->setPosition(0, room.height - 2 * border);
    contentNode->addChild(label);

    const auto addAnswer = [&](const std::string& text, float top, void (StoreReviewManagerAlertView::*action)()) {
        auto* button = TextMaskedButtonWithBackground::create();
        button->cornerRadius = 0.2f * buttonHeight;
        button->setText(ApplicationUtils::toUppercase(text), "sans-serif-medium", textSize, 0);
        button->setColors({0, 0, 0, 1});
        button->setBackgroundColors(colorForHex("dddddd"), colorForHex("eeeeee"));
        button->setFrame({0, top, room.width, buttonHeight});
        button->clickCallback = [this, action](Object*) { (this->*action)(); };
        contentNode->addChild(button);
    };
    addAnswer(question.no, buttonHeight, &StoreReviewManagerAlertView::noAction);
    addAnswer(question.yes, 2 * buttonHeight + plainPt(gap), &StoreReviewManagerAlertView::yesAction);
}

void StoreReviewManagerAlertView::yesAction() {
    if (reviewDelegate) reviewDelegate->storeReviewManagerAlertViewDidReceiveYes(this);
}

void StoreReviewManagerAlertView::noAction() {
    if (reviewDelegate) reviewDelegate->storeReviewManagerAlertViewDidReceiveNo(this);
}
