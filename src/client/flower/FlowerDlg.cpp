#include "client/flower/FlowerDlg.h"

#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "base/unbuilt.h"

namespace FlowerDlg {

void clickFlower() { unbuilt("FlowerDlg.clickFlower"); }
void sendFindFlower(int64_t playerId) { sendRequest(NetPacketID::PID_FIND_FLOWER, u64(playerId)); }
void rankingToClose2() { unbuilt("FlowerDlg.rankingToClose2"); }

} // namespace FlowerDlg
