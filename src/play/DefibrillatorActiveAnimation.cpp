/*
 * Plays a short scene high above the running one while holding an interaction lock. show() puts up
 * a banner, and 0.8 seconds later the ambulance starts across the screen and a shock flickers at
 * each victim for 0.75 seconds. The ambulance's arrival, one second after its start, calls hide(),
 * which ends the lock and takes the widget away.
 */
#include "play/DefibrillatorActiveAnimation.h"

#include "engine/FrameAnimation.h"
#include "engine/Scene.h"
#include "foundation/DeviceInfo.h"
#include "overlays/PowerupBanner.h"
#include "play/Victim.h"
#include "ui/BackgroundColorView.h"

#include <algorithm>

namespace {

constexpr float alarmTime = 0.8f, shockTime = 0.75f, driveTime = 1, frameTime = 0.1f;  // in seconds
constexpr float roadHeightOnScreen = 0.05f;
constexpr float ambulanceHeight = 207, ambulanceShare = 0.4f;  // of its picture, and of the screen's height

std::vector<std::string> frameNames(const std::string& name, int count) {
    std::vector<std::string> names;
    for (int i = 1; i <= count; ++i) names.push_back(name + "-" + std::to_string(i) + ".png");
    return names;
}

}  // namespace

bool DefibrillatorActiveAnimation::init() {
    if (!Widget::init()) return false;
    setAnchor(0, 0);
    setContentSize(DeviceInfo::getInstance().frameSize);
    Scenes::running()->addChild(this, 10000);
    return true;
}

void DefibrillatorActiveAnimation::show(const RefList<Victim>& victims) {
    lock.emplace();
    const PowerupBanner banner = PowerupBanner::create(PowerUpTypeDefibrillator);
    banner.box->setPosition(width() / 2, PowerupBanner::heightOnScreen * height());
    addChild(banner.box);
    // The callback keeps its own copy of the list, since the caller's may change before it runs.
    callLater(alarmTime, [this, victims] { playAmbulanceAndShock(victims); });
}

void DefibrillatorActiveAnimation::playAmbulanceAndShock(const RefList<Victim>& victims) {
    SpriteFrames::load("PowerUps/defibrillator-anim.plist", "PowerUps/defibrillator-anim.png");
    addShocks(victims);

    Sprite* ambulance = Sprite::createFromFrame("ambulance-1.png");
    const float scale = ambulanceShare * height() / ambulanceHeight, road = roadHeightOnScreen * height();
    // Half the scaled width takes a centred picture past the edge; a scale of 3 gives 1.5 widths,
    // and 2 or less gives one.
    const float way = std::max(1.f, scale / 2) * ambulance->width();  // out of the picture
    ambulance->setScale(scale);
    ambulance->setPosition(-way, road);
    addChild(ambulance);
    ambulance->run(Actions::repeatForever(Actions::frames(frameNames("ambulance", 7), frameTime)));
    ambulance->run(
        Actions::sequence({Actions::moveTo(driveTime, {width() + way, road}), Actions::call([this] { hide(); })}));
}

void DefibrillatorActiveAnimation::addShocks(const RefList<Victim>& victims) {
    for (const Victim* victim : victims) {
        const float size = 2 * victim->radius;
        Sprite* shock = Sprite::createFromFrame("shock-1.png");
        shock->setAnchor(0.5f, 0);
        // Anchored at its bottom middle, the shock starts below the victim's centre: a radius of
        // 50 makes size 100, so 40 below, and a scale of about 0.28.
        shock->setPosition(victim->position.x, victim->position.y - 0.4f * size);
        shock->setScale(std::min(1.3f, 1.2f * size / 425));
        addChild(shock);
        shock->run(Actions::repeatForever(Actions::frames(frameNames("shock", 2), frameTime)));
        shock->run(Actions::sequence({Actions::delay(shockTime), Actions::removeFromParent()}));
    }
}

void DefibrillatorActiveAnimation::hide() {
    // Removal can destroy this widget, so the lock goes first and no member is touched afterwards.
    lock.reset();
    removeFromParent();
}
