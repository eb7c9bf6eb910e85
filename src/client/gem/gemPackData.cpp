#include "client/gem/gemPackData.h"

#include "base/unbuilt.h"

namespace gemPackData {

void receviedPlayerknapsackPack(BuffPacket&) { unbuilt("gemPackData.receviedPlayerknapsackPack"); }
void refreshGemEquipPack(BuffPacket&) { unbuilt("gemPackData.refreshGemEquipPack"); }
void receviedInlayGemPack(BuffPacket&) { unbuilt("gemPackData.receviedInlayGemPack"); }
void receviedUnloadGemPack(BuffPacket&) { unbuilt("gemPackData.receviedUnloadGemPack"); }
void receviedUnLockPack(BuffPacket&) { unbuilt("gemPackData.receviedUnLockPack"); }
void receviedGemSynthesisPack(BuffPacket&) { unbuilt("gemPackData.receviedGemSynthesisPack"); }

} // namespace gemPackData
