/*
 * Shows the button kinds in three states, then count badges, then nested rounded masks, on one
 * sheet. Small maker functions each build one configured button, and a table of them lets
 * addButtons make a new set for every state. The sections are placed from the top down: addButtons
 * and addBadges return the y where the next one starts, so buttonGallery must call them in that
 * order. Sizes are given in design points and converted with pt().
 */
#include "ads/PexoraSdk.h"
#include "ads/VideoGateway.h"
#include "engine/ColorLayer.h"
#include "engine/Frame.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "foundation/ColorManager.h"
#include "foundation/ScreenManager.h"
#include "services/SettingsManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/CountMaskedButtonWithBackground.h"
#include "ui/ElementCountView.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/IconSpriteMaskedButtonWithBackground.h"
#include "ui/SpriteMaskedButtonWithBackground.h"
#include "ui/SpriteWithRatio.h"
#include "ui/TextButtonWithHighlightedAlpha.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"

using Utils::ColorManager::colorForHex;

namespace {

// In design points, on a screen 320 wide.
constexpr float margin = 10, gap = 8, captionSize = 9, textSize = 15;
// Three buttons with their gaps and the left margin take 10 + 3 * 94 + 2 * 8 = 308 of the 320
// points, so there is little room to widen them.
constexpr float buttonWidth = 94, buttonHeight = 35, badgeHeight = 22, clipSide = 60;

constexpr Color white{1, 1, 1, 1}, black{0, 0, 0, 1};

// Returns a reference to the name held by the settings, not a copy.
const std::string& font() {
    return SettingsManager::sharedInstance().blackFontName;
}

using MakeButton = FramedButton* (*)();

// Gives the masked buttons their common corners and colour pairs, so that a maker adds only its
// content. It returns the concrete type, because the makers go on to call methods such as setText
// or setPrice that differ between the classes.
template <class Button>
Button* rounded() {
    Button* button = Button::create();
    button->cornerRadius = pt(12);
    button->setColors(white, colorForHex("ffc000"));
    button->setBackgroundColors(colorForHex("2a4ac5"), colorForHex("18255e"));
    return button;
}

FramedButton* text() {
    auto* button = rounded<TextMaskedButtonWithBackground>();
    button->setText("PLAY", font(), pt(textSize), 0);
    return button;
}

FramedButton* wrappedText() {
    auto* button = rounded<TextMaskedButtonWithBackground>();
    // The last argument limits the text to 86 points, 8 less than the button is wide, so that the
    // words wrap. The single-line buttons pass 0 there.
    button->setText("THREE MORE SHOTS", font(), pt(12), pt(buttonWidth - 8));
    return button;
}

FramedButton* icon() {
    auto* button = rounded<IconSpriteMaskedButtonWithBackground>();
    button->setType(IconSprite::IconViewTypeReplay, 0.6f);
    return button;
}

FramedButton* titleOverIcon() {
    auto* button = rounded<TitleIconSpriteMaskedButtonWithBackground>();
    button->setType(IconSprite::IconViewTypeMovie, 0.4f);
    button->setText("CLAIM", font(), pt(11), 0);
    // The one button here with an action of its own: it asks for a rewarded video, and a toast
    // tells which of the two callbacks ran.
    button->clickCallback = [](Object*) {
        VideoGateway::showRewardedInterstitial(
            "box_zudo", [] { PexoraSdk::showToast("Claimed"); }, [] { PexoraSdk::showToast("No reward"); });
    };
    return button;
}

FramedButton* titleBesideIcon() {
    auto* button = rounded<TitleIconSpriteMaskedButtonWithBackground>();
    // Set before the icon and text, the only difference in layout from titleOverIcon.
    button->horizontalLayout = true;
    button->setType(IconSprite::IconViewTypeMovie, 0.5f);
    button->setText("USE IT", font(), pt(textSize), 0);
    return button;
}

FramedButton* price() {
    auto* button = rounded<CountMaskedButtonWithBackground>();
    button->setPrice(ElementViewTypeCoins, 500, font(), pt(textSize));
    button->prepareForWidth(0);
    return button;
}

FramedButton* titledPrice() {
    auto* button = rounded<CountMaskedButtonWithBackground>();
    button->setPrice(ElementViewTypeTickets, 2, font(), pt(13));
    button->setTitle("BUY ONE SKIP", font(), pt(10));
    // Called once both price and title are in place, since the two share the button's content.
    button->prepareForWidth(0);
    return button;
}

FramedButton* picture() {
    auto* button = rounded<SpriteMaskedButtonWithBackground>();
    button->setSprite("PowerUps/powerup_button.png", 1);
    return button;
}

FramedButton* dimmingIcon() {
    // This kind does not go through rounded(): it has a single background colour, set on the
    // background view itself.
    auto* button = IconSpriteButtonWithHighlightedAlpha::create();
    button->setType(IconSprite::IconViewTypeThinCross, 0.5f);
    button->getBackground()->color = white;
    button->getBackground()->cornerRadius = pt(12);
    return button;
}

FramedButton* dimmingText() {
    auto* button = TextButtonWithHighlightedAlpha::create();
    button->setText("SKIP", font(), pt(textSize), 0);
    button->setColor(black);
    return button;
}

// Makers rather than finished buttons, because a node can hang in only one place and each state
// needs its own copy. The order here is the order of the rows; a new entry adds a row and pushes
// the badges and clips down by 39 points.
constexpr MakeButton buttons[] = {text,  wrappedText, icon,    titleOverIcon, titleBesideIcon,
                                  price, titledPrice, picture, dimmingIcon,   dimmingText};

// A row for each kind of button: normal, pressed and disabled.
float addButtons(Node* sheet, float top) {
    const char* captions[] = {"normal", "pressed", "disabled"};
    float y = top;
    for (int state = 0; state < 3; ++state) {
        // Each state is a column, 102 points from the last: the left edges are at 10, 112 and 214.
        const float left = pt(margin) + static_cast<float>(state) * pt(buttonWidth + gap);
        Label* caption = Label::create(captions[state], "sans-serif-medium", pt(captionSize));
        caption->setTextColor({60, 64, 72});
        caption->setPosition(left + pt(buttonWidth) / 2, top - pt(captionSize));
        sheet->addChild(caption);

        // Every column starts again from the same height, 18 points below the top, which leaves
        // room for the caption.
        y = top - pt(2 * captionSize);
        for (const MakeButton make : buttons) {
            FramedButton* button = make();
            sheet->addChild(button);
            button->setFrame({left, y, pt(buttonWidth), pt(buttonHeight)});
            // The state is set after the button has its content and frame. Only column 1 is
            // highlighted and only column 2 is disabled.
            button->setHighlighted(state == 1);
            button->setEnabled(state != 2);
            y -= pt(buttonHeight + gap / 2);
        }
    }
    // The value left by the last column, just below its last row. With ten buttons that is 18 + 10
    // * 39 = 408 points below top.
    return y;
}

// Fills a grid of four columns with badges and returns the y below it. The table pairs a type with
// a captureless lambda, because the views are filled through different setters: a bare count, a
// count out of a total or a reward.
float addBadges(Node* sheet, float top) {
    const struct {
        ElementViewType type;
        void (*setText)(ElementCountView* view);
    } badges[] = {
        {ElementViewTypeStar, [](ElementCountView* view) { view->setCountTotal(2, 10); }},
        {ElementViewTypeGoldStar, [](ElementCountView* view) { view->setCountSimple(3); }},
        {ElementViewTypeCoins, [](ElementCountView* view) { view->setCountReward(50); }},
        {ElementViewTypeTicket, [](ElementCountView* view) { view->setCount(1); }},
        {ElementViewTypeTickets, [](ElementCountView* view) { view->setCount(4); }},
        {ElementViewTypeVictory, [](ElementCountView* view) { view->setCountSimple(12); }},
        {ElementViewTypeRefresh, [](ElementCountView* view) { view->setCountSimple(2); }},
        {ElementViewTypeMovie, [](ElementCountView* view) { view->setCountTotal(0, 3); }},
    };
    constexpr int columns = 4;
    // What remains after two margins and three gaps is shared by the columns: on a 320 point
    // screen (320 - 20 - 24) / 4 = 69 points each.
    const float width = (Frame::screenSize().width - pt(2 * margin + 3 * gap)) / columns, height = pt(badgeHeight);
    for (int i = 0; i < static_cast<int>(std::size(badges)); ++i) {
        ElementCountView* view = ElementCountView::create();
        view->setType(badges[i].type);
        view->setFont(font(), pt(textSize));
        view->setTextColor(white);
        // Type, font and colour come first, then the count, and update() only after all of them.
        badges[i].setText(view);
        view->update();
        BackgroundColorView* ground = view->addBackground();
        ground->color = colorForHex("3c4658");
        // Just under half the height, so the ends are almost half circles.
        ground->cornerRadius = 0.49f * height;
        const int column = i % columns, row = i / columns;
        view->setFrame({pt(margin) + static_cast<float>(column) * (width + pt(gap)),
                        top - static_cast<float>(row) * (height + pt(gap / 2)), width, height});
        sheet->addChild(view);
    }
    // The 2 is the number of rows that eight badges fill in four columns. It does not follow the
    // table, so a ninth badge needs a 3 here.
    return top - 2 * (height + pt(gap / 2));
}

Node* square(float side, const char* color) {
    return ColorLayer::create(byteColor(colorForHex(color)), {side, side});
}

// Circles in rounded masks: what lies outside either stays hidden, and borders lie inside.
void addClips(Node* sheet, float top) {
    // From square corners to a full circle: a radius of 0.5 of the side is half the side. The
    // third mask rounds just two opposite corners.
    const struct {
        float radius;  // of the side
        unsigned corners;
        float borderWidth;
    } masks[] = {{0, CornersAll, 2},
                 {0.25f, CornersAll, 3},
                 {0.49f, CornerTopLeft | CornerBottomRight, 0},
                 {0.5f, CornersAll, 0}};
    const float side = pt(clipSide);
    float x = pt(margin);
    for (const auto& row : masks) {
        MaskedView* outer = MaskedView::create();
        sheet->addChild(outer);
        // The content goes into getMaskedNode(), not into the view itself, as only what hangs
        // there is cut to the shape.
        outer->round({x, top, side, side}, row.radius * side, row.corners);
        outer->getMaskedNode()->addChild(square(side, "5cdf42"));
        if (row.borderWidth > 0) outer->addBorder(pt(row.borderWidth), black);

        MaskedView* inner = MaskedView::create();
        // Deliberately larger than the space left. With a side of 60 the circle is 48 wide, from x
        // 24 to 72, and its top is at 72, so it passes the outer mask's right and top edges and
        // shows that nested masks both cut.
        inner->round({side * 0.4f, side * 1.2f, side * 0.8f, side * 0.8f}, side * 0.4f);
        Sprite* picture = Sprite::create("Backgrounds/background_city.png");
        SpriteWithRatio::fitSpriteInRect(picture, inner->getBounds(), true);
        inner->getMaskedNode()->addChild(picture);
        outer->getMaskedNode()->addChild(inner);
        // Steps of 60 + 16 = 76 points put the fourth mask's right edge at 10 + 3 * 76 + 60 = 298,
        // inside 320.
        x += side + pt(gap * 2);
    }
}

}  // namespace

Node* buttonGallery() {
    // Comes before any node is made or any size is worked out.
    ScreenManager::sharedInstance().initialize();
    Node* sheet = ColorLayer::create(byteColor(colorForHex("d8dee8")));
    const float badges = addButtons(sheet, Frame::screenSize().height);
    const float clips = addBadges(sheet, badges);
    addClips(sheet, clips);
    return sheet;
}
