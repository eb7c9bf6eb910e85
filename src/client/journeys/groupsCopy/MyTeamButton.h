// The minimised room of the player's team: his portrait over a button. Shown while there is one.
#pragma once

#include "base/lib/Common.h"

constexpr Vec2 MY_TEAM_ON_MAP{440, 90}; // its place there

class MyTeamButton : public Node {
  public:
    explicit MyTeamButton(std::function<void()> onTap); // placed by its middle

    void update(); // there is a minimised team now, or none

  private:
    Ref<Node> light_; // around it, once the team is complete
};
