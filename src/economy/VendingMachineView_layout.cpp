/*
 * Lays out the machine's screen: the title bar, a rounded panel with the machine on a theme's
 * ground, the name above it and two buttons below. Nearly all sizes in the panel follow from its
 * width: the machine is a square of that width, the glass and the outlet are parts of it, and the
 * balls are parts of the glass. The title bar must exist already. The layout leaves behind the
 * machine, the balls, the prize ball, the outlet's size and the free button, on which the play
 * depends.
 */
#include "ads/VorlanManager.h"
#include "economy/VendingMachineView.h"
#include "engine/DrawNode.h"
#include "engine/Label.h"
#include "engine/Random.h"
#include "engine/Sprite.h"
#include "foundation/ColorManager.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "themes/ThemeView.h"
#include "ui/CountMaskedButtonWithBackground.h"
#include "ui/ElementCountView.h"
#include "ui/MaskedView.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/TitleBarView.h"
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"
#include "world/Economy.h"

namespace {

constexpr Color black{0, 0, 0, 1}, glassColor{1, 1, 1, 0.25f}, shineColor{1, 1, 1, 0.7f};
constexpr float gap = 10, titleSize = 16;
constexpr float topMargin = 0.05f;  // of the screen's height

// The panel
constexpr float smallPanel = 0.5f, usualPanel = 0.7f;  // of the screen's width
constexpr float panelRatio = 1.6f;                     // height to width
constexpr float panelCorner = 16;
constexpr float previewScale = 1.25f, groundPart = 0.1f;  // of its height

constexpr int machineZ = 10, outletZ = 20, titleZ = 1000;

// In widths of the machine
constexpr float outletSide = 0.16f, outletY = 0.125f;
constexpr float glassWidth = 0.44f, glassHeight = 0.5f, glassY = 0.5f;

// In widths of the glass
constexpr float shines[] = {0.25f, 0.55f}, shineWidth = 0.2f;
// Five balls side by side fill the glass from edge to edge.
constexpr float ballSize = 0.2f;

// In balls
constexpr int ballRows = 4;
// Less than a ball, since neighbouring rows are shifted by half a ball. Their centres are then
// about 1.03 balls apart, so the rows nest without overlapping.
constexpr float rowHeight = 0.9f;

// The buttons
constexpr float buttonUnit = 35, buttonHeight = 1.5f;                  // in units
constexpr float costText = 0.4f, priceText = 0.6f, freeText = 0.5f;    // in units
constexpr float marginPart = 0.6f;                                     // of what a unit leaves free of the height
constexpr float widthPart = 1.5f, cornerPart = 0.2f, iconPart = 0.6f;  // of the price; of the height
constexpr float border = 3;

}  // namespace

void VendingMachineView::layoutFullScreen(Size screen) {
    // The upper edge of the panel: on a screen 1000 high with a bar of 50 it lies at 900.
    const float bar = TitleBarView::barHeight(), top = (1 - topMargin) * screen.height - bar;
    // A frame's y is its upper edge, and y grows upwards, so the screen's height puts the bar at
    // the very top.
    titleBar->setFrame({0, screen.height, screen.width, bar});
    const float width = screen.width * ScreenManager::sharedInstance().selectFloat(smallPanel, usualPanel);
    MaskedView* window = MaskedView::create();
    window->round({(screen.width - width) / 2, top, width, panelRatio * width}, plainPt(panelCorner));
    contentRoot->addChild(window);
    // What belongs to the panel is added to the masked node, so that the rounded corners cut it
    // off.
    panel = window->getMaskedNode();
    createMachine({width, panelRatio * width});

    Label* title = ApplicationUtils::createLabel(capitals("vend.name"), SettingsManager::sharedInstance().blackFontName,
                                                 plainPt(titleSize));
    title->setTextColor(byteColor(theme->menuTextColor));
    // Anchored at its lower edge, the title stands on top of the panel.
    title->setAnchor(0.5f, 0);
    title->setPosition(screen.width / 2, top + borderWidth);
    contentRoot->addChild(title, titleZ);
    createButtons(top - panelRatio * width - plainPt(gap));
    VorlanManager::sharedInstance().trackEvent("ad_video_ready", ValueMap{{"ad_pos", "double_zudo"}});
}

