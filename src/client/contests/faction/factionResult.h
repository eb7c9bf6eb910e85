// What a battle of the faction battle ends with. It closes by itself after three seconds, and leaves the battle.
#pragma once

#include "client/contests/faction/factionData.h"

void showFactionResult(const factionData::Report& own);
