// No screen uses this yet.
// The listeners of one event of the Ui family: the oldest hears first, and none can stop the others. What they change
// in the event, its raiser sees.
#pragma once

#include "engine/callback.h"

#include <cstdint>
#include <vector>

template <typename Event>
class Listeners {
  public:
    using Token = int64_t;

    Token addEventListener(std::function<void(Event&)> listener) {
        listeners_.push_back({++last_, std::move(listener)});
        return last_;
    }
    void removeEventListener(Token token) {
        std::erase_if(listeners_, [&](const Entry& entry) { return entry.token == token; });
    }
    void clear() { listeners_.clear(); }
    void doEventListener(Event& event) const {
        for (const Entry& entry : std::vector<Entry>(listeners_))
            entry.listener.call("ui event", event);
    }

  private:
    struct Entry {
        Token token;
        engine::Callback<void(Event&)> listener;
    };
    std::vector<Entry> listeners_;
    Token last_ = 0;
};
