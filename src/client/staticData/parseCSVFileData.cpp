/*
 * Ends the start-up: releases fixcg for stores other than DOV, records the elapsed seconds, sets
 * the online number and then opens the login scene.
 */
#include "client/staticData/parseCSVFileData.h"

#include "client/Main.h"
#include "client/lib/Common.h"
#include "client/login/loginLayer.h"
#include "client/login/playerInfo.h"
#include "client/staticData/fixcg.h"
#include "engine/clock.h"

namespace parseCSVFileData {

void initBaseData(int64_t startTime) {
    if (STORE != "DOV")
        fixcg::release();
    // startTime must come from the same clock: 1000 against a present 1004 gives 4.
    int64_t taken = engine::clock::deviceSeconds() - startTime;
    GLOBAL_CONFIG.set("cpuspeed", taken);
    CCLog("tables read in %d s", taken);
    playerInfo::setOnlineNum(20);
    commReplaceScene(loginLayer::createScene());
}

} // namespace parseCSVFileData
