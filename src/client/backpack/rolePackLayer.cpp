#include "client/backpack/rolePackLayer.h"

#include "base/unbuilt.h"

namespace rolePackLayer {

void pushScene() { unbuilt("rolePackLayer.pushScene"); }
void popScene() { unbuilt("rolePackLayer.popScene"); }
void btnClosed() { unbuilt("rolePackLayer.btnClosed"); }
bool isOpen() { return unbuilt<bool>("rolePackLayer.isOpen"); }
void dressEquipment(int64_t, AskedBy) { unbuilt("rolePackLayer.dressEquipment"); }
void liBaoOpen(int64_t, UseMode, AskedBy) { unbuilt("rolePackLayer.liBaoOpen"); }
void goodDiuQiTiXing(int64_t) { unbuilt("rolePackLayer.goodDiuQiTiXing"); }
void shapesShift(int64_t) { unbuilt("rolePackLayer.shapesShift"); }
void shapesShiftActive(int64_t) { unbuilt("rolePackLayer.shapesShiftActive"); }
void petEggUse(int64_t) { unbuilt("rolePackLayer.petEggUse"); }
void petSuiPianHeCheng(int64_t) { unbuilt("rolePackLayer.petSuiPianHeCheng"); }
void Specialitems() { unbuilt("rolePackLayer.Specialitems"); }
void undressEquipment(int64_t, int64_t) { unbuilt("rolePackLayer.undressEquipment"); }

} // namespace rolePackLayer
