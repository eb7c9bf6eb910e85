// Two lists over the roulette: what the player has staked and won, and what the others stake.
#pragma once

namespace gambleRecordWindow {

void showMyBetRecord();
void showOtherPlayerBetRecord();

} // namespace gambleRecordWindow
