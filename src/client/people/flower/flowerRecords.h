// What is known of somebody's flowers: how many they are, the way to the ranking, and who gave them. It follows the
// server's answers. Placed by its lower left corner.
#pragma once

#include "base/lib/Common.h"

Ref<Node> flowerRecords(int64_t playerId, Size size);
