#include "client/contests/crossServerCS/crossServerCS.h"

#include "base/kit/forgetPlayer.h"
#include "client/contests/crossServerCS/packetIds.h"

using namespace NetPacketID;

Contest crossServerCS{{.isBetweenServers = true,
                       .dates = {2095959, 3135959, 4165959, 5165959, 6165959, 7165959, 8165959},
                       .entryLevel = 40,
                       .signLevel = 40,
                       .stakes = commonData::getCrossServerGamble,
                       .client = 1,
                       .packets = {.sign = kCrossCSSignID,
                                   .myRecord = kCrossCSMyRecordID,
                                   .list = kCrossCSListID,
                                   .node = kCrossCSCheckNodeID,
                                   .openGamble = kCrossCSOpenGambleID,
                                   .gamble = kCrossCSGambleID,
                                   .gambleList = kCrossCSCheckGambleID,
                                   .rank = kCrossCSRankID,
                                   .playerInfo = kCrossCSCheckPlayerInfoID,
                                   .report = kCrossCSCheckReportID}}};

static const ForgetsPlayer forgets([] {
    CrossServerData.forget();
    CrossServerController.forget();
});
