// The frame of every sweep: what it has brought at the left, whom it goes for at the right, and the button that starts
// it.
#pragma once

#include "base/kit/modalWindow.h"
#include "native/ZQList.h"

class SweepBoard : public ModalWindow {
  protected:
    static constexpr float TEXT_SIZE = 20;
    static constexpr Color3 HEADING = ccLYELLOW, TEXT = ccRYELLOW;
    static constexpr Size RESULTS{520, 490};

    SweepBoard();

    Node& left() { return *left_; }
    Node& right() { return *right_; }
    UiButton& startButton() { return *start_; }
    void addTargetsHeading(float y);

    void clearResults();
    bool hasResults() const { return results_ != nullptr; } // not before the first clearResults()
    native::ZQList& results() { return *results_; }

  private:
    Ref<Node> addPanel(float x, float width);

    Ref<Node> left_, right_;
    Ref<native::ZQList> results_;
    Ref<UiButton> start_;
};
