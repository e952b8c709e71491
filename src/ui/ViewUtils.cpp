/*
 * Adds banner heights to the phone's insets, so that screens can keep their content clear of both.
 */
#include "ui/ViewUtils.h"

#include "ads/GDPRManager.h"
#include "ads/PexoraSdk.h"
#include "services/ApplicationUtils.h"

float ViewUtils::completeTopPadding() {
    const GDPRManager& consents = GDPRManager::sharedInstance();
    const float banner = consents.shouldDisplayContentNotGrantedBanner() ? consents.bannerHeight : 0;
    return ApplicationUtils::getTopPadding() + banner;
}

float ViewUtils::completeBottomPadding() {
    return ApplicationUtils::getBottomPadding() + PexoraSdk::getBannerHeight();
}

// The same sum as completeBottomPadding, which already contains the banner.
float ViewUtils::completeBottomPaddingWithBanner() {
    return completeBottomPadding();
}
