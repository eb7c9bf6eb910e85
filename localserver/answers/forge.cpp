// What the forge does to equipment that is worn.
#include "base/net/NetPacketID.h"
#include "base/staticData/commonData.h"
#include "client/items/equip/packetIds.h"
#include "client/items/weaponsRecast/packetIds.h"
#include "localserver/answers/household.h"

#include <algorithm>

namespace localserver {

using namespace NetPacketID;

namespace {

enum Result : int64_t { Done = 0, TooPoor = 6, Failed = 7, HighestLevel = 15, NoStardust = 17 };

int64_t refine(Item* piece, int64_t levels) {
    auto good = piece ? commonData::getEquimentInfo(piece->templeId) : nullptr;
    if (!good)
        return Failed;
    if (piece->refiningLevel + levels > playerLevel())
        return HighestLevel;
    int64_t price = 0;
    for (int64_t level = 1; level <= levels; ++level) {
        auto cost = commonData::getEquipedRefineCost(*good, piece->refiningLevel + level);
        if (!cost)
            return HighestLevel;
        price += *cost;
    }
    return pay(purse.gold, price) ? Done : TooPoor;
}

const Prepared refining(kRefiningID, [](BuffPacket& request) {
    int64_t id = request.ReadUInt32(), levels = request.ReadUInt16();
    Item* piece = household.find(id);
    int64_t result = refine(piece, levels);
    if (result == Done)
        household.changeUntold(*piece, [levels](Item& item) { item.refiningLevel += levels; });
    return household.tell(Reply(kRefiningID).u32(id).u16(levels).u16(result == Done ? levels : 0).u8(result));
});

const Prepared enchanting(kEnchanBindID, [](BuffPacket& request) {
    constexpr int64_t POWER_OF_A_LEVEL = 40;
    int64_t id = request.ReadUInt32();
    Item* piece = household.find(id);
    auto step = piece ? commonData::getEnchantingInfo(piece->enchantingLevel + 1) : nullptr;
    int64_t result = Done;
    if (!step)
        result = HighestLevel;
    else if (household.count(step->material) < step->amount)
        result = NoStardust;
    else if (!pay(purse.gold, step->cost))
        result = TooPoor;
    if (result == Done) {
        household.take(step->material, step->amount);
        household.learnt += POWER_OF_A_LEVEL;
        household.changeUntold(*piece, [](Item& item) { ++item.enchantingLevel; });
    }
    return household.tell(Reply(kEnchanBindID).u8(result).u32(id));
});

const Prepared exchanging(kExchangeStardust, [](BuffPacket& request) {
    constexpr int64_t EXCHANGED = 1, REFUSED = 0;
    int64_t id = request.ReadUInt32(), result = REFUSED;
    for (auto& [segment, offer] : commonData::getStardustPriceArr())
        if (offer->id == id && purse.advancement >= offer->sell && household.give(id)) {
            purse.advancement -= offer->sell;
            result = EXCHANGED;
        }
    return household.tell(Reply(kExchangeStardust).u8(result));
});

const Prepared recasting(kMagicRecastID, [](BuffPacket& request) {
    int64_t stone = request.ReadUInt32(), id = request.ReadUInt32(), target = request.ReadUInt32();
    Item* weapon = household.find(id);
    bool isDone = weapon && household.find(stone) && commonData::getEquimentInfo(target);
    if (isDone) {
        weapon->templeId = target;
        household.remove(stone);
    }
    return household.tell(Reply(kMagicRecastID).u32(stone).u32(id).u32(target).u8(isDone ? Done : Failed));
});

} // namespace

} // namespace localserver
