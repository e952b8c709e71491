#pragma once

#include "engine/Color.h"
#include "engine/Geometry.h"
#include "foundation/Engine.h"

#include <memory>

class CrateBodyTheme;
class DottedBodyTheme;
class SolidBodyTheme;
namespace Utils {
class UCGContext;
}

// The look of one colour of switches and of the bodies that they control.
class SwitchTheme {
public:
    SwitchTheme();
    ~SwitchTheme();

    void createDottedBodyFromSwitchColors();
    void createSwitchBombThemeFromSwitchColors();
    void createTessikBodyThemeFromSwitchColors();

    // Into a rectangle at the context's origin; a pressed switch sinks into its base.
    void drawSwitchInContext(Utils::UCGContext* context, Rect rect, bool raised) const;

    Color switchColor, baseColor;
    std::unique_ptr<DottedBodyTheme> dottedBodyTheme;     // bodies that the switch will bring in
    std::unique_ptr<CrateBodyTheme> switchBombBodyTheme;  // explosive ones
    std::unique_ptr<SolidBodyTheme> tessikBodyTheme;      // all others
};
