// The settlement at the end of a walk: stars, marks, and what it has brought.
#pragma once

#include "base/lib/Common.h"
#include "native/BuffPacket.h"

using native::BuffPacket;

namespace InstanceTotalDialog {

void copiesReward(BuffPacket& packet);
void createScene2(Node& scene, std::function<void()> onClose);

// --- What a chest and a walk have brought, with its icon
struct Prize {
    std::string name;
    int64_t count = 0;
    int64_t icon = 0; // "goodIco/<icon>.png"
    int64_t border = 0;

    bool isItem() const { return icon >= 10; }
};
std::vector<Prize> chestPrizes();

// --- What some channels add: sharing, and asking for a rating (InstanceTotalDialog_channels.cpp)
struct ChannelLook {
    float confirmX = 470;
    std::optional<float> shareX; // absent: nothing to share
    bool facebookSkin = false;
};
ChannelLook channelLook();
struct Way {
    std::function<void()> remove; // the dialog alone: the player stays in the instance
    std::function<void()> close;  // and back to the city
};
void confirm(const Way& out);
void openSharePopup(const Way& out);

} // namespace InstanceTotalDialog
