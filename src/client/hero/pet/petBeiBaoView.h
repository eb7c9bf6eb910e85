// The bag of eggs, fragments, charms and pills. Where things lie in it is only for the eye: the next opening, or the
// tidy button, sorts them again.
#pragma once

#include "client/items/backpack/InventoryScreen.h"

class petBeiBaoView : public InventoryScreen {
  public:
    static void openBeiBao();
    static void followChanges(); // of what petData keeps

    petBeiBaoView();

  protected:
    void tapped(Node& target) override;
    void doubleTapped(gameItem&) override {}
    bool dropped(gameItem& item, Vec2 screenPoint) override;

  private:
    void zhengLiBeiBao();
};
