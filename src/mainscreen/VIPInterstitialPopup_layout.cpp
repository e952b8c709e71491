/*
 * Builds the popup's three pages at once and leaves the main one showing, so that later changes of
 * page only switch visibility. Each page is stacked from the top down: a running y marks the upper
 * edge of the next part and drops by that part's height and a gap. Panels are masked containers,
 * and their content goes into the masked node in the panel's own coordinates. The main page also
 * starts an endless shot animation and two scheduled tasks, which willHide stops.
 */
#include "ads/VorlanManager.h"
#include "engine/Actions.h"
#include "engine/ColorLayer.h"
#include "engine/DrawNode.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "foundation/ColorManager.h"
#include "foundation/ScreenManager.h"
#include "mainscreen/BulletPatternBackground.h"
#include "mainscreen/VIPInterstitialPopup.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/MaskedView.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/PictureText.h"
#include "ui/SpriteWithRatio.h"
#include "ui/Stripes.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"
#include "ui/ViewUtils.h"
#include "world/Economy.h"

#include <algorithm>
#include <cmath>

using Utils::ColorManager::colorForHex;

namespace {

constexpr Color white{1, 1, 1, 1}, red{1, 0, 0, 1};
constexpr float smallMargin = 20, usualMargin = 10, gap = 8;
constexpr float crossSide = 45, crossScale = 0.5f;
// Just under half, so that the rounded corners on one side never quite meet.
constexpr float corner = 16, largestCorner = 0.49f;  // of the height
constexpr float border = 2;

// The main page
constexpr float titleSize = 28, smallSubtitle = 12, usualSubtitle = 16;
constexpr float smallVideoArea = 95, usualVideoArea = 120;
constexpr float smallSpace = 5.5f, usualSpace = 7.5f, spaces = 1.5f, gaps = 5;  // kept free
// Each of the two picture panels gets 0.4 of the room, so a fifth of it stays free.
constexpr float panelPart = 0.4f, highestPanels = 0.9f;                         // of the panels' width

// What VIPs get
constexpr float textSize = 15, textMargin = 0.3f, bulletPart = 1.2f;  // the parts are of the size

// The shot at a target, in parts of the panel's height and of the pistol
constexpr float pistolHeight = 0.65f, pistolEdge = 0.5f, barrel = 0.35f, reticleSide = 0.7f;
constexpr float trailHeight = 0.2f;  // of the bullet's
constexpr float wallPlace = 1.5f;    // wall widths from the right

// The rays behind today's level
constexpr int rays = 14;
constexpr std::uint8_t rayOpacity = 120;
constexpr float rayLength = 0.19f;            // of the picture's width: up to what stands beside the target
constexpr float rayX = 0.46f, rayY = 0.427f;  // of the picture's width and height

// The way to the video
constexpr float smallTag = 20, usualTag = 18;
constexpr float smallSeam = 11, usualSeam = 13, seamPart = 0.8f;
constexpr float buttonPart = 0.6f, buttonWidth = 3.15f, buttonText = 0.35f;  // of its height
constexpr float swingStep = 1.1f, widestSwing = 3.5f;                        // degrees; the step is a frame's
constexpr const char *buttonFont = "sans-serif-black", *videoColor = "6cd44f";

// The other pages
constexpr float questionSize = 22, pictureWidth = 0.75f;              // of the screen's
// The second choice starts 1.1 heights below the first and is 0.6 high, which is where the 1.7 of
// choicesHeight comes from. Change them together.
constexpr float choice = 50, smallChoice = 0.6f, choicePlace = 1.1f;  // of the first choice's height
constexpr float choiceText = 0.5f, choiceMargin = 0.8f, choicesHeight = 1.7f;

float paddings() {
    return ViewUtils::completeBottomPadding() + ViewUtils::completeTopPadding();
}

// The sight settles on the target, and the bullet flies through it; over and over.
void playShot(Node* reticle, Node* bullet, float way) {
    // Place and width are read once, before anything moves. Each round ends a quarter of a width
    // to the right of where it began (half forward, a quarter back), so without the reset at its
    // start the sight would drift further with every shot.
    const Point place = reticle->position();
    const float step = reticle->width();
    reticle->run(Actions::repeatForever(Actions::sequence({
        Actions::call([=] {
            reticle->setPosition(place);
            reticle->setOpacity(255);
            bullet->setVisible(false);
        }),
        Actions::moveBy(0.4f, {step / 2, 0}),
        Actions::moveBy(0.3f, {-step / 4, 0}),
        Actions::fadeOut(0.2f),
        Actions::call([=] {
            // The bullet runs its own action beside this sequence, which doesn't wait for it. The
            // delay below is as long as the flight, so the next round doesn't hide the bullet
            // halfway. A round takes 0.4 + 0.3 + 0.2 + 1.2 = 2.1 seconds.
            bullet->setPosition(0, 0);
            bullet->setVisible(true);
            bullet->run(Actions::moveBy(1.2f, {way, 0}));
        }),
        Actions::delay(1.2f),
    })));
}

}  // namespace

