#pragma once

#include <new>
#include <type_traits>
#include <utility>
#include <vector>

namespace engine {

// Base of everything that is shared by reference. It starts with one reference and
// is destroyed with the last. Counts are not thread-safe.
class Object {
public:
    Object();
    Object(const Object&) : Object() {}
    Object& operator=(const Object&) { return *this; }
    virtual ~Object();

    void retain() { ++references; }
    void release();

    // Gives up one reference at the end of the frame, or with the innermost ObjectPool.
    void releaseLater();

    int referenceCount() const { return references; }

    // Walks all objects that are alive.
    template <class T, class Visit>
    static void forEachLive(Visit visit) {
        for (Object* object = firstLive; object; object = object->nextLive)
            if (T* found = dynamic_cast<T*>(object)) visit(*found);
    }

    // For tests that look for leaks.
    template <class T>
    static int liveCount() {
        int count = 0;
        forEachLive<T>([&](T&) { ++count; });
        return count;
    }

private:
    static Object* firstLive;
    Object *previousLive = nullptr, *nextLive = nullptr;
    int references = 1;
};

// Collects pending releases and carries them out when it ends. The frame loop has one
// for each frame; code that runs without frames opens its own.
class ObjectPool {
public:
    ObjectPool();
    ~ObjectPool();
    ObjectPool(const ObjectPool&) = delete;
    ObjectPool& operator=(const ObjectPool&) = delete;

    void drain();

private:
    friend class Object;
    static ObjectPool* innermost;
    ObjectPool* outer;
    std::vector<Object*> pending;
};

// Makes an object, runs its init with the arguments and hands it out with a pending
// release; null when init fails. Every class's create() is made with it.
template <class T, class... Arguments>
T* make(Arguments&&... arguments) {
    T* object = new (std::nothrow) T();
    if (!object) return nullptr;
    if (!object->init(std::forward<Arguments>(arguments)...)) {
        object->release();
        return nullptr;
    }
    object->releaseLater();
    return object;
}

// Holds one reference. T may be incomplete where a header only declares a field.
template <class T>
class ForwardRefPtr {
public:
    ForwardRefPtr() = default;
    ForwardRefPtr(std::nullptr_t) {}
    ForwardRefPtr(T* object) : object(object) {
        if (object) object->retain();
    }
    ForwardRefPtr(const ForwardRefPtr& other) : ForwardRefPtr(other.object) {}
    ForwardRefPtr(ForwardRefPtr&& other) noexcept : object(std::exchange(other.object, nullptr)) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> ForwardRefPtr(const ForwardRefPtr<U>& other) : ForwardRefPtr(other.get()) {}
    ~ForwardRefPtr() { reset(); }

    ForwardRefPtr& operator=(ForwardRefPtr other) noexcept {
        std::swap(object, other.object);
        return *this;
    }

    void reset() {
        if (T* old = std::exchange(object, nullptr)) old->release();
    }

    // Takes over the reference that the object was created with.
    static ForwardRefPtr adopt(T* created) {
        ForwardRefPtr pointer;
        pointer.object = created;
        return pointer;
    }

    T* get() const { return object; }
    T* operator->() const { return object; }
    T& operator*() const { return *object; }
    operator T*() const { return object; }

private:
    T* object = nullptr;
};

template <class T>
ForwardRefPtr<T> AssignForwardRef(T* created) {
    return ForwardRefPtr<T>::adopt(created);
}

// Says that a pointer owns nothing.
template <class T>
using UnownedPtr = T*;

// A list that retains its elements. Copy it to walk a snapshot while it changes.
template <class T>
using RefList = std::vector<ForwardRefPtr<T>>;

// Removes the first element equal to the given one; the others keep their order.
template <class List, class Element>
bool removeFirst(List& list, const Element& element) {
    for (auto i = list.begin(); i != list.end(); ++i) {
        if (!(*i == element)) continue;
        const auto removed = std::move(*i);  // outlives the gap: its destructor may look at the list
        list.erase(i);
        return true;
    }
    return false;
}

}  // namespace engine
