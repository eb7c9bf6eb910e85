#include "client/backpack/CountDown.h"

#include "client/unbuilt.h"

namespace CountDown {

Ref<Node> create() { return unbuilt<Ref<Node>>("CountDown.create"); }
void startTime() { unbuilt("CountDown.startTime"); }
void stopTime() { unbuilt("CountDown.stopTime"); }
void release() { unbuilt("CountDown.release"); }
void removeTime() { unbuilt("CountDown.removeTime"); }
void receiveOnlineTiLiReward() { unbuilt("CountDown.receiveOnlineTiLiReward"); }
bool getAwarding() { return unbuilt<bool>("CountDown.getAwarding"); }
void setAwarding(bool) { unbuilt("CountDown.setAwarding"); }

} // namespace CountDown
