#include "client/journeys/groupsCopy/GroupInstance.h"

#include "base/globals.h"
#include "base/kit/fillScreen.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/readWhile.h"
#include "base/ui/UiButton.h"
#include "client/journeys/groupsCopy/GroupsCopyData.h"
#include "client/journeys/instance/packetIds.h"
#include "client/journeys/instance/settlementBoard.h"

namespace GroupInstance {

namespace {

struct Settlement {
    int64_t exp = 0, andergo = 0;
    int64_t attackScore = 0, defenceScore = 0;
};
std::optional<Settlement> settlement;
std::vector<Reward> chest;

const ForgetsPlayer forgets([] {
    settlement.reset();
    chest.clear();
});

// Settlement and chest are shown once.
SettlementLook lookOf(const Settlement& won) {
    SettlementLook look{.attackScore = won.attackScore,
                        .defenceScore = won.defenceScore,
                        .prizes = std::exchange(chest, {}),
                        .exp = won.exp};
    if (!look.prizes.empty())
        look.prizeBonus = doubleGoldBonus();
    look.prizes.push_back(amountOf(Reward::Insight, won.andergo));
    if (const auto& team = GroupsCopyData::getGroupsCopyInfo())
        for (const auto& member : team->memberInfo)
            look.fighters.push_back(member.playerName);
    return look;
}

} // namespace

void receiveBaoXinag(BuffPacket& packet) {
    const int64_t copper = packet.ReadUInt32(), dragonCoins = packet.ReadUInt32();
    std::vector<Reward> prizes = coinPrizes(copper, dragonCoins);
    for (int64_t left = packet.ReadUInt32(); left > 0; --left) {
        const int64_t id = packet.ReadUInt32(), count = packet.ReadUInt32();
        if (packData::getGoodTemple(id))
            prizes.push_back(itemReward(id, count));
    }
    chest = std::move(prizes);
}

void copiesReward(BuffPacket& packet) {
    Settlement read;
    read.exp = packet.ReadUInt32();
    packet.ReadUInt32(); // soul
    read.andergo = packet.ReadUInt32();
    read.attackScore = packet.ReadUInt8();
    read.defenceScore = packet.ReadUInt8();
    settlement = read;
}

void readRewards(Node& scene) {
    readWhile(scene, NetPacketID::kOpenCopyChestID, receiveBaoXinag);
    readWhile(scene, NetPacketID::kInstanceSettlement, copiesReward);
}

bool isTold() { return settlement.has_value(); }

void open(std::optional<int64_t> groundMap, std::function<void()> onClose) {
    const auto won = std::exchange(settlement, {});
    if (!won)
        return onClose();
    auto dialog = engine::make<SettlementDialog>(lookOf(*won));
    if (groundMap) {
        auto ground = engine::Sprite::create("mapdata/" + std::to_string(*groundMap) + "_f.jpg");
        fillScreen(*ground);
        dialog->addChild(ground, -1);
    }
    auto confirm =
        UiButton::create("ui/common/invite_upSkin.png", "ui/common/invite_downSkin.png", {}, text("Common_comfirm"));
    confirm->setTapHandler([dialog = dialog.get(), onClose = std::move(onClose)] {
        dialog->removeFromParent();
        onClose();
    });
    dialog->board().put(confirm, {470, 90});
    constexpr int OVER_THE_ROOM = 1048575;
    dialog->show(*engine::runningScene(), OVER_THE_ROOM);
}

} // namespace GroupInstance
