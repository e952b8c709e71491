/*
 * Builds a consent page from its lower edge up. setFrame places the two buttons, gives the space
 * above them to a scrolling container, and lets addContent fill that according to the page's type.
 * Helpers take the height at which their part begins and return its top, or a label from which
 * topOf gets it, so the lower part has to be made before the one above it. The content node must
 * be set before the first text, since it supplies both parent and width.
 */
#include "ads/GDPRManager.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "foundation/ColorManager.h"
#include "foundation/IconSprite.h"
#include "foundation/InteractionsManager.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/Placeholders.h"
#include "ui/BackgroundColorView.h"
#include "ui/GDPRManagerPopupPage.h"
#include "ui/GDPRManagerPopupSwitch.h"
#include "ui/ScrollViewContainerWithBottomPadding.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/ViewUtils.h"

#include <algorithm>

// Sizes are in points and colours in hex; addText converts both. The header forward-declares this
// type, so it has to stay outside the unnamed namespace.
struct ConsentTextStyle {
    const char* font;
    float size;
    const char* color = "000000";
    HorizontalAlign alignment = HorizontalAlign::Left;
};

namespace {

constexpr ConsentTextStyle body{"sans-serif-light", 14}, strong{"sans-serif-medium", 14},
    title{"sans-serif-black", 28, "00b4ff", HorizontalAlign::Center},
    warning{"sans-serif-medium", 17.5f, "000000", HorizontalAlign::Center};

constexpr float margin = 16, titleGap = 24, spacing = 12;

constexpr const char* buttonFont = "sans-serif-medium";
constexpr float buttonText = 17.5f, buttonGap = 10, buttonPadding = 10, buttonCorner = 8;

// With a column of 50 the tick is 22.5 wide and has 13.75 free on each side.
constexpr float tickColumn = 50, tickPart = 0.45f;
constexpr float warningPicture = 90, switchSize = 40, partnerIndent = 20;
constexpr float aboveList = 0.8f, betweenPartners = 0.5f;  // of the spacing

// Before the dot of the page's text keys
constexpr const char* pageNames[] = {"main", "explanation", "warning", "settings"};

std::string consentText(const std::string& key) {
    return fillPlaceholders(localized(key, "gdpr"), {GDPRManager::sharedInstance().appName});
}

// Right only for nodes anchored at their lower edge, as addText leaves its labels; a tick or a
// switch would give a wrong top.
float topOf(const Node* node) {
    return node->position().y + node->height();
}

}  // namespace

void GDPRManagerPopupPage::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    float y = ViewUtils::completeBottomPadding() + plainPt(margin);  // the partner's banner would cover a button
    // The refusing button is the lower one, so it comes first and its top carries the other.
    y = addButton("no", {"000000", "bbbbbb"}, &GDPRManagerPopupPage::secondaryAction, y) + plainPt(buttonGap);
    y = addButton("yes", {"ffffff", "00b4ff"}, &GDPRManagerPopupPage::mainAction, y) + plainPt(buttonGap);

    auto* texts = ScrollViewContainerWithBottomPadding::create();
    const float top = height() - plainPt(margin) - ApplicationUtils::getTopPadding();
    // The container gets what the buttons leave: in a page 600 high with a margin of 16, no top
    // padding and y at 150, it hangs from 584 and is 434 high.
    texts->setContentSize({width() - 2 * plainPt(margin), top - y});
    texts->setPosition(plainPt(margin), top);
    texts->update();
    addChild(texts);
    content = texts->innerContainer;
    // The container is sized and in place by now, because addContent wraps its texts to the width
    // of the content.
    texts->updateContentHeight(addContent());
}