// Size and margin come first, as the page builders read them. All three pages must be there before
// showPage, which touches each one.
void VIPInterstitialPopup::layoutFullScreen(Size screen) {
    screenSize = screen;
    panelMargin = pt(smallMargin, usualMargin);
    createVIPBackground(windowBackground);
    createMainPage();
    createConfirmPage();
    createSuccessPage();
    showPage(mainPage);
}

void VIPInterstitialPopup::createMainPage() {
    mainPage = addPage(screenSize);
    addCross(mainPage, [this] { cancel(); });
    const float width = screenSize.width - 2 * panelMargin, space = plainPt(gap),
                areaHeight = pt(smallVideoArea, usualVideoArea);
    // Shared with addText, which lowers it by each label's height. The panels therefore start
    // under the title alone or under title and subtitle, without a case of their own.
    float y = screenSize.height - space;
    const auto addText = [&](const char* key, float size, float maxWidth) {
        Label* label = createText(key, size, maxWidth);
        label->setPosition(screenSize.width / 2, y);
        mainPage->addChild(label);
        y -= label->height();
    };
    addText(openedAutomatically ? "vip.popup.title.trial" : "vip.popup.title.normal", pt(titleSize), 0);
    if (openedAutomatically) addText("vip.popup.subtitle.trial", pt(smallSubtitle, usualSubtitle), width);

    y -= space;
    // What is left for the two picture panels once gaps, paddings and the video area are taken
    // off.
    const float room = y - gaps * space - spaces * pt(smallSpace, usualSpace) - paddings() - areaHeight;
    // On narrow screens the width sets the limit. For panels 300 wide, the room counts up to 270,
    // so a panel is at most 108 high; with a room of 250 it is 100 high.
    const float height = panelPart * std::min(room, highestPanels * width);
    addPowerUpPanel(mainPage, {panelMargin, y, width, height});
    addDailyPanel(mainPage, {panelMargin, y - (space + height), width, height});
    layoutSubscribe(mainPage, {panelMargin, y - 2 * (space + height), width, areaHeight});
}

