/*
 * Builds the machine's nodes, with nearly all measures scaled from tileSize, a quarter of the
 * screen's width. layoutFullScreen() finds the point where the sign meets the body, and the
 * cabinet, reels and buttons are placed from it, with y growing upwards. createClaimButton() runs
 * later, once a prize is known, and takes its place from the play button. Nodes added later lie
 * above earlier ones, so the order of the addChild() calls matters.
 */
#include "engine/DrawNode.h"
#include "engine/Label.h"
#include "foundation/ColorManager.h"
#include "foundation/Geometry.h"
#include "foundation/ScreenManager.h"
#include "overlays/SlotMachineView.h"
#include "overlays/SlotMachineViewColumn.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/ElementCountView.h"
#include "ui/MaskedView.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/TitleBarView.h"
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"

#include <algorithm>
#include <cmath>
#include <utility>

using namespace Utils;

namespace {

constexpr Color white{1, 1, 1, 1}, black{0, 0, 0, 1}, red{1, 0, 0, 1}, shadowColor{0, 0, 0, 0.15f};
constexpr float topMargin = 0.05f, tilePart = 0.25f;  // of the screen's height; of its width
constexpr float titleSize = 16, tutorialSize = 20, tutorialWidth = 0.8f;

// In tiles
constexpr float reelHeight = 2.5f, reelGap = 0.05f, rim = 0.1f;
// Three reels with a gap before, between and after them give 3.2 by 2.6 tiles; the rims make the
// body 3.4 by 2.8.
constexpr float innerWidth = 3 + 4 * reelGap, innerHeight = reelHeight + 2 * reelGap;
constexpr float bodyWidth = innerWidth + 2 * rim, bodyHeight = innerHeight + 2 * rim;
constexpr float signWidth = 2.2f, signPadding = 0.08f;
constexpr float outline = 0.035f, shadowDepth = 0.1f, buttonsGap = 0.2f;
constexpr float lampSize = 0.025f, lampGap = 0.2f;
// With its knob and outline the lever reaches 0.12 + 0.08 + 0.035 = 0.235 tiles past the body. A
// screen four tiles wide leaves 0.3 there, so a wider body or lever soon runs off it.
constexpr float leverReach = 0.12f, leverHeight = 0.8f, leverWidth = 0.03f, knobSize = 0.08f;
constexpr float arrowHeight = 0.4f, arrowDepth = 0.2f;
constexpr float payLine = 2;

// The reels' curve
constexpr int shades = 16;
constexpr float shadeDepth = 0.7f, darkest = 0.4f;  // tiles; at the edges

constexpr float textSize = 35, buttonPart = 1.65f, border = 3;  // the button's height, of its text's
constexpr float cornerPart = 0.2f;                              // of the button's height
constexpr float textMargin = 0.6f;                              // of what the text leaves free above and below
constexpr float againText = 0.6f, claimText = 0.8f;             // of the play button's

// Of the claim button's text
constexpr float claimMargin = 0.5f, claimGap = 0.3f, claimPadding = 0.2f;

}  // namespace

void SlotMachineView::layoutFullScreen(Size screen) {
    const float barBottom = screen.height - TitleBarView::barHeight();
    // The y of a frame is its upper edge, and the height runs down from it. The frames below
    // follow the same rule.
    titleBar->setFrame({0, screen.height, screen.width, TitleBarView::barHeight()});
    // A width of 375 gives 93.75 and so tiles of 94.
    tileSize = std::round(tilePart * screen.width);

    Label* title = ApplicationUtils::createLabel(localized("solt.title.tip"),
                                                 SettingsManager::sharedInstance().blackFontName, plainPt(titleSize));
    title->setTextColor(byteColor(theme->menuTextColor));
    const float signHeight = title->height() + 2 * signPadding * tileSize;
    const float gap = ScreenManager::sharedInstance().selectFloat(0, tileSize);
    // The lower of two heights, so that the sign always clears the title bar. With a screen of
    // 800, the bar's bottom at 750, no gap, a sign of 50 and tiles of 100, the margin gives 710
    // and the sign 696.5, which is taken.
    const Point top{screen.width / 2,
                    std::min(barBottom - gap - topMargin * screen.height, barBottom - signHeight - outline * tileSize)};
    createCabinet(top, signHeight);
    createReels(top - Point{0, rim * tileSize});
    // The middle of the part of the sign that shows above the body.
    title->setPosition(top + Point{0, signHeight / 2});
    contentRoot->addChild(title);
    // 2.8 tiles of body and a gap of 0.2 put the buttons three tiles below the top point.
    createButtons(top - Point{0, (bodyHeight + buttonsGap) * tileSize});
    // The reels come out of setFrame() all centred on the same tile, which would look like a win.
    resetColumns();
}

