#include "base/common/functionIds.h"
#include "base/net/NetPacketID.h"
#include "client/city/task/taskDialogBoxLayer.h"
#include "support/city.h"

using localserver::Reply;

namespace {

TEST_F(InCity, WhatComesByItselfWaitsForTheDialogueAndThenForEachOther) {
    constexpr int64_t CHIEF = 1108;
    const Target card = "Ketik untuk teruskan", partners = "Prestij anda mencapai";
    taskDialogBoxLayer::NpcMessagePenel(CHIEF, {});
    tell(Reply(NetPacketID::kUpdatePlayerPrestigeID).u32(20000));
    tell(Reply(NetPacketID::kOpenedNewSysID).u8(GEnum::EFunctionId::GoldenTouchID_10));
    player.wait(2);
    EXPECT_FALSE(player.sees(card) || player.sees(partners));
    player.tap(picture("smallClose_downSkip.png"));
    player.until(card);
    player.wait(2);
    EXPECT_FALSE(player.sees(partners));
    player.tap({100, 100});
    player.until(partners);
}

} // namespace
