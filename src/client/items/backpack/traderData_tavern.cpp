// Whom the tavern lists, and how many heroes the team may have.
#include "base/common/playerInfo.h"
#include "base/common/taskData.h"
#include "base/kit/forgetPlayer.h"
#include "base/lib/Common.h"
#include "client/items/backpack/traderData.h"

#include <algorithm>
#include <array>

namespace traderData {

namespace {

constexpr std::array<int64_t, 25> PRESTIGE_STEPS{
    0,      10,     100,    1000,   5000,   20000,  60000,   100000,  150000,  200000,  260000,  330000, 400000,
    480000, 560000, 640000, 700000, 720000, 800000, 1000000, 1100000, 1200000, 1300000, 1400000, 1600000};

std::optional<bool> hasRecharged;
const ForgetsPlayer forgets([] { hasRecharged.reset(); });

enum Shown : int64_t { ByQuest = 0, ByPrestige = 1, ByVip = 3 };

// None for a hero who is in the team. One who was there before comes back with what he has learned.
std::optional<TavernRow> rowOf(const commonData::Role& role, bool canBeInvited, int64_t needed) {
    auto& heroes = playerInfo::getMainCharacter();
    auto owned = heroes.find(role.templateId);
    if (owned == heroes.end())
        return TavernRow{.role = role, .isInvite = canBeInvited, .invitePrestige = needed};
    const PartnerRecord& hero = owned->second;
    if (hero.isInGroup)
        return std::nullopt;
    TavernRow row{
        .role = role, .expLevel = hero.expLevel, .isInvite = true, .isInGrouped = true, .invitePrestige = needed};
    row.role.hp = std::to_string(hero.hp);
    row.role.liLiang = hero.liLiang;
    row.role.zhiShi = hero.zhiShi;
    row.role.jueSha = hero.jueJi;
    return row;
}

void add(std::vector<TavernRow>& rows, std::optional<TavernRow> row) {
    if (row)
        rows.push_back(std::move(*row));
}

std::vector<TavernRow> leastFirst(std::vector<TavernRow> rows) {
    std::stable_sort(rows.begin(), rows.end(), [](auto& a, auto& b) { return a.invitePrestige < b.invitePrestige; });
    return rows;
}

} // namespace

int64_t getInvitePrestige(int64_t prestige) {
    return std::upper_bound(PRESTIGE_STEPS.begin(), PRESTIGE_STEPS.end(), prestige) - PRESTIGE_STEPS.begin();
}

std::vector<TavernRow> getJiuGuanHuoBanInfo() {
    int64_t prestige = playerInfo::getSheengWang(), gold = playerInfo::getCopperCoin();
    int64_t step = getInvitePrestige(prestige), quest = playerInfo::getMainTargetComplete();
    std::vector<TavernRow> rows;
    for (auto& [id, role] : commonData::getAllRoleInfo()) {
        bool isShown = (role->type1 == ByQuest && quest + 1 >= role->value1) ||
                       (role->type1 == ByPrestige && getInvitePrestige(role->shengWang) <= step + 1);
        if (role->isAppear != 1 || !isShown)
            continue;
        auto row = rowOf(*role, role->money <= gold && role->shengWang <= prestige, role->shengWang);
        if (row && row->isInGrouped)
            row->invitePrestige = getInvitePrestige(role->shengWang);
        add(rows, std::move(row));
    }
    return leastFirst(std::move(rows));
}

std::vector<TavernRow> getVipHuoBan() {
    int64_t vip = playerInfo::getVipInfo().vipLevel, gold = playerInfo::getCopperCoin();
    std::vector<TavernRow> rows;
    for (auto& [id, role] : commonData::getAllRoleInfo())
        if (role->isAppear == 1 && role->type1 == ByVip)
            add(rows, rowOf(*role, role->money <= gold && vip >= role->value1, role->value1));
    return leastFirst(std::move(rows));
}

void setRecharged(bool recharged) { hasRecharged = recharged; }

std::vector<TavernRow> getChongZhiHuoBan() {
    constexpr int64_t RECHARGE_HERO = 1549;
    auto role = commonData::getRoleInfo(RECHARGE_HERO);
    std::vector<TavernRow> rows;
    if (role && hasRecharged)
        add(rows, rowOf(*role, *hasRecharged, role->value1));
    return rows;
}

std::vector<TavernRow> getFestivalInfo() {
    std::vector<TavernRow> rows;
    for (auto& [id, role] : commonData::getAllRoleInfo()) {
        auto required = Split(role->appearRequireItem, ","); // an item and how many of it
        if (required.size() < 2)
            continue;
        int64_t item = std::atoll(required[0].c_str()), count = std::atoll(required[1].c_str());
        add(rows, rowOf(*role, playerInfo::getRoleGoodsNumByGoodId(item) >= count, count));
    }
    std::reverse(rows.begin(), rows.end());
    return rows;
}

// --- The team

int64_t getHuoBanOwnNum() { return static_cast<int64_t>(playerInfo::characterInGroupUnSort().size()); }

std::optional<int64_t> getCanHuoBanTotal() {
    auto quest = recordOf(taskData::getTaskDataArr(), playerInfo::getMainTargetComplete());
    return quest ? quest->heroNum : std::nullopt;
}

bool isHuoBanFull() { return getCanHuoBanTotal().value_or(0) <= getHuoBanOwnNum(); }

} // namespace traderData
