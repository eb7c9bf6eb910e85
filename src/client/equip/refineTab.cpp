/*
 * Reports both calls by name through unbuilt, leaving parent and packet untouched.
 */
#include "client/equip/refineTab.h"

#include "base/unbuilt.h"

namespace refineTab {

void createScene(engine::Node&) { unbuilt("refineTab.createScene"); }
void refiningEquipment(BuffPacket&) { unbuilt("refineTab.refiningEquipment"); }

} // namespace refineTab
