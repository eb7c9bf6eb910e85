// The frame of the activities hub. Its three tabs are windows of their own that lead to each other; in all of them the
// daily one glows while the award for the day's activities waits.
#pragma once

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"

class HubWindow : public LBaseDlg {
  public:
    static constexpr Size CONTENT{958, 558}; // under the head

    enum class Tab { World, Guild, Daily };
    explicit HubWindow(Tab own);

    Node& panel() { return *panel_; }          // placed from the content's lower left corner
    void leaveFor(std::function<void()> next); // closes before that opens

  private:
    void showGlow();

    Ref<Node> panel_ = Node::create(), glow_ = Node::create();
};

template <typename Window>
Ref<Window> showInHub() {
    auto window = engine::make<Window>();
    engine::runningScene()->addChild(window, 65535);
    return window;
}

void addRowGround(Node& row, size_t index, Size size); // of two looks, by turns
Ref<Node> hubGlow(float scale);                        // around what waits or runs now, placed by its middle
Ref<Node> scrollHint();                                // under a list that goes on, placed by its middle
