// When events run, and what the helper entry of the menu leads to.
#include "client/common/ServerTime.h"
#include "client/crossServerGVG/guildGVGWarData.h"
#include "client/escort/escortScene.h"
#include "client/globals.h"
#include "client/login/newFunction.h"
#include "client/navigation/menuEntries.h"
#include "client/newhand/newhandGuide.h"
#include "client/signPics/DailyEvent.h"
#include "client/signPics/GuildEvent.h"
#include "client/signPics/GuildEventData.h"
#include "client/signPics/WorldEvent.h"
#include "client/staticData/commonData.h"
#include "client/worldBoss/dailyDlg.h"

namespace menuStatus {

namespace {

// What calls now; the first that does decides. Nothing: none.
std::optional<Helper> calls() {
    auto daily = dailyDlg::dailyState();
    if (daily.guildBoss || daily.guildBattle || guildGVGWarData::getActivityNoticeStatus() > 1)
        return Helper::Guild;
    bool boss = (daily.morningBoss || daily.afternoonBoss) &&
                newFunction::judgePlayerFunction(GEnum::EFunctionId::WorldBossID_22);
    bool queen =
        escortScene::getCallToQueen() == 1 && newFunction::judgePlayerFunction(GEnum::EFunctionId::AllianceID_32);
    if (boss || queen)
        return Helper::World;
    int64_t threshold = GuildEventData::getNumWangcheng();
    if (threshold != 0 && threshold <= GuildEventData::getUsedNum())
        return Helper::Daily;
    return std::nullopt;
}

} // namespace

// Dates are eight digits, month, day, hour and minute: texts of one length compare like the moments they name.
bool isOpenActivity(int64_t eventId) {
    const auto* event = commonData::getEventInfo(eventId);
    if (!event || event->dateFrom.size() != 8 || event->dateTo.size() != 8)
        return false;
    std::string now = formatDate("%m%d%H%M", ServerTime::zoneDate());
    bool started = event->dateFrom <= now, running = now < event->dateTo;
    bool overNewYear = event->dateTo.substr(0, 2) < event->dateFrom.substr(0, 2);
    return overNewYear ? started || running : started && running;
}

bool helperFlashes() {
    return newFunction::judgePlayerFunction(GEnum::EFunctionId::SignPicsID_14) && calls().has_value();
}

void openHelper() {
    if (newhandGuide::getNewhandValue(GEnum::EFunctionId::SignPicsID_14) == 1)
        newhandGuide::setNewhandTab(GEnum::EFunctionId::SignPicsID_14, 2);
    switch (calls().value_or(Helper::World)) {
    case Helper::World:
        return WorldEvent::pushScene();
    case Helper::Guild:
        return GuildEvent::pushScene();
    case Helper::Daily:
        return DailyEvent::pushScene();
    }
}

} // namespace menuStatus