float GDPRManagerPopupPage::addButton(const char* answer, ButtonColors colors, void (GDPRManagerPopupPage::*action)(),
                                      float y) {
    const float buttonWidth = width() - 2 * plainPt(margin), padding = plainPt(buttonPadding);
    auto* button = TextMaskedButtonWithBackground::create();
    button->cornerRadius = plainPt(buttonCorner);
    // The enum's value indexes pageNames, so both need the same order: type 1 with "yes" reads
    // "explanation.yes".
    button->setText(consentText(std::string(pageNames[pageType]) + "." + answer), buttonFont, plainPt(buttonText),
                    buttonWidth - 2 * padding);
    button->setColors(Utils::ColorManager::colorForHex(colors.text));
    button->setBackgroundColors(Utils::ColorManager::colorForHex(colors.background),
                                Utils::ColorManager::colorForHex("f4d251"));
    // The action may remove this page, so it has to stay the last statement.
    button->clickCallback = [this, action](Object*) {
        InteractionsManager::sharedInstance().ignoreInteractionsBriefly();  // a double tap answers one page
        (this->*action)();
    };
    // A text 20 high with a padding of 10 gives a button of 50; from a y of 100 its top, which is
    // returned, is 150.
    const float buttonHeight = button->requiredTextSize().height + 3 * padding;
    button->setFrame({plainPt(margin), y + buttonHeight, buttonWidth, buttonHeight});
    addChild(button);
    return y + buttonHeight;
}

float GDPRManagerPopupPage::addContent() {
    switch (pageType) {
        case GDPRManagerPopupPageTypeMain:
            return addQuestion();
        case GDPRManagerPopupPageTypeExplanation:
            return addExplanation();
        case GDPRManagerPopupPageTypeWarning:
            return addWarning();
        case GDPRManagerPopupPageTypeSettings:
            return addSettings();
    }
    // Reached only with a value outside the enum's four.
    return 0;
}

float GDPRManagerPopupPage::addQuestion() {
    // The description wraps, so its height decides where the title goes: 100 high with a gap of 24
    // puts the title at 124.
    const Label* description = addText(consentText("main.description"), body, {});
    return topOf(addText(consentText("main.title"), title, {0, topOf(description) + plainPt(titleGap)}));
}

float GDPRManagerPopupPage::addExplanation() {
    const float column = plainPt(tickColumn), side = tickPart * column;
    float y = 0;
    // Counted backwards because the first one made is the lowest.
    for (const char* point : {"explanation.3", "explanation.2", "explanation.1"}) {
        // The text begins one column in but gives up one and a half, which leaves half a column
        // free at the right: in a content 300 wide with a column of 50 it runs from 50 to 275.
        const Label* label = addText(consentText(point), body, {column, y}, 1.5f * column);
        // A one-line text can be lower than its tick, so the taller of the two sets the row's
        // height.
        y += std::max(label->height(), side);
        Sprite* tick = IconSprite::iconWithType(IconSprite::IconViewTypeTick);
        IconSprite::updateSpriteColor({0, 0, 0, 1}, tick);
        tick->setContentSize({side, side});
        // Hangs the tick from the row's top, beside the first line of a longer text: in a row from
        // 0 to 50 a tick of 22.5 starts at 27.5.
        tick->setAnchor(0, 1);
        tick->setPosition((column - side) / 2, y);
        content->addChild(tick);
        y += plainPt(spacing);
    }
    const Label* description = addText(consentText("explanation.description"), strong, {0, y});
    return topOf(addText(consentText("explanation.title"), title, {0, topOf(description) + plainPt(titleGap)}));
}

float GDPRManagerPopupPage::addWarning() {
    const Label* description = addText(consentText("warning.description"), warning, {});
    Sprite* picture = Sprite::create("warning.png");
    picture->setContentSize({plainPt(warningPicture), plainPt(warningPicture)});
    // topOf below needs the lower edge as the anchor.
    picture->setAnchor(0.5f, 0);
    picture->setPosition(content->width() / 2, topOf(description) + plainPt(spacing));
    content->addChild(picture);
    return topOf(picture);
}

float GDPRManagerPopupPage::addSettings() {
    const GDPRManager& consents = GDPRManager::sharedInstance();
    const float gap = plainPt(spacing);
    // The argument addLinks() runs before the call, so the box of links is the lowest part. The
    // label that comes back is the heading, which stands above the partners' names.
    const Label* advertising = addPurpose("settings.advertising", consents.advertisingPartners, addLinks() + gap);
    // Needs the heading in place, since the switch is centred on it.
    advertisingSwitch = addSwitch(consents.advertisingEnabled, advertising);
    const Label* analytics = addPurpose("settings.analytics", consents.analyticsPartners, topOf(advertising) + gap);
    analyticsSwitch = addSwitch(consents.analyticsEnabled, analytics);
    return topOf(addText(consentText("settings.description"), strong, {0, topOf(analytics) + plainPt(titleGap)}));
}

