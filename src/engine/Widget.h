#pragma once

#include "engine/Touch.h"

namespace engine {

class Texture;

// A node that takes touches within its content size. A tap that began and ended inside is a click,
// unless the widget was hidden or covered meanwhile; "ended" comes before it. A disabled widget
// gets no call but still swallows.
class Widget : public Node {
public:
    enum class Phase { Began, Moved, Ended, Cancelled };

    static Widget* create() { return make<Widget>(); }
    bool init() override;

    void setTouchEnabled(bool on) { touchEnabled = on; }
    bool isTouchEnabled() const { return touchEnabled; }
    void setSwallowTouches(bool on) { swallowsTouches = on; }
    bool swallowTouches() const { return swallowsTouches; }
    virtual void setEnabled(bool on) { enabled = on; }
    bool isEnabled() const { return enabled; }
    virtual void setHighlighted(bool on) { highlighted = on; }  // the layer never changes it
    bool isHighlighted() const { return highlighted; }

    std::function<void(Object* sender, Phase)> onTouch;
    std::function<void(Object* sender)> onClick;
    Point touchEndPosition;  // in screen units

    virtual bool onTouchBegan(Touch* touch, Event* event);
    virtual void onTouchMoved(Touch* touch, Event* event);
    virtual void onTouchEnded(Touch* touch, Event* event);
    virtual void onTouchCancelled(Touch* touch, Event* event);

    bool isHit(Point screenPosition) const;

private:
    bool touchEnabled = false, swallowsTouches = true, enabled = true, highlighted = false;
};

// One picture that can be clicked; as large as the picture.
class PictureButton : public Widget {
public:
    static PictureButton* create(const std::string& picture) { return make<PictureButton>(picture); }
    using Widget::init;
    virtual bool init(const std::string& picture);
};

}  // namespace engine
