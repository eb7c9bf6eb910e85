#include "client/backpack/packData.h"

#include "base/common/playerInfo.h"
#include "base/unbuilt.h"

namespace packData {

void setIsEnterBack(bool) { unbuilt("packData.setIsEnterBack"); }
void partnersChanged() { unbuilt("packData.partnersChanged"); }

bool isFull() {
    int64_t slots = playerInfo::getRoleGoodCapacity();
    return slots > 0 && static_cast<int64_t>(playerInfo::getRoleGoodList().size()) >= slots;
}

bool getIsInviteing() { return unbuilt<bool>("packData.getIsInviteing"); }
void setIsInviteing(bool) { unbuilt("packData.setIsInviteing"); }
void setRoleCurrPage(int64_t) { unbuilt("packData.setRoleCurrPage"); }
void setRefindRoleId(int64_t) { unbuilt("packData.setRefindRoleId"); }
void setRefindEquipId(int64_t) { unbuilt("packData.setRefindEquipId"); }

} // namespace packData
