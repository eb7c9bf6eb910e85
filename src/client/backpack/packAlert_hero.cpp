// The sheet with a hero's battle values.
#include "base/common/GameString.h"
#include "base/kit/modalWindow.h"
#include "base/staticData/commonData.h"
#include "base/ui/UiHyperLable.h"
#include "client/backpack/battleValues.h"
#include "client/backpack/packAlert.h"

namespace {

constexpr Size SHEET{502, 580};

class HeroSheet : public ModalWindow {
  public:
    explicit HeroSheet(const BattleValues& hero)
        : ModalWindow(
              {.centre = {15, 15, 417, 273}, .size = SHEET, .closeImage = "ui/common/smallClose_downSkip.png"}) {
        addHead(hero);
        auto inner = engine::NineSlice::create("ui/common/smallAlert_background.png", {10, 10, 348, 23}, {468, 400});
        panel().put(inner, {SHEET.width / 2, FSY(12)}, {.anchor = {{0.5F, 0}}});
        addValues(hero);
    }

  private:
    void addHead(const BattleValues& hero);
    void addValues(const BattleValues& hero);
    void addValue(const std::string& format, int64_t value, const std::string& explanation);

    size_t values_ = 0;
};

Weak<HeroSheet> sheet;

void HeroSheet::addHead(const BattleValues& hero) {
    constexpr float LINE_SIZE = 12;
    auto* role = commonData::getRoleInfo(hero.roleId);
    if (!role)
        return;
    auto head = engine::Sprite::create("headIco/" + std::to_string(role->headImageId) + ".png");
    panel().put(head, {FSX(16), SHEET.height - FSY(12)}, {.anchor = {{0, 1}}});
    auto* career = commonData::getCarrerInfo(role->zhiYeID);
    auto* skill = commonData::getSkillInfo(role->skillId);
    float y = SHEET.height - FSY(26);
    for (const std::string& line : {format(text("CHARACTER_SX_NAME"), plain(hero.roleName)),
                                    format(text("CHARACTER_SX_ZHI_YE"), career ? career->name : ""),
                                    format(text("CHARACTER_SX_JUE_JI"), skill ? skill->Name : "")}) {
        panel().put(HyperLable::create(line, LINE_SIZE), {FSX(16) + head->width() + FSX(10), y});
        y -= FSY(20);
    }
}

// Two to a row, from the top.
void HeroSheet::addValues(const BattleValues& hero) {
    addValue(text("CHARACTER_SX_LEVER"), hero.expLevel, "");
    addValue(text("CHARACTER_SX_HP"), hero.hp, "");
    addValue(text("CHARACTER_SX_NORMAL_ATTACK"), hero.normalAttack, text("playerInfo_tipAttack"));
    addValue(text("CHARACTER_SX_NORMAL_DEFENSE"), hero.normalDefense, text("playerInfo_tipDefence"));
    addValue(text("CHARACTER_SX_STUNT_ATTACK"), hero.stuntAttack, text("playerInfo_tipSkillAttack"));
    addValue(text("CHARACTER_SX_STUNT_DEFENSE"), hero.stuntDefense, text("playerInfo_tipSkillDefence"));
    addValue(text("CHARACTER_SX_SPELL_ATTACK"), hero.spellAttack, text("playerInfo_tipSpellAttack"));
    addValue(text("CHARACTER_SX_SPELL_DEFENSE"), hero.spellDefense, text("playerInfo_tipSpellDefence"));
    addValue(text("CHARACTER_SX_BAO_JI"), hero.baoJi, text("playerInfo_tipCrit"));
    addValue(text("CHARACTER_SX_REN_XING"), hero.renXing, text("playerInfo_tipToughness"));
    addValue(text("CHARACTER_SX_MING_ZHONG"), hero.mingZhong, text("playerInfo_tipAccuracy"));
    addValue(text("CHARACTER_SX_SHAN_BI"), hero.shanBi, text("playerInfo_tipDodge"));
    addValue(text("CHARACTER_SX_BENG_JI"), hero.bengJi, text("playerInfo_tipAttackDestroy"));
    addValue(text("CHARACTER_SX_GE_DANG"), hero.geDang, text("playerInfo_tipUnAttack"));
    addValue(text("CHARACTER_BI_SHA"), hero.shiQi, text("playerInfo_tipCritNo"));
    addValue(text("CHARACTER_SX_XIAN_GONG_ZHI"), hero.xianGongZhi, text("playerInfo_tipFirstAttackValue"));
}

void HeroSheet::addValue(const std::string& format, int64_t value, const std::string& explanation) {
    constexpr float COLUMNS[] = {FSX(20), FSX(137)}, TOP = FSY(190), ROW = FSY(24);
    Vec2 place{COLUMNS[values_ % 2], TOP - ROW * static_cast<float>(values_ / 2)};
    ++values_;
    auto& shown = panel().put(HyperLable::create(::format(format, value)), place);
    if (explanation.empty())
        return;
    auto area = engine::MenuItem::area(shown.contentSize());
    area->onTap([explanation, area = area.get()] {
        packAlert::simpleAlert(explanation, *area, area->toScreen().apply({40, 0}));
    });
    panel().put(area, place, {.anchor = {{0, 0}}});
}

} // namespace

namespace packAlert {

void alertCharacterAttributeInfo(const BattleValues& hero) {
    removeCharaterLayer();
    sheet = openWindow<HeroSheet>(hero).get();
}

void removeCharaterLayer() {
    if (sheet)
        sheet->close();
}

} // namespace packAlert
