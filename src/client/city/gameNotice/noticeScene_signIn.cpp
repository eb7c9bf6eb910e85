// The month's sign-ins: what the server has told of them, and what the player asks for.
#include "base/common/ServerTime.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/forgetPlayer.h"
#include "base/net/request.h"
#include "client/city/gameNotice/noticeEnterDlg.h"
#include "client/city/gameNotice/noticeScene.h"
#include "client/city/gameNotice/packetIds.h"
#include "engine/clock.h"

using namespace NetPacketID;
using native::BuffPacket;

namespace noticeScene {

namespace {

struct Month {
    int64_t firstDay = 0;
    std::set<int64_t> signedDays, claimedRewards;
    int64_t toldAt = 0; // by the device's clock, which may be wrong
} told;

const ForgetsPlayer forgets([] { told = {}; });

// What was told of the last one doesn't count in the next.
Month& month() {
    const int64_t now = engine::clock::deviceSeconds(), then = ServerTime::getServerTime() - (now - told.toldAt);
    if (ServerTime::zoneDateOf(then).tm_mon != ServerTime::zoneDate().tm_mon)
        told = {.toldAt = now};
    return told;
}

void changed() {
    noticeEnterDlg::refreshBlink();
    refreshCalendar();
}

// What the server has already done for the player shows like what it does now.
enum Result : int64_t { Done = 1, SignedBefore = 4, TooFewDays = 4, ClaimedBefore = 5, NoCoins = 7 };

void readSigned(BuffPacket& packet, int64_t day, const char* done, const char* noCoins) {
    const int64_t result = packet.ReadUInt8();
    if (result == Done || result == SignedBefore) {
        month().signedDays.insert(day);
        changed();
    }
    showMessage(text(result == Done           ? done
                     : result == SignedBefore ? "Signin_Current_Complete"
                     : result == NoCoins      ? noCoins
                                              : "Signin_Fail"));
}

void readClaimed(BuffPacket& packet, int64_t days) {
    const int64_t result = packet.ReadUInt8();
    if (result == Done || result == ClaimedBefore) {
        month().claimedRewards.insert(days);
        changed();
    }
    showMessage(text(result == Done            ? "Signin_Acquire_Success"
                     : result == TooFewDays    ? "Signin_DidNotMeet"
                     : result == ClaimedBefore ? "Signin_Have_ToReceive"
                                               : "Signin_Acquire_Fail"));
}

} // namespace

int64_t getNewCreateDays() { return month().firstDay; }
const std::set<int64_t>& getCurMonthSignTab() { return month().signedDays; }
const std::set<int64_t>& getReceiveGradeTab() { return month().claimedRewards; }

void setMonth(int64_t firstDay, std::set<int64_t> signedDays, std::set<int64_t> claimedRewards) {
    told = {firstDay, std::move(signedDays), std::move(claimedRewards), engine::clock::deviceSeconds()};
    changed();
}

bool isTodaySigned() { return month().signedDays.contains(ServerTime::zoneDate().tm_mday); }

std::set<int64_t> getMissedDays() {
    std::set<int64_t> missed;
    for (int64_t day = std::max<int64_t>(1, month().firstDay); day < ServerTime::zoneDate().tm_mday; ++day)
        if (!month().signedDays.contains(day))
            missed.insert(day);
    return missed;
}

void sendSignInPack() {
    const int64_t today = ServerTime::zoneDate().tm_mday;
    askServer(
        *engine::runningScene(), kSigninSysID, [=] { sendRequest(kSigninSysID, u8(today)); },
        [=](BuffPacket& packet) { readSigned(packet, today, "Signin_Success", "Signin_Fail"); });
}

void sendSignSupplementPack(int64_t day) {
    askServer(
        *engine::runningScene(), kSignSupplementID, [=] { sendRequest(kSignSupplementID, u8(day)); },
        [=](BuffPacket& packet) { readSigned(packet, day, "Signin_Supplement_Success", "Common_tipLongBiNoEnough"); });
}

void sendSigninRewardPack(int64_t days) {
    askServer(
        *engine::runningScene(), kSigninRewardID, [=] { sendRequest(kSigninRewardID, u8(days)); },
        [=](BuffPacket& packet) { readClaimed(packet, days); });
}

} // namespace noticeScene
