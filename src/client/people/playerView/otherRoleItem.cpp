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

GoodRecord recordOf(const OtherPlayer::Equipment& piece) {
    GoodRecord item{
        .wuPingTempleId = piece.templateId, .refiningLevel = piece.refineLv, .enchantingLevel = piece.enchantLv};
    for (auto [property, value] : piece.crystalProps)
        item.crystalPropTab.push_back({property, value});
    return item;
}

} // namespace

Ref<otherRoleItem> otherRoleItem::create(const OtherPlayer::Role& hero) {
    auto page = engine::make<otherRoleItem>();
    const packData::RoleSheet sheet = packData::sheetOf(recordOf(hero));
    page->build(sheet);
    page->wear(hero.equipments, sheet);
    return page;
}

void otherRoleItem::wear(const std::vector<OtherPlayer::Equipment>& pieces, const packData::RoleSheet& hero) {
    packData::Slots worn;
    std::map<int64_t, packData::GoodTipData> tips;
    for (const OtherPlayer::Equipment& piece : pieces) {
        const auto* good = packData::getGoodTemple(piece.templateId);
        if (!good)
            continue;
        const GoodRecord item = recordOf(piece);
        worn[good->categoryId] = packData::entryOf(0, item, *good);
        if (auto tip = packData::getGoodInfo(*good, item))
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
    putLine(*this, format(text("ArenaRanking"), rank + 1), {SIZE.width / 2, Y}, ROOM, FONT_SMMM_SIZE, ccLYELLOW);
}
