/*
 * Classes the screen by height over width and derives the scale: 640 by 1136 gives 1.775, regular,
 * and scale 2.
 */
#include "foundation/ScreenManager.h"

#include "engine/Frame.h"

ScreenManager& ScreenManager::sharedInstance() {
    static ScreenManager instance;
    return instance;
}

void ScreenManager::initialize() {
    frameSize = Frame::screenSize();
    const float ratio = frameSize.height / frameSize.width;
    screenClass = ratio < 1.51f ? ScreenClassSmall : ratio > 2 ? ScreenClassTall : ScreenClassRegular;
    scale = frameSize.width / 320;
}
