/*
 * Keeps the tree of nodes, their placement and the order in which they are drawn. Setters only
 * mark the transform or the child order stale; transform() and sortChildren() do the work when it
 * is next needed. visit() combines what the parent hands down with the node's own state, and
 * drawTree() passes the result on to the children. A removed child loses its parent, its stage and
 * its life, in that order.
 */
#include "engine/Node.h"

#include "engine/Log.h"
#include "engine/Renderer.h"

#include <cassert>
#include <numbers>

namespace engine {

void Node::setPosition(Point position) {
    place = position;
    markMoved();
}

void Node::setAnchor(Point anchor) {
    pivot = anchor;
    markMoved();
}

void Node::setContentSize(Size size) {
    extent = size;
    markMoved();
}

void Node::setScale(float x, float y) {
    factorX = x;
    factorY = y;
    markMoved();
}

void Node::setRotation(float degrees) {
    angle = degrees;
    markMoved();
}

void Node::addChild(Node* child, int z, const std::string& childName) {
    if (!child || child->owner) {
        log(child ? "addChild: the node has a parent already" : "addChild: no node");
        return;
    }
    assert(child != this);
    static int arrivals = 0;
    child->owner = this;
    child->order = z;
    // The counter is shared by all nodes and grows with each adding, so children of equal z have a
    // fixed order although std::sort isn't stable.
    child->arrival = ++arrivals;
    if (!childName.empty()) child->name = childName;
    child->markMoved();
    // Adding at the same or a higher z than the last child keeps the list sorted and saves the
    // sort.
    childrenUnsorted = childrenUnsorted || (!offspring.empty() && offspring.back()->order > z);
    offspring.emplace_back(child);
    if (staged) child->setOnStage(true);
}

void Node::setZ(int z) {
    if (z == order) return;
    order = z;
    if (owner) owner->childrenUnsorted = true;
}

void Node::sortChildren() const {
    if (!childrenUnsorted) return;
    std::sort(offspring.begin(), offspring.end(), [](const auto& a, const auto& b) {
        return a->order != b->order ? a->order < b->order : a->arrival < b->arrival;
    });
    childrenUnsorted = false;
}

const RefList<Node>& Node::children() const {
    sortChildren();
    return offspring;
}

Node* Node::childNamed(const std::string& childName) const {
    for (const auto& child : children()) {
        if (child->name == childName) return child;
    }
    return nullptr;
}

void Node::removeFromParent() {
    if (owner) owner->removeChild(this);
}

void Node::removeChild(Node* child) {
    if (!child || child->owner != this) return;
    // The list may hold the last reference, so this one keeps the child alive until letGo() is
    // done.
    const ForwardRefPtr<Node> kept = child;
    removeFirst(offspring, child);
    letGo(*child);
}

void Node::letGo(Node& child) {
    child.owner = nullptr;
    child.setOnStage(false);
    if (child.referenceCount() > 1) child.endLife();  // the last reference ends it anyway
}

void Node::removeChildNamed(const std::string& childName) {
    removeChild(childNamed(childName));
}

void Node::removeAllChildren() {
    // Takes the whole list first, so code that runs while a life ends can change the children
    // without upsetting this loop. A child that was let go meanwhile no longer has this owner and
    // is skipped.
    for (const auto& child : std::exchange(offspring, {})) {
        if (child->owner == this) letGo(*child);
    }
}

Transform Node::transform() const {
    if (transformStale) {
        // Negative, because angles count clockwise while y points up.
        const float radians = -angle * std::numbers::pi_v<float> / 180;
        const float cosine = angle == 0 ? 1 : std::cos(radians), sine = angle == 0 ? 0 : std::sin(radians);
        const float x = pivot.x * extent.width, y = pivot.y * extent.height;
        local = {cosine * factorX, sine * factorX, -sine * factorY, cosine * factorY, 0, 0};
        // Shifts the node so that its anchor lands on its position. Size 100 by 40, anchor (0.5,
        // 0.5), scale 2 and position (200, 100) give tx = 200 - 2 * 50 = 100 and ty = 100 - 2 * 20
        // = 60.
        local.tx = place.x - local.a * x - local.c * y;
        local.ty = place.y - local.b * x - local.d * y;
        transformStale = false;
    }
    return local;
}

Transform Node::screenTransform() const {
    Transform result = transform();
    for (const Node* node = owner; node; node = node->owner) result = node->transform() * result;
    return result;
}

void Node::visit(Renderer& renderer, const Transform& parent, float opacity, std::uint32_t flags) {
    if (!shown) return;
    const Transform placed = parent * transform();
    // Compared with the last drawn place, so a moving ancestor counts, but a move that cancels out
    // doesn't.
    if (placed == world) {
        flags &= ~moved;
    } else {
        flags |= moved;
        world = placed;
    }
    shownOpacity = opacity * ownOpacity / 255;
    // Without cascading the children start again from full opacity.
    drawTree(renderer, placed, cascadesOpacity ? shownOpacity : 1, flags);
}

void Node::drawTree(Renderer& renderer, const Transform& placed, float opacity, std::uint32_t flags) {
    sortChildren();
    // Shared by both loops: with children at z -1, 0 and 3 the first stops at 1 and the second
    // goes on from there. This relies on the sort above.
    std::size_t i = 0;
    for (; i < offspring.size() && offspring[i]->order < 0; ++i)
        visitChild(*offspring[i], renderer, placed, opacity, flags);
    draw(renderer, placed, flags);
    for (; i < offspring.size(); ++i) visitChild(*offspring[i], renderer, placed, opacity, flags);
}

}  // namespace engine
