#include "engine/Object.h"

#include <cassert>

namespace engine {

Object* Object::firstLive = nullptr;
ObjectPool* ObjectPool::innermost = nullptr;

Object::Object() : nextLive(firstLive) {
    if (firstLive) firstLive->previousLive = this;
    firstLive = this;
}

Object::~Object() {
    (previousLive ? previousLive->nextLive : firstLive) = nextLive;
    if (nextLive) nextLive->previousLive = previousLive;
}

void Object::release() {
    assert(references > 0);
    if (--references > 0) return;
    references = 1;  // its destructor may hand it to code that holds it for a moment
    delete this;
}

void Object::releaseLater() {
    assert(ObjectPool::innermost && "outside a frame, open an ObjectPool");
    ObjectPool::innermost->pending.push_back(this);
}

ObjectPool::ObjectPool() : outer(innermost) {
    innermost = this;
}

ObjectPool::~ObjectPool() {
    drain();
    assert(innermost == this);
    innermost = outer;
}

void ObjectPool::drain() {
    // A destructor may hand out further objects.
    while (!pending.empty()) {
        const std::vector<Object*> due = std::exchange(pending, {});
        for (Object* object : due) object->release();
    }
}

}  // namespace engine
