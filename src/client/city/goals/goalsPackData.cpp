#include "client/city/goals/goalsPackData.h"

#include "base/UiFrame/LShowMessage.h"
#include "base/common/GameString.h"
#include "client/city/goals/goalsData.h"
#include "client/city/goals/goalsScene.h"
#include "client/city/goals/goalsSubnavDlg.h"
#include "client/offers/vip/VipRechargeDlg.h"

namespace goalsPackData {

void achievePrizePack(BuffPacket& packet) {
    const int64_t systemId = packet.ReadUInt8();
    if (!goalsData::accept(systemId))
        return;
    goalsSubnavDlg::diagnosisStatu();
    showMessage(text("AWARD_RECEIVE_SUCCESS"));
    if (goalsData::liftsVip(systemId) && goalsScene::btnClosed())
        VipRechargeDlg::VipRecharge();
    else
        goalsScene::update();
}

} // namespace goalsPackData
