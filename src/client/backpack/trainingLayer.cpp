#include "client/backpack/trainingLayer.h"

#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "base/unbuilt.h"

namespace trainingLayer {

void pushLayer(Node&, int64_t) { unbuilt("trainingLayer.pushLayer"); }
void popLayer() { unbuilt("trainingLayer.popLayer"); }
void refreshNode(int64_t) { unbuilt("trainingLayer.refreshNode"); }
int64_t getGuideState() { return unbuilt<int64_t>("trainingLayer.getGuideState"); }
void SendNotSavedPacket() { sendRequest(NetPacketID::kTrainingRequestValue, u16(1)); }
void receiveNotSaveValue(BuffPacket&) { unbuilt("trainingLayer.receiveNotSaveValue"); }

} // namespace trainingLayer