// A golden gun that shoots at a target, over the words for it
void VIPInterstitialPopup::addPowerUpPanel(Node* page, Rect panelFrame) {
    const float width = panelFrame.width, height = panelFrame.height;
    Node* panel = addRoundedCornerContainer(page, panelFrame);
    // Drawing follows the order of adding: cushion, wall, then the air with bullet and sight, and
    // the pistol last.
    Sprite* cushion = Sprite::create(Texture::load("VIP/vip_cushion.png", width));
    SpriteWithRatio::coverRect(cushion, {0, 0, width, height});
    panel->addChild(cushion);

    Sprite* wall = Sprite::create("VIP/vip_shoot_wall.png");
    SpriteWithRatio::fitSpriteHeight(wall, height);
    // Placed by its centre, so its right edge lies one wall width from the panel's right side.
    wall->setPosition(width - wallPlace * wall->width(), height / 2);
    panel->addChild(wall);

    Sprite* pistol = Sprite::create("VIP/vip_golden_gun.png");
    SpriteWithRatio::fitSpriteHeight(pistol, pistolHeight * height);
    pistol->setAnchor(0, 0.5f);
    pistol->setPosition(pistolEdge * pistol->width(), height / 2);

    // The pistol's left end is half its width from the edge, so the muzzle is at one and a half
    // widths: 120 for a pistol 80 wide. The barrel lies above the middle: in a panel 100 high the
    // pistol is 65 high and the barrel is at 50 + 22.75.
    const float muzzle = (1 + pistolEdge) * pistol->width(), barrelY = height / 2 + barrel * pistol->height();
    MaskedView* air = MaskedView::create();
    // The mask begins at the muzzle and reaches the panel's right side. It cuts off whatever of
    // the bullet is still left of the muzzle, so the bullet seems to come out of the barrel.
    // Positions inside it count from the muzzle.
    air->rect({muzzle, height, width - muzzle, height});
    Node* bullet = Node::create();
    Sprite* head = Sprite::create("VIP/vip_golden_bullet_horizontal.png");
    SpriteWithRatio::fitSpriteHeight(head, barrel * pistol->height());
    // The head waits half a pistol's width behind the muzzle, at the height of the barrel.
    head->setPosition(-pistolEdge * pistol->width(), barrelY);
    BackgroundColorView* trail = BackgroundColorView::create();
    trail->color = red;
    // Twice as long as the air and fixed by its right end to the head's centre, so it still
    // reaches back to the muzzle while the head crosses. It is added before the head, which covers
    // its end.
    trail->setFrame({0, 0, 2 * air->width(), trailHeight * head->height()});
    trail->setAnchor(1, 0.5f);
    trail->setPosition(head->position());
    bullet->addChild(trail);
    bullet->addChild(head);
    air->getMaskedNode()->addChild(bullet);

    Sprite* reticle = Sprite::create("VIP/vip_reticle.png");
    SpriteWithRatio::fitSpriteHeight(reticle, reticleSide * pistol->height());
    // The air ends at the panel's right side, so this is the wall's right edge, seen from the
    // muzzle.
    reticle->setPosition(air->width() - wall->width(), barrelY);
    air->getMaskedNode()->addChild(reticle);
    panel->addChild(air);
    panel->addChild(pistol);
    playShot(reticle, bullet, air->width() + 2 * head->width());

    const float size = pt(textSize);
    // The words and one bullet for each golden gun of a day form a single line, whose width is
    // known only when all parts exist.
    std::vector<Node*> line{createPictureText(capitals("vip.popup.powerup") + " + ", size)};
    for (int i = 0; i < Economy::goldenGunsPerDay; ++i) {
        Sprite* sprite = Sprite::create("VIP/vip_golden_bullet.png");
        SpriteWithRatio::fitSpriteHeight(sprite, bulletPart * size);
        line.push_back(sprite);
    }
    line.push_back(createPictureText("/" + capitals("vip.period.day"), size));
    float x = width / 2;
    // Going back half of each width from the middle gives the left end of the centred line. Parts
    // of 60, 10, 10 and 40 in a panel 300 wide start at 150 - 60 = 90 and end at 210.
    for (const Node* part : line) x -= part->width() / 2;
    for (Node* part : line) {
        // With the lower left corner as anchor, x can simply move on by each part's width.
        part->setAnchor(0, 0);
        part->setPosition(x, textMargin * size);
        panel->addChild(part);
        x += part->width();
    }
}

