// The gifts that fall in the game. They drift to a side and turn round at the walls.
#pragma once

#include "base/lib/Common.h"

class GiftRain : public Node {
  public:
    static constexpr float LEFT_WALL = FSX(27.5F), RIGHT_WALL = FSX(475);

    void step(double seconds);              // one of 25 a second
    int64_t takeInside(const Rect& basket); // how many were caught
    void clear();

  private:
    struct Gift {
        Ref<engine::Sprite> picture;
        float drift; // to the right
        float fall;
        float gravity;
    };
    void add(float fall, float gravity);

    std::vector<Gift> gifts_;
    int64_t steps_ = 0;
};
