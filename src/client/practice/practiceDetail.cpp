#include "client/practice/practiceDetail.h"

#include "base/unbuilt.h"

namespace practiceDetail {

void receivePracticeDetail(BuffPacket&) { unbuilt("practiceDetail.receivePracticeDetail"); }
std::optional<int64_t> getReceiveTime() { return unbuilt<std::optional<int64_t>>("practiceDetail.getReceiveTime"); }
int64_t getRemainPracticeSecond() { return unbuilt<int64_t>("practiceDetail.getRemainPracticeSecond"); }
EventBus& events() {
    static EventBus bus;
    return bus;
}

} // namespace practiceDetail
