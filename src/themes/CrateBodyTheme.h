#pragma once

#include "themes/BodyTheme.h"

// A crate of boards, or a bomb. Its colours: fill, side boards, other boards, label, outline.
class CrateBodyTheme : public BodyTheme {
public:
    CrateBodyTheme() { shadeRatio = 0.1f; }
    Utils::ColorManagerColor particleColor(int index) const override;  // one of the wood's, by chance
    void drawEnvelop(const VertexArray* outline, Utils::UCGContext* context, const Holes& holes, Point offset,
                     float scale, Rect visible) const override;
    void drawBallInContext(Utils::UCGContext* context, Point center, float radius, float scale) const override;

    bool isBomb = false;

private:
    void drawLabel(Utils::UCGContext* context, Point center, float fontSize, float room) const;
};
