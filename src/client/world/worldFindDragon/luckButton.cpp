#include "client/world/worldFindDragon/luckButton.h"

#include "base/common/GameString.h"
#include "base/kit/askServer.h"
#include "base/kit/spend.h"
#include "base/net/NetPacketID.h"
#include "client/world/worldFindDragon/FindDragonRequestHandler.h"
#include "client/world/worldFindDragon/packetIds.h"
#include "client/world/worldFindDragon/wFindDragonData.h"

Ref<LButton> luckButton(Node& owner, int64_t dragons, std::optional<size_t> drawOfBatch,
                        std::function<void()> onChanged) {
    const bool isFree = wFindDragonData::freeChangesLeft() > 0;
    const std::string skin = isFree ? "ui/common/tongyong" : "ui/common/tongyong1";
    auto button = LButton::create(skin + "_upSkin.png", skin + "_downSkin.png", skin + "_disabledSkin.png",
                                  text(isFree ? "XunlongduobaoWorld_ZhuanYun" : "XunlongduobaoWorld_QiangZhiZhuanYun"));
    button->setEnabled(dragons < static_cast<int64_t>(CardTable::COLUMNS));
    button->setTapHandler([&owner, isFree, drawOfBatch, onChanged = std::move(onChanged)] {
        const int64_t price = isFree ? 0 : wFindDragonData::priceOfChange(drawOfBatch);
        // Comes with the cards, and tells whether the next change is free or what it costs.
        const int64_t news = isFree ? NetPacketID::kPlayerAbilityID : NetPacketID::kChangeLuckUseTimesID;
        spend({.owner = &owner,
               .question = isFree ? "" : format(text("WORLD_FIND_DRAGON_RefreshCard"), price),
               .askKey = "XunlongDBWorld_UseGoldReverse",
               .price = price,
               .answer = together(NetPacketID::kUpdateCardID, news),
               .send = [&owner, drawOfBatch, onChanged] {
                   askServer(
                       owner, NetPacketID::kUpdateCardID,
                       [&] { FindDragonRequestHandler::SendResetOneTimesPacket(drawOfBatch); },
                       [onChanged](BuffPacket&) { onChanged(); });
               }});
    });
    return button;
}
