#include "client/luck/sweepstake/sweepstakeDetails.h"

#include "base/common/GameString.h"
#include "base/kit/period.h"
#include "base/kit/rulesPopup.h"
#include "base/staticData/economyTables.h"

void sweepstakeDetails::createScene() {
    constexpr int64_t PRIZE_WHEEL = 76;
    const auto* event = commonData::getEventInfo(PRIZE_WHEEL);
    const std::string& rules = text("sweepstake11");
    showRules("", event ? Period::ofDates(event->dateFrom, event->dateTo).text(rules, "%Y/%m/%d") : rules,
              {.frame = "ui/sweepStake/sweepStakeDetailBg.png", .size = {}});
}
