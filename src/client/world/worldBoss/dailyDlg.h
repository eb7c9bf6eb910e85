// The events that the server runs each day at their hours, and which of them are on.
#pragma once

#include "native/BuffPacket.h"

#include <optional>

using native::BuffPacket;

namespace dailyDlg {

struct DailyState { // which have started and not ended
    bool morningBoss = false, afternoonBoss = false, guildBoss = false, guildBattle = false, factionBattle = false;
};

void dailyActPacket(BuffPacket& packet);
void dailyActStart(BuffPacket& packet);
std::optional<DailyState> dailyState(); // absent until the server has sent the schedule
inline DailyState today() { return dailyState().value_or(DailyState{}); } // nothing before that
bool hasStarted();                                                        // any of them, since the login
void ended(bool DailyState::*activity);

} // namespace dailyDlg
