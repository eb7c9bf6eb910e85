// How often the player may use each limited function, how long he waits between uses, and what the next one costs. The
// counts and cooldowns are the server's; function ids are those of GEnum::EFunctionConfig, price ids of ESystemPrice.
//
//     auto panel = FunctionConfig::regCDPanel(ArenaChallenge, text("Arena_alterCD"), showTimesAgain);
//
// The panel shows itself while the cooldown runs; the screen only places it, and calls unregCDPanel() when it closes.
#pragma once

#include "base/common/playerInfo.h"
#include "base/staticData/configTables.h"
#include "base/ui/UiCDPanel.h"

#include <functional>
#include <string>

namespace FunctionConfig {

struct Entry {
    const commonData::FunctionLimit* limit = nullptr;
    bool isServerInit = false; // the server has sent the counts
    int64_t remainTimes = 0;   // today
    int64_t hadUsedTimes = 0;
    int64_t yesterdayTimes = 0;
    int64_t CDTotalTime = 0;       // of the running cooldown, in seconds
    int64_t CDStartTime = 0;       // on the server's clock
    bool isStartCountdown = false; // somebody is still to be told that it has ended
};

void init(); // once the tables are there
void receiveUpdateFunctionConfig(BuffPacket& packet);
// Each change is an event of the player's bus: its name is the function's id, its data the const Entry*.

// A function without an entry answers -1, a cooldown 0.
int64_t getRemainCount(int64_t id);
int64_t getHandUsedCount(int64_t id);
int64_t getRemainCD(int64_t id);                  // seconds
std::optional<int64_t> getFunctionCD(int64_t id); // length of the next cooldown
int64_t getFunctionCDCost(int64_t id);            // dragon coins that clear the running one
const Entry* getFunctionconfigData(int64_t id);

// The next purchase. Those counted by the function make it dearer, and "extra" ones that stand before it.
int64_t getFunctionCost(int64_t priceId, int64_t functionId = 0, int64_t extra = 0);
int64_t getCostPrice(int64_t priceId); // the first one

void SendCancelCDPacket(int64_t id); // pays for the end of the cooldown

// With a text that has a place for the price the panel has a speed-up button. None for a function without an entry.
Ref<UiCDPanel> regCDPanel(int64_t id, const std::string& speedUpText = "",
                          std::function<void(int64_t id)> onComplete = {});
void unregCDPanel(int64_t id);
// A panel that shows what the function answers, until that is less than 0.
Ref<UiCDPanel> regCDPanel2(int64_t id, std::function<int64_t()> secondsLeft);
void unregCDPanel2(int64_t id);

} // namespace FunctionConfig
