/*
 * Checks where views put their parts by comparing boxes, not pixels. Where a view has parts, the
 * case fills it, lays it out with setFrame and then reads the boxes of the children that part<T>()
 * finds. A frame names its upper edge while y grows upward, so {0, 100, 200, 100} covers y from 0
 * to 100. Boxes are copies and have to be read again after a new layout.
 */
#include "ads/GDPRManager.h"
#include "ads/PexoraSdk.h"
#include "desktop/PhoneHelpers.h"
#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "foundation/DeviceInfo.h"
#include "foundation/ScreenManager.h"
#include "tests/ui/PopupStage.h"
#include "ui/CountMaskedButtonWithBackground.h"
#include "ui/ElementCountView.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/IconSpriteMaskedButtonWithBackground.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/ScrollViewContainerWithBottomPadding.h"
#include "ui/SpriteMaskedButtonWithBackground.h"
#include "ui/SpriteWithRatio.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"
#include "ui/ViewUtils.h"

#include <doctest/doctest.h>

using doctest::Approx;

namespace {

constexpr const char* font = "sans-serif-medium";

// In the parent's space.
Rect boxOf(const Node* node) {
    // The node's own zero point is its lower left corner, so this gives the box's minX and minY.
    // The size doesn't pass through the transform.
    const Point corner = node->transform() * Point();
    return {corner, node->contentSize()};
}

}  // namespace

// A rounded corner adds nine points and a square one a single point: four arcs make 36, one arc
// and three square corners 12, two of each 20. The path starts at the lower left corner and ends
// at the upper left one, so first and last both lie on the left edge.
TEST_CASE("rounded outlines") {
    const Rect rect{10, 20, 100, 60};
    const struct {
        float radius;
        unsigned corners;
        // Radius 0 with all corners chosen still gives 36, because the arcs shrink onto the
        // corners but keep their points.
        std::size_t points;
        Point first, last;
    } cases[] = {
        {0, CornersAll, 36, {10, 20}, {10, 80}},
        {8, CornersAll, 36, {10, 28}, {10, 72}},
        {8, 0, 4, {10, 20}, {10, 80}},
        {8, CornerBottomLeft, 12, {10, 28}, {10, 80}},
        {8, CornerTopLeft | CornerTopRight, 20, {10, 20}, {10, 72}},
    };
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        const std::vector<Point> path = MaskedView::roundedPath(rect, c.radius, c.corners);
        CHECK(path.size() == c.points);
        CHECK(path.front().distance(c.first) < 0.01f);
        CHECK(path.back().distance(c.last) < 0.01f);
    }
    // Radius 10 leaves a square of 20 no straight edges, so its outline is a circle around (10,
    // 10).
    for (const Point p : MaskedView::roundedPath({0, 0, 20, 20}, 10, CornersAll)) {
        CHECK(p.distance({10, 10}) == Approx(10));  // arcs bulge outward
    }
}

// The ratio counts against the frame's shorter side: 0.6 of 60 gives 36, and 0.6 of 50 gives 30.
// The picture is 30 high, half of 60, and 90 wide because it keeps its shape.
TEST_CASE("icons and pictures fit their buttons") {
    Stage stage;
    auto* masked = IconSpriteMaskedButtonWithBackground::create();
    masked->setType(IconSprite::IconViewTypeTick, 0.6f);
    auto* dimming = IconSpriteButtonWithHighlightedAlpha::create();
    dimming->setType(IconSprite::IconViewTypeThinCross, 0.5f);
    auto* picture = SpriteMaskedButtonWithBackground::create();
    picture->setSprite("Misc/slot_icon.png", 0.5f);  // three times as wide as high
    const struct {
        FramedButton* button;
        Size frame, icon;
    } cases[] = {
        {masked, {100, 60}, {36, 36}},
        {masked, {50, 80}, {30, 30}},  // rebuilt for a new frame
        {dimming, {60, 40}, {20, 20}},
        {picture, {100, 60}, {90, 30}},
    };
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        c.button->setFrame({{200, 300}, c.frame});
        const Sprite* icon = part<Sprite>(c.button);
        CHECK(icon->width() == Approx(c.icon.width).epsilon(0.01));
        CHECK(icon->height() == Approx(c.icon.height));
        CHECK(boxOf(icon).center() == Point(c.frame.width / 2, c.frame.height / 2));
        CHECK(c.button->transform() * Point() == Point(200, 300 - c.frame.height));  // framed from the top-left corner
    }
}

