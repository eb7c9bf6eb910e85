#include "localserver/answers/household.h"

#include "base/net/NetPacketID.h"
#include "base/staticData/characterTables.h"
#include "base/staticData/configTables.h"
#include "base/staticData/itemTables.h"
#include "client/battle/embattle/packetIds.h"
#include "localserver/answers/crystals.h"
#include "localserver/answers/pets.h"
#include "localserver/answers/wings.h"

#include <algorithm>
#include <utility>

namespace localserver {

using namespace NetPacketID;

namespace {

constexpr int64_t BAG = 1, WAREHOUSE = 2;
constexpr int64_t WEAPON = 12; // where a hero wears it

// Crystals, sockets and what a card has become follow the levels in every message that tells of an item.
Reply& writeDetails(Reply& reply, const Item& item) {
    constexpr int64_t WITH_GEM = 2;
    reply.u8(static_cast<int64_t>(item.crystals.size()));
    for (auto [property, value] : item.crystals)
        reply.u8(property).u32(value);
    reply.u8(static_cast<int64_t>(item.sockets.size()));
    for (auto [status, gem] : item.sockets) {
        reply.u8(status);
        if (status == WITH_GEM)
            reply.u32(gem);
    }
    return reply;
}

struct Change {
    int64_t place = 0; // the inventory, or the hero
    int64_t pos = 0;
    Item item; // none: empty now
};
void compare(int64_t place, const Slots& before, const Slots& now, std::vector<Change>& changes) {
    for (auto& [pos, item] : before)
        if (!now.contains(pos))
            changes.push_back({place, pos, {}});
    for (auto& [pos, item] : now)
        if (auto old = before.find(pos); old == before.end() || !(old->second == item))
            changes.push_back({place, pos, item});
}

Reply slotChanges(const std::vector<Change>& changes) {
    Reply reply(kItemsInventoryChangeID);
    reply.u16(static_cast<int64_t>(changes.size()));
    for (const auto& [inventory, pos, item] : changes) {
        reply.u8(inventory).u16(pos).u32(item.id).u32(item.templeId).u16(item.id ? item.count : 0);
        writeDetails(reply.u16(item.refiningLevel).u8(item.enchantingLevel), item).u16(item.cardStatus);
    }
    return reply;
}

// What a hero wears, with what the crystals on his weapon give.
Slots wornBy(int64_t heroId, const Hero& hero) {
    Slots worn = hero.worn;
    if (auto weapon = worn.find(WEAPON); weapon != worn.end())
        for (const auto& [slot, crystal] : chest.worn[heroId])
            for (const auto& [pos, bar] : crystal.propertyTab)
                weapon->second.crystals.emplace_back(bar.propertyId, bar.value);
    return worn;
}

Reply wornChanges(const std::vector<Change>& changes) {
    Reply reply(kEquipmentChangeID);
    reply.u16(static_cast<int64_t>(changes.size()));
    for (const auto& [hero, part, item] : changes) {
        reply.u16(hero).u8(part).u32(item.id).u32(item.templeId);
        writeDetails(reply.u16(item.refiningLevel).u8(item.enchantingLevel), item);
    }
    return reply;
}

} // namespace

void train(Hero& hero, const std::array<int64_t, 3>& trained) {
    int64_t* values[] = {&hero.strength, &hero.skill, &hero.intellect};
    for (size_t i = 0; i < trained.size(); ++i) {
        const int64_t gain = trained[i] - std::exchange(hero.trained[i], trained[i]);
        *values[i] += gain;
        hero.combatPower += gain;
    }
}

void eat(Hero& hero, int64_t potion) {
    const auto* good = commonData::getPotionInfo(potion);
    int64_t less = 5 * hero.eaten[potion]++;
    auto grow = [&](int64_t& value, std::optional<int64_t> gain) {
        const int64_t grown = gain ? *gain - less : 0;
        value += grown;
        hero.combatPower += grown;
    };
    grow(hero.strength, good->strength);
    grow(hero.skill, good->skill);
    grow(hero.intellect, good->intellect);
}

Hero newHero(int64_t templeId, int64_t level) {
    const auto* role = commonData::getRoleInfo(templeId);
    if (!role)
        return {};
    return {.name = role->name,
            .level = level,
            .maxExp = *recordOf(commonData::levelExpData(), level),
            .strength = role->liLiang,
            .skill = role->jueSha,
            .intellect = role->zhiShi};
}

int64_t lifeOf(const Hero& hero) {
    constexpr int64_t FIRST = 900, OF_A_LEVEL = 130, OF_EQUIPMENT = 5;
    return FIRST + hero.hp + OF_A_LEVEL * hero.level + OF_EQUIPMENT * worthOf(hero.worn);
}

int64_t combatPowerOf(const Hero& hero) {
    return hero.combatPower + POWER_OF_A_LEVEL * hero.level + worthOf(hero.worn);
}

int64_t stackOf(int64_t templeId) {
    auto good = commonData::getGoodTempInfo(templeId);
    return good ? std::max<int64_t>(1, good->stackUpper) : 1;
}

bool pay(int64_t& money, int64_t price) {
    if (money < price)
        return false;
    money -= price;
    return true;
}

int64_t playerLevel() {
    for (auto& [id, hero] : household.heroes)
        if (hero.isMain)
            return hero.level;
    return 0;
}

Item Household::newItem(int64_t templeId, int64_t count) {
    Item item{.id = ++lastItem_, .templeId = templeId, .count = count};
    if (commonData::getEquimentInfo(templeId))
        item.sockets = {{1, 0}, {0, 0}, {0, 0}};
    return item;
}

int64_t Household::freeSlot(const Slots& slots) const {
    int64_t capacity = &slots == &warehouse ? warehouseSlots : bagSlots;
    for (int64_t pos = 0; pos < capacity; ++pos)
        if (!slots.contains(pos))
            return pos;
    return -1;
}

bool Household::give(int64_t templeId, int64_t count) {
    if (templeId == 0) // nothing
        return true;
    Slots before = bag;
    int64_t stack = stackOf(templeId);
    for (auto& [pos, item] : bag)
        if (item.templeId == templeId && item.count < stack) {
            int64_t added = std::min(count, stack - item.count);
            item.count += added;
            count -= added;
        }
    while (count > 0) {
        int64_t pos = freeSlot(bag);
        if (pos < 0) {
            bag = std::move(before);
            return false;
        }
        bag[pos] = newItem(templeId, std::min(count, stack));
        count -= bag[pos].count;
    }
    return true;
}

namespace {

int64_t countIn(const Slots& slots, int64_t templeId) {
    int64_t sum = 0;
    for (auto& [pos, item] : slots)
        if (item.templeId == templeId)
            sum += item.count;
    return sum;
}

int64_t takeFrom(Slots& slots, int64_t templeId, int64_t count) { // what is still to be taken
    for (auto& [pos, item] : slots)
        if (item.templeId == templeId) {
            int64_t taken = std::min(count, item.count);
            item.count -= taken;
            count -= taken;
        }
    std::erase_if(slots, [](auto& entry) { return entry.second.count == 0; });
    return count;
}

} // namespace

int64_t Household::count(int64_t templeId) const { return countIn(bag, templeId); }
int64_t Household::countAll(int64_t templeId) const { return count(templeId) + countIn(warehouse, templeId); }

bool Household::take(int64_t templeId, int64_t count) {
    if (this->count(templeId) < count)
        return false;
    takeFrom(bag, templeId, count);
    return true;
}

bool Household::use(int64_t templeId, int64_t count) {
    if (countAll(templeId) < count)
        return false;
    takeFrom(warehouse, templeId, takeFrom(bag, templeId, count));
    return true;
}

Item* Household::find(int64_t itemId) {
    auto in = [&](Slots& slots) -> Item* {
        for (auto& [pos, item] : slots)
            if (item.id == itemId)
                return &item;
        return nullptr;
    };
    if (Item* item = in(bag))
        return item;
    if (Item* item = in(warehouse))
        return item;
    for (auto& [id, hero] : heroes)
        if (Item* item = in(hero.worn))
            return item;
    return nullptr;
}

void Household::remove(int64_t itemId, int64_t count) {
    if (Item* item = find(itemId))
        item->count -= count;
    auto isGone = [](auto& entry) { return entry.second.count <= 0; };
    std::erase_if(bag, isGone);
    std::erase_if(warehouse, isGone);
    for (auto& [id, hero] : heroes)
        std::erase_if(hero.worn, isGone);
}

void Household::move(Slots& from, int64_t pos, Slots& to, int64_t target) {
    if (&from == &to && pos == target)
        return;
    auto moved = from.extract(pos);
    if (!moved)
        return;
    auto there = to.find(target);
    if (there == to.end()) {
        to[target] = std::move(moved.mapped());
        return;
    }
    int64_t room = stackOf(there->second.templeId) - there->second.count;
    if (there->second.templeId == moved.mapped().templeId && room > 0) {
        int64_t added = std::min(room, moved.mapped().count);
        there->second.count += added;
        moved.mapped().count -= added;
        if (moved.mapped().count > 0)
            from.insert(std::move(moved));
        return;
    }
    std::swap(there->second, moved.mapped());
    from.insert(std::move(moved));
}

void Household::enlist(int64_t heroId) {
    constexpr std::pair<int64_t, int64_t> PLACES[] = {{4, 0}, {5, 6}, {0, 10}, {6, 30}, {3, 55}}; // and their levels
    constexpr int64_t SUBSTITUTE = 9;
    if (const auto* role = commonData::getRoleInfo(heroId); role && !heroes.contains(heroId)) {
        heroes[heroId] = newHero(heroId);
        heroes[heroId].worn[WEAPON] = newItem(role->wuqi);
    }
    heroes[heroId].isInTeam = true;
    news.push_back(partnerList());
    const auto fighting =
        std::ranges::count_if(lineup, [](const auto& place) { return place.first != SUBSTITUTE && place.second != 0; });
    for (auto [place, level] : PLACES)
        if (fighting < std::ssize(PLACES) && playerLevel() >= level && lineup[place] == 0) {
            lineup[place] = heroId;
            news.push_back(localserver::lineup());
            return;
        }
}

Replies Household::teach(int64_t experience) {
    constexpr int64_t STAMINA = 15; // with each new level, so that the story goes on without a pause
    const int64_t before = playerLevel();
    Replies levels;
    for (auto& [id, hero] : heroes)
        if (hero.isInTeam)
            levels.push_back(teach(id, experience));
    purse.stamina += (playerLevel() - before) * STAMINA;
    Replies all = tell();
    all.add(levels);
    return all;
}

Reply Household::teach(int64_t heroId, int64_t experience) {
    Hero& hero = heroes[heroId];
    hero.exp += experience;
    while (hero.exp >= hero.maxExp) {
        hero.exp -= hero.maxExp;
        const int64_t* next = recordOf(commonData::levelExpData(), ++hero.level);
        hero.maxExp = next ? *next : hero.maxExp * 2;
    }
    return Reply(kUpdatePlayerLevelID).u16(heroId).u32(hero.exp).u16(hero.level).u32(hero.maxExp);
}

Household::Told Household::now() const {
    Told now{.bag = bag, .warehouse = warehouse, .purse = purse, .combatPower = combatPower()};
    for (auto& [id, hero] : heroes) {
        now.worn[id] = wornBy(id, hero);
        now.lives[id] = lifeOf(hero);
    }
    return now;
}

static int64_t addedTo(const Item& piece) {
    constexpr int64_t HP = 4;
    int64_t power = 0;
    for (auto [status, gem] : piece.sockets)
        if (const auto* kind = commonData::getGemData(gem))
            power += kind->value;
    for (auto [property, value] : piece.crystals)
        power += property == HP ? value / 10 : value;
    return power;
}

int64_t Household::combatPower() const {
    int64_t power = learnt + addedTo({.crystals = transformed}) + wing.power() + stable.power();
    for (auto& [id, hero] : heroes)
        if (hero.isInTeam) {
            power += combatPowerOf(hero);
            for (auto& [part, piece] : wornBy(id, hero))
                power += addedTo(piece);
        }
    return power;
}

int64_t worthOf(const Slots& worn) {
    int64_t worth = 0;
    for (auto& [part, piece] : worn)
        if (auto good = commonData::getEquimentInfo(piece.templeId))
            worth += 40 * good->quality + 5 * good->requiredLevel + 6 * piece.refiningLevel;
    return worth;
}

Replies Household::tell() {
    Told now = this->now();
    std::vector<Change> slots, worn;
    compare(BAG, told_.bag, now.bag, slots);
    compare(WAREHOUSE, told_.warehouse, now.warehouse, slots);
    for (auto& [hero, pieces] : now.worn)
        compare(hero, told_.worn[hero], pieces, worn);

    Replies all;
    if (!worn.empty())
        all.push_back(wornChanges(worn));
    if (!slots.empty())
        all.push_back(slotChanges(slots));
    if (purse.gold != told_.purse.gold)
        all.push_back(Reply(kUpdatePlayerGoldID).u32(purse.gold));
    if (purse.dragonCoins != told_.purse.dragonCoins)
        all.push_back(Reply(kUpdatePlayerDragonCoinID).u32(purse.dragonCoins));
    if (purse.prestige != told_.purse.prestige)
        all.push_back(Reply(kUpdatePlayerPrestigeID).u32(purse.prestige));
    if (purse.stamina != told_.purse.stamina)
        all.push_back(Reply(kUpdatePlayerStrengthID).u16(purse.stamina));
    if (purse.experience != told_.purse.experience)
        all.push_back(Reply(kUpdatePlayerExpID).u32(purse.experience));
    if (purse.soul != told_.purse.soul)
        all.push_back(Reply(kUpdatePlayerSoulID).u32(purse.soul));
    if (purse.advancement != told_.purse.advancement)
        all.push_back(Reply(kUpdateEnterPointID).u16(purse.advancement));
    for (auto [hero, life] : now.lives)
        if (auto before = told_.lives.find(hero); before != told_.lives.end() && before->second != life)
            all.push_back(Reply(kUpdatePlayerHPID).u16(hero).u32(life));
    if (now.combatPower != told_.combatPower)
        all.push_back(Reply(PID_UPDATE_COMBATEFFECTIVENESS).u32(now.combatPower));
    told_ = std::move(now);
    all.add(std::exchange(news, {}));
    return all;
}

void Household::changeUntold(Item& item, const std::function<void(Item&)>& change) {
    change(item);
    auto tell = [&](Slots& slots) {
        for (auto& [pos, known] : slots)
            if (known.id == item.id)
                change(known);
    };
    tell(told_.bag);
    tell(told_.warehouse);
    for (auto& [hero, worn] : told_.worn)
        tell(worn);
}

Replies Household::tell(const Reply& result) {
    Replies all = tell();
    all.push_back(result);
    return all;
}

Reply itemList(int64_t inventory, const Slots& slots, int64_t capacity) {
    Reply list(kItemsListID);
    list.u8(inventory).u16(capacity).u16(static_cast<int64_t>(slots.size()));
    for (auto& [pos, item] : slots) {
        list.u32(item.id).u32(item.templeId).u16(pos).u16(item.count).u16(item.refiningLevel).i8(item.enchantingLevel);
        writeDetails(list, item).u16(item.cardStatus);
    }
    return list;
}

Reply wornList() {
    Reply list(kRoleEquipmentListID);
    list.u16(static_cast<int64_t>(household.heroes.size()));
    for (auto& [id, hero] : household.heroes) {
        list.u16(id).u16(static_cast<int64_t>(hero.worn.size()));
        for (auto& [part, item] : wornBy(id, hero))
            writeDetails(list.u32(item.id).u32(item.templeId).u16(item.refiningLevel).u8(item.enchantingLevel), item);
    }
    return list;
}

Replies Household::tellAll() {
    told_ = now();
    return {itemList(BAG, bag, bagSlots), itemList(WAREHOUSE, warehouse, warehouseSlots), wornList(), eatenPotions()};
}

Reply eatenPotions() {
    Reply eaten(kMedicateRecordID);
    eaten.u16(static_cast<int64_t>(household.heroes.size()));
    for (auto& [id, hero] : household.heroes) {
        eaten.u16(id).u16(static_cast<int64_t>(hero.eaten.size()));
        for (auto [potion, times] : hero.eaten)
            eaten.u32(potion).u16(times);
    }
    return eaten;
}

Reply partnerList() {
    Reply list(kPartnerListID);
    list.u8(static_cast<int64_t>(household.heroes.size()));
    for (auto& [id, hero] : household.heroes)
        list.u16(id)
            .text(hero.name)
            .u8(hero.isMain)
            .u32(hero.exp)
            .u32(hero.maxExp)
            .u16(hero.level)
            .u32(lifeOf(hero))
            .u16(hero.strength)
            .u16(hero.skill)
            .u16(hero.intellect)
            .u8(hero.isInTeam)
            .u16(hero.receivedBy)
            .u16(hero.inheritedFrom)
            .u16(hero.advancedLevel)
            .u32(combatPowerOf(hero));
    return list;
}

Reply lineup() {
    Reply reply(kMatrixMethodID);
    reply.u8(0).u8(static_cast<int64_t>(household.lineup.size()));
    for (auto [place, hero] : household.lineup)
        reply.u8(place).u16(hero);
    return reply;
}

} // namespace localserver
