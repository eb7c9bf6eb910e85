#include "client/items/backpack/impartPreview.h"

#include "base/common/playerInfo.h"
#include "base/staticData/characterTables.h"
#include "base/staticData/itemTables.h"
#include "client/items/model/packData.h"

#include <algorithm>

namespace impartPreview {

namespace {

using Eaten = std::map<int64_t, int64_t>; // how often, by potion

Eaten eatenBy(int64_t partner) {
    const auto& record = packData::getPotionRecord();
    auto eaten = record.find(partner);
    return eaten == record.end() ? Eaten{} : eaten->second;
}

// Each further potion of a kind gives less than the one before.
Attributes bonusOf(const Eaten& eaten) {
    constexpr int64_t LESS = 5;
    Attributes bonus{};
    for (auto [id, count] : eaten)
        if (const auto* potion = commonData::getPotionInfo(id)) {
            const std::optional<int64_t> gains[] = {potion->strength, potion->skill, potion->intellect};
            for (size_t i = 0; i < bonus.size(); ++i)
                if (gains[i])
                    bonus[i] += *gains[i] * count - LESS * count * (count - 1) / 2;
        }
    return bonus;
}

Attributes trainingOf(int64_t partner) {
    const auto* values = trainingData::of(partner);
    return values ? *values : Attributes{};
}

Attributes foundationOf(int64_t partner) {
    const auto* role = commonData::getRoleInfo(partner);
    return role ? Attributes{role->liLiang, role->jueSha, role->zhiShi} : Attributes{};
}

} // namespace

Growth of(int64_t partner) {
    const PartnerRecord& record = playerInfo::getMainCharacter()[partner];
    return {.level = record.expLevel,
            .advancedLevel = record.advancedLevel,
            .foundation = foundationOf(partner),
            .training = trainingOf(partner),
            .potions = bonusOf(eatenBy(partner)),
            .total = {record.liLiang, record.jueJi, record.zhiShi}};
}

Growth after(int64_t source, int64_t target) {
    constexpr int64_t ADVANCEMENTS_LOST = 2;
    const PartnerRecord &from = playerInfo::getMainCharacter()[source], &to = playerInfo::getMainCharacter()[target];
    Growth growth{.level = std::max(to.expLevel, from.expLevel / 2),
                  .advancedLevel = std::max(to.advancedLevel, from.advancedLevel - ADVANCEMENTS_LOST),
                  .foundation = foundationOf(target),
                  .training = trainingOf(target)};
    const Attributes trained = trainingOf(source);
    Eaten eaten = eatenBy(target);
    for (auto [potion, count] : eatenBy(source))
        eaten[potion] = std::max(eaten[potion], count / 2);
    growth.potions = bonusOf(eaten);
    for (size_t i = 0; i < trained.size(); ++i) {
        growth.training[i] = std::max(growth.training[i], trained[i] / 2);
        growth.total[i] = growth.foundation[i] + growth.training[i] + growth.potions[i];
    }
    return growth;
}

bool isWorthwhile(int64_t source, int64_t target, bool isPerfect) {
    const Growth now = of(target), then = isPerfect ? of(source) : after(source, target);
    bool isMore = then.level > now.level || then.advancedLevel > now.advancedLevel;
    for (size_t i = 0; i < now.training.size(); ++i)
        isMore = isMore || then.training[i] > now.training[i] || then.potions[i] > now.potions[i];
    return isMore;
}

} // namespace impartPreview
