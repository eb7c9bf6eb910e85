#include "client/battle/embattle/formation.h"

#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/lib/format.h"

#include <algorithm>

namespace {

constexpr int64_t SUBSTITUTE_POS = 9;
constexpr size_t MOST_ON_FIELD = 5;

struct Place {
    int64_t pos, level;
};
constexpr Place PLACES[] = {{0, 10}, {3, 55}, {6, 30}, {1, 65}, {4, 0},
                            {7, 75}, {2, 85}, {5, 6},  {8, 95}, {SUBSTITUTE_POS, 60}};

bool isOnField(size_t cell) { return cell >= Formation::BENCH && cell < Formation::SUBSTITUTE; }

int64_t inLineup(int64_t pos) {
    for (const LineupEntry& entry : playerInfo::getEmbattle())
        if (entry.pos == pos)
            return entry.id;
    return 0;
}

bool isInLineup(int64_t partner) {
    const auto& lineup = playerInfo::getEmbattle();
    return std::any_of(lineup.begin(), lineup.end(), [&](const LineupEntry& entry) { return entry.id == partner; });
}

// Two partners fight only for players of a VIP level.
constexpr int64_t VIP_PARTNER = 1547, HIGH_VIP_PARTNER = 1548;
constexpr int64_t VIP_LEVEL = 4, HIGH_VIP_LEVEL = 7;

bool needsVip(int64_t partner) { return partner == VIP_PARTNER || partner == HIGH_VIP_PARTNER; }

std::optional<std::string> partnerVipJudge(int64_t partner, bool swaps) {
    int64_t vip = playerInfo::getVipInfo().vipLevel;
    if (partner == VIP_PARTNER && vip < VIP_LEVEL)
        return format(text("Embattle_Vip_Tip"), swaps ? HIGH_VIP_LEVEL : VIP_LEVEL);
    if (partner == HIGH_VIP_PARTNER && vip < HIGH_VIP_LEVEL)
        return format(text("Embattle_Vip_Tip"), HIGH_VIP_LEVEL);
    return {};
}

} // namespace

Formation::Formation()
    : cells_(BENCH) {
    size_t seat = 0;
    for (const auto& [id, partner] : playerInfo::getMainCharacter()) {
        if (partner.isMain)
            lead_ = id;
        if (partner.isInGroup && !isInLineup(id) && seat < BENCH)
            cells_[seat++].partner = id;
    }
    for (const Place& place : PLACES) {
        bool isLocked = playerInfo::getExpLevel() < place.level;
        bool isEmpty = isLocked && place.pos == SUBSTITUTE_POS;
        cells_.push_back({place.pos, place.level, isLocked, isEmpty ? 0 : inLineup(place.pos)});
    }
}

std::vector<LineupEntry> Formation::lineup() const {
    std::vector<LineupEntry> entries;
    for (const Cell& cell : cells_)
        if (cell.pos && !cell.isLocked)
            entries.push_back({*cell.pos, cell.partner});
    return entries;
}

std::optional<std::string> Formation::refusal(size_t from, size_t to) const {
    const Cell &source = cells_[from], &target = cells_[to];
    bool movesLead = lead_ != 0 && source.partner == lead_, replacesLead = lead_ != 0 && target.partner == lead_;
    if ((movesLead || replacesLead) && (!source.pos || !target.pos))
        return text("Formation_ZhuJueBuNengXiaZhen");
    if (target.isLocked || from == to)
        return "";
    if ((movesLead && to == SUBSTITUTE) || (replacesLead && from == SUBSTITUTE))
        return text("Formation_ZhuJueBuNengTibu");
    if (auto full = fullness(from, to))
        return full;
    return vipCondition(from, to);
}

// Five on the field, and the substitute on top.
std::optional<std::string> Formation::fullness(size_t from, size_t to) const {
    if (!isOnField(to) || cells_[to].partner != 0 || isOnField(from))
        return {};
    auto placed = static_cast<size_t>(
        std::count_if(cells_.begin() + BENCH, cells_.end(), [](const Cell& cell) { return cell.partner != 0; }));
    bool hasSubstitute = from == SUBSTITUTE || playerInfo::isTbExistEmbattle();
    if (placed >= MOST_ON_FIELD + (hasSubstitute ? 1 : 0))
        return text("Formation_ShangZhenBuCao5Ren");
    return {};
}

std::optional<std::string> Formation::vipCondition(size_t from, size_t to) const {
    const Cell &source = cells_[from], &target = cells_[to];
    if (!source.pos && !target.pos)
        return {};
    bool swaps = target.partner != 0;
    if (needsVip(target.partner))
        return source.pos ? partnerVipJudge(target.partner, false) : partnerVipJudge(source.partner, true);
    if (needsVip(source.partner))
        return partnerVipJudge(source.partner, swaps && !target.pos);
    return {};
}

void Formation::move(size_t from, size_t to) { std::swap(cells_[from].partner, cells_[to].partner); }
