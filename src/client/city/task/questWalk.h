// Where quests lead, across cities too. To one of the people it is MainScene::FindTarger().
#pragma once

#include <cstdint>

bool isCityOpen(int64_t cityId); // says so when it is not
// To the portal of the instance's city, whose window then marks it.
void walkToInstance(int64_t instanceId);
