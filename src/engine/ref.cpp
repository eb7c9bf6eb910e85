#include "engine/ref.h"

#include <stdexcept>
#include <vector>

namespace engine {

namespace {
std::vector<Object*>& released() {
    static auto* objects = new std::vector<Object*>; // outlives every static that still releases something
    return *objects;
}
} // namespace

Object::~Object() = default;

void Object::release() {
    if (--count_ > 0)
        return;
    if (watched_)
        *watched_ = nullptr;
    watched_.reset();
    if (std::exchange(released_, true))
        return;
    released().push_back(this);
    onLastRefGone();
}

std::shared_ptr<Object*> Object::watch() {
    if (!watched_)
        watched_ = std::make_shared<Object*>(count_ > 0 ? this : nullptr);
    return watched_;
}

void freeReleasedObjects() {
    auto& objects = released();
    while (!objects.empty()) { // a destructor may release more
        std::vector<Object*> batch;
        batch.swap(objects);
        for (Object* object : batch) {
            object->released_ = false;
            if (object->count_ <= 0) // else a handler that was still running has taken it up again
                delete object;
        }
    }
}

void refuseUse(const char* why) { throw std::logic_error(why); }

} // namespace engine
