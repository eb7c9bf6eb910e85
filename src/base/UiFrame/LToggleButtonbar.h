// No screen uses this yet.
// A button that is on or off, at a fixed place of the screen.
#pragma once

#include "base/lib/Common.h"
#include "engine/menu.h"

class LToggleButtonbar : public engine::MenuItem {
  public:
    static Ref<LToggleButtonbar> create(const std::string& offImage, const std::string& onImage,
                                        std::function<void(bool on)> switched);
    void btnClick() { tap(); }
};
