#include "base/lib/libEvent.h"

#include <gtest/gtest.h>

namespace {

TEST(Listeners, HearTheOldestFirstAndStopNobody) {
    Listeners<std::string> listeners;
    listeners.addEventListener([](std::string& heard) {
        heard += "a";
        throw std::runtime_error("a fails");
    });
    Listeners<std::string>::Token second = listeners.addEventListener([&](std::string& heard) {
        heard += "b";
        listeners.removeEventListener(second); // the others hear all the same
    });
    listeners.addEventListener([](std::string& heard) { heard += "c"; });
    std::string heard;
    listeners.doEventListener(heard);
    listeners.doEventListener(heard);
    EXPECT_EQ(heard, "abcac");
}

} // namespace
