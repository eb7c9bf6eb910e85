#include "client/items/model/heroSheet.h"

#include "base/common/GameString.h"
#include "base/staticData/commonData.h"
#include "base/ui/UiHyperLable.h"
#include "client/items/model/battleValues.h"
#include "client/items/model/packAlert.h"
#include "engine/menu.h"

namespace {

void addHead(Node& panel, const BattleValues& hero, int64_t skillId) {
    constexpr float LINE_SIZE = 12;
    auto* role = commonData::getRoleInfo(hero.roleId);
    if (!role)
        return;
    auto head = engine::Sprite::create("headIco/" + std::to_string(role->headImageId) + ".png");
    panel.put(head, {FSX(16), panel.height() - FSY(12)}, {.anchor = {{0, 1}}});
    auto* career = commonData::getCarrerInfo(role->zhiYeID);
    auto* skill = commonData::getSkillInfo(skillId != 0 ? skillId : role->skillId);
    float y = panel.height() - FSY(26);
    for (const std::string& line : {format(text("CHARACTER_SX_NAME"), plain(hero.roleName)),
                                    format(text("CHARACTER_SX_ZHI_YE"), career ? career->name : ""),
                                    format(text("CHARACTER_SX_JUE_JI"), skill ? skill->Name : "")}) {
        panel.put(HyperLable::create(line, LINE_SIZE), {FSX(16) + head->width() + FSX(10), y});
        y -= FSY(20);
    }
}

struct Value {
    std::string format;
    int64_t value;
    std::string explanation;
};

// Two to a row, from the top.
std::vector<Value> valuesOf(const BattleValues& hero) {
    return {{text("CHARACTER_SX_LEVER"), hero.expLevel, ""},
            {text("CHARACTER_SX_HP"), hero.hp, ""},
            {text("CHARACTER_SX_NORMAL_ATTACK"), hero.normalAttack, text("playerInfo_tipAttack")},
            {text("CHARACTER_SX_NORMAL_DEFENSE"), hero.normalDefense, text("playerInfo_tipDefence")},
            {text("CHARACTER_SX_STUNT_ATTACK"), hero.stuntAttack, text("playerInfo_tipSkillAttack")},
            {text("CHARACTER_SX_STUNT_DEFENSE"), hero.stuntDefense, text("playerInfo_tipSkillDefence")},
            {text("CHARACTER_SX_SPELL_ATTACK"), hero.spellAttack, text("playerInfo_tipSpellAttack")},
            {text("CHARACTER_SX_SPELL_DEFENSE"), hero.spellDefense, text("playerInfo_tipSpellDefence")},
            {text("CHARACTER_SX_BAO_JI"), hero.baoJi, text("playerInfo_tipCrit")},
            {text("CHARACTER_SX_REN_XING"), hero.renXing, text("playerInfo_tipToughness")},
            {text("CHARACTER_SX_MING_ZHONG"), hero.mingZhong, text("playerInfo_tipAccuracy")},
            {text("CHARACTER_SX_SHAN_BI"), hero.shanBi, text("playerInfo_tipDodge")},
            {text("CHARACTER_SX_BENG_JI"), hero.bengJi, text("playerInfo_tipAttackDestroy")},
            {text("CHARACTER_SX_GE_DANG"), hero.geDang, text("playerInfo_tipUnAttack")},
            {text("CHARACTER_BI_SHA"), hero.shiQi, text("playerInfo_tipCritNo")},
            {text("CHARACTER_SX_XIAN_GONG_ZHI"), hero.xianGongZhi, text("playerInfo_tipFirstAttackValue")}};
}

void addValue(Node& panel, const Value& value, Vec2 place) {
    auto& shown = panel.put(HyperLable::create(format(value.format, value.value)), place);
    if (value.explanation.empty())
        return;
    auto area = engine::MenuItem::area(shown.contentSize());
    area->onTap([explanation = value.explanation, area = area.get()] {
        packAlert::explain(explanation, *area, {40, 0}, ccWHITE);
    });
    panel.put(area, place, {.anchor = {{0, 0}}});
}

} // namespace

void fillHeroSheet(Node& panel, const BattleValues& hero, int64_t skillId) {
    constexpr float COLUMNS[] = {FSX(20), FSX(137)}, TOP = FSY(190), ROW = FSY(24);
    addHead(panel, hero, skillId);
    auto inner = engine::NineSlice::create("ui/common/smallAlert_background.png", {10, 10, 348, 23}, {468, 400});
    panel.put(inner, {panel.width() / 2, FSY(12)}, {.anchor = {{0.5F, 0}}});
    const auto values = valuesOf(hero);
    for (size_t i = 0; i < values.size(); ++i)
        addValue(panel, values[i], {COLUMNS[i % 2], TOP - ROW * static_cast<float>(i / 2)});
}
