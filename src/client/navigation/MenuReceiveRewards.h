// The menu of awards that wait to be claimed.
#pragma once

#include "engine/node.h"

#include <cstdint>

using engine::Node;

namespace MenuReceiveRewards {

void createTopTwoMenu(Node* parent = nullptr); // under the entry it was last under, without one
void removeAwardLayer();
Node* getAwardLayer();
void awardReceive(int64_t kind);

} // namespace MenuReceiveRewards
