#pragma once

#include "themes/BodyTheme.h"

#include <cstdint>
#include <functional>

enum BorderStyle : std::int32_t { BorderStyleBand = 1, BorderStyleThinBand, BorderStyleDots };  // none for the rest

enum PatternType : std::int32_t {
    PatternTypePlain,
    PatternTypeSocketBricks,
    PatternTypePlanks,
    PatternTypeBricks,
    PatternTypeLargeBricks,
    PatternTypeStripes,
    PatternTypeSpots,
    PatternTypeDashes,
    PatternTypeSkulls,
    PatternTypeGlyphs,
};

// A filled body with a pattern and a border. Its colours: fill, border, inner line, pattern, skulls.
class SolidBodyTheme : public BodyTheme {
public:
    void drawEnvelop(const VertexArray* outline, Utils::UCGContext* context, const Holes& holes, Point offset,
                     float scale, Rect visible) const override;
    void drawBallInContext(Utils::UCGContext* context, Point center, float radius, float scale) const override;

    std::int32_t borderStyle = 0, patternType = PatternTypePlain;
    bool hideInnerLine = false;
    Color patternShadeColor{0, 0, 0, 1};  // mortar
    float patternShadeRatio = 0.25f;

    // For textures that are shown upside down: turns what patterns have of pictures upright.
    static void turnPicturesOver(Utils::UCGContext* context);

    // Calls the painter for each cell of the area, row by row from its origin.
    using CellPainter = std::function<void(int column, int row, Rect cell)>;
    static void drawPatternOfSize(Size tile, Rect area, const CellPainter& paint);

private:
    void draw(const Body& body, Utils::UCGContext* context, Rect visible) const;

    // SolidBodyTheme_patterns.cpp
    struct Canvas {
        Utils::UCGContext* context;
        Rect bounds, visible;
        float scale;
    };
    void drawPattern(const Canvas& canvas) const;
    void drawBricks(const Canvas& canvas) const;
    void drawSockets(const Canvas& canvas, Size brick) const;
    void drawStripes(const Canvas& canvas) const;
    void drawSpots(const Canvas& canvas) const;
    void drawDashes(const Canvas& canvas) const;
    void drawSkulls(const Canvas& canvas) const;
    bool isBrickwork() const;
    Color patternShade() const;
};
