// What the player is given. Readers only say which reward a packet or a table means; its picture, words and tip are the
// same wherever it is shown:
//
//     panel.put(rewardCell(itemReward(6151, 2)), place); // with its amount; a tap tells more
//     for (const Reward& reward : rewardsOf(row.reward))     // "2|50,11|0|6336|10"
//         row.put(rewardIcon(reward), place);                // the same without a cell, for long lists
//
// One that nothing is known of is shown as such, and logged.
#pragma once

#include "base/kit/itemCell.h"
#include "client/items/model/packData_tips.h"

struct Reward {
    enum Kind {
        Unknown,
        // Amounts
        Gold,
        DragonCoins,
        Experience,
        Stamina,
        Insight,
        Prestige,
        Soul,
        VipExperience,
        CrystalShards,
        Advancement,
        BonusCoins, // dragon coins, as many as a recharge earns
        // With an id
        Item,
        Horoscope,
        Crystal,
        Hero,
    };
    Kind kind = Unknown;
    int64_t id = 0;
    int64_t amount = 1;

    std::string name() const;
    std::string words() const;                        // "500 Pengalaman", "Kunci Emas*2"
    Ref<engine::Sprite> picture() const;              // with the frame of its quality
    std::optional<packData::GoodTipData> tip() const; // none for an unknown one
    void explain(Node& tapped) const;

    friend bool operator==(const Reward&, const Reward&) = default;
};

// --- What their numbers mean
Reward amountOf(int64_t code, int64_t amount); // of a currency or of points
Reward itemReward(int64_t templateId, int64_t count = 1);
Reward rewardOf(int64_t kind, int64_t id, int64_t amount);      // of any kind
Reward unknownReward(int64_t kind, int64_t id, int64_t amount); // says so in the log
std::vector<Reward> rewardsOf(const std::string& inATable);

// --- On a screen
Ref<ItemCell> rewardCell(const Reward& reward);
void showReward(ItemCell& cell, const std::optional<Reward>& reward); // in a cell that is there
Ref<engine::MenuItem> rewardIcon(const Reward& reward);
