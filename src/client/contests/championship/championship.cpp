#include "client/contests/championship/championship.h"

#include "base/kit/forgetPlayer.h"
#include "client/contests/championship/packetIds.h"

using namespace NetPacketID;

Contest championship{{.dates = {15095959, 16135959, 17165959, 18165959, 19165959, 20165959, 21165959},
                      .entryLevel = 30,
                      .signLevel = 70,
                      .stakes = commonData::getChampionshipGamble,
                      .packets = {.sign = kCSSignID,
                                  .myRecord = kCSMyRecordID,
                                  .list = kCSListID,
                                  .node = kCSCheckNodeID,
                                  .openGamble = kCSOpenGambleID,
                                  .gamble = kCSGambleID,
                                  .gambleList = kCSCheckGambleID,
                                  .rank = kCSRankID,
                                  .playerInfo = kCSCheckPlayerInfoID,
                                  .report = kCSCheckReportID}}};

static const ForgetsPlayer forgets([] {
    championshipData.forget();
    csController.forget();
});
