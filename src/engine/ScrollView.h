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
    enum class EventType { Scrolling, ScrollEnded, AutoScrollEnded };

    static ScrollView* create() { return make<ScrollView>(); }
    bool init() override;

    void setDirection(Direction direction);
    void setBounce(bool on) { bounces = on; }
    void setInertia(bool on) { inertia = on; }
    void setContentSize(Size size) override;
    void setInnerSize(Size size);  // never below the view's own
    Size innerSize() const { return container->contentSize(); }
    Node* inner() const { return container; }  // children go in here; its space starts bottom-left
    void setBackgroundColor(ByteColor color);

    // The inner container's position: x is 0, or negative when scrolled right.
    Point offset() const { return container->position(); }
    void setOffset(Point offset);
    void scrollTo(Point offset, float seconds);
    bool isDragged() const { return dragged; }  // a finger scrolls it
    bool isMoving() const { return speed != 0 || target; }

    std::function<void(ScrollView*, EventType)> onScroll;

    // For touches that a widget inside has claimed; true when the view takes the touch over.
    void interceptBegan(Touch* touch);
    bool interceptMoved(Touch* touch);

    bool showsAt(Point screenPosition) const { return !clips || isHit(screenPosition); }

    void update(float seconds) override;
    void visit(Renderer& renderer, const Transform& parent, float opacity, std::uint32_t flags) override;
    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void onTouchCancelled(Touch* touch, Event* event) override;

protected:
    virtual void letGo();  // the finger is gone: what the view does by itself

    float along(Point point) const { return direction == Direction::Vertical ? point.y : point.x; }
    float place() const { return along(offset()); }
    void moveTo(float place);
    float lowest() const;  // the place at which the far end shows; the near end's is highest()
    float highest() const { return 0; }
    float nearestInside(float place) const;
    void tell(EventType type);

    ForwardRefPtr<Node> container;
    ColorLayer* background = nullptr;
    Direction direction = Direction::Vertical;
    bool bounces = true, inertia = true, dragged = false, clips = true;
    float speed = 0;              // units a second
    std::optional<float> target;  // where it moves by itself
    float targetRate = 0;         // the part of the way that it covers in a frame
};

// Pages side by side that snap to the centre; the neighbours show.
class PageView : public ScrollView {
public:
    static PageView* create() { return make<PageView>(); }
    bool init() override;

    void addPage(Node* page);
    void setPageSpacing(float spacing);
    int currentPage() const { return page; }
    void setCurrentPage(int page);
    void scrollToPage(int page);

protected:
    void letGo() override;

private:
    float pageStep() const { return width() + spacing; }
    void layoutPages();

    RefList<Node> pages;
    float spacing = 0;
    int page = 0;
};

}  // namespace engine
