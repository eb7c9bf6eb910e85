// Transformations by a card, and what came out of a box.
#include "base/UiFrame/LMail.h"
#include "base/common/buffs.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/resultText.h"
#include "base/net/ItemsRequestHandler.h"
#include "base/staticData/commonData.h"
#include "base/ui/UiHyperLable.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/rewards/reward.h"
#include "engine/clock.h"
#include "engine/timers.h"

namespace packReceive {

namespace {

engine::TimerHandle shapeshiftTimer = 0;
int64_t shapeshiftEnd = 0; // by the device's clock, which goes on while the phone sleeps
const ForgetsPlayer forgets([] { engine::stopTimer(shapeshiftTimer); });

void turnedCountdown() {
    ShapeshiftInfo info = playerInfo::getShapeshiftInfo();
    info.seconds = std::max<int64_t>(0, shapeshiftEnd - engine::clock::deviceSeconds());
    playerInfo::setShapeshiftInfo(info);
    if (info.seconds > 0)
        return;
    engine::stopTimer(shapeshiftTimer);
    playerInfo::dispatchEvent(Event_Shapeshift);
    ItemsRequestHandler::SendShapeshiftChangePacket(0);
    setBuff(SHAPESHIFT, "");
}

// One thing from a box: "Syiling Emas: 2000", "barang: Baju Besi".
std::string getTipInfo(const Reward& reward) {
    auto say = [](const std::string& what, const std::string& which) {
        return format(text("Random_Box_OpenTip"), what, which);
    };
    switch (reward.kind) {
    case Reward::Item:
        return say(text("Random_Box_OpenTip11"), reward.name());
    case Reward::Horoscope:
        return say(text("Random_Box_OpenTip12"), reward.name());
    case Reward::Crystal:
        return say(text("Random_Box_OpenTip13"), reward.name());
    default:
        return say(reward.name(), std::to_string(reward.amount));
    }
}

void sayResult(int64_t result, const std::vector<std::string>& texts) {
    result < std::ssize(texts) ? showMessage(texts[static_cast<size_t>(result)]) : sayRefused();
}

} // namespace

void receiveShapesShiftChange(BuffPacket& packet) {
    ShapeshiftInfo info;
    info.id = packet.ReadUInt32();
    info.seconds = packet.ReadUInt32();
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        int64_t type = packet.ReadUInt16();
        info.attributes.push_back({type, packet.ReadInt32()});
    }
    shapeshiftEnd = engine::clock::deviceSeconds() + info.seconds;
    playerInfo::setShapeshiftInfo(info);
    engine::stopTimer(shapeshiftTimer);
    playerInfo::dispatchEvent(Event_Shapeshift);
    if (info.id == 0)
        return setBuff(SHAPESHIFT, "");
    shapeshiftTimer = engine::startTimer(1, turnedCountdown);
}

void receiveShapesShiftUse(BuffPacket& packet) {
    sayResult(packet.ReadUInt8(), {text("ShapesShift_tip1"), text("ShapesShift_tip2"), text("ShapesShift_tip6")});
}

void receiveShapesShiftActive(BuffPacket& packet) {
    constexpr int64_t TOO_POOR = 3;
    int64_t result = packet.ReadUInt8();
    if (result == TOO_POOR)
        DG_NotEnoughWindow(text("Common_tipLongBiNoEnough"));
    else
        sayResult(result, {text("ShapesShift_tip1"), text("ShapesShift_tip2")});
}

void receiveShapesShiftNotice(BuffPacket& packet) {
    std::string name = packet.ReadString();
    if (name != playerInfo::getNick())
        showMail({.str = format(text("ShapesShift_tip4"), plain(name))});
}

void receiveRandomBox(BuffPacket& packet) {
    std::string all;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        const int64_t kind = packet.ReadUInt8(), value = packet.ReadInt32(); // an id, or how much
        const Reward reward = rewardOf(kind, value, value);
        if (reward.kind != Reward::Unknown) // there is no saying which of both its value is
            all += (all.empty() ? "" : "\n") + getTipInfo(reward);
    }
    if (!all.empty())
        showMessage(all);
}

void ReceiveSpecialitems(BuffPacket& packet) {
    sayResult(packet.ReadUInt8(), {text("CompoundWindow_CompoundSuccess"), text("groupsCopy51")});
}

} // namespace packReceive
