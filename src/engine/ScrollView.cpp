#include "engine/ScrollView.h"

#include "engine/ColorLayer.h"
#include "engine/Frame.h"
#include "engine/Renderer.h"

#include <algorithm>

namespace engine {
namespace {

constexpr float takesOverAfter = 1 / 32.f;  // of the screen's width
constexpr float stretch = 0.5f;             // how far a drag past the end pulls the content
constexpr float slowing = 0.95f;            // of the speed each frame
constexpr float slowest = 15;               // units a second
constexpr float backRate = 0.2f;            // of the way back from past the end each frame
constexpr float arrived = 0.5f;             // units

}  // namespace

bool ScrollView::init() {
    if (!Widget::init()) return false;
    container = Node::create();
    Node::addChild(container);
    setTouchEnabled(true);
    startUpdate();
    return true;
}

void ScrollView::setDirection(Direction wanted) {
    direction = wanted;
}

void ScrollView::setContentSize(Size size) {
    const float fromTop = height() - innerSize().height - offset().y;
    Widget::setContentSize(size);
    if (background) background->setContentSize(size);
    const Size inner{std::max(innerSize().width, size.width), std::max(innerSize().height, size.height)};
    container->setContentSize(inner);
    container->setPosition(offset().x, size.height - inner.height - fromTop);
    setOffset(offset());
}

void ScrollView::setInnerSize(Size size) {
    const float fromTop = height() - innerSize().height - offset().y;
    const Size inner{std::max(size.width, width()), std::max(size.height, height())};
    container->setContentSize(inner);
    container->setPosition(offset().x, height() - inner.height - fromTop);
    setOffset(offset());
}

void ScrollView::setBackgroundColor(ByteColor color) {
    if (!background) {
        background = ColorLayer::create(color, contentSize());
        background->setContentSize(contentSize());
        Node::addChild(background, -1);
    }
    background->setColor(color);
}

void ScrollView::setOffset(Point wanted) {
    const float inside = nearestInside(along(wanted));
    speed = 0;
    target.reset();
    if (inside != place()) moveTo(inside);
}

void ScrollView::scrollTo(Point wanted, float seconds) {
    speed = 0;
    target = nearestInside(along(wanted));
    const float frames = std::max(1.f, seconds / Frame::interval);
    targetRate = std::min(1.f, 5 / frames);  // 99 % of the way in the time given
}

void ScrollView::moveTo(float place) {
    container->setPosition(direction == Direction::Vertical ? Point{offset().x, place} : Point{place, offset().y});
    tell(EventType::Scrolling);
}

float ScrollView::lowest() const {
    return direction == Direction::Vertical ? height() - innerSize().height : width() - innerSize().width;
}

float ScrollView::nearestInside(float place) const {
    return std::clamp(place, std::min(lowest(), highest()), highest());
}

void ScrollView::tell(EventType type) {
    const auto told = onScroll;
    if (told) told(this, type);
}

void ScrollView::interceptBegan(Touch*) {
    speed = 0;
    target.reset();
}

bool ScrollView::interceptMoved(Touch* touch) {
    const float way = std::abs(along(touch->position - touch->start));
    if (way < takesOverAfter * Frame::screenSize().width) return false;
    dragged = true;
    return true;
}

bool ScrollView::onTouchBegan(Touch* touch, Event*) {
    interceptBegan(touch);
    dragged = true;
    return true;
}

void ScrollView::onTouchMoved(Touch* touch, Event*) {
    const float moved = along(touch->position - touch->previous);
    const bool past = nearestInside(place()) != place();
    const float next = place() + (past ? moved * stretch : moved);
    speed = moved / Frame::interval;
    moveTo(bounces ? next : nearestInside(next));
}

void ScrollView::onTouchEnded(Touch* touch, Event*) {
    touchEndPosition = touch->position;
    dragged = false;
    if (!inertia) speed = 0;
    tell(EventType::ScrollEnded);
    letGo();
}

void ScrollView::onTouchCancelled(Touch* touch, Event* event) {
    onTouchEnded(touch, event);
}

void ScrollView::letGo() {
    if (nearestInside(place()) == place()) return;
    speed = 0;
    target = nearestInside(place());
    targetRate = backRate;
}

void ScrollView::update(float seconds) {
    if (dragged || !isMoving()) return;
    if (target) {
        const float left = *target - place();
        if (std::abs(left) > arrived) return moveTo(place() + left * targetRate);
        const float end = *target;
        target.reset();
        moveTo(end);
        tell(EventType::AutoScrollEnded);
        return;
    }
    const float next = place() + speed * seconds;
    speed *= slowing;
    if (std::abs(speed) < slowest) speed = 0;
    moveTo(bounces ? next : nearestInside(next));
    if (nearestInside(place()) != place()) return letGo();
    if (speed == 0) tell(EventType::AutoScrollEnded);
}

void ScrollView::visit(Renderer& renderer, const Transform& parent, float opacity, std::uint32_t flags) {
    if (!isVisible()) return;
    if (!clips) return Widget::visit(renderer, parent, opacity, flags);
    const Transform placed = parent * transform();
    const Point a = placed * Point(), b = placed * Point{width(), height()};
    renderer.pushScissor({std::min(a.x, b.x), std::min(a.y, b.y), std::abs(b.x - a.x), std::abs(b.y - a.y)});
    Widget::visit(renderer, parent, opacity, flags);
    renderer.popScissor();
}

bool PageView::init() {
    if (!ScrollView::init()) return false;
    direction = Direction::Horizontal;
    clips = false;
    return true;
}

void PageView::addPage(Node* added) {
    pages.emplace_back(added);
    container->addChild(added);
    layoutPages();
}

void PageView::setPageSpacing(float units) {
    spacing = units;
    layoutPages();
}

void PageView::layoutPages() {
    const float count = static_cast<float>(pages.size());
    setInnerSize({count * pageStep() - spacing, height()});
    float x = width() / 2;
    for (const auto& each : pages) {
        each->setAnchor(0.5f, 0.5f);
        each->setPosition(x, height() / 2);
        x += pageStep();
    }
}

void PageView::setCurrentPage(int wanted) {
    page = std::clamp(wanted, 0, std::max(0, static_cast<int>(pages.size()) - 1));
    setOffset({-static_cast<float>(page) * pageStep(), 0});
}

void PageView::scrollToPage(int wanted) {
    page = std::clamp(wanted, 0, std::max(0, static_cast<int>(pages.size()) - 1));
    speed = 0;
    target = -static_cast<float>(page) * pageStep();
    targetRate = backRate;
}

// To the neighbour that the finger threw towards, or else to the nearest page.
void PageView::letGo() {
    constexpr float thrown = 300;  // units a second
    const int nearest = static_cast<int>(std::lround(-place() / pageStep()));
    const int next = speed < -thrown ? page + 1 : speed > thrown ? page - 1 : nearest;
    scrollToPage(next);
}

}  // namespace engine
