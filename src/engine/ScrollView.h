#pragma once

#include "engine/Widget.h"

#include <optional>

namespace engine {

class ColorLayer;

// Shows a part of a larger inner container and clips to its own rectangle. It opens at the
// top (left) and keeps its distance from there when a size changes. A drag that starts on a
// widget inside becomes a scroll once the finger has moved far enough.
class ScrollView : public Widget {
public:
    enum class Direction { Vertical, Horizontal };
    enum class EventType { Scrolling, ScrollEnded, AutoScrollEnded };  // an end tells that the content stands still

    static ScrollView* create() { return make<ScrollView>(); }
    bool init() override;

    void setDirection(Direction wanted) { direction = wanted; }
    void setBounce(bool on) { bounces = on; }
    void setInertia(bool on) { inertia = on; }
    void setContentSize(Size size) override { resize(size, wantedInner); }
    void setInnerSize(Size size) { resize(contentSize(), size); }  // never below the view's own
    Size innerSize() const { return container->contentSize(); }
    void setBackgroundColor(ByteColor color);

    // Children go into the inner container; its space starts at its bottom-left corner.
    Node* inner() const { return container; }
    void addChild(Node* child, int z = 0, const std::string& name = "") override {
        container->addChild(child, z, name);
    }
    Node* childNamed(const std::string& name) const override { return container->childNamed(name); }
    void removeChild(Node* child) override { container->removeChild(child); }
    void removeAllChildren() override { container->removeAllChildren(); }

    // The inner container's position: x is 0, or negative when scrolled right.
    Point offset() const { return container->position(); }
    void setOffset(Point offset);
    bool isMoving() const { return !finger && (speed != 0 || target); }  // by itself
    bool isRushing() const;  // too fast for taps on what it carries: a touch stops it

    std::function<void(ScrollView*, EventType)> onScroll;

    // For the touches of the widgets inside: the content stands still under the finger, until
    // the finger has moved far enough along the view's direction to scroll it.
    void hold(Touch* touch);
    bool follows(const Touch& touch) const;
    int dragCount() const { return drags; }  // grows with each move that scrolls

    bool showsAt(Point screenPosition) const { return !clips || isHit(screenPosition); }

    void update(float seconds) override;
    void visit(Renderer& renderer, const Transform& parent, float opacity, std::uint32_t flags) override;
    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void onTouchCancelled(Touch* touch, Event* event) override;

protected:
    virtual void resize(Size view, Size inner);
    virtual void letGo();  // the finger is gone: where the view goes by itself

    // Places of the container along the direction.
    float along(Point point) const { return direction == Direction::Vertical ? point.y : point.x; }
    float place() const { return along(offset()); }
    void moveTo(float place);
    float nearestInside(float place) const;

    std::optional<float> target;  // where it moves by itself
    float speed = 0;              // units a second
    bool clips = true;

private:
    void measureFinger(float seconds);
    void scroll(float place);
    void end(EventType type);
    void tell(EventType type);

    ForwardRefPtr<Node> container;
    ColorLayer* background = nullptr;
    Size wantedInner;
    Direction direction = Direction::Vertical;
    bool bounces = true, inertia = true;

    ForwardRefPtr<Touch> finger;  // that lies on the view
    float pulled = 0;             // by the finger in this frame
    float sincePull = 0;          // seconds
    int drags = 0;
    bool unsettled = false;
};

// Pages side by side that snap to the centre; the neighbours show.
class PageView : public ScrollView {
public:
    static PageView* create() { return make<PageView>(); }
    bool init() override;

    void addPage(Node* page);
    void setPageSpacing(float units);
    int currentPage() const { return page; }
    void setCurrentPage(int wanted);
    void scrollToPage(int wanted);

protected:
    void resize(Size view, Size) override;  // the pages make the inner size
    void letGo() override;

private:
    float pageStep() const { return width() + spacing; }
    float placeOf(int wanted) const { return -static_cast<float>(wanted) * pageStep(); }
    int existing(int wanted) const;

    RefList<Node> pages;
    float spacing = 0;
    int page = 0;
};

}  // namespace engine
