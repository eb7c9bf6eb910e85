// The heroic instances of a city.
#pragma once

#include <cstdint>

namespace InstanceHeroWindow {

void open(int64_t cityId);
bool getChallengeStatu();
void setChallengeStatu(bool pending);

} // namespace InstanceHeroWindow