// The target of today's level, in turning rays
void VIPInterstitialPopup::addDailyPanel(Node* page, Rect panelFrame) {
    const float width = panelFrame.width, height = panelFrame.height;
    Node* panel = addRoundedCornerContainer(page, panelFrame);
    Sprite* picture = Sprite::create(Texture::load("VIP/vip_daily.png", width));
    SpriteWithRatio::coverRect(picture, {0, 0, width, height});
    panel->addChild(picture);

    Node* disc = Node::create();
    // The point is a fraction of the picture, not of the panel, because a picture that covers the
    // panel may reach beyond it. A picture 400 wide in a panel 300 wide puts the centre at 150 -
    // 16 = 134.
    disc->setPosition(width / 2 + (rayX - 0.5f) * picture->width(), height / 2 + (rayY - 0.5f) * picture->height());
    for (int i = 0; i < rays; ++i) {
        Sprite* ray = Sprite::create("VIP/vip_ray.png");
        SpriteWithRatio::fitSpriteWidth(ray, rayLength * picture->width());
        IconSprite::updateSpriteColor(ThemeManager::sharedInstance().goldColor, ray);
        ray->setOpacity(rayOpacity);
        // Anchored at its inner end, so each ray turns about the disc's centre and points
        // outwards.
        ray->setAnchor(0, 0.5f);
        // The cast makes this a float division: the rays are about 25.7 degrees apart, and whole
        // numbers would leave a wider gap after the last one.
        ray->setRotation(static_cast<float>(i) * 360 / rays);
        disc->addChild(ray);
    }
    panel->addChild(disc);
    // Turns the whole disc by one degree per call, so the rays keep their distances. The task
    // holds a plain pointer and must stop before the disc goes.
    schedule("dailyRay", [disc](float) { disc->setRotation(disc->rotation() + 1); });

    const float size = pt(textSize);
    Label* label = createPictureText(capitals("vip.popup.daily"), size);
    label->setAnchor(0.5f, 1);
    label->setPosition(width / 2, height - textMargin * size);
    panel->addChild(label);
}

// The white ground lies under the stripes, and the button comes on top of both. The event is sent
// when the panel is built, not when a video plays; its position name is the same one that
// subscribeAction hands to the gateway.
void VIPInterstitialPopup::layoutSubscribe(Node* page, Rect panelFrame) {
    const float width = panelFrame.width, height = panelFrame.height;
    Node* panel = addRoundedCornerContainer(page, panelFrame);
    DrawNode* ground = DrawNode::create();
    ground->drawRect({}, {width, height}, white);
    panel->addChild(ground);
    panel->addChild(createStripes({width, height}, colorForHex("eeeeee")));
    addVideoButton(panel, {width, height});
    VorlanManager::sharedInstance().trackEvent("ad_video_ready", ValueMap{{"ad_pos", "shop_zudo"}});
}

