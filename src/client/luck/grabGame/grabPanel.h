// The panel over the game on which its ranking and its rules stand.
#pragma once

#include "base/kit/modalWindow.h"

class GrabPanel : public ModalWindow {
  public:
    explicit GrabPanel(const std::string& titlePicture);
};
