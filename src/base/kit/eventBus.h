// Events by name. Names are compared without regard to case, the newest listener hears first, and one that answers
// false stops the rest.
#pragma once

#include "engine/node.h"

#include <any>
#include <cstdint>
#include <functional>
#include <string>
#include <type_traits>
#include <vector>

// What an event carries: a number, a text, or whatever its raiser says.
class EventData {
  public:
    EventData() = default;
    template <typename Value> // NOLINTNEXTLINE(bugprone-forwarding-reference-overload): copies are excluded
    requires(!std::is_same_v<std::remove_cvref_t<Value>, EventData>) EventData(Value&& value) {
        using Plain = std::remove_cvref_t<Value>;
        if constexpr (std::is_arithmetic_v<Plain>)
            value_ = static_cast<int64_t>(value);
        else if constexpr (std::is_convertible_v<Value, std::string>)
            value_ = std::string(std::forward<Value>(value));
        else
            value_ = std::forward<Value>(value);
    }
    bool isEmpty() const { return !value_.has_value(); }
    int64_t number() const { return as<int64_t>(); }
    std::string text() const { return as<std::string>(); }
    template <typename Value>
    Value as() const { // its empty value when the event carries something else
        auto* value = std::any_cast<Value>(&value_);
        return value ? *value : Value{};
    }

  private:
    std::any value_;
};

class EventBus {
  public:
    using Token = int64_t;

    // The listener answers nothing, or a bool. With an owner it ends with that node.
    template <typename Listener>
    Token addEventListener(const std::string& name, Listener listener) {
        return add(name, [listener = std::move(listener)](const EventData& data) mutable {
            if constexpr (std::is_void_v<decltype(call(listener, data))>) {
                call(listener, data);
                return false;
            } else {
                return !call(listener, data);
            }
        });
    }
    template <typename Listener>
    Token addEventListener(engine::Node& owner, const std::string& name, Listener listener) {
        Token token = addEventListener(name, std::move(listener));
        owner.onClean([this, token] { removeEventListener(token); });
        return token;
    }
    void removeEventListener(Token token);
    void dispatchEvent(const std::string& name, const EventData& data = {});
    size_t listenerCount() const { return listeners_.size(); }

  private:
    template <typename Listener>
    static auto call(Listener& listener, const EventData& data) {
        if constexpr (std::is_invocable_v<Listener, const EventData&>)
            return listener(data);
        else
            return listener();
    }
    Token add(const std::string& name, std::function<bool(const EventData&)> stops);

    struct Entry {
        Token token;
        std::string name;
        engine::Callback<bool(const EventData&)> stops; // a listener that fails stops nobody
    };
    std::vector<Entry> listeners_;
    Token last_ = 0;
};

// What a module hears for as long as the client runs:
//     const Hears level(playerInfo::events(), Event::Event_ExpLevel, [](const EventData& level) { … });
struct Hears {
    template <typename Listener>
    Hears(EventBus& bus, const std::string& name, Listener listener) {
        bus.addEventListener(name, std::move(listener));
    }
};