// A box with the partners' privacy policies
float GDPRManagerPopupPage::addLinks() {
    const std::vector<std::string>& links = GDPRManager::sharedInstance().privacyPolicyLinks;
    const float gap = plainPt(spacing);
    // Starts one gap up to leave a margin inside the box. Without links it stays there, and the
    // box holds just the text.
    float y = gap;
    for (std::size_t i = 0; i < links.size(); ++i) {
        // One gap is the offset from the left, the other stays free at the right.
        const Label* label = addText(links[i], body, {gap, y}, 2 * gap);
        // An invisible widget over the label takes the tap.
        Widget* link = Widget::create();
        // OnLinkClicked finds the address again by this index.
        link->tag = static_cast<int>(i);
        link->setTouchEnabled(true);
        link->onClick = unlessIgnoring([this](Object* sender) { OnLinkClicked(sender); });
        placeInFrame(link, {gap, topOf(label), label->width(), label->height()});
        content->addChild(link);
        y = topOf(label);
    }
    const Label* text = addText(consentText("settings.text"), strong, {gap, y + aboveList * gap}, 2 * gap);
    const float height = topOf(text) + gap;
    BackgroundColorView* box = BackgroundColorView::create();
    box->color = Utils::ColorManager::colorForHex("eeeeee");
    box->setFrame({0, height, content->width(), height});
    // The box can be made only once its height is known; the negative order still puts it behind
    // the texts.
    content->addChild(box, -10);
    return height;
}

// The partners' names, and what they do above them, which it returns
const Label* GDPRManagerPopupPage::addPurpose(const char* titleKey, const std::vector<std::string>& partners, float y) {
    const float gap = plainPt(spacing), indent = plainPt(partnerIndent);
    // The first partner stands lowest. Two names 17 high from y = 0, with a gap of 12, begin at 0
    // and 23 and leave y at 46, so the heading starts at 55.6. With no partners it starts 9.6
    // above the given y.
    for (const std::string& partner : partners) {
        y = topOf(addText("- " + partner, body, {indent, y}, indent)) + betweenPartners * gap;
    }
    return addText(consentText(titleKey) + " >", strong, {0, y + aboveList * gap});
}

GDPRManagerPopupSwitch* GDPRManagerPopupPage::addSwitch(bool on, const Label* purpose) {
    const float side = plainPt(switchSize);
    GDPRManagerPopupSwitch* toggle = GDPRManagerPopupSwitch::create();
    // Makes the page hear of each switch through GDPRManagerPopupSwitchDidUpdateSwitch.
    toggle->delegate = this;
    toggle->setOn(on);
    toggle->setFrame({0, 0, side, side});
    toggle->setAnchor(0.5f, 0.5f);
    // Both coordinates are the switch's centre: in a content 300 wide a switch of 40 sits at 280,
    // touching the right edge, level with the middle of the heading.
    toggle->setPosition(content->width() - side / 2, purpose->position().y + purpose->height() / 2);
    content->addChild(toggle);
    return toggle;
}

// From its lower left corner, as wide as the page without the indent
Label* GDPRManagerPopupPage::addText(const std::string& text, const ConsentTextStyle& style, Point place,
                                     float indent) {
    // A height of 0 lets the text wrap to as many lines as it needs. The indent has to cover at
    // least place.x, or the text would run past the right edge.
    Label* label = ApplicationUtils::createLabel(text, style.font, plainPt(style.size), {content->width() - indent, 0},
                                                 style.alignment);
    label->setTextColor(byteColor(Utils::ColorManager::colorForHex(style.color)));
    label->setAnchor(0, 0);
    label->setPosition(place);
    content->addChild(label);
    return label;
}
