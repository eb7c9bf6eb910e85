// Counted objects, the references that own them (Ref) and those that only remember them (Weak). Using either without an
// object is an error for the hook, not a crash.
//
// An object whose last Ref is gone reads as nothing at once in every Weak, but its memory stays until the end of the
// frame: a handler may remove its own node and go on.
#pragma once

#include <cstddef>
#include <memory>
#include <type_traits>
#include <utility>

namespace engine {

class Object {
  public:
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    // Ref's own. It names them with their class, since a widget may have a release() that means something else.
    void retain() { ++count_; }
    void release();
    bool isShared() const { return count_ > 1; } // by more than one Ref

  protected:
    Object() = default;
    virtual ~Object();

    // The last Ref has gone; the memory is freed later.
    virtual void onLastRefGone() {}

  private:
    template <typename T>
    friend class Weak;
    friend void freeReleasedObjects();

    std::shared_ptr<Object*> watch(); // what the Weak references share

    int count_ = 1; // the maker's, taken over by make()
    bool released_ = false;
    std::shared_ptr<Object*> watched_;
};

// Frees what was released since the last call. The loop calls it at the end of each frame.
void freeReleasedObjects();

[[noreturn]] void refuseUse(const char* why); // ends the handler that tried it

template <typename T>
class Ref {
  public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    explicit Ref(T* object)
        : object_(object) {
        if (object_)
            object_->Object::retain();
    }
    Ref(const Ref& other)
        : Ref(other.object_) {}
    Ref(Ref&& other) noexcept
        : object_(std::exchange(other.object_, nullptr)) {}
    template <typename U>
    requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other)
        : Ref(static_cast<T*>(other.get())) {}
    ~Ref() {
        if (T* object = std::exchange(object_, nullptr))
            object->Object::release();
    }
    Ref& operator=(Ref other) noexcept {
        std::swap(object_, other.object_);
        return *this;
    }

    T* get() const { return object_; }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!object_)
            refuseUse("used while there was none");
        return *object_;
    }
    explicit operator bool() const { return object_ != nullptr; }
    friend bool operator==(const Ref& a, const Ref& b) { return a.object_ == b.object_; }
    friend bool operator==(const Ref& a, std::nullptr_t) { return !a.object_; }

  private:
    T* object_ = nullptr;
};

template <typename T, typename... Arguments>
Ref<T> make(Arguments&&... arguments) {
    T* object = new T(std::forward<Arguments>(arguments)...);
    Ref<T> ref(object);
    object->Object::release(); // the count of 1 that every object is born with
    return ref;
}

// Remembers an object without keeping it.
template <typename T>
class Weak {
  public:
    Weak() = default;
    Weak(std::nullptr_t) {}
    Weak(T* object) {
        if (object)
            watched_ = object->watch();
    }
    template <typename U>
    requires std::is_convertible_v<U*, T*> Weak(const Ref<U>& object)
        : Weak(static_cast<T*>(object.get())) {}

    T* get() const { return watched_ && *watched_ ? static_cast<T*>(*watched_) : nullptr; }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (T* object = get())
            return *object;
        refuseUse("used after it was gone");
    }
    explicit operator bool() const { return get() != nullptr; }
    friend bool operator==(const Weak& a, const Weak& b) { return a.get() == b.get(); }
    friend bool operator==(const Weak& a, const T* b) { return a.get() == b; }

  private:
    std::shared_ptr<Object*> watched_;
};

} // namespace engine
