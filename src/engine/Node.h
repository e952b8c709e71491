#pragma once

#include "engine/Color.h"
#include "engine/Geometry.h"
#include "engine/Object.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

namespace engine {

class Action;
struct Event;
class KeyListener;
class NodeLife;
class Renderer;
class TouchListener;

// A place in the tree that is drawn and touched. Origin at the bottom-left corner, y up;
// rotation in degrees, clockwise.
class Node : public Object {
public:
    static Node* create() { return make<Node>(); }
    Node();
    ~Node() override;
    virtual bool init() { return true; }

    // The anchor is a fraction of the content size. The position is its place in the parent's
    // space; scale and rotation turn about it.
    void setPosition(Point position);
    void setPosition(float x, float y) { setPosition({x, y}); }
    Point position() const { return place; }
    void setAnchor(Point anchor);
    void setAnchor(float x, float y) { setAnchor({x, y}); }
    Point anchor() const { return pivot; }
    virtual void setContentSize(Size size);
    Size contentSize() const { return extent; }
    float width() const { return extent.width; }
    float height() const { return extent.height; }
    void setScale(float scale) { setScale(scale, scale); }
    void setScale(float x, float y);
    void setScaleX(float x) { setScale(x, factorY); }
    void setScaleY(float y) { setScale(factorX, y); }
    float scaleX() const { return factorX; }
    float scaleY() const { return factorY; }
    void setRotation(float degrees);
    float rotation() const { return angle; }

    // Hidden: the subtree isn't drawn and takes no touches; all else of it goes on.
    virtual void setVisible(bool visible) { shown = visible; }
    bool isVisible() const { return shown; }

    // A node passes its opacity on to its children only when it cascades.
    virtual void setOpacity(std::uint8_t opacity) { ownOpacity = opacity; }
    std::uint8_t opacity() const { return ownOpacity; }
    void setCascadeOpacity(bool cascade) { cascadesOpacity = cascade; }
    bool cascadeOpacity() const { return cascadesOpacity; }
    virtual void setTint(Tint tint) { ownTint = tint; }
    Tint tint() const { return ownTint; }

    // Children below z 0 are drawn before the node's own geometry, the others after it;
    // by z, then by order of adding.
    virtual void addChild(Node* child, int z = 0, const std::string& name = "");
    void setZ(int z);
    int z() const { return order; }
    Node* parent() const { return owner; }
    const RefList<Node>& children() const;  // in drawing order
    virtual Node* childNamed(const std::string& name) const;

    // Ends the actions, timers, updates and listeners of the whole subtree.
    void removeFromParent();
    virtual void removeChild(Node* child);
    void removeChildNamed(const std::string& name);
    virtual void removeAllChildren();

    Transform transform() const;        // own space to the parent's
    Transform screenTransform() const;  // own space to the screen
    Point toScreen(Point point) const { return screenTransform() * point; }
    Point fromScreen(Point point) const { return screenTransform().inverse() * point; }

    // Draws the node's own geometry; flags tell whether it moved since the last time (moved).
    static constexpr std::uint32_t moved = 1;
    virtual void draw(Renderer&, const Transform&, std::uint32_t /*flags*/) {}

    // Draws the subtree: what the parent hands down is its transform, opacity and flags.
    virtual void visit(Renderer& renderer, const Transform& parent, float opacity, std::uint32_t flags);

    // Own opacity times what the parents passed on, 0 to 1, while the node is drawn.
    float drawnOpacity() const { return shownOpacity; }

    // Updates, timers and actions run only while the node is on stage and wait otherwise.
    virtual void update(float /*seconds*/) {}
    void startUpdate();  // doesn't nest: one stop stops it
    void stopUpdate();

    // Called every frame until unscheduled; an active key is replaced.
    void schedule(const std::string& key, std::function<void(float seconds)> step);
    void unschedule(const std::string& key);

    // Called once; a delay of 0 means the next frame.
    void callLater(float seconds, std::function<void()> callback);

    Action* run(Action* action);  // the action is also the handle to stop it
    void stop(Action* action);
    void stopAllActions();

    void add(TouchListener* listener);
    void add(KeyListener* listener);

    bool isOnStage() const { return staged; }
    void setOnStage(bool onStage);  // for the scene stack; reaches the whole subtree

    std::string name;
    int tag = 0;

    // Actions, timers and listeners; made by the first of them.
    NodeLife& life();
    NodeLife* lifeIfAny() const { return lively.get(); }
    void endLife();

protected:
    // Draws the children below z 0, the node itself and the others.
    void drawTree(Renderer& renderer, const Transform& world, float opacity, std::uint32_t flags);
    virtual void visitChild(Node& child, Renderer& renderer, const Transform& world, float opacity,
                            std::uint32_t flags) {
        child.visit(renderer, world, opacity, flags);
    }
    void markMoved() { transformStale = true; }

private:
    void sortChildren() const;
    void letGo(Node& child);

    Point place, pivot;
    Size extent;
    float factorX = 1, factorY = 1, angle = 0;
    int order = 0, arrival = 0;  // among the children
    std::uint8_t ownOpacity = 255;
    Tint ownTint;
    bool shown = true, cascadesOpacity = false, staged = false;
    mutable bool childrenUnsorted = false, transformStale = true;
    mutable Transform local;
    Transform world;  // as last drawn
    float shownOpacity = 1;

    Node* owner = nullptr;
    mutable RefList<Node> offspring;
    std::unique_ptr<NodeLife> lively;
};

// A node of the screen's size.
class Layer : public Node {
public:
    static Layer* create() { return make<Layer>(); }
    bool init() override;
    virtual void onKeyReleased(int /*keyCode*/, Event*) {}  // while on stage, once listenToKeys() was called
    void listenToKeys();
};

}  // namespace engine
