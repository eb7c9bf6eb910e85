#include "client/people/playerView/otherRoleItem.h"

#include "base/common/GameString.h"
#include "base/kit/putLine.h"
#include "client/items/model/packAlert.h"
#include "engine/menu.h"

namespace {

PartnerRecord recordOf(const OtherPlayer::Role& hero) {
    return {.templeId = hero.roleId,
            .name = hero.name,
            .isMain = hero.isMain,
            .templeExp = hero.currExp,
            .maxExp = hero.maxExp,
            .expLevel = hero.currLv,
            .hp = hero.currHp,
            .liLiang = hero.currPower,
            .jueJi = hero.currUniqueSkill,
            .zhiShi = hero.currKnowledge,
            .combatEffectiveness = hero.combatEffectiveness};
}

} // namespace

Ref<otherRoleItem> otherRoleItem::create(const OtherPlayer::Role& hero) {
    auto page = engine::make<otherRoleItem>();
    const packData::RoleSheet sheet = packData::sheetOf(recordOf(hero));
    page->build(sheet);
    page->wear(hero.equipments, sheet);
    return page;
}

void otherRoleItem::wear(const std::vector<GoodRecord>& pieces, const packData::RoleSheet& hero) {
    packData::Slots worn;
    std::map<int64_t, packData::GoodTipData> tips;
    for (const GoodRecord& piece : pieces) {
        const auto* good = packData::getGoodTemple(piece.wuPingTempleId);
        if (!good)
            continue;
        worn[good->categoryId] = packData::entryOf(0, piece, *good);
        if (auto tip = packData::getGoodInfo(*good, piece))
            tips[good->categoryId] = std::move(*tip);
    }
    show(hero, worn);
    for (const auto& cell : cells()) {
        auto area = engine::MenuItem::area(cell->contentSize());
        area->onTap([cell = cell.get(), tip = tips[cell->getItemPos()]] {
            cell->addBorder();
            if (cell->getHasItem())
                packAlert::showTip(tip, *cell);
        });
        cell->put(area, {cell->width() / 2, cell->height() / 2});
    }
}

void otherRoleItem::showArenaRank(int64_t rank) {
    constexpr float Y = 378, ROOM = 170; // in the upper end of the figure's frame
    if (rank + 1 == playerInfo::UNRANKED)
        return;
    putLine(*this, format(text("ArenaRanking"), rank + 1), {SIZE.width / 2, Y}, ROOM, FONT_SMMM_SIZE, ccLYELLOW);
}
