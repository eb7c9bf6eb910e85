#include "localserver/answers/crystals.h"

#include "base/common/limitIds.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/growthTables.h"
#include "client/items/beset/besetBaptize.h"
#include "client/items/beset/packetIds.h"
#include "localserver/answers/dragonLair.h"
#include "localserver/answers/player.h"

#include <algorithm>

namespace localserver {

using namespace NetPacketID;
using besetData::PACK, besetData::PACK_CELLS, besetData::CrystalProperty, besetData::PropertyTab;

namespace {

enum Result : int64_t {
    Refused = 0,
    Done = 1,
    PackFull = 2,
    NoSuchCrystal = 3,
    SlotClosed = 4,
    OtherSlot = 5,
    TooPoor = 6
};

// --- What a crystal is

int64_t chance(int64_t below) { // the same ones in every run
    static uint32_t last = 7;
    last = last * 1664525 + 1013904223;
    return static_cast<int64_t>(last >> 16) % below;
}

// Another property than the other bars have, with a value of its range.
CrystalProperty newBar(const CrystalRecord& crystal, int64_t pos) {
    constexpr int64_t PROPERTIES[] = {4, 5, 6, 7, 8, 9, 10, 12, 13, 14, 15, 16, 17, 18};
    CrystalProperty bar{.pos = pos};
    auto isTaken = [&](auto& other) { return other.first != pos && other.second.propertyId == bar.propertyId; };
    do
        bar.propertyId = PROPERTIES[chance(std::size(PROPERTIES))];
    while (std::any_of(crystal.propertyTab.begin(), crystal.propertyTab.end(), isTaken));
    auto range = besetBaptize::getMinMaxColor(bar, crystal.crystalId);
    bar.value = range.lowest + chance(range.highest - range.lowest + 1);
    return bar;
}

} // namespace

CrystalRecord newCrystal(int64_t crystalId, int64_t bars) {
    static int64_t last = 700;
    CrystalRecord crystal{.playerCrystalId = ++last, .crystalId = crystalId};
    for (int64_t pos = 1; pos <= bars; ++pos)
        crystal.propertyTab[pos] = newBar(crystal, pos);
    return crystal;
}

namespace {

PropertyTab reforged(const CrystalRecord& crystal) {
    CrystalRecord made = crystal;
    for (auto& [pos, bar] : made.propertyTab)
        if (!bar.isLock)
            bar = newBar(made, pos);
    return made.propertyTab;
}

bool isArmed(int64_t hero) {
    constexpr int64_t WEAPON = 12;
    return household.heroes[hero].worn.contains(WEAPON);
}

bool isOpen(int64_t hero, int64_t slot) {
    const auto* socket = recordOf(commonData::getCrystalSocketData(), slot);
    return socket && isArmed(hero) && dragonLair.record >= socket->conditionValue;
}

// --- What is written of it

Reply& write(Reply& reply, const PropertyTab& bars) {
    reply.u8(static_cast<int64_t>(bars.size()));
    for (const auto& [pos, bar] : bars)
        reply.u8(pos).u8(bar.propertyId).u32(bar.value).u8(bar.isLock);
    return reply;
}
Reply& write(Reply& reply, const CrystalRecord& crystal) {
    return write(reply.u32(crystal.playerCrystalId).u16(crystal.crystalId), crystal.propertyTab);
}

// --- Where it lies

std::optional<int64_t> freeCell() {
    for (int64_t pos = 0; pos < PACK_CELLS; ++pos)
        if (!chest.pack.contains(pos))
            return pos;
    return std::nullopt;
}

} // namespace

bool CrystalChest::give(CrystalRecord crystal) {
    const auto cell = freeCell();
    if (cell)
        pack[*cell] = std::move(crystal);
    return cell.has_value();
}

namespace {

Crystals& placesOf(int64_t inventory) { return inventory == PACK ? chest.pack : chest.worn[inventory]; }

Result canLie(const CrystalRecord& crystal, int64_t inventory, int64_t pos) {
    if (inventory == PACK)
        return pos < PACK_CELLS ? Done : Refused;
    if (besetData::slotOf(crystal) != pos)
        return OtherSlot;
    return isOpen(inventory, pos) ? Done : SlotClosed;
}

Result move(int64_t from, int64_t pos, int64_t to, int64_t target) {
    Crystals &source = placesOf(from), &goal = placesOf(to);
    if (!source.contains(pos))
        return NoSuchCrystal;
    if (target < 0) {
        auto free = freeCell();
        if (!free)
            return PackFull;
        target = *free;
    }
    if (Result result = canLie(source[pos], to, target); result != Done)
        return result;
    auto there = goal.find(target);
    if (there == goal.end()) {
        goal[target] = source[pos];
        source.erase(pos);
        return Done;
    }
    Result result = canLie(there->second, from, pos);
    if (result == Done)
        std::swap(there->second, source[pos]);
    return result;
}

// --- Prices

bool payReforgings(const CrystalRecord& crystal, int64_t count) {
    const auto& price = besetBaptize::getPriceTab(crystal.propertyTab);
    int64_t free = std::min(chest.freeReforgings, count), paid = count - free;
    int64_t inShards = std::min(paid, price.crystalPieces > 0 ? chest.shards / price.crystalPieces : paid);
    int64_t dragonCoins = price.longBi * (paid - inShards);
    if (purse.gold < price.jinBi * paid || !pay(purse.dragonCoins, dragonCoins))
        return false;
    purse.gold -= price.jinBi * paid;
    chest.shards -= price.crystalPieces * inShards;
    chest.freeReforgings -= free;
    return true;
}

Replies tellOfReforging(const Reply& result) {
    constexpr int64_t A_DAY = 3;
    Replies all = chest.tell(result);
    all.insert(all.begin(), dailyLimit(GEnum::EFunctionConfig::CrystalReforgeFree, chest.freeReforgings,
                                       A_DAY - chest.freeReforgings));
    return all;
}

} // namespace

static CrystalChest startingChest(int64_t role, int64_t playerLevel) {
    CrystalChest start;
    if (playerLevel == 1) {
        start.shards = start.told.shards = 0;
        return start;
    }
    int64_t pos = 0;
    for (auto [crystal, bars] : {std::pair{1, 2}, {8, 3}, {15, 1}, {13, 1}, {20, 2}, {4, 3}, {11, 1}})
        start.pack[pos++] = newCrystal(crystal, bars);
    start.worn[role][1] = newCrystal(7, 2);
    start.worn[COMPANION][2] = newCrystal(2);
    start.told = start.now();
    return start;
}

CrystalRecord* CrystalChest::find(int64_t playerCrystalId) {
    for (auto& [pos, crystal] : pack)
        if (crystal.playerCrystalId == playerCrystalId)
            return &crystal;
    for (auto& [hero, crystals] : worn)
        for (auto& [pos, crystal] : crystals)
            if (crystal.playerCrystalId == playerCrystalId)
                return &crystal;
    return nullptr;
}

CrystalChest::Told CrystalChest::now() const {
    Told now{worn, shards};
    now.crystals[PACK] = pack;
    return now;
}

Replies CrystalChest::changes() {
    Told now = this->now();
    Reply changes(KBesetCrystalChangeID), entries(0);
    struct Change {
        int64_t inventory, pos;
        CrystalRecord crystal;
    };
    std::vector<Change> changed;
    for (auto& [inventory, crystals] : now.crystals) {
        Crystals& before = told.crystals[inventory];
        for (auto& [pos, crystal] : before)
            if (!crystals.contains(pos))
                changed.push_back({inventory, pos, {}});
        for (auto& [pos, crystal] : crystals)
            if (!before.contains(pos) || !(before[pos] == crystal))
                changed.push_back({inventory, pos, crystal});
    }
    changes.u16(static_cast<int64_t>(changed.size()));
    for (auto& [inventory, pos, crystal] : changed)
        write(changes.u16(inventory).u16(pos), crystal);

    Replies all;
    if (!changed.empty())
        all.push_back(changes);
    if (shards != told.shards)
        all.push_back(Reply(kUpdateCrystalID).u32(shards));
    told = std::move(now);
    return all;
}

Replies CrystalChest::tell(const Reply& result) {
    Replies all = changes();
    all.add(household.tell(result));
    return all;
}

// --- Answers

static const Prepared pack(KBesetPackContentID, [](BuffPacket&) {
    Reply reply(KBesetPackContentID);
    reply.u16(static_cast<int64_t>(chest.pack.size()));
    for (auto& [pos, crystal] : chest.pack)
        write(reply.u16(pos), crystal);
    return reply;
});

static const Prepared slots(KBesetEquipInfoID, [](BuffPacket& request) {
    int64_t hero = request.ReadUInt16();
    Reply reply(KBesetEquipInfoID);
    const auto& sockets = commonData::getCrystalSocketData();
    reply.u16(hero).u8(isArmed(hero) ? std::ssize(sockets) : 0);
    if (isArmed(hero))
        for (auto& [pos, socket] : sockets) {
            auto crystal = chest.worn[hero].find(pos);
            write(reply.u8(pos).u8(isOpen(hero, pos)),
                  crystal == chest.worn[hero].end() ? CrystalRecord{} : crystal->second);
        }
    return reply;
});

static const Prepared moving(KBesetCrystalMoveID, [](BuffPacket& request) {
    int64_t from = request.ReadUInt16(), pos = request.ReadUInt16(), crystal = request.ReadUInt32();
    int64_t to = request.ReadUInt16(), target = request.ReadInt32(), there = request.ReadUInt32();
    int64_t result = move(from, pos, to, target);
    Reply reply(KBesetCrystalMoveID);
    return chest.tell(reply.u16(from).u16(pos).u32(crystal).u16(to).i32(target).u32(there).u8(result));
});

static const Prepared selling(KBesetCrystalSellID, [](BuffPacket& request) {
    int64_t id = request.ReadUInt32(), result = NoSuchCrystal;
    if (const auto* crystal = chest.find(id)) {
        const auto* row = commonData::getCrystalData(crystal->crystalId);
        purse.gold += row->sell_money;
        chest.shards += row->sell_shuijin;
        auto isSold = [&](auto& entry) { return entry.second.playerCrystalId == id; };
        std::erase_if(chest.pack, isSold);
        for (auto& [hero, crystals] : chest.worn)
            std::erase_if(crystals, isSold);
        result = Done;
    }
    return chest.tell(Reply(KBesetCrystalSellID).u32(id).u8(result));
});

static const Prepared showing(KBesetCrystalShowID, [](BuffPacket& request) {
    const auto* crystal = chest.find(request.ReadUInt32());
    if (!crystal)
        return Replies{};
    std::string name;
    for (auto& [id, hero] : household.heroes)
        name = hero.isMain ? hero.name : name;
    Reply reply(KBesetCrystalShowID);
    return Replies(write(reply.u64(7, OWN_PLAYER).text(name).u8(0).u16(crystal->crystalId), crystal->propertyTab));
});

static const Prepared reforging(KBesetBaptizeID, [](BuffPacket& request) {
    int64_t id = request.ReadUInt32();
    auto* crystal = chest.find(id);
    bool isPaid = crystal && payReforgings(*crystal, 1);
    if (isPaid)
        crystal->propertyTab = reforged(*crystal);
    return tellOfReforging(Reply(KBesetBaptizeID).u32(id).u8(isPaid ? Done : Refused));
});

static const Prepared batch(KBesetBatchBaptizeID, [](BuffPacket& request) {
    constexpr int64_t RESULTS = 10;
    int64_t id = request.ReadUInt32();
    auto* crystal = chest.find(id);
    bool isPaid = crystal && payReforgings(*crystal, RESULTS);
    Reply reply(KBesetBatchBaptizeID);
    reply.u32(id).u8(isPaid ? Done : Refused).u8(isPaid ? RESULTS : 0);
    if (isPaid)
        for (int64_t serialNum = 1; serialNum <= RESULTS; ++serialNum)
            write(reply.u8(serialNum), chest.batch[serialNum] = reforged(*crystal));
    return tellOfReforging(reply);
});

static const Prepared saving(KBesetBatchBaptizeSaveID, [](BuffPacket& request) {
    int64_t id = request.ReadUInt32(), serialNum = request.ReadUInt8();
    auto* crystal = chest.find(id);
    bool isKnown = crystal && chest.batch.contains(serialNum);
    if (isKnown)
        crystal->propertyTab = chest.batch[serialNum];
    chest.batch.clear();
    return chest.tell(Reply(KBesetBatchBaptizeSaveID).u32(id).u8(serialNum).u8(isKnown ? Done : Refused));
});

static const Prepared openingBar(KBesetPropertyBarOpenID, [](BuffPacket& request) {
    constexpr size_t MOST = 3;
    constexpr int64_t PRICE = 20;
    int64_t id = request.ReadUInt32();
    auto* crystal = chest.find(id);
    bool isPaid = crystal && crystal->propertyTab.size() < MOST && pay(purse.dragonCoins, PRICE);
    if (isPaid) {
        int64_t pos = static_cast<int64_t>(crystal->propertyTab.size()) + 1;
        crystal->propertyTab[pos] = newBar(*crystal, pos);
    }
    return chest.tell(Reply(KBesetPropertyBarOpenID).u32(id).u8(isPaid ? Done : Refused));
});

static const Prepared locking(KBesetPropertyLockID, [](BuffPacket& request) {
    int64_t id = request.ReadUInt32(), pos = request.ReadUInt8(), lock = request.ReadUInt8();
    auto* crystal = chest.find(id);
    bool isThere = crystal && crystal->propertyTab.contains(pos);
    if (isThere)
        crystal->propertyTab[pos].isLock = lock == 1;
    return chest.tell(Reply(KBesetPropertyLockID).u32(id).u8(pos).u8(lock).u8(isThere ? Done : Refused));
});

static const Prepared shop(KBesetShopContentID, [](BuffPacket&) {
    constexpr int64_t FIRST = 7, LAST = 18, SHARDS = 9;
    Reply reply(KBesetShopContentID);
    reply.u16(LAST - FIRST + 1);
    for (int64_t crystal = FIRST; crystal <= LAST; ++crystal)
        reply.u16(crystal).u8(SHARDS).u32(crystal * 20);
    return reply;
});

static const Prepared buying(KBesetBuyCrystalID, [](BuffPacket& request) {
    int64_t crystal = request.ReadUInt16(), point = request.ReadUInt8(), price = request.ReadUInt32();
    int64_t result = PackFull;
    if (auto cell = freeCell()) {
        result = pay(chest.shards, price) ? Done : TooPoor;
        if (result == Done)
            chest.pack[*cell] = newCrystal(crystal);
    }
    return chest.tell(Reply(KBesetBuyCrystalID).u16(crystal).u8(point).u32(price).u8(result));
});

static const EachLogin afresh([](const PlayerData& player) { chest = startingChest(player.role, player.level); });

} // namespace localserver
