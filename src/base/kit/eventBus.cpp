#include "base/kit/eventBus.h"

#include <algorithm>
#include <cctype>

namespace {
std::string upper(std::string name) {
    std::transform(name.begin(), name.end(), name.begin(), [](unsigned char c) { return std::toupper(c); });
    return name;
}
} // namespace

EventBus::Token EventBus::add(const std::string& name, std::function<bool(const EventData&)> stops) {
    listeners_.push_back({++last_, upper(name), std::move(stops)});
    return last_;
}

void EventBus::removeEventListener(Token token) {
    std::erase_if(listeners_, [&](const Entry& entry) { return entry.token == token; });
}

void EventBus::dispatchEvent(const std::string& name, const EventData& data) {
    std::string wanted = upper(name);
    std::vector<Entry> called;
    std::copy_if(listeners_.rbegin(), listeners_.rend(), std::back_inserter(called),
                 [&](const Entry& entry) { return entry.name == wanted; });
    for (const Entry& entry : called) {
        bool stillThere = std::any_of(listeners_.begin(), listeners_.end(),
                                      [&](const Entry& now) { return now.token == entry.token; });
        if (stillThere && entry.stops.call("event " + name, data))
            return;
    }
}
