// A member of the enemy guild in the star challenge: his head under the stars that he still holds. A tap shows his team
// and the button that challenges him.
#pragma once

#include "base/lib/Common.h"
#include "client/guilds/crossServerGVG/guildGVGWarScene.h"

// Placed by the middle of the head's lower edge. The target has to outlive it.
Ref<Node> enemyMember(const guildGVGWarScene::Target& target, std::function<void()> challenge);
