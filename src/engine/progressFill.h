// A picture that shows only a share of itself: bars in any direction and round ones.
#pragma once

#include "engine/node.h"
#include "engine/texture.h"

namespace engine {

class ProgressFill : public Node {
  public:
    enum class Direction { Right, Left, Up, Down, Clockwise, CounterClockwise };

    static Ref<ProgressFill> create(const std::string& file, Direction direction = Direction::Right);
    static Ref<ProgressFill> create(const Frame& frame, Direction direction = Direction::Right);

    float percent() const { return percent_; }
    void setPercent(float percent); // kept between 0 and 100
    void setDirection(Direction direction) { direction_ = direction; }
    void setFrame(const Frame& frame);

    ProgressFill();

  protected:
    void draw(Painter& painter) override;

  private:
    void drawRound(Painter& painter, float share) const;

    Frame frame_;
    Direction direction_ = Direction::Right;
    float percent_ = 0;
};

} // namespace engine
