// Gems lie in the bag like other items, and in the grooves of equipment.
#include "base/staticData/growthTables.h"
#include "base/staticData/itemTables.h"
#include "client/items/gem/packetIds.h"
#include "localserver/answers/household.h"

namespace localserver {

using namespace NetPacketID;

namespace {

enum Result : int64_t { Failed = 0, Done = 1, TooPoor = 10, SameProperty = 12 };
enum Groove : int64_t { Locked, Open, Filled };

Reply gemBag() {
    std::vector<const Item*> gems;
    for (auto& [pos, item] : household.bag)
        if (commonData::getGemData(item.templeId))
            gems.push_back(&item);
    auto count = static_cast<int64_t>(gems.size());
    Reply reply(Gem_LookBackpackID);
    reply.u8(Done).u16(count).u16(count);
    for (auto* gem : gems)
        reply.u32(gem->id).u16(gem->count).u32(gem->templeId);
    return reply;
}

int64_t wearerOf(const Item& piece) { // 0: it is in the bag
    for (auto& [id, hero] : household.heroes)
        for (auto& [part, worn] : hero.worn)
            if (worn.id == piece.id)
                return id;
    return 0;
}

Reply grooves(const Item& piece) {
    Reply reply(Gem_RefreshEquipItemID);
    reply.u32(piece.id).u16(wearerOf(piece)).u8(static_cast<int64_t>(piece.sockets.size()));
    for (auto [status, gem] : piece.sockets) {
        reply.u8(status);
        if (status == Filled)
            reply.u32(gem);
    }
    return reply;
}

std::pair<int64_t, int64_t>* grooveOf(Item* piece, int64_t index) {
    bool isThere = piece && index < static_cast<int64_t>(piece->sockets.size());
    return isThere ? &piece->sockets[static_cast<size_t>(index)] : nullptr;
}

// Of grooves a message of their own tells.
void fill(Item& piece, int64_t index, std::pair<int64_t, int64_t> groove) {
    household.changeUntold(piece, [&](Item& item) { item.sockets[static_cast<size_t>(index)] = groove; });
}

// The piece, the gems, and what it all was for.
Replies tell(const Item& piece, const Reply& result) {
    Replies all = household.tell();
    all.add({grooves(piece), gemBag(), result});
    return all;
}

int64_t inlay(Item* gem, Item* piece, int64_t index) {
    auto* groove = grooveOf(piece, index);
    auto* kind = gem ? commonData::getGemData(gem->templeId) : nullptr;
    if (!kind || !groove || groove->first != Open)
        return Failed;
    for (auto [status, other] : piece->sockets)
        if (status == Filled && commonData::getGemData(other)->shuxing == kind->shuxing)
            return SameProperty;
    fill(*piece, index, {Filled, kind->id});
    household.remove(gem->id);
    return Done;
}

const Prepared looking(Gem_LookBackpackID, [](BuffPacket&) { return gemBag(); });

const Prepared inlaying(Gem_InlayID, [](BuffPacket& request) {
    Item* gem = household.find(request.ReadUInt32());
    Item* piece = household.find(request.ReadUInt32());
    int64_t result = inlay(gem, piece, request.ReadUInt8());
    if (result != Done)
        return Replies(Reply(Gem_InlayID).u8(result));
    return tell(*piece, Reply(Gem_InlayID).u8(Done).u32(0));
});

const Prepared takingOut(Gem_UnsnatchID, [](BuffPacket& request) {
    Item* piece = household.find(request.ReadUInt32());
    int64_t index = request.ReadUInt8();
    auto* groove = grooveOf(piece, index);
    if (!groove || groove->first != Filled || !household.give(groove->second))
        return Replies(Reply(Gem_UnsnatchID).u8(Failed));
    fill(*piece, index, {Open, 0});
    return tell(*piece, Reply(Gem_UnsnatchID).u8(Done).u32(0));
});

const Prepared unlocking(Gem_UnlockID, [](BuffPacket& request) {
    constexpr int64_t FIRST_PRICE = 36; // of the table, plus how many are open
    Item* piece = household.find(request.ReadUInt32());
    int64_t index = request.ReadUInt8();
    auto* groove = grooveOf(piece, index);
    if (!groove || groove->first != Locked)
        return Replies(Reply(Gem_UnlockID).u8(Failed));
    int64_t open =
        std::count_if(piece->sockets.begin(), piece->sockets.end(), [](auto& other) { return other.first != Locked; });
    if (!pay(purse.dragonCoins, commonData::getSystemPriceInfo(FIRST_PRICE + open)->value))
        return Replies(Reply(Gem_UnlockID).u8(TooPoor));
    fill(*piece, index, {Open, 0});
    Replies all = household.tell(grooves(*piece));
    all.push_back(Reply(Gem_UnlockID).u8(Done));
    return all;
});

const Prepared combining(Gem_SynthesisID, [](BuffPacket& request) {
    constexpr int64_t NEEDED = 4;
    int64_t times = request.ReadUInt16();
    auto* gem = commonData::getGemData(request.ReadUInt32());
    if (!gem || gem->hechengToId == 0 || times == 0 || !household.take(gem->id, times * NEEDED))
        return Replies(Reply(Gem_SynthesisID).u8(Failed));
    household.give(gem->hechengToId, times);
    Replies all = household.tell();
    all.add({gemBag(), Reply(Gem_SynthesisID).u8(Done)});
    return all;
});

} // namespace

} // namespace localserver
