// The item model.
#pragma once

#include <cstdint>

namespace packData {

void setIsEnterBack(bool back);
void partnersChanged(); // one was invited, recalled or dismissed: bag and tavern follow
bool isFull();          // the bag takes nothing more
bool getIsInviteing();
void setIsInviteing(bool inviting);
void setRoleCurrPage(int64_t page);
void setRefindRoleId(int64_t templeId);
void setRefindEquipId(int64_t slot);

} // namespace packData
