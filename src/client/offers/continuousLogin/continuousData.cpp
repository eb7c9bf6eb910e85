#include "client/offers/continuousLogin/continuousData.h"

#include "base/common/GEnum.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "client/journeys/fightDemo/FightDemoPlayer.h"
#include "client/offers/continuousLogin/continuousDlg.h"

namespace continuousData {

namespace {
int64_t days = 1;
bool waits = false; // for the next city
std::string reward;

const ForgetsPlayer forgets([] {
    days = 1;
    waits = false;
});
} // namespace

void receiveLoginRewardNotice(BuffPacket& packet) {
    days = packet.ReadUInt16();
    waits = true;
    engine::Scene* running = engine::runningScene();
    if (!running || running->tag() != GEnum::EScene::eMainScene || !getOpenLoginDlg())
        return;
    continuousDlg::createScene(*running);
    waits = false;
}

int64_t getLianxuDays() { return days; }
bool getOpenLoginDlg() { return waits && FightDemoPlayer::getState() == 0; } // a new player hears the story first
void setOpenLoginDlg(bool value) { waits = value; }
const std::string& getRewardName() { return reward; }
void setRewardName(const std::string& name) { reward = name; }

} // namespace continuousData
