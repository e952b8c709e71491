/*
 * Builds and plays the opening of a chapter. Both ways to show it hold interactions, lay
 * everything out on blackLayer with createElements and then call animate; show first fades in a
 * snapshot. The characters' layers start beside their places, and their own delayed actions draw
 * into them while they wait. Animate then moves both layers in, leaves time to read, ends the view
 * and tells the delegate.
 */
#include "scenes/WorldIntroductionCinematicView.h"

#include "engine/Actions.h"
#include "engine/ColorLayer.h"
#include "engine/Label.h"
#include "foundation/DeviceInfo.h"
#include "foundation/ScreenManager.h"
#include "foundation/UCGContext.h"
#include "scenes/WorldIntroductionCinematicViewDelegate.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/Placeholders.h"
#include "services/SettingsManager.h"
#include "themes/CharacterTheme.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/MaskedView.h"
#include "ui/SpriteWithRatio.h"
#include "ui/ViewUtils.h"
#include "world/LevelDescriptor.h"
#include "world/WorldDescriptor.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float chapterSize = 16, nameSize = 28, textGap = 8, barHeight = 2;
constexpr int textZ = 2;

constexpr float pictureWidth = 0.75f, tallestPicture = 1.8f, pictureCorner = 0.05f;  // of the screen, the picture
constexpr float textRoom = 1.35f;                                                    // of the text's height

// Of a character's height: how far it comes in, where it stands, and what is seen of it
constexpr float characterPart = 0.85f;  // of the picture's full height
constexpr float characterWay = 0.45f, characterInset = 0.1395f, characterShown = 0.75f;

// In seconds
constexpr float fadeInTime = 0.15f, waitTime = 0.5f, slideTime = 0.5f, readingTime = 1.5f;
constexpr float readingDelay = 0.1f;                      // when the level's own pictures are read
// Both must be longer than readingDelay, which is subtracted from them, and shorter than waitTime,
// or a character would still be missing when its layer starts to move.
constexpr float killerDelay = 0.35f, victimDelay = 0.4f;  // when the scene stands, before they come in

Size screen() {
    return DeviceInfo::getInstance().visibleSize;
}

// Follows the screen's proportions up to a limit: 400 by 800 has a ratio of 2, cut to 1.8, so the
// picture is 300 wide and 540 high.
float fullPictureHeight() {
    return pictureWidth * screen().width * std::min(screen().height / screen().width, tallestPicture);
}

Label* createText(const std::string& text, float size) {
    Label* label = ApplicationUtils::createLabel(ApplicationUtils::toUppercase(text),
                                                 SettingsManager::sharedInstance().blackFontName, plainPt(size));
    // Positions mean the middle of the upper edge, so createElements can stack the texts
    // downwards.
    label->setAnchor(0.5f, 1);
    return label;
}

}  // namespace

void WorldIntroductionCinematicView::showNotModal(LevelDescriptor* level) {
    holdInteractions();
    createElements(level);
    animate();
}

void WorldIntroductionCinematicView::show(LevelDescriptor* level) {
    holdInteractions();
    createElements(level);
    // Fades as one picture in place of the layer with all its parts.
    Sprite* picture = snapshot();
    blackLayer->setVisible(false);
    picture->setOpacity(0);
    picture->run(Actions::sequence({Actions::fadeIn(fadeInTime), Actions::call([this] {
                                        // The real layer is back before the picture is removed, so
                                        // there is no gap between them. The waiting time in
                                        // animate starts only now.
                                        blackLayer->setVisible(true);
                                        animate();
                                    }),
                                    Actions::removeFromParent()}));
}

void WorldIntroductionCinematicView::createElements(LevelDescriptor* level) {
    addBlackLayer();
    const ThemeManager& looks = ThemeManager::sharedInstance();
    const Theme* theme = looks.themeForType(level->findThemeType());
    // Whole division groups the levels into chapters: with 20 levels per file, positions 0 to 19
    // are chapter 1 and position 45 is chapter 3. It needs levelsPerFile above 0.
    const int number = level->position / level->world->levelsPerFile + 1;
    Label* chapter = createText(fillPlaceholders(localized("chapter"), {number}), chapterSize);
    Label* name = createText(theme->chapterName, nameSize);
    const float gap = plainPt(textGap), bar = plainPt(barHeight);
    // All that is stacked, from the chapter's upper edge to the name's lower one. With a height of
    // 800, the picture's edge at 600 and 80 of text, top becomes (800 + 600 + 80) / 2 = 740, which
    // leaves 60 above and below the text.
    const float textHeight = chapter->height() + name->height() + gap + bar;

    // In the middle of what the picture leaves free, below the notch
    const float x = width() / 2, top = std::min((height() + addPicture(theme, textHeight) + textHeight) / 2,
                                                height() - ViewUtils::completeTopPadding());
    ColorLayer* line = ColorLayer::create({255, 255, 255}, {std::max(chapter->width(), name->width()), bar});
    chapter->setPosition(x, top);
    // The line is placed by its left edge, the labels by their middle.
    line->setPosition(x - line->width() / 2, top - chapter->height() - gap);
    name->setPosition(x, line->position().y - bar);
    blackLayer->addChild(line);
    // The characters are added later without a z order; this one keeps the texts above them.
    for (Label* label : {chapter, name}) blackLayer->addChild(label, textZ);

    killerNode = addCharacter(looks.currentCharacter, false);
    victimNode = addCharacter(theme->victim, true);
}