// On the ground of a theme, with its glass and its outlet
void VendingMachineView::createMachine(Size size) {
    ThemeView* preview = ThemeView::create();
    preview->scale = previewScale;
    preview->bottomOffset = groundPart * size.height;
    preview->setContentSize(size);
    preview->setAnchor(0, 0);
    preview->updateForTheme(theme);
    panel->addChild(preview);

    const float side = size.width, ground = preview->groundHeight();
    machine = Sprite::create("Gashapon/gashapon.png");
    machine->setContentSize({side, side});
    machine->setAnchor(0, 0);
    machine->setPosition(0, ground);
    panel->addChild(machine, machineZ);
    // Takes the lower left corner, unlike the frames. For a side of 300 the glass starts at x 84,
    // 150 above the ground, and is 132 wide and 150 high. Added without a z order, it lies behind
    // the machine's picture, though it comes later.
    createGlass({(1 - glassWidth) / 2 * side, ground + glassY * side, glassWidth * side, glassHeight * side});

    // The same size as the balls in the glass, 26.4 for a side of 300.
    const float ball = ballSize * glassWidth * side;
    outletSize = outletSide * side;
    MaskedView* outlet = MaskedView::create();
    // Given by its upper edge again, hence the extra outletSize.
    outlet->rect({(side - outletSize) / 2, ground + outletY * side + outletSize, outletSize, outletSize});
    panel->addChild(outlet, outletZ);
    prizeBall = Sprite::create("Gashapon/gashapon_ball.png");
    prizeBall->setContentSize({ball, ball});
    // Just above the outlet, where the mask hides it. For a side of 300 the outlet is 48 high and
    // the ball's centre falls from 61.2 to 13.2, half a ball, so it comes to rest on the outlet's
    // lower edge.
    prizeBall->setPosition(outletSize / 2, outletSize + ball / 2);
    prizeBall->setRotation(180);
    prizeBall->setVisible(false);
    outlet->getMaskedNode()->addChild(prizeBall);
}

// From the place's lower left corner
void VendingMachineView::createGlass(Rect place) {
    const float width = place.width, left = place.x, top = place.maxY();
    DrawNode* glass = DrawNode::create();
    glass->drawRect(place.origin(), {place.maxX(), top}, glassColor);
    for (const float from : shines) {
        // Each shine is a slanting band from the upper edge to the left one. In a glass 132 wide
        // the first meets both edges between 33 and 59.4 from the upper left corner.
        const float near = from * width, far = (from + shineWidth) * width;
        const Point band[] = {{left + near, top}, {left + far, top}, {left, top - far}, {left, top - near}};
        glass->drawPolygon(band, shineColor);
    }
    panel->addChild(glass);

    panel->addChild(balls = Node::create());
    // The balls are placed relative to the glass, and moving this one node shakes them all.
    balls->setPosition(place.origin());
    const float size = ballSize * width;
    for (int row = 0; row < ballRows; ++row) {
        const bool isWide = row % 2 == 0;  // the others lie in its gaps
        const float y = (0.5f + rowHeight * static_cast<float>(row)) * size;
        // A wide row has five balls, centred at 0.5 to 4.5 balls; the others have four, at 1 to 4.
        // Four rows make 18.
        for (int i = isWide ? 0 : 1; i < 5; ++i) addBall((static_cast<float>(i) + (isWide ? 0.5f : 0)) * size, y, size);
    }
}

void VendingMachineView::addBall(float x, float y, float size) {
    Sprite* ball = Sprite::create("Gashapon/gashapon_ball.png");
    ball->setContentSize({size, size});
    ball->setPosition(x, y);
    // A random multiple of 3.6 degrees, a hundredth of a turn.
    ball->setRotation(static_cast<float>(Random::next() % 100) * 3.6f);
    balls->addChild(ball);
}

void VendingMachineView::createButtons(float top) {
    const std::string& font = SettingsManager::sharedInstance().blackFontName;
    const Color gold = ThemeManager::sharedInstance().goldColor;
    // A unit of 40 gives a height of 60 and a margin of 12.
    const float unit = pt(buttonUnit), height = buttonHeight * unit, margin = marginPart * (height - unit);

    auto* price = CountMaskedButtonWithBackground::create();
    price->clickCallback = [this](Object* sender) { OnPlayButtonClicked(sender); };
    price->setTitle(capitals("vend.cost.once"), font, costText * unit);
    price->setPrice(ElementViewTypeTicket, Economy::vendingTickets, ElementCountView::digitFont, priceText * unit);
    price->setColors(theme->foregroundColor);
    price->setBackgroundColors(theme->menuTextColor, gold);
    price->prepareForWidth(0);

    auto* free = TitleIconSpriteMaskedButtonWithBackground::create();
    free->clickCallback = [this](Object*) { rvPlayButtonClicked(); };
    free->setType(IconSprite::IconViewTypeMovie, iconPart);
    free->horizontalLayout = true;
    free->setText(capitals("free"), font, freeText * unit, 0);
    free->setColors(theme->foregroundColor);
    free->setBackgroundColors(Utils::ColorManager::colorForHex("6ad450"), gold);
    // OnPlayButtonClicked knows a free play by this sender; rvPlayButtonClicked passes it on after
    // the video.
    freeButton = free;

    // The price sets the width of both buttons, so its texts must be in place by now. With a
    // required width of 100 and a margin of 12 each is 174 wide; they start 180 left and 6 right
    // of the middle, which centres the pair.
    const float width = 2 * margin + widthPart * price->requiredWidth();
    float x = contentRoot->width() / 2 - width - margin / 2;
    for (MaskedButtonWithBackground* button :
         {static_cast<MaskedButtonWithBackground*>(price), static_cast<MaskedButtonWithBackground*>(free)}) {
        button->cornerRadius = cornerPart * height;
        button->setFrame({x, top, width, height});
        button->addBorder(pt(border), black);
        contentRoot->addChild(button);
        x += width + margin;
    }
    // Reaches from the content's upper end to one margin below the buttons, whose lower edge is
    // top - height.
    contentHeight = contentRoot->height() - top + height + margin;
}
