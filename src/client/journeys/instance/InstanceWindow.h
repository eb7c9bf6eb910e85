// The ordinary instances of a city: to enter them, and to sweep those that are passed.
#pragma once

#include "base/kit/modalWindow.h"

class InstanceWindow : public ModalWindow {
  public:
    static void open(int64_t cityId);
    static void FindGoodInstance(int64_t instanceId); // in its city, with a mark over it

    explicit InstanceWindow(int64_t cityId);
};
