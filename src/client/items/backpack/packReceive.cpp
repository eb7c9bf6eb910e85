// How the player's items change, and what became of his requests.
#include "client/items/backpack/packReceive.h"

#include "base/common/Event.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/resultText.h"
#include "base/net/ItemsRequestHandler.h"
#include "client/items/backpack/openInventory.h"
#include "client/items/backpack/packClickEvent.h"
#include "client/items/backpack/packReceive_goods.h"
#include "client/items/backpack/traderData.h"
#include "client/items/model/packData.h"

namespace packReceive {

namespace {

// Where the last change has put something: the screens turn to its page.
std::map<Inventory, int64_t> filled;
const ForgetsPlayer forgets([] { filled.clear(); });

// False, and the reason on the screen, when the server has refused. What was moved meanwhile is drawn where it lies.
bool isGranted(int64_t result) {
    if (result == 0)
        return true;
    openInventory::redraw();
    showMessage(resultText("Error_TIP", result));
    return false;
}

void storageRoll() {
    if (auto slot = filled.find(Inventory::Warehouse); slot != filled.end())
        openInventory::showStorageSlot(slot->second);
}

void put(std::map<int64_t, GoodRecord>& goods, int64_t pos, int64_t itemId, GoodRecord item) {
    std::erase_if(goods, [pos](auto& entry) { return entry.second.pos == pos; });
    if (itemId != 0)
        goods[itemId] = std::move(item);
}

} // namespace

void receiveGoodInventoryChange(BuffPacket& packet) {
    struct Change {
        int64_t inventory = 0, itemId = 0;
        GoodRecord item;
    };
    std::vector<Change> changes;
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        Change& change = changes.emplace_back();
        change.inventory = packet.ReadUInt8();
        change.item.pos = packet.ReadUInt16();
        change.itemId = packet.ReadUInt32();
        change.item.wuPingTempleId = packet.ReadUInt32();
        change.item.goodCount = packet.ReadUInt16();
        change.item.refiningLevel = packet.ReadUInt16();
        change.item.enchantingLevel = packet.ReadUInt8();
        readCrystalsAndGems(packet, change.item);
        change.item.changeCardStatus = packet.ReadUInt16();
    }

    filled.clear();
    std::vector<int64_t> came;
    for (Change& change : changes) {
        auto inventory = static_cast<Inventory>(change.inventory);
        if (inventory != Inventory::Bag && inventory != Inventory::Warehouse)
            continue;
        if (change.itemId != 0)
            filled[inventory] = change.item.pos;
        if (change.itemId != 0 && inventory == Inventory::Bag)
            came.push_back(change.item.wuPingTempleId);
        auto& goods =
            inventory == Inventory::Bag ? playerInfo::getRoleGoodList() : playerInfo::getRoleStorageGoodList();
        put(goods, change.item.pos, change.itemId, std::move(change.item));
    }
    itemsChanged();
    traderData::itemsCame(came);
}

void receiveEquipmentChange(BuffPacket& packet) {
    auto worn = playerInfo::getRoleEquipmentList().value_or(playerInfo::WornEquipment{});
    std::vector<int64_t> came;
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        int64_t hero = packet.ReadUInt16(), part = packet.ReadUInt8(), itemId = packet.ReadUInt32();
        GoodRecord piece;
        piece.wuPingTempleId = packet.ReadUInt32();
        piece.refiningLevel = packet.ReadUInt16();
        piece.enchantingLevel = packet.ReadUInt8();
        readCrystalsAndGems(packet, piece);

        std::erase_if(worn[hero], [part](auto& entry) {
            auto good = packData::getGoodTemple(entry.second.wuPingTempleId);
            return good && good->categoryId == part;
        });
        if (itemId == 0)
            continue;
        came.push_back(piece.wuPingTempleId);
        worn[hero][itemId] = std::move(piece);
    }
    playerInfo::setRoleEquipmentList(std::move(worn));
    itemsChanged();
    traderData::itemsCame(came);
}

void itemsChanged() {
    openInventory::redraw();
    playerInfo::dispatchEvent(Event::Event_Items);
}

void packRoll() {
    if (auto slot = filled.find(Inventory::Bag); slot != filled.end())
        openInventory::showPackSlot(slot->second);
}

// --- What became of a request

void receiveDestroyItems(BuffPacket& packet) {
    packet.ReadUInt8();  // always the bag
    packet.ReadUInt16(); // the position
    const int64_t itemId = packet.ReadUInt32();
    refusedUnless([itemId] { return !packData::getPackItem(itemId); },
                  [code = packet.ReadUInt8()] { showMessage(resultText("Error_TIP", code)); });
}

void receiveMoveItems(BuffPacket& packet) {
    auto skipItem = [&] {
        packet.ReadUInt16();
        packet.ReadUInt32();
    };
    packet.ReadUInt8();
    skipItem();
    auto target = static_cast<Inventory>(packet.ReadUInt8());
    skipItem();
    if (isGranted(packet.ReadUInt8()))
        target == Inventory::Bag ? packRoll() : storageRoll();
}

void receiveArrangeInventory(BuffPacket& packet) {
    constexpr int64_t DONE = 1; // unlike all others
    if (packet.ReadUInt8() != DONE)
        return sayRefused();
    openInventory::showPackSlot(0);
    showMessage(text("IDS_CLEAR_UP_SUCCESS"));
}

void receiveExpandInventory(BuffPacket& packet) {
    packet.ReadUInt8(); // always the warehouse
    int64_t added = packet.ReadUInt16();
    if (!isGranted(packet.ReadUInt8()))
        return;
    playerInfo::setRoleStorageCapacity(std::min(packData::STORAGE_CELLS, playerInfo::getRoleStorageCapacity() + added));
    itemsChanged();
}

void receiveDressEquipment(BuffPacket& packet) {
    packet.ReadUInt16(); // the position,
    packet.ReadUInt32(); // the item
    packet.ReadUInt16(); // and the hero
    int64_t result = packet.ReadUInt8();
    packData::setSendState(false);
    isGranted(result);
}

void receiveUndressEquipment(BuffPacket& packet) {
    packet.ReadUInt16();
    packet.ReadUInt32();
    packet.ReadInt16();
    int64_t result = packet.ReadUInt8();
    packData::setSendState(false);
    if (isGranted(result))
        packRoll();
}

void receiveLiBaoOpen(BuffPacket& packet) {
    constexpr int64_t KEY_MISSES = 33;
    packet.ReadUInt8();
    packet.ReadUInt16();
    packet.ReadUInt32();
    int64_t result = packet.ReadUInt8();
    if (result == KEY_MISSES)
        showMessage(resultText("Error_TIP", result), {.confirm = packClickEvent::openDaoJuDian});
    else
        isGranted(result);
}

void receiveUsePotion(BuffPacket& packet) {
    int64_t hero = packet.ReadUInt16(), potion = packet.ReadUInt32();
    if (!isGranted(packet.ReadUInt8()))
        return;
    auto record = packData::getPotionRecord();
    ++record[hero][potion];
    packData::setPotionRecord(std::move(record));
    openInventory::redraw();
    showMessage(text("AlchemyWindow_FuYongDanYaoChengGong"));
}

void receiveCompound(BuffPacket& packet) {
    packet.ReadUInt32(); // the scroll,
    packet.ReadUInt32(); // its template,
    packet.ReadUInt32(); // the equipment,
    packet.ReadUInt8();  // whether it was paid
    packet.ReadUInt8();  // and saved
    if (isGranted(packet.ReadUInt8()))
        showMessage(text("CompoundWindow_CompoundSuccess"));
}

} // namespace packReceive
