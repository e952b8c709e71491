/*
 * Moves a container larger than the view under a finger, then by its own speed or towards a
 * target. Touch handlers shift the container and add up the pull; update() makes a speed of it,
 * notices that the finger has left, asks letGo() where to go and then moves on frame by frame.
 * Places along the direction are 0 or negative inside the ends. PageView lays out its pages in a
 * row and overrides letGo(), so that a page's place becomes the target.
 */
#include "engine/ScrollView.h"

#include "engine/ColorLayer.h"
#include "engine/Frame.h"
#include "engine/Renderer.h"

#include <algorithm>

namespace engine {
namespace {

constexpr float stretch = 0.5f;    // how far a drag past the end pulls the content
constexpr float slowest = 15;      // units a second
constexpr float rush = 1 / 3.f;    // of the screen's width a second
constexpr float restTime = 0.04f;  // seconds without a move, after which a finger rests
constexpr float arrived = 0.5f;    // units

constexpr float farthestPull = 0.4f, farthestThrow = 0.2f;  // past the end, in parts of the view

// What is left of a speed or a way falls to 1/e in 1/rate seconds.
constexpr float friction = 3, frictionPastEnd = 20, approach = 13;

// Exponential, so that two short frames leave as much as one long one.
float remaining(float rate, float seconds) {
    return std::exp(-rate * seconds);
}

// What scrolls. A widget may draw beside its rectangle, but not further than its own size.
class Content : public Node {
    void visitChild(Node& child, Renderer& renderer, const Transform& world, float opacity,
                    std::uint32_t flags) override {
        const Size size = child.contentSize();
        const Bounds reach({-size.width, -size.height}, {2 * size.width, 2 * size.height});
        // Anything else is visited wherever it lies: its size tells nothing of where it draws.
        const bool isWidget = size.width > 0 && size.height > 0 && dynamic_cast<Widget*>(&child);
        if (isWidget && renderer.hasContext() && !renderer.shows(world * child.transform() * reach)) return;
        Node::visitChild(child, renderer, world, opacity, flags);
    }
};

}  // namespace

bool ScrollView::init() {
    if (!Widget::init()) return false;
    container = make<Content>();
    // The view's own addChild() would put the container into itself.
    Node::addChild(container);
    setTouchEnabled(true);
    startUpdate();
    return true;
}

void ScrollView::resize(Size view, Size inner) {
    // Measured before any size changes. With a view of 100, an inner height of 300 and y at -150
    // it is 50; if the inner height grows to 400, y becomes 100 - 400 + 50 = -250.
    const float belowTop = offset().y + innerSize().height - height();
    Widget::setContentSize(view);
    if (background) background->setContentSize(view);
    // Kept as asked for, since a later change of the view's size starts from it again.
    wantedInner = inner;
    container->setContentSize({std::max(inner.width, view.width), std::max(inner.height, view.height)});
    container->setPosition(offset().x, height() - innerSize().height + belowTop);
    moveTo(nearestInside(place()));
    if (target) target = nearestInside(*target);
}

void ScrollView::setBackgroundColor(ByteColor color) {
    if (!background) {
        background = ColorLayer::create(color, contentSize());
        background->setContentSize(contentSize());
        // A child of the view, not of the container, so it stays while the content scrolls.
        Node::addChild(background, -1);
    }
    background->setColor(color);
}

// Past its end it is about to come back, also while it turns.
bool ScrollView::isRushing() const {
    // The approach starts with this speed: 20 units past the end make 260 a second, which is
    // rushing on a screen 600 wide, where the limit is 200.
    const float back = approach * (target.value_or(nearestInside(place())) - place());
    return std::max(std::abs(speed), std::abs(back)) > rush * Frame::screenSize().width;
}

void ScrollView::setOffset(Point wanted) {
    speed = 0;
    target.reset();
    // Not scroll(): a jump from code tells no event.
    moveTo(nearestInside(along(wanted)));
}

void ScrollView::moveTo(float place) {
    container->setPosition(direction == Direction::Vertical ? Point{offset().x, place} : Point{place, offset().y});
}

float ScrollView::nearestInside(float place) const {
    // A view 200 high over 500 has places from -300, which shows the top, to 0, which shows the
    // bottom.
    const float farEnd = direction == Direction::Vertical ? height() - innerSize().height : width() - innerSize().width;
    return std::clamp(place, std::min(farEnd, 0.f), 0.f);
}

void ScrollView::scroll(float place) {
    moveTo(place);
    unsettled = true;
    tell(EventType::Scrolling);
}

void ScrollView::end(EventType type) {
    // Cleared before telling, so one movement has one end, and a touch that moved nothing has
    // none.
    if (std::exchange(unsettled, false)) tell(type);
}

void ScrollView::tell(EventType type) {
    // A copy, because the listener may replace onScroll while it runs.
    const auto told = onScroll;
    if (told && isOnStage()) told(this, type);  // an earlier event may have removed the view
}

void ScrollView::hold(Touch* touch) {
    // The first finger keeps the view while it is down. A glide that a touch stops still owes its
    // end event, which update() tells after the finger has gone.
    if (finger && finger->isDown) return;
    finger = touch;
    speed = pulled = sincePull = 0;
    target.reset();
}

bool ScrollView::follows(const Touch& touch) const {
    const float way = std::abs(along(touch.position - touch.start));
    return isTouchEnabled() && isEnabled() && way >= Touch::longestTap();
}

bool ScrollView::onTouchBegan(Touch* touch, Event*) {
    hold(touch);
    return true;
}

void ScrollView::onTouchMoved(Touch* touch, Event*) {
    if (follows(*touch)) {
        if (!finger || !follows(*finger)) {  // the other one only rests
            // Otherwise hold() would refuse the new finger while the resting one is down.
            finger.reset();
            hold(touch);
        }
        ++drags;
    }
    if (touch != finger) return;
    const float way = along(touch->position - touch->previous);
    if (way == 0) return;
    // The finger's full way, not the shortened one, makes the speed.
    pulled += way;
    const bool pastEnd = nearestInside(place()) != place();
    const float next = place() + (pastEnd ? way * stretch : way), inside = nearestInside(next);
    // Without bounce this is 0, and the clamp below stops the content at its end; with it, a view
    // 500 long can be pulled 200 past.
    const float farthest = bounces ? farthestPull * along({width(), height()}) : 0;
    scroll(std::clamp(next, inside - farthest, inside + farthest));
}

// The next update notices that the finger is gone.
void ScrollView::onTouchEnded(Touch* touch, Event*) {
    touchEndPosition = touch->position;
}

void ScrollView::onTouchCancelled(Touch* touch, Event*) {
    touchEndPosition = touch->position;
}

// The speed over the last moves, which may come some frames apart: what took longer counts more.
void ScrollView::measureFinger(float seconds) {
    sincePull += seconds;
    if (pulled != 0) {
        // The old speed weighs as one frame interval, the pull as its own time: a pull over three
        // intervals counts three quarters.
        speed = (speed * Frame::interval + pulled) / (Frame::interval + sincePull);
        pulled = sincePull = 0;
    } else if (sincePull > restTime) {
        speed = 0;
    }
}

void ScrollView::letGo() {
    // With speed left past the end there is no target yet: update() lets it run out first.
    if (!inertia || std::abs(speed) < slowest) speed = 0;
    if (speed == 0 && nearestInside(place()) != place()) target = nearestInside(place());
}

void ScrollView::update(float seconds) {
    if (finger) {
        const float usual = speed * seconds;
        // A finger that leaves within a frame pulls less than a whole frame's way; measuring that
        // would make the throw too slow. At speed 600 a frame of 0.02 seconds usually brings 12
        // units. If only 3 came, the view glides for the other 0.015 seconds.
        const bool leftEarly = !finger->isDown && pulled * usual >= 0 && std::abs(pulled) < std::abs(usual);
        if (!leftEarly) measureFinger(seconds);
        if (finger->isDown) return;
        // Before letGo() and isMoving(), as nothing counts as moving by itself under a finger.
        finger = nullptr;
        letGo();
        if (!isMoving()) return end(EventType::ScrollEnded);
        if (!leftEarly) return;
        seconds *= 1 - pulled / usual;  // the rest of the frame is the view's own
    }
    if (target) {
        const float left = *target - place();
        if (std::abs(left) > arrived) return scroll(*target - left * remaining(approach, seconds));
        // The last step lands exactly on the target, which is already cleared when the listener
        // hears of it.
        scroll(*std::exchange(target, std::nullopt));
        return end(EventType::AutoScrollEnded);
    }
    if (speed == 0) return;
    float next = place() + speed * seconds;
    const float inside = nearestInside(next);
    if (next != inside) {
        // A speed that fades at a rate covers about speed / rate in all, so this cap limits the
        // way past the end to about farthestThrow of the view.
        const float fastest = farthestThrow * along({width(), height()}) * frictionPastEnd;
        speed = std::clamp(speed, -fastest, fastest);
        // A step that crosses the end starts anew from the end, so a fast glide can't leap far out
        // in one frame.
        next = (nearestInside(place()) == place() ? inside : place()) + speed * seconds;
    }
    speed *= remaining(next == inside ? friction : frictionPastEnd, seconds);
    if (std::abs(speed) < slowest || (next != inside && !bounces)) speed = 0;
    // The throw has run out past the end; from the next frame on the approach brings it back.
    if (speed == 0 && next != inside && bounces) target = inside;
    scroll(bounces ? next : inside);
    if (!isMoving()) end(EventType::AutoScrollEnded);
}

void ScrollView::visit(Renderer& renderer, const Transform& parent, float opacity, std::uint32_t flags) {
    if (!isVisible()) return;
    if (!clips) return Widget::visit(renderer, parent, opacity, flags);
    const Transform placed = parent * transform();
    // Two opposite corners are enough for a view that isn't turned; min and abs allow for a
    // mirrored one.
    const Point a = placed * Point(), b = placed * Point{width(), height()};
    renderer.pushScissor({std::min(a.x, b.x), std::min(a.y, b.y), std::abs(b.x - a.x), std::abs(b.y - a.y)});
    Widget::visit(renderer, parent, opacity, flags);
    renderer.popScissor();
}

bool PageView::init() {
    if (!ScrollView::init()) return false;
    setDirection(Direction::Horizontal);
    clips = false;
    return true;
}

void PageView::addPage(Node* added) {
    pages.emplace_back(added);
    addChild(added);
    // The size given here is ignored: the call is made for resize(), which counts the pages and
    // places them.
    setInnerSize({});
}

void PageView::setPageSpacing(float units) {
    spacing = units;
    setInnerSize({});
}

void PageView::resize(Size view, Size) {
    const float step = view.width + spacing;
    // Three pages in a view 300 wide with spacing 20 need 3 * 320 - 20 = 940. The far end is then
    // -640, just the place of page 2.
    ScrollView::resize(view, {static_cast<float>(pages.size()) * step - spacing, view.height});
    float x = view.width / 2;
    for (const auto& each : pages) {
        each->setAnchor(0.5f, 0.5f);
        each->setPosition(x, view.height / 2);
        x += step;
    }
    moveTo(placeOf(page));
}

int PageView::existing(int wanted) const {
    // Without pages this is 0.
    return std::clamp(wanted, 0, std::max(0, static_cast<int>(pages.size()) - 1));
}

void PageView::setCurrentPage(int wanted) {
    page = existing(wanted);
    setOffset({placeOf(page), 0});
}

void PageView::scrollToPage(int wanted) {
    // Changes at once, so currentPage() names the destination while the view is still on its way.
    page = existing(wanted);
    speed = 0;
    target = placeOf(page);
}

// To the nearest page, or to the neighbour that the finger threw towards.
void PageView::letGo() {
    constexpr float thrown = 300;  // units a second
    int next = static_cast<int>(std::lround(-place() / pageStep()));
    // With a step of 320, page 1 and place -350, the nearest is still 1, and a speed of -400 makes
    // it 2. A drag that already reached another page gets no extra one. scrollToPage() keeps the
    // result within the pages.
    if (next == page && std::abs(speed) > thrown) next += speed < 0 ? 1 : -1;
    scrollToPage(next);
}

}  // namespace engine
