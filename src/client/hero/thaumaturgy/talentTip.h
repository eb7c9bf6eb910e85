// What the next level of a talent brings and asks for, beside the talent.
#pragma once

#include "client/hero/thaumaturgy/thaumaturgyData.h"
#include "engine/node.h"

void openTalentTip(const thaumaturgyData::TalentRecord& talent, engine::Node& tapped);
