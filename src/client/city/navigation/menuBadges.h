// What the entries at the top of the city carry beside their icons.
#pragma once

#include "engine/node.h"

namespace menuBadges {

void addHelperCount(engine::Node& entry);     // uses left in today's activities; hidden at 0
void updateHelperLabel();                     // the same, counted anew
void addGoldCount(engine::Node& entry);       // golden touches left
void addOnlineCountdown(engine::Node& entry); // to the online-stamina reward
void addOfferCountdown(engine::Node& entry);  // to the end of the super-value offers

} // namespace menuBadges