// Below the sign and around the reels: a body with lamps on its rim, and a lever.
void SlotMachineView::createCabinet(Point top, float signHeight) {
    const float t = tileSize, line = outline * t, corner = rim * t;
    const Color gold = ThemeManager::sharedInstance().goldColor;
    const Rect body{top.x - bodyWidth * t / 2, top.y - bodyHeight * t, bodyWidth * t, bodyHeight * t};
    // Reaches one corner radius down behind the body, which is drawn after it and hides the sign's
    // lower rounded corners.
    const Rect sign{top.x - signWidth * t / 2, top.y - corner, signWidth * t, signHeight + corner};
    DrawNode* cabinet = DrawNode::create();
    const auto fill = [&](Rect box, float radius, Color color) {
        cabinet->drawPolygon(MaskedView::roundedPath(box, radius, CornersAll), color);
    };
    fill({body.origin() + Point{shadowDepth * t, -shadowDepth * t}, body.size()}, corner, shadowColor);
    for (const Rect& box : {sign, body}) {
        // The outline is a larger black shape under the gold one. Its radius grows by the same
        // amount, which keeps the line equally wide around the corners.
        fill(rectWithPadding(-line, box), corner + line, black);
        fill(box, corner, gold);
    }
    // Half a rim inside the body's edge, so the lamps run along the middle of the rim.
    const auto corners = rectWithPadding(corner / 2, body).corners();
    for (int i = 0; i < 4; ++i) {
        const Point from = corners[i], way = corners[(i + 1) % 4] - from;
        // Each side is level or upright, so one of the two terms is zero and the sum is its
        // length. Rounding to a whole number of lamps spreads them evenly, at a distance close to
        // lampGap.
        const float lamps = std::round((std::abs(way.x) + std::abs(way.y)) / (lampGap * t));
        // Stops short of the far corner, whose lamp belongs to the next side; otherwise corners
        // would get two.
        for (float lamp = 0; lamp < lamps; ++lamp) cabinet->drawDot(from + way * (lamp / lamps), lampSize * t, white);
    }
    // Added before the cabinet, which thereby covers the inner end of the lever.
    contentRoot->addChild(lever = createLever());
    lever->setPosition(body.maxX(), body.center().y);
    contentRoot->addChild(cabinet);
}

Node* SlotMachineView::createLever() const {
    const float t = tileSize, line = outline * t;
    const Point joint{leverReach * t, 0}, top{leverReach * t, leverHeight * t};
    DrawNode* drawing = DrawNode::create();
    // The black strokes are wider by the outline on each side and go first, so that an edge of
    // them stays visible around the coloured rod and knob.
    drawing->drawSegment({}, joint, leverWidth * t + line, black);
    drawing->drawSegment(joint, top, leverWidth * t + line, black);
    drawing->drawSegment(joint, top, leverWidth * t, ColorManager::colorForHex("b8bfca"));
    drawing->drawDot(top, knobSize * t + line, black);
    drawing->drawDot(top, knobSize * t, ThemeManager::sharedInstance().redColor);
    return drawing;
}

// Behind a glass that darkens towards its upper and lower edge, with the line that counts.
void SlotMachineView::createReels(Point top) {
    const float t = tileSize, width = innerWidth * t, height = innerHeight * t;
    BackgroundColorView* inner = BackgroundColorView::create();
    inner->color = theme->menuTextColor;
    inner->setFrame({top.x - width / 2, top.y, width, height});
    contentRoot->addChild(inner);
    // The reels start at 0.05, 1.1 and 2.15 tiles. The last ends at 3.15, which leaves the same
    // gap on the right.
    float x = reelGap * t;
    for (SlotMachineViewColumn*& column : columns) {
        column = SlotMachineViewColumn::create();
        column->setTileSize({t, t});
        column->setFrame({x, height - reelGap * t, t, reelHeight * t});
        inner->addChild(column);
        x += (1 + reelGap) * t;
    }

    DrawNode* glass = DrawNode::create();
    const float strip = shadeDepth * t / shades;
    for (int i = 0; i < shades; ++i) {  // from the edges on
        // The outermost strip has an opacity of 0.4 and the sixteenth 0.4 / 16 = 0.025. The strips
        // do not overlap, so the shades do not add up.
        const Color shade{0, 0, 0, darkest * static_cast<float>(shades - i) / shades};
        const float from = strip * static_cast<float>(i), to = from + strip;
        glass->drawRect({0, from}, {width, to}, shade);
        glass->drawRect({0, height - to}, {width, height - from}, shade);
    }
    // The reels have equal gaps above and below, so this is also the centre that typeAtCenter()
    // tests. Shifting them within the frame would part the red line from the result.
    const float middle = height / 2, line = plainPt(payLine), arrow = arrowHeight * t / 2;
    glass->drawRect({0, middle - line / 2}, {width, middle + line / 2}, red);
    // One arrow at each side, both pointing inwards along the line.
    for (const auto& [edge, tip] : {std::pair{0.f, arrowDepth * t}, {width, width - arrowDepth * t}})
        glass->drawTriangle({edge, middle - arrow}, {tip, middle}, {edge, middle + arrow}, theme->menuTextColor);
    inner->addChild(glass);
}

