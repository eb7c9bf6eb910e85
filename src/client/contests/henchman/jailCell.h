// A cell of the player's jail, with whoever sits in it. Placed by its lower left corner.
#pragma once

#include "client/contests/henchman/henchmanData.h"
#include "engine/menu.h"

enum class JailCell { Open, Locked };
engine::Ref<engine::MenuItem> jailCell(JailCell state);
engine::Ref<engine::MenuItem> jailCell(const henchmanData::Henchman& prisoner);
