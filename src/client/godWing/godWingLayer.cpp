#include "client/godWing/godWingLayer.h"

#include "base/unbuilt.h"

namespace godWingLayer {

Ref<engine::SectionAnimation> createGodWingAction(int64_t) {
    return unbuilt<Ref<engine::SectionAnimation>>("godWingLayer.createGodWingAction");
}
bool getFlashingStatus() { return unbuilt<bool>("godWingLayer.getFlashingStatus"); }
void setFlashingStatus(bool) { unbuilt("godWingLayer.setFlashingStatus"); }

} // namespace godWingLayer
