#include "client/city/navigation/menuStatus.h"

#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/city/signPics/DailyEvent.h"
#include "client/city/signPics/GuildEvent.h"
#include "client/city/signPics/GuildEventData.h"
#include "client/city/signPics/WorldEvent.h"
#include "client/guilds/crossServerGVG/guildGVGWarData.h"
#include "client/world/escort/escortScene.h"
#include "client/world/worldBoss/dailyDlg.h"

namespace menuStatus {

namespace {

using namespace GEnum::EFunctionId;

enum class Call { None, World, Guild, Daily };

bool awardBlinks = false; // the helper entry blinks for the award of the daily activities
bool mineBlinks = false;
const ForgetsPlayer forgets([] { awardBlinks = mineBlinks = false; });

// The first that calls decides.
Call loudestCall(const dailyDlg::DailyState& today, bool guildWar) {
    if (today.guildBoss || today.guildBattle || guildWar)
        return Call::Guild;
    if ((today.morningBoss || today.afternoonBoss) && newFunction::judgePlayerFunction(WorldBossID_22))
        return Call::World;
    if (escortScene::getCallToQueen() == 1 && newFunction::judgePlayerFunction(AllianceID_32))
        return Call::World;
    return GuildEventData::isAwardDue() ? Call::Daily : Call::None;
}

bool guildWarIsOn() { return guildGVGWarData::getActivityNoticeStatus() > 1; }

} // namespace

bool helperFlashes() {
    if (!newFunction::judgePlayerFunction(SignPicsID_14))
        return false;
    Call call = loudestCall(dailyDlg::today(), dailyDlg::dailyState() && guildWarIsOn());
    awardBlinks = call == Call::Daily;
    return call != Call::None;
}

void openHelper() {
    switch (loudestCall(dailyDlg::today(), guildWarIsOn())) {
    case Call::None:
    case Call::World:
        return WorldEvent::pushScene();
    case Call::Guild:
        return GuildEvent::pushScene();
    case Call::Daily:
        return DailyEvent::pushScene();
    }
}

bool mineCalls() { return mineBlinks; }
void setMineCalls(bool calls) { mineBlinks = calls; }

void followAssistantAward() {
    if (GuildEventData::getNumWangcheng() == 0 || GuildEventData::isAwardDue() == awardBlinks)
        return;
    awardBlinks = !awardBlinks;
    awardBlinks ? MenuBottom::addBlinkEffectToMenuItem(SignPicsID_14)
                : MenuBottom::removeBlinkEffectFromMenuItem(SignPicsID_14);
}

} // namespace menuStatus
