// How far the team has come in each way of growing, in parts of what it could have.
#include "client/hero/fighting/fightingData.h"

#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/staticData/characterTables.h"
#include "base/staticData/growthTables.h"
#include "base/staticData/itemTables.h"
#include "client/hero/birthChart/horoscopeData.h"
#include "client/hero/godWing/godWingData.h"
#include "client/hero/pet/petData.h"
#include "client/hero/stunt/stuntData.h"
#include "client/hero/thaumaturgy/thaumaturgyData.h"
#include "client/items/backpack/trainingData.h"
#include "client/items/model/packData.h"

#include <algorithm>
#include <cmath>
#include <numeric>

using namespace GEnum::EFunctionId;

namespace fightingData {

namespace {

int64_t playerLevel() { return playerInfo::getExpLevel(); }

double share(int64_t reached, double whole) { return whole > 0 ? static_cast<double>(reached) / whole : 0; }

// --- What the heroes of the team have, of what those who fight could have

constexpr int64_t FIGHTERS = 5;

double ofTeam(int64_t reached, double ofOne) {
    return share(reached, ofOne * static_cast<double>(std::min(playerInfo::getEmbattleCount(), FIGHTERS)));
}

template <typename Count>
int64_t sumOfHeroes(Count count) {
    int64_t sum = 0;
    for (int64_t hero : playerInfo::characterInGroupUnSort())
        sum += count(hero);
    return sum;
}

template <typename Count>
int64_t sumOfEquipment(Count count) {
    const auto& worn = playerInfo::getRoleEquipmentList();
    return sumOfHeroes([&](int64_t hero) {
        int64_t sum = 0;
        if (const auto* pieces = worn ? recordOf(*worn, hero) : nullptr)
            for (const auto& [id, piece] : *pieces)
                sum += count(piece);
        return sum;
    });
}

double equipment() {
    constexpr int64_t PIECES = 6;
    return ofTeam(sumOfEquipment([](const GoodRecord& piece) { return piece.refiningLevel; }),
                  static_cast<double>(PIECES * playerLevel()));
}

double horoscopes() {
    constexpr int64_t HIGHEST = 10;
    int64_t slots = 0;
    while (slots < horoscopeData::HERO_SLOTS && horoscopeData::levelOfSlot(slots) <= playerLevel())
        ++slots;
    const int64_t levels = sumOfHeroes([](int64_t hero) {
        int64_t sum = 0;
        for (const auto& [pos, horoscope] : horoscopeData::of(hero))
            if (const auto* kind = commonData::getHoroscopeById(horoscope.templateId))
                sum += kind->mv2_lvl;
        return sum;
    });
    return ofTeam(levels, static_cast<double>(slots * HIGHEST));
}

double gems() {
    constexpr double SOCKETS = 18, BEST = 5;
    return ofTeam(sumOfEquipment([](const GoodRecord& piece) {
                      int64_t sum = 0;
                      for (const GoodRecord::Socket& socket : piece.gemGroveTab)
                          if (const auto* gem = commonData::getGemData(socket.gemTempletID))
                              sum += gem->quality;
                      return sum;
                  }),
                  SOCKETS * BEST);
}

double training() {
    constexpr double ATTRIBUTES = 3, FIRST = 20, PER_LEVEL = 4, ENOUGH = 0.8;
    return ofTeam(sumOfHeroes([](int64_t hero) {
                      const auto* trained = trainingData::of(hero);
                      return trained ? std::accumulate(trained->begin(), trained->end(), int64_t{0}) : 0;
                  }),
                  ATTRIBUTES * (FIRST + PER_LEVEL * static_cast<double>(playerLevel())) * ENOUGH);
}

double potions() {
    constexpr double KINDS = 27, TIMES = 3;
    return ofTeam(sumOfHeroes([](int64_t hero) {
                      int64_t sum = 0;
                      if (const auto* eaten = recordOf(packData::getPotionRecord(), hero))
                          for (auto [potion, times] : *eaten)
                              sum += times;
                      return sum;
                  }),
                  KINDS * TIMES);
}

double crystals() {
    int64_t slots = 0;
    for (const auto& [id, socket] : commonData::getCrystalSocketData())
        if (socket->conditionValue <= playerInfo::getHighestRecord())
            slots = std::max(slots, id);
    return ofTeam(sumOfEquipment([](const GoodRecord& piece) { return std::ssize(piece.crystalPropTab); }),
                  static_cast<double>(slots));
}

double advancement() {
    constexpr int64_t FIRST_LEVEL = 70;
    const PartnerRecord* main = playerInfo::getMainRoleInfo();
    if (!main || main->expLevel < FIRST_LEVEL)
        return 0;
    const auto& steps = commonData::getAllAdvanceData();
    const auto open =
        std::count_if(steps.begin(), steps.end(), [&](const auto& step) { return step.second->lvl <= main->expLevel; });
    return ofTeam(sumOfHeroes([](int64_t hero) { return playerInfo::getMainCharacter()[hero].advancedLevel; }),
                  static_cast<double>(open));
}

// --- What the main role has by himself

double talents() {
    int64_t levels = 0, open = 0;
    for (const auto& [id, talent] : thaumaturgyData::getUpdateTalentData()) {
        levels += talent.level;
        open += talent.requiredLevel < playerLevel();
    }
    return share(levels, static_cast<double>(open * playerLevel()));
}

double martialSoul() {
    const auto& schools = commonData::getSchoolSkillArr();
    const auto open = std::count_if(schools.begin(), schools.end(),
                                    [](const auto& school) { return school.second->ExpLevel <= playerLevel(); });
    return share((stuntData::getSchoolID() - 1) * stuntData::POINTS + stuntData::getWuHunLevel(),
                 static_cast<double>(open * stuntData::POINTS));
}

double pet() {
    constexpr int64_t STAGES = 3;
    if (playerInfo::getPetID() == 0)
        return 0;
    const petData::PetRecord& pet = getPetData();
    return share(pet.level * petData::kindOf(pet).stage * (pet.currPower + pet.currSkill + pet.currZhiLi),
                 static_cast<double>(playerLevel() * STAGES * (pet.totalPower + pet.totalSkill + pet.totalZhiLi)));
}

double wing() {
    constexpr double ALL = 270;
    const auto& [level, stars] = getWingData();
    if (playerInfo::getgodWingID() == 0)
        return 0;
    return level == godWingData::TOP_LEVEL ? 1 : share(level * (getNextLevelNeedStarCount(level) + stars), ALL);
}

GrowthProgressRow row(int64_t id, const std::string& text, const std::string& link, double (*ratio)()) {
    const bool isOpen = newFunction::judgePlayerFunction(id);
    return {id, isOpen, isOpen ? numFormat(ratio()) : 0, text, link};
}

} // namespace

std::vector<GrowthProgressRow> getAllProgress() {
    return {row(IntensifyID_3, text("IDS_TIP_ZHUANG_BEI"), text("Fighting_Label2"), equipment),
            row(StarID_24, text("Fighting_Label1"), text("Fighting_Label3"), horoscopes),
            row(sysytemopenconfigID_99, text("Gem_NameLabel"), text("Gem_Label1"), gems),
            row(DowerID_6, text("talentwindowtitle"), text("Fighting_Label4"), talents),
            row(FosterID_5, text("IDS_PEI_YANG"), text("Fighting_Label5"), training),
            row(PanaceaID_34, text("IDS_MEDICINE"), text("Fighting_Label6"), potions),
            row(SkillID_29, text("Fighting_Soul"), text("Fighting_Label7"), martialSoul),
            row(InlayID_61, text("Fighting_Crystals"), text("Fighting_Label8"), crystals),
            row(AdvanceID_64, text("AdvanceWindow_butAdvance"), text("Fighting_Label9"), advancement),
            row(PetID, text("Fighting_Label13"), text("Fighting_Label11"), pet),
            row(godWingID, text("Fighting_Label14"), text("Fighting_Label12"), wing)};
}

int64_t numFormat(double ratio) {
    constexpr double TINY = 1e-9; // what 57 of 100 lacks of 57 per cent
    return ratio >= 1 ? 100 : static_cast<int64_t>(std::floor(ratio * 100 + TINY));
}

int64_t getNextLevelNeedStarCount(int64_t level) {
    constexpr int64_t FIVE_EACH = 5; // from that level on
    return level < FIVE_EACH ? level * (level + 1) / 2 : 15 + 5 * (level - FIVE_EACH);
}

} // namespace fightingData
