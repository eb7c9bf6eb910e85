#include "client/items/gem/gemPackData.h"

#include "base/globals.h"
#include "base/kit/resultText.h"
#include "client/items/backpack/packReceive_goods.h"
#include "client/items/equip/equipStrengthenLayer.h"
#include "client/items/gem/gemData.h"
#include "client/items/model/packAlert.h"

namespace gemPackData {

namespace {

constexpr int64_t DONE = 1;

using Grooves = std::vector<GoodRecord::Socket>;

// A piece keeps the grooves that a message doesn't tell of, and never has more than it can show.
void putInto(GoodRecord& piece, const Grooves& grooves) {
    size_t told = std::min(grooves.size(), gemData::GROOVES);
    piece.gemGroveTab.resize(std::max(std::min(piece.gemGroveTab.size(), gemData::GROOVES), told));
    std::copy_n(grooves.begin(), told, piece.gemGroveTab.begin());
}

} // namespace

void receviedPlayerknapsackPack(BuffPacket& packet) {
    if (packet.ReadUInt8() != DONE)
        return;
    packet.ReadUInt16(); // how many stacks there are: those that follow
    std::vector<gemData::GemBagEntry> gems;
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        gemData::GemBagEntry gem;
        gem.gemID = packet.ReadUInt32();
        gem.overlapNum = packet.ReadUInt16();
        gem.templateID = packet.ReadUInt32();
        auto same = std::find_if(gems.begin(), gems.end(), [&](auto& known) { return known.gemID == gem.gemID; });
        same == gems.end() ? gems.push_back(gem) : void(*same = gem);
    }
    gemData::setBackpackData(std::move(gems));
}

void refreshGemEquipPack(BuffPacket& packet) {
    int64_t itemId = packet.ReadUInt32(), hero = packet.ReadUInt16();
    Grooves grooves;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        GoodRecord::Socket groove{.status = packet.ReadUInt8()};
        if (groove.status == gemData::EGroove::Filled)
            groove.gemTempletID = packet.ReadUInt32();
        grooves.push_back(groove);
    }
    auto& bag = playerInfo::getRoleGoodList();
    if (packData::getWornItem(hero, itemId)) {
        equipStrengthenLayer::changeWorn(itemId, [&](GoodRecord& worn) { putInto(worn, grooves); });
    } else if (auto piece = bag.find(itemId); piece != bag.end()) {
        putInto(piece->second, grooves);
        packReceive::itemsChanged();
    }
}

// --- What became of a request. The gems themselves come with the messages above.

void receviedInlayGemPack(BuffPacket& packet) {
    enum : int64_t { SameProperty = 12, HighestGrade = 15 };
    switch (packet.ReadUInt8()) {
    case DONE:
        packAlert::alertClose();
        showMessage(text("Gem_InlaySuccess"));
        break;
    case SameProperty:
        showMessage(text("Gem_Cannot_WithTheProperty"));
        break;
    case HighestGrade:
        showMessage(text("Gem_currMax_Level"));
        break;
    default:
        sayRefused();
    }
}

void receviedUnloadGemPack(BuffPacket& packet) {
    if (packet.ReadUInt8() != DONE)
        return sayRefused();
    packAlert::alertClose();
    showMessage(text("Gem_UninstallSuccess"));
}

void receviedUnLockPack(BuffPacket& packet) {
    enum : int64_t { TooPoor = 10, LevelTooLow = 11 };
    switch (packet.ReadUInt8()) {
    case DONE:
        showMessage(text("Gem_OpenLockSuccess"));
        break;
    case TooPoor:
        DG_NotEnoughWindow(text("Common_tipLongBiNoEnough"));
        break;
    case LevelTooLow:
        showMessage(text("Error_LevelNotEnough"));
        break;
    default:
        sayRefused();
    }
}

void receviedGemSynthesisPack(BuffPacket& packet) {
    packet.ReadUInt8() == DONE ? showMessage(text("Gem_SynthesisSuccess")) : sayRefused();
}

} // namespace gemPackData
