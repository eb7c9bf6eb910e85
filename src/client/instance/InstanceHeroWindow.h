// The heroic instances of a city.
#pragma once

#include <cstdint>

namespace InstanceHeroWindow {

void open(int64_t cityId);
void FindGoodInstance(int64_t instanceId); // in its city, with a mark over it
bool getChallengeStatu();
void setChallengeStatu(bool pending);

} // namespace InstanceHeroWindow
