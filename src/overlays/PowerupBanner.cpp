/*
 * Builds the banner's label first and then sizes the box from it, so the box fits any translation.
 */
#include "overlays/PowerupBanner.h"

#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "ui/BackgroundColorView.h"
#include "world/PowerUpTable.h"

PowerupBanner PowerupBanner::create(PowerUpType type) {
    Label* label = ApplicationUtils::createLabel(capitals(powerUpRow(type).active),
                                                 SettingsManager::sharedInstance().boldFontName, pt(20));
    label->setTextColor(byteColor({1, 1, 1, 1}));
    const float corner = 0.3f * label->height();

    BackgroundColorView* box = BackgroundColorView::create();
    box->color = {0, 0, 0, 0.6f};
    box->cornerRadius = corner;
    // The extra is shared by both sides: a label of 100 by 20 gives a corner of 6 and a box of 106
    // by 26, 3 wider all round.
    box->setFrame({0, 0, label->width() + corner, label->height() + corner});
    box->setAnchor(0.5f, 0.5f);
    label->setPosition(box->bounds.center());
    box->addChild(label);
    return {box, label};
}