void VIPInterstitialPopup::addVideoButton(Node* panel, Size panelSize) {
    // The strip for the tag, 1.8 seams, is taken off first, even when no tag is shown. With an
    // area of 120 and a seam of 13, 96.6 remains, and the button is 0.6 of that, about 58 high.
    const float seam = pt(smallSeam, usualSeam), height = buttonPart * (panelSize.height - (1 + seamPart) * seam);
    videoButton = TitleIconSpriteMaskedButtonWithBackground::create();
    videoButton->clickCallback = [this](Object*) { subscribeAction(); };
    videoButton->cornerRadius = largestCorner * height;
    videoButton->setType(IconSprite::IconViewTypeMovie, 0.5f);
    videoButton->horizontalLayout = true;
    // Sets font and size with a blank text; updatePrice then puts in the words with the counts. It
    // writes to videoButton, which therefore has to be assigned before.
    videoButton->setText(" ", buttonFont, buttonText * height, 0);
    updatePrice();
    videoButton->setColors(white, theme->menuTextColor);
    videoButton->setBackgroundColors(colorForHex(videoColor), white);
    videoButton->setFrame({0, 0, buttonWidth * height, height});
    videoButton->addBorder(pt(border), theme->menuTextColor);
    // The middle of the lower edge is the fixed point, both for placing the button and for its
    // swing.
    videoButton->setAnchor(0.5f, 0);
    // Centred in what the tag's strip leaves: (96.6 - 58) / 2, so about 19 above the panel's lower
    // edge.
    videoButton->setPosition(panelSize.width / 2, (panelSize.height - (1 + seamPart) * seam - height) / 2);
    panel->addChild(videoButton);
    // The step lives in the task and changes sign past the limit: -1.1, -2.2, -3.3, -4.4, then
    // back through 0 to 4.4. The swing thus goes one step beyond 3.5, and the next step lands
    // inside again, which keeps the sign from flipping twice in a row.
    schedule("subscribe", [button = videoButton, step = -swingStep](float) mutable {
        button->setRotation(button->rotation() + step);
        if (std::abs(button->rotation()) > widestSwing) step = -step;
    });

    if (!openedAutomatically) return;
    Label* tag = ApplicationUtils::createLabel(capitals("vip.popup.onsale"),
                                               SettingsManager::sharedInstance().boldFontName, pt(smallTag, usualTag));
    tag->setTextColor(byteColor(colorForHex("ff6633")));
    // Slightly left of the middle, by 0.4 of a seam, with its centre 1.3 seams above the button's
    // upper edge.
    tag->setPosition((panelSize.width - seamPart * seam) / 2,
                     videoButton->position().y + height + (seamPart + 0.5f) * seam);
    panel->addChild(tag);
}

// Question and picture are made before the page, because its height is the sum of theirs, two gaps
// and the choices. This page has no cross: one choice leads back to the main page, the other
// closes the popup.
void VIPInterstitialPopup::createConfirmPage() {
    Label* question = createText("vip.popup.confirm", pt(questionSize), screenSize.width - 2 * panelMargin);
    Sprite* picture = createPicture("VIP/vip_confirm.png");
    const float space = plainPt(gap), button = pt(choice), padding = paddings();
    const float height = 2 * space + question->height() + picture->height() + choicesHeight * button;
    confirmPage = addPage({screenSize.width, height});
    confirmPage->setAnchor(0.5f, 0.5f);
    // Shrinks a page that is too tall but never enlarges one: 625 high with 500 free gives 0.8.
    // The anchor in the middle keeps it centred at any scale.
    confirmPage->setScale(std::min(1.f, (screenSize.height - padding) / height));
    // The sum of both paddings counts as lying below the page, so its centre is half that sum
    // above the screen's.
    confirmPage->setPosition(screenSize.width / 2, padding + (screenSize.height - padding) / 2);

    float y = height;
    question->setPosition(screenSize.width / 2, y);
    confirmPage->addChild(question);
    y -= question->height() + space;
    addPicturePanel(confirmPage, picture, y);
    y -= picture->height() + space;
    addChoice(confirmPage, "vip.popup.confirm.no", y, button, colorForHex(videoColor),
              [this] { cancelConfirmAction(); });
    addChoice(confirmPage, "vip.popup.confirm.yes", y - choicePlace * button, smallChoice * button,
              colorForHex("aaaaaa"), [this] { confirmAction(); });
}

// The cross closes at once here, without the question that cancel may ask.
void VIPInterstitialPopup::createSuccessPage() {
    successPage = addPage(screenSize);
    addCross(successPage, [this] { hide(); });
    Label* text = createText("vip.popup.success", pt(questionSize), screenSize.width - 2 * panelMargin);
    Sprite* picture = createPicture("VIP/vip_success.png");
    const float block = picture->height() + plainPt(gap) + text->height();
    // Centres picture and text as one block around the same height as the confirm page. With a
    // screen of 600, paddings of 40 and a block of 300, the top is 600 - 130 = 470 and the block
    // ends at 170.
    const float top = screenSize.height - (screenSize.height - paddings() - block) / 2;
    addPicturePanel(successPage, picture, top);
    text->setPosition(screenSize.width / 2, top - picture->height() - plainPt(gap));
    successPage->addChild(text);
}

