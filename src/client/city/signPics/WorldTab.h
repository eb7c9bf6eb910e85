// The window of the world tab.
#pragma once

#include "base/staticData/itemTables.h"
#include "client/city/signPics/HubWindow.h"

class WorldTab : public HubWindow {
  public:
    WorldTab();

  private:
    Ref<Node> half(const commonData::WorldEvent& activity); // of a row
    void enter(int64_t icon);
    void guide(LButton& arena);
};
