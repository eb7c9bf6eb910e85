#include "base/net/ReceiveNoticePack.h"

#include "base/UiFrame/LMail.h"
#include "base/UiFrame/screenBanner.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "base/staticData/characterTables.h"
#include "base/ui/UiHyperLable.h"

namespace ReceiveNoticePack {

std::string onOneLine(std::string name) {
    std::ranges::replace_if(
        name, [](unsigned char c) { return c < ' '; }, ' ');
    return name;
}

std::string readName(BuffPacket& packet) { return plain(onOneLine(packet.ReadString())); }

void receiveArenaNotice(BuffPacket&) { sendRequest(NetPacketID::kRefreshArenaListID, u8(0)); }

void stuntNotice(BuffPacket& packet) {
    packet.ReadUInt64();
    std::string name = readName(packet);
    if (const auto* skill = commonData::getSkillInfo(packet.ReadUInt32()))
        screenNotice(format(text("Skill_skillBrost"), name, skill->Name));
}

void dragonLairNotice(BuffPacket& packet) {
    packet.ReadUInt64();
    std::string name = readName(packet);
    screenNotice(format(text("NEW_DRAGON_NOTICE"), name, packet.ReadUInt8()));
}

void pellamNotice(BuffPacket& packet) { screenNotice(format(text("SUMMON_PELLAM_MSG"), readName(packet))); }

// Everybody hears of the largest bouquet, and a player of each that he is given.
void flowerNotice(BuffPacket& packet) {
    constexpr int64_t FLOWERS[] = {1, 9, 99};
    constexpr int64_t LARGEST = 2;
    packet.ReadUInt64();
    std::string giver = readName(packet);
    int64_t receiverId = packet.ReadUInt64();
    std::string receiver = readName(packet);
    int64_t offer = packet.ReadUInt8();
    if (offer > LARGEST)
        return;
    std::string flowers = format(text("Flower_JiDuoHua"), FLOWERS[offer]);
    if (offer == LARGEST)
        screenNotice(format(text("Flower_WhoSendFlower"), giver, flowers, receiver));
    if (receiverId == playerInfo::getPlayerID())
        showMail({.str = format(text("Flower_GiveYou"), giver, flowers, receiver)});
}

} // namespace ReceiveNoticePack
