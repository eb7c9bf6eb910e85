#include "client/gameNotice/noticePackData.h"

#include "base/unbuilt.h"

namespace noticePackData {

void reciveCurrentMonthSignPack(BuffPacket&) { unbuilt("noticePackData.reciveCurrentMonthSignPack"); }
void reciveNewExplainPack(BuffPacket&) { unbuilt("noticePackData.reciveNewExplainPack"); }
void reciveForthwithPack(BuffPacket&) { unbuilt("noticePackData.reciveForthwithPack"); }
void updateLoopPack(BuffPacket&) { unbuilt("noticePackData.updateLoopPack"); }
void deleteLoopPack(BuffPacket&) { unbuilt("noticePackData.deleteLoopPack"); }

} // namespace noticePackData
