// What a reward is. Tables and the server write rewards as "2|50,11|0|6336|10": entries with a kind in front.
//
//     for (const auto& reward : treasureData::getEventRewards(row.reward)) {
//         auto icon = treasureData::getImgByIDTYPE(reward);
//         …
//         if (auto tip = treasureData::getCommonGoodInfo(reward))
//             packAlert::showTip(*tip, *icon);
//     }
#pragma once

#include "client/items/backpack/packData_tips.h"
#include "engine/sprite.h"

namespace treasureData {

// 1 to 10 are currencies and points, named by GIFT_PACKAGE_TXT.
namespace RewardType {
enum : int64_t { LastCurrency = 10, Item = 11, Horoscope = 12, Crystal = 13, VipExp = 14, Role = 15 };
}

struct EventReward {
    int64_t type = RewardType::Item;
    int64_t id = 0; // of the item, horoscope, crystal or role; of others the type again
    int64_t amount = 1;
};
EventReward getEventReward(const std::vector<std::string>& fields); // of one entry
std::vector<EventReward> getEventRewards(const std::string& rewards);

// None for a type or an id that nothing is known of.
engine::Ref<engine::Sprite> getImgByIDTYPE(const EventReward& reward);
std::optional<packData::GoodTipData> getCommonGoodInfo(const EventReward& reward);

// --- Items by their template, which nobody need own
std::optional<packData::GoodTipData> getGoodInfo(int64_t templateId, int64_t count);
std::string getImg(int64_t templateId);
std::string getName(int64_t templateId); // "" for an unknown one

} // namespace treasureData
