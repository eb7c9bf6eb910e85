// The buffs that run on the player, by slot: their texts show in the head-up display of every scene that has one.
#pragma once

#include <array>
#include <cstdint>
#include <string>

enum BuffSlot : size_t { DOUBLE_EXPERIENCE = 1, DOUBLE_GOLD = 2, EXTRA_STAMINA = 3, INSPIRE = 4, SHAPESHIFT = 5 };

extern std::array<std::string, 6> arrayBuffIcons; // "" while the buff is off; change it with setBuff()
extern std::array<int64_t, 6> arrayBuffRate;      // percent that double experience and gold add

void setBuff(BuffSlot slot, const std::string& text); // and redraws the head-up display
