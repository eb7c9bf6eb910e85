// The head-up display in the upper left corner of the city and of the other scenes with a map.
#pragma once

#include "engine/node.h"

#include <cstdint>

class PlayerInfoView : public engine::Node {
  public:
    static engine::Ref<PlayerInfoView> create(engine::Node& parent, int64_t headIco);

    // These speak to the display that was built last.
    static void updateShow();
    static void updateFightingNum(int64_t combatPower);
    static void addNewhandBoult(int64_t guideKey); // the guide's arrow on the head
    static void shapesShiftStop();
};
