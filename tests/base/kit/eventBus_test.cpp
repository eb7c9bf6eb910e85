#include "base/kit/eventBus.h"

#include <gtest/gtest.h>

namespace {

TEST(EventBus, AsksTheNewestFirstUntilOneStops) {
    EventBus bus;
    std::string heard;
    bus.addEventListener("Event_JinBi", [&](const EventData& data) { heard += "a" + std::to_string(data.number()); });
    bus.addEventListener("Event_JinBi", [&] {
        heard += "b";
        return heard.size() > 1; // false the first time
    });
    bus.dispatchEvent("EVENT_jinbi", 5);
    EXPECT_EQ(heard, "b");
    bus.dispatchEvent("Event_JinBi", 5);
    EXPECT_EQ(heard, "bba5");
}

TEST(EventBus, LosesListenersWithTheirNodeAndWhileItRuns) {
    EventBus bus;
    int heard = 0;
    auto owner = engine::Node::create();
    auto other = bus.addEventListener("x", [&] { ++heard; });
    bus.addEventListener(*owner, "x", [&] { bus.removeEventListener(other); });
    bus.dispatchEvent("x");
    EXPECT_EQ(heard, 0);
    owner->cleanTree();
    EXPECT_EQ(bus.listenerCount(), 0U);
}

} // namespace
