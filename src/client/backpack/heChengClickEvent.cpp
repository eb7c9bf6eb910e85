#include "client/backpack/heChengClickEvent.h"

#include "base/unbuilt.h"

namespace heChengClickEvent {

void juanZhouOpen(int64_t) { unbuilt("heChengClickEvent.juanZhouOpen"); }
void equipmentUp(int64_t) { unbuilt("heChengClickEvent.equipmentUp"); }

} // namespace heChengClickEvent
