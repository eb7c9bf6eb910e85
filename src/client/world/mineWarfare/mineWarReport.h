// The battles for the player's mines and for those of others: a list with replays, and the news of an attack.
#pragma once

#include "client/world/mineWarfare/mineWarData.h"

namespace mineWarReport {

void noticeTheSituation(); // asks for the list and opens it

void execOnlineTip(const mineWarData::Fight& attack); // an envelope, wherever the player is

} // namespace mineWarReport
