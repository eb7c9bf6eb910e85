// The novice guide through a first summon. The city's reminder has led to the altar, where an arrow goes on from step
// to step: the first pillar, experience, a better quality, the summon, the pillar again and the way out.
#pragma once

#include "engine/node.h"

#include <cstdint>

namespace altarGuide {

enum Step : int64_t { AtAltar = 2, AtPillar, AtChoice, AtQuality, AtSummon, AtResult, AtClose };

bool isAt(Step step);
bool pass(Step from); // on to the next one; false when the guide isn't there
void pointAt(engine::Node& target);
void end(); // where it has come to the last step

} // namespace altarGuide
