#pragma once

#include "engine/Widget.h"

namespace engine {

// Shows a part of a larger inner container and clips to its own rectangle. It opens at the
// top (left) and keeps its distance from there when a size changes. A drag that starts on a
// widget inside becomes a scroll once the finger has moved far enough.
class ScrollView : public Widget {
public:
    enum class Direction { Vertical, Horizontal };
    enum class EventType { Scrolling, ScrollEnded, AutoScrollEnded };

    static ScrollView* create() { return make<ScrollView>(); }
    bool init() override;

    void setDirection(Direction direction);
    void setBounce(bool on) { bounces = on; }
    void setInertia(bool on) { inertia = on; }
    void setContentSize(Size size) override;
    void setInnerSize(Size size);  // never below the view's own
    Size innerSize() const;
    Node* inner() const { return container; }  // children go in here; its space starts bottom-left
    void setBackgroundColor(Color color);

    // The inner container's position: x is 0, or negative when scrolled right.
    Point offset() const;
    void setOffset(Point offset);
    void scrollTo(Point offset, float seconds);
    bool isDragged() const { return dragged; }             // a finger scrolls it
    bool isMoving() const { return velocity != Point(); }  // it moves by itself

    std::function<void(ScrollView*, EventType)> onScroll;

    // From widgets inside: true when the view has taken the touch over.
    bool interceptBegan(Touch* touch);
    bool interceptMoved(Touch* touch);
    void interceptEnded(Touch* touch);

    void update(float seconds) override;
    void visit(Renderer& renderer, const Transform& parent, float opacity, std::uint32_t flags) override;
    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void onTouchCancelled(Touch* touch, Event* event) override;

protected:
    ForwardRefPtr<Node> container;
    Direction direction = Direction::Vertical;
    bool bounces = true, inertia = true, dragged = false, clips = true;
    Point velocity;
};

// Pages side by side that snap to the centre; the neighbours show.
class PageView : public ScrollView {
public:
    static PageView* create() { return make<PageView>(); }
    bool init() override;

    void addPage(Node* page);
    void setPageSpacing(float spacing);
    int currentPage() const;
    void setCurrentPage(int page);
    void scrollToPage(int page);
};

}  // namespace engine
