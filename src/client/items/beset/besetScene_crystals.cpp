// What the player does with a crystal, and what a tap tells of it.
#include "base/globals.h"
#include "base/staticData/growthTables.h"
#include "client/items/beset/besetBaptize.h"
#include "client/items/beset/besetScene.h"
#include "client/items/model/packAlert.h"

#include <algorithm>

using BesetRequestHandler::sendBesetCrystalMovePacket;

namespace {

constexpr Color3 SLOT{255, 177, 32};
constexpr int64_t PACK_IS_FULL = 2;  // of the results
constexpr double ANSWER_SECONDS = 5; // after them a crystal whose move nobody has answered shows again
constexpr int UNANSWERED = 9102;     // its tag

bool fits(const crystalItem& crystal, const crystalItem& slot) {
    return besetData::slotOf(crystal.crystal()) == slot.pos();
}

} // namespace

bool besetScene::dropped(const crystalItem& from, const crystalItem* to) {
    if (!to || to == &from || (from.isSlot() && to->isSlot()))
        return false;
    if (to->isSlot() && !fits(from, *to))
        return false;
    if (from.isSlot() && to->hasItem() && !fits(*to, from)) // it would have to take this one's place
        return false;
    sendBesetCrystalMovePacket(from.place(), to->place());
    return true;
}

void besetScene::awaitChange(crystalItem& from) {
    from.show({});
    bgSprite().stopAction(UNANSWERED);
    bgSprite().runAction(act::sequence(act::delay(ANSWER_SECONDS), act::call([this] { redraw(); })), UNANSWERED);
}

void besetScene::inlay(crystalItem& cell) {
    auto slot = std::ranges::find_if(slots_, [&](auto& slot) { return fits(cell, *slot); });
    if (slot == slots_.end())
        return;
    if (!(*slot)->crystal().isActive)
        return tellOfSlot(**slot);
    sendBesetCrystalMovePacket(cell.place(), (*slot)->place());
    awaitChange(cell);
}

void besetScene::demount(crystalItem& cell) {
    if (besetData::crystalsInPack() >= besetData::PACK_CELLS)
        return showMessage(textList("BESET_result", PACK_IS_FULL));
    sendBesetCrystalMovePacket(cell.place(), {.pos = BesetRequestHandler::ANY_CELL});
    awaitChange(cell);
}

void besetScene::sell(const crystalItem& cell) {
    const auto* row = commonData::getCrystalData(cell.crystal().crystalId);
    if (!row)
        return putDown();
    auto keep = [this] { putDown(); };
    showMessage(format(text("BesetWindowMediator_alertCrystalSell"), row->name, row->sell_shuijin, row->sell_money),
                {.owner = this,
                 .confirm =
                     [this, id = cell.crystal().playerCrystalId] {
                         bool isDropped = dragged_ != nullptr;
                         putDown();
                         if (isDropped && currentItem_)
                             awaitChange(*currentItem_);
                         BesetRequestHandler::SendBesetCrystalSellPacket(id);
                     },
                 .cancel = keep,
                 .unanswered = keep});
}

// --- What a tap tells

void besetScene::tellOf(crystalItem& cell) {
    const besetData::CrystalRecord& crystal = cell.crystal();
    packData::GoodTipData tip{.goodType = packData::EGoodType::Crystal, .goodId = crystal.crystalId};
    for (const auto& [pos, bar] : crystal.propertyTab)
        tip.crystalBars.push_back(
            {besetBaptize::describe(bar), besetBaptize::getMinMaxColor(bar, crystal.crystalId).color});

    auto button = [&](std::string_view key, auto act) {
        tip.buttonTab.push_back({text(key), [this, act, cell = Weak<crystalItem>(&cell), id = crystal.playerCrystalId] {
                                     packAlert::alertClose();
                                     if (cell && cell->crystal().playerCrystalId == id)
                                         act(*this, *cell);
                                 }});
    };
    using Cell = crystalItem&;
    if (cell.isSlot())
        button("BesetUserItem_demount", [](besetScene& scene, Cell cell) { scene.demount(cell); });
    else
        button("BesetUserItem_equip", [](besetScene& scene, Cell cell) { scene.inlay(cell); });
    button("BesetUserItem_butPolish", [](besetScene& scene, Cell cell) {
        besetBaptize::createBaptizeWindow(scene, cell.crystal().playerCrystalId);
    });
    button("BesetUserItem_sell", [](besetScene& scene, Cell cell) { scene.sell(cell); });
    button("BesetUserItem_butShow", [](besetScene&, Cell cell) {
        BesetRequestHandler::SendBesetCrystalShowPacket(cell.crystal().playerCrystalId);
    });
    packAlert::btnAlertFun(tip, bgSprite(), packAlert::getWordPos(cell));
}

void besetScene::tellOfSlot(const crystalItem& slot) {
    std::string said = slot.crystal().isActive
                           ? text("BesetUserItem_openSlotInfo") + std::to_string(slot.pos())
                           : text("BesetWindow_arrive") + text("BesetUserItem_slotInfo", slot.pos()) +
                                 text("PolishAttributeItem_butOpenAtt");
    packAlert::simpleAlert(said, bgSprite(), packAlert::getWordPos(slot), SLOT);
}
