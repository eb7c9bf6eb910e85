// A window over the running scene: a frame, a title and a close button. Nothing beneath it gets a touch, and no quest
// dialog opens over it.
//
//     class PetWindow : public ModalWindow {
//       public:
//         PetWindow()
//             : ModalWindow({.title = text("Pet_Label1")}) {
//             panel().put(list_, {20, 60});      in the frame's own units, from its lower left corner
//             readWhile(*this, kPetListID, [this](BuffPacket& packet) { … });
//         }
//       private:
//         Ref<DottedList> list_ = DottedList::create({780, 400}, {195, 200});
//     };
//     openWindow<PetWindow>();
//
// One without parts of its own: ModalWindow::open({.title = …}). A window of one picture: {.frame = "…", .size = {}}.
#pragma once

#include "base/lib/Common.h"
#include "base/ui/UiButton.h"
#include "engine/scene.h"
#include "native/widgets.h"

struct WindowLook {
    std::string title;
    Color3 titleColor{255, 192, 0};
    std::string frame = "ui/common/alert_background.png";
    Rect centre{20, 20, 407, 263};                 // of the frame, what is stretched
    Size size{790, 515};                           // none: the picture's own
    std::string closeImage = DEFAULT_WINDOW_Close; // "": no button
    std::optional<float> scale;                    // otherwise that of popups, as far as the window fits the screen
};

class ModalWindow : public native::ZQPopupLayer {
  public:
    static Ref<ModalWindow> open(const WindowLook& look = {}, int z = 65535);

    explicit ModalWindow(const WindowLook& look = {});
    void show(int z = 65535); // over the running scene
    void showIn(engine::Scene& scene, int z = 65535);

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

template <typename Window, typename... Arguments>
Ref<Window> openWindow(Arguments&&... arguments) {
    auto window = engine::make<Window>(std::forward<Arguments>(arguments)...);
    window->ModalWindow::show(); // a window may have a show() of its own
    return window;
}