TEST_CASE("titles stand above their icon or to its right") {
    Stage stage;
    ScreenManager::sharedInstance().initialize();
    auto* button = TitleIconSpriteMaskedButtonWithBackground::create();
    button->setType(IconSprite::IconViewTypeMovie, 0.4f);
    button->setText("CLAIM", font, 20, 0);
    button->setFrame({0, 100, 200, 100});
    Rect icon = boxOf(part<Sprite>(button)), title = boxOf(part<Label>(button));
    CHECK(title.minY() - icon.maxY() == Approx(2));                  // a tenth of the title's size
    CHECK(icon.minY() == Approx(100 - title.maxY()).epsilon(0.01));  // centred as a group
    CHECK(icon.center().x == Approx(100));

    button->horizontalLayout = true;
    button->setString("GET", "another font", 99);  // only the text changes
    // Lays the parts out again, now with the flag and the new text in place.
    button->setFrame({0, 100, 200, 100});
    icon = boxOf(part<Sprite>(button));
    title = boxOf(part<Label>(button));
    // At size 99 the title would be taller than this, so the old size 20 has stayed.
    CHECK(title.height < 40);
    CHECK(title.minX() - icon.maxX() == Approx(pt(4)));
    // The left margin is the right one plus pt(4), so the group stands slightly right of the
    // centre.
    CHECK(icon.minX() + pt(4) == Approx(200 - title.maxX() + 2 * pt(4)).epsilon(0.01));
    CHECK(title.center().y == Approx(50));
}

// A width of 0 sets no limit and gives the length of the single line. At 0.7 of that the last word
// moves to a second line. The required width is then the limit itself, not the longest line.
TEST_CASE("texts wrap within a width and grow in height") {
    Stage stage;
    auto* button = TextMaskedButtonWithBackground::create();
    button->setText("THREE MORE SHOTS", font, 20, 0);
    const Size line = button->requiredTextSize();
    button->setText("THREE MORE SHOTS", font, 20, line.width * 0.7f);
    CHECK(button->requiredTextSize().width == Approx(line.width * 0.7f).epsilon(0.02));
    CHECK(button->requiredTextSize().height > 1.8f * line.height);
}

TEST_CASE("badges centre icon and amount") {
    Stage stage;
    ElementCountView* view = ElementCountView::create();
    view->setFont(font, 20);
    for (const int type : {0, 1, 2, 5, 10, 12}) {  // with a picture or without
        CAPTURE(type);
        view->setType(static_cast<ElementViewType>(type));
        view->update();
        const Size text = part<Label>(view)->contentSize();
        // The icon is 0.85 of the font size, here 17, and the gap is a quarter of the icon, 4.25.
        CHECK(view->minimumSize().width == Approx(17 + 4.25 + text.width));
        view->setFrame({0, 40, 100, 40});
        // For a text 12 wide the minimum is 33.25, so the icon starts at 33.375 and the label at
        // 54.625.
        const float left = (100 - view->minimumSize().width) / 2;
        CHECK(boxOf(part<Sprite>(view)).minX() == Approx(left));
        CHECK(boxOf(part<Label>(view)).minX() == Approx(left + 21.25f));
        CHECK(boxOf(part<Label>(view)).center().y == Approx(20));
    }
    CHECK(part<Label>(view)->text() == "0");
    view->setCountTotal(2, 10);
    CHECK(part<Label>(view)->text() == "0");  // until the update
    view->update();
    CHECK(part<Label>(view)->text() == "2/10");
}

