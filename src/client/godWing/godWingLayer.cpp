#include "client/godWing/godWingLayer.h"

#include "client/unbuilt.h"

namespace godWingLayer {

Ref<Node> createGodWingAction(int64_t) { return unbuilt<Ref<Node>>("godWingLayer.createGodWingAction"); }
bool getFlashingStatus() { return unbuilt<bool>("godWingLayer.getFlashingStatus"); }
void setFlashingStatus(bool) { unbuilt("godWingLayer.setFlashingStatus"); }

} // namespace godWingLayer
