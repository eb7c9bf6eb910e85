// The menu under the claim-rewards entry: one button for each kind of award that waits.
#pragma once

#include "engine/node.h"

#include <cstdint>

namespace MenuReceiveRewards {

void createTopTwoMenu(); // under the entry as it stands now, if there is one; closes an open one
void removeAwardLayer();
engine::Node* getAwardLayer();   // none while it is closed
void awardReceive(int64_t kind); // claims one kind, of GEnum::EAwardList

} // namespace MenuReceiveRewards