// It gives way to the phone's insets only where text and picture don't fit between them, and to a text that would
// be cut.
float WorldIntroductionCinematicView::addPicture(const Theme* theme, float textHeight) {
    const float top = ViewUtils::completeTopPadding(), bottom = ViewUtils::completeBottomPadding();
    const Size size{std::round(pictureWidth * width()), fullPictureHeight()};
    // Room is the height the picture may have if the insets, the margin and 1.35 times the text's
    // height stay free.
    const float margin = (width() - size.width) / 2, room = height() - top - bottom - margin - textRoom * textHeight;
    float shown = size.height;
    // Each step tests what the one before left. On 400 by 700 with insets of 40 and 30 and 80 of
    // text, the full height is 525 and room is 472: 525 shrinks to 485, still too high, then to
    // 455, which stays.
    if (room < shown) shown -= top;
    if (room < shown) shown -= bottom;
    // With less than the text's own height left, the picture takes room instead, which leaves the
    // text its 1.35 heights.
    if (height() - top - bottom - margin - shown < textHeight) shown = room;

    MaskedView* frame = MaskedView::create();
    frame->round({0, 0, size.width, shown}, pictureCorner * shown);
    frame->setAnchor(0.5f, 0);
    frame->setPosition(width() / 2, bottom + margin);
    // Without a picture the frame stays empty, but the edge returned and thus the text's place are
    // the same.
    if (Sprite* picture = theme->backgroundImageOfWidth(static_cast<int>(size.width))) {
        SpriteWithRatio::fitSpriteWidth(picture, size.width);
        picture->setPosition(size.width / 2, shown / 2);
        frame->getMaskedNode()->addChild(picture);
    }
    blackLayer->addChild(frame);
    return bottom + margin + shown;
}

// Drawn at its place, in a layer that waits beside the screen. Their large pictures take time: each
// has a frame of its own, after the one that opens the level.
Node* WorldIntroductionCinematicView::addCharacter(CharacterTheme* character, bool fromRight) {
    const float size = characterPart * fullPictureHeight(), way = characterWay * size, inset = characterInset * size;
    Node* layer = Node::create();
    layer->setContentSize(contentSize());
    layer->setPosition(fromRight ? way : -way, 0);
    blackLayer->addChild(layer);

    // In the layer's coordinates, so it is the place at rest, once the layer has moved to 0. For a
    // picture height of 540, size is 459, way about 207 and inset about 64: on a width of 400 the
    // right character rests at 257 and starts at 464, outside the screen.
    const Point corner{fromRight ? width() - way + inset : -inset, height() - characterShown * size};
    // Reading starts after 0.1 seconds; the second delay is only the remainder, so the killer is
    // drawn at 0.35 and the victim at 0.4.
    layer->run(Actions::sequence(
        {Actions::delay(readingDelay), Actions::call([=] { character->readAhead(size); }),
         Actions::delay((fromRight ? victimDelay : killerDelay) - readingDelay), Actions::call([=] {
             character->updateSizes(size);
             character->loadSprites();
             character->drawStandingInContext(Utils::UCGContext::createWithParent(layer), corner, fromRight);
             // The drawing is done, so the large sprites needn't stay loaded while the view is up.
             character->dropSprites();
         })}));
    return layer;
}

void WorldIntroductionCinematicView::animate() {
    // Makes a new sequence for each layer. The move to the origin takes back the offset from
    // addCharacter.
    const auto comeIn = [] { return Actions::sequence({Actions::delay(waitTime), Actions::moveTo(slideTime, {})}); };
    killerNode->run(comeIn());
    // Both layers arrive together, so one of them can carry the ending: 0.5 waiting, 0.5 sliding
    // and 1.5 reading make 2.5 seconds.
    victimNode->run(Actions::sequence({comeIn(), Actions::delay(readingTime), Actions::call([this] {
                                           end([this] {
                                               if (delegate) delegate->worldIntroductionCinematicViewDidHide(this);
                                           });
                                       })}));
}
