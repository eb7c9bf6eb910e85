// What lies on the grid of a formation, be it the player's own or a team's: heads that are dragged about, and numbers
// that tell in which order they strike.
#pragma once

#include "base/UiFrame/LStrokeLabel.h"
#include "base/UiFrame/LTouchLayer.h"

class FighterHead : public LTouchLayer {
  public:
    FighterHead(int64_t headImage, const std::string& name, const StrokeLook& nameLook);

    void sitOn(size_t cell, Vec2 place); // and there it returns when it is dropped on no cell
    size_t cell() const { return cell_; }

  protected:
    Ref<LStrokeLabel> name_; // at its foot

  private:
    size_t cell_ = 0;
    Vec2 place_;
};

class StrikeOrder {
  public:
    void show(Node& board, const std::vector<Vec2>& places, float scale = 1); // in place of those before
    void hide();

  private:
    std::vector<Ref<Node>> badges_;
};