TEST_CASE("price buttons ask for the height of title, gap and price") {
    Stage stage;
    auto* button = CountMaskedButtonWithBackground::create();
    button->setPrice(ElementViewTypeCoins, 500, font, 20);
    // Asked before there is a title, so this is the height of the price alone.
    const float priceHeight = button->prepareForWidth(0);
    button->setTitle("BUY", font, 30);
    const float height = button->prepareForWidth(0);
    button->setFrame({0, height, 200, height});
    const ElementCountView* counter = part<ElementCountView>(button);
    // The title is the last child beside the counter. part<Label>() goes down into the children
    // and could return the counter's own label instead.
    const Rect price = boxOf(counter), title = boxOf(counter->parent()->children().back());
    CHECK(price.height == priceHeight);
    CHECK(price.minY() == Approx(0));
    CHECK(title.minY() - price.maxY() == Approx(3));  // a tenth of the title's size
    CHECK(title.maxY() == Approx(height));
}

// The view loses only the top padding, 300 - 20 = 280. The bottom padding goes into the scrollable
// height, which is the content plus 50 but at least the view: 230 stays at 280, and 400 becomes
// 450.
TEST_CASE("scrolled content starts at the top and ends above the banner") {
    Stage stage;
    auto* list = ScrollViewContainerWithBottomPadding::create();
    list->setContentSize({100, 300});
    list->updateTopPadding(20);
    list->updateBottomPadding(50);
    const struct { float content, scrollable; } cases[] = {{100, 280}, {230, 280}, {400, 450}};
    for (const auto& c : cases) {
        CAPTURE(c.content);
        list->updateContentHeight(c.content);
        CHECK(list->scrollView->innerSize() == Size(100, c.scrollable));
        CHECK(boxOf(list->scrollView) == Rect(0, 20, 100, 280));
        // The content hangs from the top of the scrollable area, which leaves the padding beneath
        // it.
        CHECK(list->innerContainer->position() == Point(0, c.scrollable));
        CHECK(list->innerContainer->height() == c.content);
    }
}

TEST_CASE("screens keep clear of insets and banners") {
    Stage stage;
    Store::open("");
    PhoneHelpers::instance().topPadding = 30;
    PhoneHelpers::instance().bottomPadding = 10;
    DeviceInfo::getInstance().init({720, 1280});
    GDPRManager& consents = GDPRManager::sharedInstance();
    consents.bannerHeight = 25;
    consents.analyticsEnabled = true;
    CHECK(ViewUtils::completeTopPadding() == 30);
    consents.analyticsEnabled = false;
    // The banner height counts at the top only while analytics is off: 30 + 25 = 55.
    CHECK(ViewUtils::completeTopPadding() == 55);
    consents.analyticsEnabled = true;
    CHECK(ViewUtils::completeBottomPadding() == 10 + PexoraSdk::getBannerHeight());
    // The helpers are shared, so the insets go back to their defaults for later tests.
    PhoneHelpers::instance() = {};

    NodeWithTopPadding* root = NodeWithTopPadding::create();
    root->updateTopPadding(30);
    CHECK(root->position() == Point(0, -30));
    // A new start keeps the padding set before it: 100 - 30 = 70.
    root->setInitialPosition({5, 100});
    CHECK(root->position() == Point(5, 70));
}

// An empty sprite has no ratio to scale by, so both functions have to leave its size alone.
TEST_CASE("pictures without a side keep their size") {
    Sprite* empty = Sprite::create();
    SpriteWithRatio::fitSpriteWidth(empty, 50);
    SpriteWithRatio::fitSpriteInRect(empty, {0, 0, 10, 10}, false);
    CHECK(empty->contentSize() == Size());
}
