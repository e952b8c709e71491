/*
 * Derives a figure's measures from its height and draws its body picture into two sheets, one
 * plain and one darkened. updateSizes has to come first, because the sheet's width and the places
 * of the parts rest on it; readAhead calls it itself, loadSprites doesn't. The sheets are kept
 * until the height or the render context changes, or dropSprites lets them go.
 */
#include "themes/CharacterTheme.h"

#include "engine/RenderTexture.h"
#include "engine/Renderer.h"

CharacterTheme::CharacterTheme() = default;
CharacterTheme::~CharacterTheme() = default;

// Takes over only the killer flag and the picture names. The twin has no sizes or sheets yet and
// needs updateSizes before use.
std::unique_ptr<CharacterTheme> CharacterTheme::copy() const {
    auto twin = std::make_unique<CharacterTheme>();
    twin->isKiller = isKiller;
    twin->bodyImageName = bodyImageName;
    twin->headImageName = headImageName;
    twin->deadHeadImageName = deadHeadImageName;
    return twin;
}

void CharacterTheme::updateSizes(float newHeight) {
    height = newHeight;
    width = widthPart * height;
    // The body takes 80% of the width. Legs take 35% of the height and arms 40%, each in two equal
    // halves: at height 100 a leg part is 17.5 long and an arm part 20. The torso gets what legs
    // and head leave.
    const float bodyWidth = width - 0.2f * width;
    headSize = {0.65f * bodyWidth, 0.65f * bodyWidth * 1.1f};
    legSize = lowerLegSize = {0.25f * bodyWidth, 0.35f * height * 0.5f};
    armSize = foreArmSize = {0.2f * width, 0.4f * height * 0.5f};
    torsoSize = {bodyWidth, height - 0.35f * height - headSize.height};

    armWidth = armSize.width;
    gunSize = {5 * armWidth, 5 * armWidth};
    grenadeSize = {1.5f * armWidth, 1.5f * armWidth};
    grenadeMargin = 0.25f * grenadeSize.width;

    // Each part has an outline on both sides, so neighbours in the sheet are set apart by two.
    const float outline = outlineRatio * height, both = 2 * outline;
    headOutline = torsoOutline = armOutline = foreArmOutline = legOutline = lowerLegOutline = outline;

    // Three columns: near arm; torso above the legs; far arm.
    frontArmOrigin = {0, 0};
    frontForeArmOrigin = {0, armSize.height + both};
    torsoOrigin = {armSize.width + both, 0};
    const float torsoRight = torsoOrigin.x + torsoSize.width + both;
    frontLegOrigin = {torsoOrigin.x, torsoSize.height + both};
    frontLowerLegOrigin = {torsoOrigin.x, frontLegOrigin.y + legSize.height + both};
    backLegOrigin = {torsoRight - legSize.width - both, frontLegOrigin.y};
    backLowerLegOrigin = {backLegOrigin.x, frontLowerLegOrigin.y};
    backArmOrigin = {torsoRight, 0};
    backForeArmOrigin = {torsoRight, frontForeArmOrigin.y};
}

float CharacterTheme::sheetWidth() const {
    // Must match the three columns above: two arms, the torso and six outlines.
    return 2 * armSize.width + torsoSize.width + 4 * armOutline + 2 * torsoOutline;
}

Texture* CharacterTheme::loadBody() const {
    return Texture::load(bodyImageName, 2 * sheetWidth());  // as many texels as the sheets have
}

void CharacterTheme::readAhead(float forHeight, bool withDeadHead) {
    updateSizes(forHeight);
    loadBody();
    Texture::load(headImageName);
    if (withDeadHead && !deadHeadImageName.empty()) Texture::load(deadHeadImageName);
}

void CharacterTheme::loadSprites() {
    const int context = Renderer::instance().contextNumber();
    if (bodySheet && sheetsHeight == height && sheetsContext == context) return;
    sheetsHeight = height;
    sheetsContext = context;
    const float width = sheetWidth();
    const auto draw = [&](std::uint8_t gray) {
        Sprite* sprite = Sprite::create(loadBody());
        if (sprite->isPictureMissing()) {
            // Takes the size of the layout, so the scale becomes 1 and the sheet still has room
            // for all parts.
            sprite->setContentSize({width, backLowerLegOrigin.y + lowerLegSize.height + 2 * lowerLegOutline});
        }
        const float scale = width / sprite->width();
        sprite->setAnchor(0, 1);
        sprite->setScale(scale, -scale);  // upside down, so that sprites cut from the sheet are upright
        sprite->setTint({gray, gray, gray});
        RenderTexture* sheet =
            RenderTexture::create(static_cast<int>(width), static_cast<int>(sprite->height() * scale));
        sheet->drawNow(sprite);
        return sheet;
    };
    bodySheet = draw(255);
    // A shadow alpha of 0.4 tints the sheet with 0.6 of full white.
    shadedBodySheet = draw(byteFromFloat(1 - shadowColor.a));
}

void CharacterTheme::dropSprites() {
    // Without bodySheet the next loadSprites draws both again, even at the same height.
    bodySheet = shadedBodySheet = nullptr;
}