void SlotMachineView::createButtons(Point top) {
    const std::string& font = SettingsManager::sharedInstance().blackFontName;
    const float text = pt(textSize), height = buttonPart * text;
    // From the upper end of contentRoot to the lower edge of the buttons, plus a gap: with a root
    // of 800, buttons at 300, 58 high, and a gap of 20, it is 578.
    contentHeight = contentRoot->height() - top.y + height + buttonsGap * tileSize;
    // Both buttons get the same top and centre, so no more than one of them may be visible at a
    // time.
    const auto add = [&](MaskedButtonWithBackground* button, float width, Color pressed,
                         void (SlotMachineView::*action)()) {
        button->cornerRadius = cornerPart * height;
        button->setColors(white, black);
        button->setBackgroundColors(black, pressed);
        button->clickCallback = [this, action](Object*) { (this->*action)(); };
        button->setFrame({top.x - width / 2, top.y, width, height});
        button->addBorder(pt(border), black);
        contentRoot->addChild(button);
    };
    auto* start = TextMaskedButtonWithBackground::create();
    start->setText(localized("level.play2"), font, text, 0);
    // The side margins depend on the free height: a text of 40 in a button of 66 leaves 26, and
    // 0.6 of that, 15.6, goes on either side.
    add(playButton = start, start->requiredTextSize().width + 2 * textMargin * (height - text), white,
        &SlotMachineView::play);

    auto* again = TitleIconSpriteMaskedButtonWithBackground::create();
    again->horizontalLayout = true;
    again->setType(IconSprite::IconViewTypeMovie, 0.6f);
    again->setText(localized("solt.again.tip"), font, againText * text, 0);
    add(replayButton = again, 3 * height, ThemeManager::sharedInstance().goldColor, &SlotMachineView::replay);
    replayButton->setVisible(false);

    // top.x is half the screen's width, so the text may take 0.8 of the whole width.
    tutorialLabel = ApplicationUtils::createLabel(localized("gift.slot.tutorial"), font, plainPt(tutorialSize),
                                                  {tutorialWidth * 2 * top.x, 0}, HorizontalAlign::Center);
    tutorialLabel->setTextColor(byteColor(theme->menuTextColor));
    // Hangs down from the buttons' upper edge, in the place that play() has cleared.
    tutorialLabel->setAnchor(0.5f, 1);
    tutorialLabel->setPosition(top);
    tutorialLabel->setVisible(false);
    contentRoot->addChild(tutorialLabel);
}

// In the place of the others, with the prize on it.
void SlotMachineView::createClaimButton() {
    const std::string& font = SettingsManager::sharedInstance().blackFontName;
    const float text = claimText * pt(textSize), margin = claimMargin * text;
    Label* label = ApplicationUtils::createLabel(localized("reward.claim2"), font, text);
    label->setTextColor(byteColor(theme->foregroundColor));
    ElementCountView* count = ElementCountView::create();
    // Any prize other than tickets is shown as coins.
    count->setType(prize.type == GiftTypeTickets ? ElementViewTypeTickets : ElementViewTypeCoins);
    count->setFont(font, text);
    count->setTextColor(theme->foregroundColor);
    count->setCountSimple(prize.amount);
    count->update();

    const float countWidth = count->minimumSize().width;
    // With a text size of 40, a label of 100 and a count of 60, the width is 20 + 100 + 12 + 60 +
    // 20 = 212.
    const Size size{2 * margin + label->width() + claimGap * text + countWidth,
                    label->height() + 2 * claimPadding * text};
    claimButton = MaskedButtonWithBackground::create();
    claimButton->cornerRadius = playButton->cornerRadius;
    claimButton->setBackgroundColors(black, ThemeManager::sharedInstance().goldColor);
    claimButton->clickCallback = [this](Object*) { claim(); };
    // The play button is hidden by now, but its frame still gives the centre and the upper edge. A
    // wider prize grows equally to both sides.
    claimButton->setFrame({{playButton->getFrame().center().x - size.width / 2, playButton->getFrame().y}, size});
    claimButton->addBorder(pt(border), black);
    label->setAnchor(0, 0.5f);
    label->setPosition(margin, size.height / 2);
    // Set from the right edge: in the example it starts at 132, one gap after the label's end at
    // 120.
    count->setFrame({size.width - margin - countWidth, size.height, countWidth, size.height});
    claimButton->addChild(label);
    claimButton->addChild(count);
    contentRoot->addChild(claimButton);
}
