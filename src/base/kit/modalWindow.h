// A window over the running scene: a frame, a title and a close button. Nothing beneath it gets a touch.
//
//     auto window = ModalWindow::open({.title = text("Pet_Label1")});
//     window->panel().addChild(label);     in the frame's own units, from its lower left corner
//     window->onClose([] { … });
//
// A window of one picture: {.frame = "ui/common/bg2.png", .size = {}}.
#pragma once

#include "base/lib/Common.h"
#include "base/ui/UiButton.h"
#include "native/widgets.h"

struct WindowLook {
    std::string title;
    Color3 titleColor{255, 192, 0};
    std::string frame = "ui/common/alert_background.png";
    Rect centre{20, 20, 407, 263};                 // of the frame, what is stretched
    Size size{790, 515};                           // none: the picture's own
    std::string closeImage = DEFAULT_WINDOW_Close; // "": no button
    std::optional<float> scale;                    // otherwise that of popups, as far as the window fits the screen
    bool isCounted = false;                        // quest dialogs don't open over it
};

class ModalWindow : public native::ZQPopupLayer {
  public:
    static Ref<ModalWindow> open(const WindowLook& look = {}, int z = 65535);

    Node& panel() { return *panel_; }
    UiButton* closeButton() { return close_.get(); }
    engine::Label& title() { return *title_; }
    void close() { removeFromParent(); }
    void onClose(std::function<void()> closed) { onClean(std::move(closed)); } // however it goes

  private:
    Ref<Node> panel_;
    Ref<engine::Label> title_;
    Ref<UiButton> close_;
};
