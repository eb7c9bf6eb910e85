#include "client/city/gameNotice/noticePackData.h"

#include "base/common/Record.h"
#include "base/kit/readList.h"
#include "client/city/gameNotice/noticeScene.h"
#include "client/city/mainui/inTurn.h"
#include "client/city/mainui/serverTimestamp.h"
#include "client/offers/vip/areaNoticeScene.h"

namespace noticePackData {

static std::set<int64_t> readDays(BuffPacket& packet) {
    const auto days = readList(packet, [](BuffPacket& from) { return from.ReadUInt8(); });
    return {days.begin(), days.end()};
}

void reciveCurrentMonthSignPack(BuffPacket& packet) {
    const int64_t firstDay = packet.ReadUInt8();
    auto signedDays = readDays(packet);
    auto claimedRewards = readDays(packet);
    noticeScene::setMonth(firstDay, std::move(signedDays), std::move(claimedRewards));
}

void reciveNewExplainPack(BuffPacket& packet) {
    const std::string version = packet.ReadString(), text = packet.ReadString();
    areaNoticeScene::setNoticeInfo(text, version);
    inTurn(Turn::Notice, [] { return areaNoticeScene::createScene(*engine::runningScene()); });
    Record::setString("VERSION_NUMBER", version);
    Record::flush();
}

void reciveForthwithPack(BuffPacket& packet) {
    const std::string text = packet.ReadString();
    packet.ReadString(); // not for the player
    noticeScene::setImmediatelyInfo(text);
}

void updateLoopPack(BuffPacket& packet) {
    serverTimestamp::setRolliNoticeStatus({.nid = packet.ReadString(),
                                           .content = packet.ReadString(),
                                           .url = packet.ReadString(),
                                           .startingTime = packet.ReadUInt32(),
                                           .endTime = packet.ReadUInt32(),
                                           .interval = packet.ReadUInt32()});
    serverTimestamp::updateTimeShow(); // it may be due this very second
}

void deleteLoopPack(BuffPacket& packet) { serverTimestamp::setRolliNoticeStatus(packet.ReadString()); }

} // namespace noticePackData
