// A rival in the arena's strip: his head and rank, which challenge him, his name and his level.
#pragma once

#include "client/contests/arena/arenaData.h"
#include "engine/node.h"

#include <functional>

engine::Ref<engine::Node> challengerCell(const arenaData::Challenger& rival, const std::function<void()>& onChallenge);
