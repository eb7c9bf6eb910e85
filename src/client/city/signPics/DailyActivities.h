// What can be done today: how often still, and a button that does it or leads to it.
#pragma once

#include "client/city/signPics/HubWindow.h"

constexpr Color3 USED_UP{10, 188, 6}; // for today

class DailyActivities : public Node {
  public:
    DailyActivities(HubWindow& hub, Size size);
};
