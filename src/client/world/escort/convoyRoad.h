// The road with the convoys on it. They move with the time that has passed; a tap on one tells of it and offers to rob
// it.
#pragma once

#include "base/UiFrame/LButton.h"
#include "client/world/escort/escortConvoys.h"

#include <map>

class ConvoyRoad : public Node {
  public:
    ConvoyRoad();

    void toggleLowestGrade(); // hides those that travel now, or shows them again

  private:
    struct Traveller {
        Ref<LButton> button;
        bool isOfLowestGrade = false;
    };

    void show(int64_t userID);
    void add(const escortConvoys::Convoy& convoy);
    void leave(int64_t userID);
    void advance();
    void openConvoyTip(int64_t userID);

    std::map<int64_t, Traveller> travellers_; // by owner
    int added_ = 0;                           // since the road was opened: each one takes the next lane
    bool hidesLowestGrade_ = false;
};