// The parts that pages share. A y is where a part's upper edge lies.
Node* VIPInterstitialPopup::addPage(Size size) {
    Node* page = Node::create();
    page->setContentSize(size);
    contentRoot->addChild(page);
    return page;
}

// The frame's y is the screen's upper edge, so the button hangs down from the top right corner.
void VIPInterstitialPopup::addCross(Node* page, std::function<void()> action) {
    const float side = pt(crossSide);
    auto* button = IconSpriteButtonWithHighlightedAlpha::create();
    button->setType(IconSprite::IconViewTypeThinCross, crossScale);
    button->setColor(theme->menuTextColor);
    button->clickCallback = [action = std::move(action)](Object*) { action(); };
    button->setFrame({screenSize.width - side, screenSize.height, side, side});
    page->addChild(button);
}

void VIPInterstitialPopup::addChoice(Node* page, const char* key, float y, float height, Color color,
                                     std::function<void()> action) {
    auto* button = TextMaskedButtonWithBackground::create();
    button->clickCallback = [action = std::move(action)](Object*) { action(); };
    button->cornerRadius = largestCorner * height;
    button->setText(capitals(key), SettingsManager::sharedInstance().blackFontName, choiceText * height, 0);
    button->setColors(theme->menuTextColor);
    button->setBackgroundColors(color, white);
    // Needs the text set above. A text 120 wide on a choice 50 high gives 120 + 40 = 160, centred
    // on the screen's width, which the page shares.
    const float width = button->requiredTextSize().width + choiceMargin * height;
    button->setFrame({(screenSize.width - width) / 2, y, width, height});
    button->addBorder(pt(border), theme->menuTextColor);
    page->addChild(button);
}

// The container has exactly the picture's size, so the mask takes away only the corners. The
// picture is placed by its centre in the container's coordinates, not the page's.
void VIPInterstitialPopup::addPicturePanel(Node* page, Sprite* picture, float y) const {
    const Size size = picture->contentSize();
    picture->setPosition(size.width / 2, size.height / 2);
    addRoundedCornerContainer(page, {(screenSize.width - size.width) / 2, y, size.width, size.height})
        ->addChild(picture);
}

// Returns the masked node rather than the panel: only what is added there is clipped to the round
// corners. The radius shrinks with low panels, to 9.8 for one 20 high.
Node* VIPInterstitialPopup::addRoundedCornerContainer(Node* page, Rect panelFrame) const {
    MaskedView* panel = MaskedView::create();
    panel->round(panelFrame, std::min(plainPt(corner), largestCorner * panelFrame.height));
    panel->addBorder(pt(border), {0, 0, 0, 1});
    page->addChild(panel);
    return panel->getMaskedNode();
}

// The width is fixed by the screen and the height follows from it, so callers read the height
// afterwards to lay out the rest.
Sprite* VIPInterstitialPopup::createPicture(const char* file) const {
    Sprite* picture = Sprite::create(file);
    SpriteWithRatio::fitSpriteWidth(picture, pictureWidth * screenSize.width);
    return picture;
}

Label* VIPInterstitialPopup::createText(const char* key, float size, float maxWidth) const {
    Label* label = ApplicationUtils::createLabel(capitals(key), SettingsManager::sharedInstance().blackFontName, size,
                                                 {maxWidth, 0}, HorizontalAlign::Center);
    label->setTextColor(byteColor(theme->menuTextColor));
    // Hangs from the middle of its upper edge, so a caller can place it at the running y and then
    // subtract its height.
    label->setAnchor(0.5f, 1);
    return label;
}
