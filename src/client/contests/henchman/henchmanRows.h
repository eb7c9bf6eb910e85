// The players over whom a battle can be fought, one under the other, each with the button for it. Those whom the player
// holds himself are left out.
#pragma once

#include "base/lib/Common.h"
#include "client/contests/henchman/henchmanData.h"
#include "native/ZQDataList.h"

struct HenchmanRowsLook {
    Size view;
    size_t most = 0; // of the list's first ones, also when some of them are left out
    std::string button;
    std::function<void(const henchmanData::Player&)> onTap;
};
Ref<native::ZQDataList> henchmanRows(const std::vector<henchmanData::Player>& players, const HenchmanRowsLook& look);
