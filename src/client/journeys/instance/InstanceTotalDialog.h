// The settlement at the end of a walk: stars, marks, and what it has brought.
#pragma once

#include "client/journeys/instance/settlementBoard.h"
#include "native/BuffPacket.h"

using native::BuffPacket;

namespace InstanceTotalDialog {

void copiesReward(BuffPacket& packet);
Ref<Node> createScene2(Node& scene, std::function<void()> onClose);

std::vector<Reward> chestPrizes(); // what the last chest has brought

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
