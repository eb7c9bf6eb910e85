#include "client/items/rewards/treasureData_rewards.h"

#include "base/UiFrame/LAnimation.h"
#include "base/common/GameString.h"
#include "base/kit/itemCell.h"
#include "base/lib/Common.h"
#include "base/staticData/commonData.h"
#include "native/Loger.h"

namespace treasureData {

using packData::GoodTipData;
namespace Kind = packData::EGoodType;

EventReward getEventReward(const std::vector<std::string>& fields) {
    auto number = [&](size_t field) { return field < fields.size() ? std::atoll(fields[field].c_str()) : 0; };
    const int64_t type = number(0);
    if (type <= RewardType::LastCurrency || type == RewardType::VipExp)
        return {type, type, number(1)};
    if (type <= RewardType::Crystal)
        return {type, number(2), number(3)};
    return {type, type == RewardType::Role ? number(2) : 0, 1};
}

std::vector<EventReward> getEventRewards(const std::string& rewards) {
    std::vector<EventReward> all;
    if (!rewards.empty())
        for (const std::string& entry : Split(rewards, ","))
            all.push_back(getEventReward(Split(entry, "|")));
    return all;
}

Ref<engine::Sprite> getImgByIDTYPE(const EventReward& reward) {
    if (reward.type <= RewardType::LastCurrency)
        return engine::Sprite::create(iconOf(reward.type));
    switch (reward.type) {
    case RewardType::Item:
        if (packData::getGoodTemple(reward.id))
            return engine::Sprite::create(getImg(reward.id));
        break;
    case RewardType::Horoscope:
        if (auto* star = commonData::getHoroscopeById(reward.id))
            return LAnimation::getAstrology(star->mv2_tupian);
        break;
    case RewardType::Crystal:
        return engine::Sprite::create("besetIco/" + std::to_string(reward.id) + ".png");
    case RewardType::VipExp:
        return engine::Sprite::create("goodIco/8.png");
    case RewardType::Role:
        if (auto* role = commonData::getRoleInfo(reward.id))
            return engine::Sprite::create("headIco/" + std::to_string(role->headImageId) + ".png");
        break;
    default:
        return nullptr;
    }
    native::Loger::WriteLog(format("Not found ItemID:%d of reward type %d", reward.id, reward.type));
    return nullptr;
}

std::optional<GoodTipData> getCommonGoodInfo(const EventReward& reward) {
    auto amountOf = [&](const std::string& name) {
        return GoodTipData{.goodType = Kind::Amount, .name = name, .num = reward.amount};
    };
    if (reward.type <= RewardType::LastCurrency)
        return amountOf(textList("GIFT_PACKAGE_TXT", reward.type));
    switch (reward.type) {
    case RewardType::Item:
        return getGoodInfo(reward.id, reward.amount);
    case RewardType::Horoscope:
        return GoodTipData{.goodType = Kind::Horoscope, .goodId = reward.id};
    case RewardType::Crystal:
        return GoodTipData{.goodType = Kind::Crystal, .goodId = reward.id};
    case RewardType::VipExp:
        return amountOf(text("SuperValue_VipExp"));
    case RewardType::Role:
        return GoodTipData{.goodType = Kind::Hero, .goodId = reward.id, .num = reward.amount};
    default:
        return std::nullopt;
    }
}

std::optional<GoodTipData> getGoodInfo(int64_t templateId, int64_t count) {
    auto* good = packData::getGoodTemple(templateId);
    return good ? packData::getGoodInfo(*good, {.goodCount = count}) : std::nullopt;
}

std::string getImg(int64_t templateId) {
    auto* good = packData::getGoodTemple(templateId);
    return iconOf(good ? good->iconId : 0);
}

std::string getName(int64_t templateId) {
    auto* good = packData::getGoodTemple(templateId);
    return good ? good->goodName : "";
}

} // namespace treasureData
