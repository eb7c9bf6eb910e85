// The popup that proposes partners at prestige thresholds.
#pragma once

#include "engine/node.h"

#include <cstdint>

namespace recruitWin {

void checkSWGrade(int64_t prestige);                      // lets it wait for its turn; the mailbox gives way to it
engine::Ref<engine::Node> createScene(int64_t threshold); // none where nobody would join

} // namespace recruitWin
