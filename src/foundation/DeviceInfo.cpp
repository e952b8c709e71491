/*
 * Keeps one shared record of the screen's measures, which holds no usable values until init has
 * run with a frame width above zero.
 */
#include "foundation/DeviceInfo.h"

#include "engine/Frame.h"

DeviceInfo& DeviceInfo::getInstance() {
    static DeviceInfo instance;
    return instance;
}

void DeviceInfo::init(Size newFrameSize) {
    visibleSize = Frame::screenSize();
    frameSize = newFrameSize;
    center = {visibleSize.width * 0.5f, visibleSize.height * 0.5f};
    scale = visibleSize.width / frameSize.width;
    unit = visibleSize.width / 64;
}
