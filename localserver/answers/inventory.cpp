// What the player does with his items: he moves, wears, uses, makes and throws them away.
#include "base/lib/Common.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/commonData.h"
#include "client/items/storage/storageData.h"
#include "localserver/answers/mail.h"
#include "localserver/answers/people.h"
#include "localserver/answers/rewards.h"

#include <algorithm>

namespace localserver {

using namespace NetPacketID;

namespace {

// Of Error_TIP
enum Result : int64_t {
    Done = 0,
    NoSuchItem = 2,
    BagFull = 3,
    TooPoor = 5,
    WrongPlace = 8,
    WarehouseFull = 9,
    MaterialMissing = 10,
    EatenEnough = 11,
    NotHere = 12,
    KeyMissing = 33
};

constexpr int64_t WAREHOUSE = 2;
Slots& slotsOf(int64_t inventory) { return inventory == WAREHOUSE ? household.warehouse : household.bag; }

int64_t categoryOf(int64_t templeId) {
    auto good = commonData::getGoodTempInfo(templeId);
    return good ? good->categoryId : 0;
}

std::optional<int64_t> placeOf(const Slots& slots, int64_t itemId) {
    for (auto& [pos, item] : slots)
        if (item.id == itemId)
            return pos;
    return std::nullopt;
}

// --- Between places

int64_t moveItem(int64_t from, int64_t pos, int64_t to, int64_t target) {
    Slots &source = slotsOf(from), &goal = slotsOf(to);
    if (!source.contains(pos))
        return NoSuchItem;
    if (target < 0)
        target = household.freeSlot(goal);
    if (target < 0)
        return to == WAREHOUSE ? WarehouseFull : BagFull;
    if (target >= (to == WAREHOUSE ? household.warehouseSlots : household.bagSlots))
        return WrongPlace;
    household.move(source, pos, goal, target);
    return Done;
}

const Prepared moving(kMoveItemsID, [](BuffPacket& request) {
    int64_t from = request.ReadUInt8(), pos = request.ReadUInt16(), item = request.ReadUInt32();
    int64_t to = request.ReadUInt8(), target = request.ReadInt16(), there = request.ReadUInt32();
    int64_t result = moveItem(from, pos, to, target);
    Reply reply(kMoveItemsID);
    return household.tell(reply.u8(from).u16(pos).u32(item).u8(to).i16(target).u32(there).u8(result));
});

const Prepared destroying(kDestroyItemsID, [](BuffPacket& request) {
    int64_t inventory = request.ReadUInt8(), pos = request.ReadUInt16(), item = request.ReadUInt32();
    int64_t result = slotsOf(inventory).erase(pos) > 0 ? Done : NoSuchItem;
    return household.tell(Reply(kDestroyItemsID).u8(inventory).u16(pos).u32(item).u8(result));
});

// By kind and number, stacks joined.
const Prepared arranging(kArrangeInventoryID, [](BuffPacket&) {
    std::vector<Item> items;
    for (auto& [pos, item] : household.bag)
        items.push_back(item);
    auto rank = [](const Item& item) {
        auto kind = commonData::getGoodTypeInfo(categoryOf(item.templeId));
        return std::tuple(kind ? kind->displayOrder : 0, item.templeId, -item.refiningLevel, -item.count);
    };
    std::sort(items.begin(), items.end(), [&](auto& a, auto& b) { return rank(a) < rank(b); });
    household.bag.clear();
    for (Item& item : items) {
        Item* last = household.bag.empty() ? nullptr : &household.bag.rbegin()->second;
        if (last && last->templeId == item.templeId) {
            int64_t joined = std::min(item.count, stackOf(item.templeId) - last->count);
            last->count += joined;
            item.count -= joined;
        }
        if (item.count > 0)
            household.bag[static_cast<int64_t>(household.bag.size())] = std::move(item);
    }
    Replies all = household.tellAll();
    return Replies{all.front(), Reply(kArrangeInventoryID).u8(1)};
});

const Prepared expanding(kExpandInventoryID, [](BuffPacket& request) {
    int64_t inventory = request.ReadUInt8(), slots = request.ReadUInt16(), open = household.warehouseSlots;
    int64_t result = pay(purse.dragonCoins, storageData::priceOfSlots(open + 1, open + slots)) ? Done : TooPoor;
    if (result == Done)
        household.warehouseSlots += slots;
    return household.tell(Reply(kExpandInventoryID).u8(inventory).u16(slots).u8(result));
});

// --- Worn equipment

const Prepared dressing(kDressEquipmentID, [](BuffPacket& request) {
    int64_t pos = request.ReadUInt16(), item = request.ReadUInt32(), hero = request.ReadUInt16();
    bool isThere = household.bag.contains(pos) && household.heroes.contains(hero);
    if (isThere)
        household.move(household.bag, pos, household.heroes[hero].worn, categoryOf(household.bag[pos].templeId));
    return household.tell(Reply(kDressEquipmentID).u16(pos).u32(item).u16(hero).u8(isThere ? Done : NoSuchItem));
});

int64_t undress(int64_t hero, int64_t item, int64_t target) {
    Slots& worn = household.heroes[hero].worn;
    auto part = placeOf(worn, item);
    if (!part)
        return NoSuchItem;
    if (target < 0 || household.bag.contains(target))
        target = household.freeSlot(household.bag);
    if (target < 0)
        return BagFull;
    household.move(worn, *part, household.bag, target);
    return Done;
}

const Prepared undressing(kUndressEquipmentID, [](BuffPacket& request) {
    int64_t hero = request.ReadUInt16(), item = request.ReadUInt32(), target = request.ReadInt16();
    int64_t result = undress(hero, item, target);
    return household.tell(Reply(kUndressEquipmentID).u16(hero).u32(item).i16(target).u8(result));
});

// What a hero brings to a battle follows his level, what he wears and how strong he has become.
const Prepared battleValues(kLookRoleBattleInfoID, [](BuffPacket& request) {
    request.ReadUInt32();
    const int64_t player = request.ReadUInt32(), id = request.ReadUInt16();
    const Hero hero = heroOf(player, id);
    constexpr int64_t MIDDLE = 24; // the level with just these values
    const int64_t gain = worthOf(hero.worn);
    Reply reply(kLookRoleBattleInfoID);
    reply.u16(id).text(hero.name).u16(hero.level).u16(12);
    constexpr int64_t VALUES[] = {320, 260, 290, 240, 180, 210}; // attack and defence: by strength, skill, intellect
    const int64_t body[] = {hero.strength, hero.skill, hero.intellect};
    for (size_t i = 0; i < std::size(VALUES); ++i)
        reply.u32(VALUES[i] * (8 + hero.level) / (8 + MIDDLE) + body[i / 2] + gain);
    reply.u32(lifeOf(hero));
    for (int64_t value : {35, 28, 41, 90, 22, 17})
        reply.u16(value);
    return reply.u32(combatPowerOf(hero)).u16(50);
});

// --- Using things

// What comes out of a package for the career of the main hero.
void openPackage(int64_t templeId) {
    auto content = commonData::getGiftPackageContentData(templeId);
    if (!content) {
        hand(4201, 3);
        purse.gold += 500;
        return;
    }
    const auto main = std::ranges::find_if(household.heroes, [](auto& hero) { return hero.second.isMain; });
    const int64_t career = commonData::getRoleInfo(main->first)->zhiYeID;
    for (auto* part : *content)
        if (part->classId.value_or(career) == career)
            hand(part->lowerItemId, part->goodCount);
    if (auto points = commonData::getGiftPackagePointData(templeId))
        for (auto* point : *points)
            givePoints(point->pointId, point->val);
}

Reply transformation(const commonData::TurnedCard& card) {
    const auto properties = Split(card.shuxingleixing, ","), values = Split(card.shuxingzhi, ",");
    Reply reply(kShapesShiftChangeID);
    reply.u32(card.id).u32(card.chixushijian).u16(std::ssize(values));
    household.transformed.clear();
    for (size_t i = 0; i < values.size(); ++i) {
        const auto& [property, value] =
            household.transformed.emplace_back(std::stoll(properties[i]), std::stoll(values[i]));
        reply.u16(property).i32(value);
    }
    return reply;
}

Replies useItem(Item& item, int64_t count, int64_t& result) {
    constexpr int64_t CARD = 24, GIFT = 6, CHEST = 30, KEY = 33;
    constexpr int64_t CHEST_TO_KEY = 4, CHEST_TO_GEM = 239; // the better the chest, the better the gem
    int64_t id = item.id, templeId = item.templeId;
    Replies more;
    switch (categoryOf(templeId)) {
    case GIFT:
        for (int64_t i = 0; i < count; ++i)
            openPackage(templeId);
        break;
    case CHEST:
    case KEY: {
        const bool isChest = categoryOf(templeId) == CHEST;
        const int64_t chest = isChest ? templeId : templeId - CHEST_TO_KEY;
        if (!household.take(isChest ? chest + CHEST_TO_KEY : chest)) {
            result = isChest ? KeyMissing : MaterialMissing;
            return {};
        }
        const int64_t gem = chest + CHEST_TO_GEM;
        more.push_back(Reply(kRandomBoxID).u8(2).u8(1).i32(2000).u8(11).i32(gem));
        purse.gold += 2000;
        hand(gem);
        break;
    }
    case CARD:
        more.push_back(transformation(*commonData::getTurnedCardInfo(templeId)));
        break;
    default:
        result = NotHere;
        return {};
    }
    household.remove(id, count);
    return more;
}

const Prepared usingItems(kUseItemID, [](BuffPacket& request) {
    int64_t inventory = request.ReadUInt8(), pos = request.ReadUInt16(), id = request.ReadUInt32();
    bool wholeStack = request.ReadUInt8() == 1;
    int64_t result = Done;
    Replies more;
    if (Item* item = household.find(id))
        more = useItem(*item, wholeStack ? item->count : 1, result);
    else
        result = NoSuchItem;
    Replies all = household.tell(Reply(kUseItemID).u8(inventory).u16(pos).u32(id).u8(result));
    all.insert(all.end(), more.begin(), more.end());
    return all;
});

const Prepared eating(kUseMedinceID, [](BuffPacket& request) {
    int64_t id = request.ReadUInt16(), item = request.ReadUInt32(), potion = request.ReadUInt32();
    bool buys = request.ReadUInt8() == 1;
    Hero& hero = household.heroes[id];
    auto good = commonData::getPotionInfo(potion);
    int64_t result = Done;
    if (!good)
        result = NoSuchItem;
    else if (hero.eaten[potion] > good->rating.value_or(0))
        result = EatenEnough;
    else if (buys)
        result = pay(purse.dragonCoins, good->rmPrice) ? Done : TooPoor;
    else if (household.find(item))
        household.remove(item);
    else
        result = NoSuchItem;
    Replies all;
    if (result == Done) {
        eat(hero, potion);
        all.push_back(Reply(kUpdatePlayerBodyID).u16(id).u16(hero.strength).u16(hero.skill).u16(hero.intellect));
    }
    Replies rest = household.tell(Reply(kUseMedinceID).u16(id).u32(potion).u8(result));
    all.insert(all.end(), rest.begin(), rest.end());
    return all;
});

int64_t compound(int64_t scroll, int64_t scrollTemple, int64_t equipment, bool pays) {
    auto materials = commonData::getCaiLiao(scrollTemple);
    auto product = commonData::getCraftingInfo(scrollTemple);
    if (!materials || !product || !household.find(scroll))
        return NoSuchItem;
    Item* improved = equipment != 0 ? household.find(equipment) : nullptr;
    std::map<int64_t, int64_t> needed;
    int64_t price = 0;
    for (auto* material : *materials) {
        if (improved && improved->templeId == material->materialId)
            continue;
        int64_t owned = std::min(household.countAll(material->materialId), material->materialCount);
        needed[material->materialId] = owned;
        if (auto good = commonData::getGoodTempInfo(material->materialId))
            price += good->rmPrice * (material->materialCount - owned);
    }
    if (price > 0 && !pays)
        return MaterialMissing;
    if (!pay(purse.dragonCoins, price))
        return TooPoor;
    for (auto [material, count] : needed)
        household.use(material, count);
    if (improved) {
        improved->templeId = product->productId;
        improved->refiningLevel = std::max<int64_t>(0, improved->refiningLevel - 5);
    }
    household.remove(scroll);
    if (!improved)
        hand(product->productId, product->productCount);
    return Done;
}

const Prepared compounding(kCompoundID, [](BuffPacket& request) {
    int64_t scroll = request.ReadUInt32(), temple = request.ReadUInt32(), equipment = request.ReadUInt32();
    int64_t pays = request.ReadUInt8(), saves = request.ReadUInt8();
    int64_t result = compound(scroll, temple, equipment, pays == 1);
    Reply reply(kCompoundID);
    return household.tell(reply.u32(scroll).u32(temple).u32(equipment).u8(pays).u8(saves).u8(result));
});

// --- Transformation cards and lanterns

const Prepared cardForAnother(kShapesShiftUseID, [](BuffPacket& request) {
    request.ReadUInt8();
    request.ReadUInt16();
    int64_t item = request.ReadUInt32();
    constexpr int64_t USED = 1, NOBODY = 2;
    bool isKnown = request.ReadString() != "Tiada";
    if (isKnown)
        household.remove(item);
    return household.tell(Reply(kShapesShiftUseID).u8(isKnown ? USED : NOBODY));
});

const Prepared activating(kShapesShiftActiveID, [](BuffPacket& request) {
    constexpr int64_t ACTIVATED = 1, NO_COINS = 3;
    Item* card = household.find(request.ReadUInt32());
    auto known = card ? commonData::getTurnedCardInfo(card->templeId) : nullptr;
    bool isPaid = known && pay(purse.dragonCoins, known->price);
    if (isPaid)
        card->cardStatus = 1;
    return household.tell(Reply(kShapesShiftActiveID).u8(isPaid ? ACTIVATED : NO_COINS));
});

const Prepared transformationEnds(kShapesShiftChangeID, [](BuffPacket&) {
    household.transformed.clear();
    return household.tell(Reply(kShapesShiftChangeID).u32(0).u32(0).u16(0));
});

const Prepared lanterns(KSpecialitemsID, [](BuffPacket&) {
    constexpr int64_t FIRST = 6385, LAST = 6389, MISSING = 1;
    for (int64_t lantern = FIRST; lantern <= LAST; ++lantern)
        if (household.take(lantern)) {
            hand(4371);
            return household.tell(Reply(KSpecialitemsID).u8(Done));
        }
    return Replies(Reply(KSpecialitemsID).u8(MISSING));
});

} // namespace

} // namespace localserver
