// A monster that wanders around its place and may go for the player.
#pragma once

#include "client/battle/player/GamePlayer.h"

class GameMonster : public GamePlayer {
  public:
    static Ref<GameMonster> create(const FigureLook& look, Vec2 place);

    void AutoRun(); // to a random point near its place
    void FindPlayer(Vec2 point);
    bool IsFinding() const { return finding_; }
    void StandAction() override;

    GameMonster(const FigureLook& look, Vec2 place);

  protected:
    int64_t standSection() const override;

  private:
    Vec2 place_;
    bool finding_ = false;
};
