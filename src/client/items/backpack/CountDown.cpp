#include "client/items/backpack/CountDown.h"

#include "base/common/ServerTime.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/net/NetPacketID.h"
#include "base/net/PlayerDataRequestHandler.h"
#include "base/net/sendOnce.h"
#include "base/ui/UiCDPanel.h"
#include "client/items/rewards/recordData.h"
#include "engine/timers.h"

namespace CountDown {

namespace {

constexpr Size BADGE{80, 28};
constexpr float MARGINS = 16;

Weak<engine::Label> label;
engine::TimerHandle timer = 0;
int64_t claimed = 0;

int64_t secondsLeft() {
    auto reward = recordData::getOnlineStrengthReword();
    return reward ? std::max<int64_t>(0, reward->time - ServerTime::getServerTime()) : 0;
}

void show() {
    int64_t left = secondsLeft();
    if (label)
        setLine(*label, left > 0 ? UiCDPanel::changeCDToStr(left) : text("AWARD_LI_JI_LING_QU"), BADGE.width - MARGINS);
}

} // namespace

Ref<Node> create() {
    auto badge = engine::NineSlice::create("ui/common/servertime_background.png", {14, 0, 67, 28}, BADGE);
    auto time = engine::Label::create("", FONT_NAME, FSX(10));
    time->setPosition(BADGE.width / 2, BADGE.height / 2);
    badge->addChild(time);
    label = time;
    startTime();
    return badge;
}

void startTime() {
    engine::stopTimer(timer);
    timer = engine::startTimer(1, show);
    show();
}

void stopTime() { engine::stopTimer(timer); }
void release() { label = nullptr; }

void removeTime() {
    stopTime();
    release();
}

void receiveOnlineTiLiReward() {
    auto reward = recordData::getOnlineStrengthReword();
    if (secondsLeft() > 0) {
        showMessage(format(text("AWARD_TI_LI_TIP1"), reward->tiLi));
        return;
    }
    sendOnce(NetPacketID::kRecvOnlineStrengthRewordID, [&] {
        claimed = reward ? reward->tiLi : 0;
        PlayerDataRequestHandler::SendRecieveOnlineStrengthPacket();
    });
}

int64_t claimedTiLi() { return claimed; }

} // namespace CountDown
