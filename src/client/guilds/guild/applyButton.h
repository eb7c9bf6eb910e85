// Applies to a guild, or withdraws the application: it always shows what can be done now.
#pragma once

#include "base/UiFrame/LButton.h"

enum class WhenFull { IsDead, Explains }; // the player has applied to as many guilds as he may
Ref<LButton> createApplyButton(int64_t guildId, WhenFull whenFull);
