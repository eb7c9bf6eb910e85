#include "client/city/goals/goalsData.h"

#include "base/common/GameString.h"
#include "base/common/newFunction.h"

namespace goalsData {

namespace {

constexpr int64_t FIRST_VIP_SYSTEM = 3, LAST_VIP_SYSTEM = 11;

std::vector<Goal> goals() { // in the order of their opening
    std::vector<Goal> all;
    for (const auto& [place, row] : commonData::getOpenSystemWardData())
        all.push_back({row, getGoalsStatus(row->systemID)});
    return all;
}

std::optional<Goal> firstIn(const std::vector<Goal>& goals, Status status) {
    auto found = std::find_if(goals.begin(), goals.end(), [status](const Goal& goal) { return goal.status == status; });
    return found == goals.end() ? std::nullopt : std::optional(*found);
}

} // namespace

StatusLook lookOf(Status status) {
    switch (status) {
    case Status::NotOpen:
        return {text("Goals_Status_Notopen"), {139, 139, 139}};
    case Status::Proceed:
        return {text("Goals_Status_Proceed"), {254, 9, 8}};
    case Status::Finish:
        return {text("Goals_Status_Finish"), {15, 171, 12}};
    case Status::Accepted:
        break;
    }
    return {text("Goals_Status_Accept_Prize"), {47, 100, 118}};
}

Status getGoalsStatus(int64_t systemId) {
    Status status = Status::Proceed;
    for (const auto& opened : newFunction::updatePodiumStatu())
        if (opened.funId == systemId)
            status = opened.getRecard ? Status::Accepted : Status::Finish;
    return status;
}

std::optional<Goal> current() {
    const auto all = goals();
    auto waiting = firstIn(all, Status::Finish);
    return waiting ? waiting : firstIn(all, Status::Proceed);
}

Panels panels() {
    const auto all = goals();
    Panels shown{firstIn(all, Status::Finish), firstIn(all, Status::Proceed)};
    if (!shown.left)
        for (const Goal& goal : all)
            if (goal.status == Status::Accepted)
                shown.left = goal; // the last one
    if (shown.left || !shown.right)
        return shown;
    return {shown.right, all.size() > 1 ? std::optional(Goal{all[1].row, Status::NotOpen}) : std::nullopt};
}

bool accept(int64_t systemId) {
    if (getGoalsStatus(systemId) != Status::Finish)
        return false;
    for (auto& opened : newFunction::updatePodiumStatu())
        if (opened.funId == systemId)
            opened.getRecard = true;
    return true;
}

bool liftsVip(int64_t systemId) {
    constexpr int64_t FOURTH = 4, LAST = LAST_VIP_SYSTEM - FIRST_VIP_SYSTEM + 1;
    int64_t taken = 0;
    for (int64_t id = FIRST_VIP_SYSTEM; id <= LAST_VIP_SYSTEM; ++id)
        taken += getGoalsStatus(id) == Status::Accepted;
    return systemId >= FIRST_VIP_SYSTEM && systemId <= LAST_VIP_SYSTEM && (taken == FOURTH || taken == LAST);
}

} // namespace goalsData
