#include "client/battle/fight/defeatAdvice.h"

#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/lib/Common.h"
#include "base/staticData/commonData.h"
#include "client/battle/embattle/embattleDlg.h"
#include "client/hero/birthChart/huntScene.h"
#include "client/hero/stunt/stuntLayer.h"
#include "client/hero/thaumaturgy/thaumaturgyLayer.h"
#include "client/items/backpack/packClickEvent.h"
#include "client/items/backpack/roleLayer.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/items/beset/besetScene.h"
#include "client/items/equip/equipStrengthenLayer.h"
#include "client/items/model/packData.h"

namespace {

using namespace GEnum::EFunctionId;

void openBagWith(void (*panel)()) {
    packData::setRoleCurrPage(1);
    rolePackLayer::pushScene();
    panel();
}

// The first four have their place in the list, whatever the table calls them.
constexpr void (*FIRST[])() = {embattleScene::pushScene, equipStrengthenLayer::pushScene, huntScene::pushScene,
                               equipStrengthenLayer::quickJumpInlayWin};
constexpr size_t GEMS = 3;

struct Opener {
    int64_t function;
    void (*open)();
};
constexpr Opener OTHERS[] = {{5, [] { openBagWith(packClickEvent::peiYangClick); }},
                             {6, thaumaturgyLayer::pushScene},
                             {29, stuntLayer::pushScene},
                             {34, [] { openBagWith(packClickEvent::potionClick); }},
                             {61, besetScene::requestScene},
                             {64, roleLayer::pushScene},
                             {89, equipStrengthenLayer::quickJumpEnchantWin}};

void (*openerOf(size_t place, int64_t function))() {
    if (place < std::size(FIRST))
        return FIRST[place];
    for (const Opener& other : OTHERS)
        if (other.function == function)
            return other.open;
    return [] {};
}

} // namespace

std::vector<DefeatAdvice> defeatAdvice() {
    std::vector<const commonData::LossTip*> rows, pool;
    for (const auto& [id, row] : commonData::warloseData())
        (row->random == 1 ? rows : pool).push_back(&*row);
    for (int drawn = 0; drawn < 2 && !pool.empty(); ++drawn) {
        auto chosen = pool.begin() + randomBetween(0, static_cast<int64_t>(pool.size()) - 1);
        rows.push_back(*chosen);
        pool.erase(chosen);
    }

    std::vector<DefeatAdvice> advice;
    for (const auto* row : rows)
        advice.push_back({row->sysytemName, newFunction::judgePlayerFunction(row->sysytemId),
                          openerOf(advice.size(), row->sysytemId)});
    if (advice.size() > GEMS)
        equipStrengthenLayer::sendBackpackInfoToPack(); // the forge wants to know the gems by then
    return advice;
}
