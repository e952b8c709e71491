#pragma once

#include "engine/Color.h"
#include "engine/Geometry.h"
#include "engine/Object.h"
#include "foundation/ColorManager.h"

#include <memory>
#include <string>

namespace engine {
class RenderTexture;
class Texture;
}  // namespace engine
namespace Utils {
class GradientManager;
class UCGContext;
}  // namespace Utils

// The look of a killer, a victim or a hostage. One object serves all views: size it, load its
// sprites and draw without a gap, and never keep its sizes.
class CharacterTheme {
public:
    CharacterTheme();
    ~CharacterTheme();
    std::unique_ptr<CharacterTheme> copy() const;  // pictures and killer flag only

    std::string type;
    std::string bodyImageName = "character_body_base.pdf", headImageName = "character_head_base.pdf";
    std::string deadHeadImageName;  // empty: the head serves for both
    bool isKiller = false;
    bool bodyInFrontOfLegs = false;  // coats and skirts
    Color gunColor{0, 0, 0, 1}, editorColor, shadowColor{0, 0, 0, 0.2f};

    bool hasDefaultBlood = true;
    Utils::ColorManagerColor bloodColor, baseBloodColor;    // as it bleeds in this country, and everywhere else
    const Utils::GradientManager* bloodGradient = nullptr;  // goes before the colour

    // CharacterTheme.cpp: sizes in points for a figure of the given height, and the pictures for them
    void updateSizes(float newHeight);
    void readAhead(float forHeight, bool withDeadHead = false);  // other threads do, until all is drawn
    void loadSprites();
    void dropSprites();  // once all is drawn; they are large

    static constexpr float widthPart = 0.45f;  // of the height
    float height = 0, width = 0;
    Size headSize, torsoSize, armSize, foreArmSize, legSize, lowerLegSize;
    // A part's picture is this much larger on each side.
    float headOutline = 0, torsoOutline = 0, armOutline = 0, foreArmOutline = 0, legOutline = 0, lowerLegOutline = 0;
    float outlineRatio = 1 / 12.f;  // of the height
    float armWidth = 0;             // the measure of all weapons
    Size gunSize, grenadeSize;
    float grenadeMargin = 0;

    // The cells of the body sheet, from its top-left corner, y downward.
    Point torsoOrigin, frontArmOrigin, frontForeArmOrigin, backArmOrigin, backForeArmOrigin, frontLegOrigin,
        frontLowerLegOrigin, backLegOrigin, backLowerLegOrigin;
    ForwardRefPtr<RenderTexture> bodySheet, shadedBodySheet;  // for near and far limbs
    float sheetScale = 1;

    // CharacterTheme_drawing.cpp. Rectangles count y downward from the context's top edge; those
    // of parts include the outline. Far limbs (front = false) are darker.
    void drawArmInContext(Utils::UCGContext* context, Rect rect, bool front, bool mirrored, bool flippedVertically);
    void drawForeArmInContext(Utils::UCGContext* context, Rect rect, bool front, bool mirrored, bool flippedVertically);
    void drawLegInContext(Utils::UCGContext* context, Rect rect, bool front, bool mirrored);
    void drawBottomLegInContext(Utils::UCGContext* context, Rect rect, bool front, bool mirrored);
    void drawBodyInContext(Utils::UCGContext* context, Rect rect, bool mirrored);
    void drawHeadInContext(Utils::UCGContext* context, Rect rect, bool dead, bool mirrored);

    // The whole figure, width x height, from its top-left corner; and its bust in the same place.
    void drawStandingInContext(Utils::UCGContext* context, Point origin, bool mirrored);
    void drawWithoutFrontArmInContext(Utils::UCGContext* context, Point origin, bool mirrored);
    void drawPortraitInContext(Utils::UCGContext* context, Rect rect, bool mirrored);

    // Both guns write where their muzzle is, from the hand.
    void drawGunInContext(Utils::UCGContext* context, Rect rect) { drawGunInContext(context, rect, gunColor); }
    void drawGunInContext(Utils::UCGContext* context, Rect rect, Color color);
    void drawRocketLauncherInContext(Utils::UCGContext* context, Rect rect);
    Point gunMuzzleOffset, launcherMuzzleOffset;
    void drawGrenadeInContext(Utils::UCGContext* context, Rect rect);
    void drawSuperGrenadeInContext(Utils::UCGContext* context, Rect rect);
    void drawRocketInContext(Utils::UCGContext* context, Rect rect);

    // What the others are made of: a cell of a sheet; a picture, as wide as the rectangle; and
    // mirroring in place, until the context's state is restored.
    void drawSprite(const RenderTexture* sheet, Point origin, Utils::UCGContext* context, Rect rect) const;
    static void drawPDF(const std::string& picture, Utils::UCGContext* context, Rect rect, Color = {});
    static void flipRectHorizontally(Rect rect, Utils::UCGContext* context);
    static void flipRectVertically(Rect rect, Utils::UCGContext* context);
    static void rotateContext(Utils::UCGContext*, Point, float) {}

private:
    float sheetsHeight = 0;  // the figure's that the sheets were drawn for
    int sheetsContext = 0;   // GL's: another one may not have them
    float sheetWidth() const;
    Texture* loadBody() const;
    void drawPart(Utils::UCGContext* context, Rect rect, Point origin, bool front, bool mirrored,
                  bool flippedVertically = false);

    struct UpperBody {
        Rect head, torso, frontArm, frontForeArm, backArm, backForeArm;
    };
    UpperBody upperBodyAt(Point origin, bool mirrored) const;
    void drawBackArm(Utils::UCGContext* context, const UpperBody& body, bool mirrored);
    void drawTorsoAndHead(Utils::UCGContext* context, const UpperBody& body, bool mirrored);
    void drawFrontArm(Utils::UCGContext* context, const UpperBody& body, bool mirrored);
};
