/*
 * Shows an icon beside a text, both made anew from stored settings. The setters only record
 * values; update() replaces the label and the icon, and layout() centres the pair within the
 * bounds. The sizes are measured on these two nodes, so update() must have run before
 * minimumSize() and the setFrame variants that use it. The icon's side and the gap follow from the
 * font's size.
 */
#include "ui/ElementCountView.h"

#include "engine/Sprite.h"
#include "engine/Text.h"
#include "foundation/IconSprite.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/UCGContext.h"
#include "services/ApplicationUtils.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/BackgroundColorView.h"

namespace {

constexpr float iconPart = 0.85f;     // of the font's size
constexpr float spacingPart = 0.25f;  // of the icon
constexpr float outlinePart = 0.09f;  // of the icon
constexpr int backgroundZ = -100;

// The background, in parts of the text's height and of its own
constexpr float marginPart = 0.1f, cornerPart = 0.2f;

// Both stars fall to the default as well; createIcon draws them before it asks here.
const char* pictureOf(ElementViewType type) {
    switch (type) {
        case ElementViewTypeCoins:
            return "Misc/coins.png";
        case ElementViewTypeTicket:
            return "Misc/ticket.png";
        case ElementViewTypeTickets:
            return "Misc/tickets.png";
        case ElementViewTypeVictory:
            return "Misc/victory.png";
        case ElementViewTypeRefresh:
            return "IconViewTypeRefreshMedium.png";
        case ElementViewTypeMovie:
            return "Icons/IconViewTypeMovie.png";
        default:
            return nullptr;
    }
}

}  // namespace

void ElementCountView::setFont(const std::string& name, float size) {
    font = name;
    fontSize = size;
}

// Only the colour is copied, so a later change inside the theme shows after another setTheme and
// update().
void ElementCountView::setTheme(Theme* newTheme) {
    theme = newTheme;
    textColor = theme->menuTextColor;
}

void ElementCountView::setCount(int count) {
    text = format("x%i", count);
}

void ElementCountView::setCountSimple(int count) {
    text = format("%i", count);
}

void ElementCountView::setCountReward(int count) {
    text = format("+%i", count);
}

void ElementCountView::setCountTotal(int count, int total) {
    text = format("%i/%i", count, total);
}

void ElementCountView::update() {
    updateLabel();
    updateIcon();
}

void ElementCountView::updateLabel() {
    // The old label has to leave the tree before the pointer is overwritten, or it would stay
    // visible under the new one.
    if (label) label->removeFromParent();
    label = ApplicationUtils::createLabel(text, font, fontSize, {}, HorizontalAlign::Left, VerticalAlign::Top);
    label->setTextColor(byteColor(textColor));
    addChild(label);
}

void ElementCountView::updateIcon() {
    if (icon) icon->removeFromParent();
    // A font size of 40 gives an icon of 34 and a gap of 8.5.
    const float side = fontSize * iconPart;
    spacing = side * spacingPart;
    icon = createIcon(side);
    // Pictures come in their own sizes; forcing the square gives each type the same width in
    // minimumSize().
    icon->setContentSize({side, side});
    addChild(icon);
}

// A type without a picture keeps its place free.
Sprite* ElementCountView::createIcon(float side) const {
    if (type == ElementViewTypeStar || type == ElementViewTypeGoldStar) return createStar(side);
    const char* picture = pictureOf(type);
    Sprite* sprite = picture ? Sprite::create(picture) : nullptr;
    // A picture that can't be found is treated like a type without one: the empty sprite still
    // gets its square in updateIcon.
    if (!sprite || sprite->isPictureMissing()) return Sprite::create();
    // The colour is applied once, here, so setTextColor reaches this icon only through the next
    // update().
    if (type == ElementViewTypeRefresh) IconSprite::updateSpriteColor(textColor, sprite);
    return sprite;
}

Sprite* ElementCountView::createStar(float side) const {
    const auto image = OpenGL2TextureImage::create();
    // The texture has whole pixels: a side of 25.5 is cut to 25, and updateIcon then sets the
    // sprite to the exact side.
    image->width = image->height = static_cast<int>(side);
    const auto context = image->getContextToDrawTexture();
    const Point center{side * 0.5f, side * 0.5f};
    if (type == ElementViewTypeGoldStar) {
        ThemeManager::drawOutlinedStarInContext(context, center, side / 2, ThemeManager::sharedInstance().goldColor,
                                                {0, 0, 0, 1}, side * outlinePart);
    } else {
        Utils::UCGContextSetFillColorWithColor(context, textColor);
        ThemeManager::drawStarInContext(context, center, side / 2, 5, true, false);
    }
    image->createTexture();
    return Sprite::create(image->texture());
}

Size ElementCountView::minimumSize() const {
    // The height is the label's alone. A label 30 wide with an icon of 34 and a gap of 8.5 needs
    // 72.5.
    return {label->width() + icon->width() + spacing, label->height()};
}

void ElementCountView::setFrame() {
    setFrame({{}, minimumSize()});
}

void ElementCountView::setFrameWithBackground() {
    const Size content = minimumSize();
    // Content of 100 by 40 becomes 116 by 48, which leaves 8 at each side and 4 above and below;
    // the corner radius is then 9.6. addBackground() must have been called, as the radius is set
    // through its pointer.
    const Size size{content.width + 4 * marginPart * content.height, (1 + 2 * marginPart) * content.height};
    background->cornerRadius = cornerPart * size.height;
    setFrame({{}, size});
}

void ElementCountView::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    layout();
}

void ElementCountView::layout() {
    // Comes before the early return, so the background follows the frame even when the text isn't
    // centred or doesn't exist yet.
    if (background) background->setFrame(invertedBounds);
    if (!label || !icon || textAlignment != HorizontalAlign::Center) return;
    // Positions are those of the centres, hence the half widths. In bounds 100 wide, with the 72.5
    // from above, left is 13.75, the icon's centre 30.75 and the label's 71.25.
    const float left = (bounds.width - minimumSize().width) * 0.5f, middle = bounds.height * 0.5f;
    icon->setPosition(left + icon->width() * 0.5f, middle);
    label->setPosition(left + icon->width() + spacing + label->width() * 0.5f, middle);
}

BackgroundColorView* ElementCountView::addBackground() {
    // The negative order keeps it behind the label and icon, which update() adds again later.
    if (!background) addChild(background = BackgroundColorView::create(), backgroundZ);
    return background;
}
