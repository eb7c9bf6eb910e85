/*
 * create ignores the end time and returns the node reference that unbuilt gives.
 */
#include "client/superValue/CountDown.h"

#include "base/unbuilt.h"

namespace superValueCountDown {

engine::Ref<engine::Node> create(int64_t) { return unbuilt<engine::Ref<engine::Node>>("superValueCountDown.create"); }

} // namespace superValueCountDown
