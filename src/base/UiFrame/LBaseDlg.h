// The base of the full-screen dialogs: one background picture fitted to the screen, on which a dialog builds its
// contents in the picture's own coordinates. Nothing beneath it gets a touch, but a layer that was made to carry it
// hears those that no control took. No quest dialog opens over it.
//
//     class GuildDlg : public LBaseDlg {
//       public:
//         GuildDlg() : LBaseDlg("ui/guild/background.jpg") { bgSprite().addChild(…); }
//     };
//     Weak<GuildDlg> open;
//     openDialog(open);
#pragma once

#include "base/kit/picture.h"
#include "base/lib/Common.h"
#include "engine/scene.h"

class LBaseDlg : public Node {
  public:
    explicit LBaseDlg(const Picture& background);

    engine::Sprite& bgSprite() const { return *bgSprite_; }
    void setBackground(const std::string& picture); // another one of the same size
    void free() { removeFromParent(); }             // a second one does nothing

    // Calls once after so many seconds, unless the dialog is gone by then.
    void delayExecute(std::function<void()> fn, double seconds) { delay(seconds, std::move(fn)); }

  protected:
    void entered() override;
    void exited() override;

  private:
    Weak<Node> carrier_; // takes the touches in the dialog's place
    Ref<engine::Sprite> bgSprite_;
    Ref<engine::Sprite> ground_; // of a long screen
};

// Over the running scene. One of a kind is open at a time: the one before goes.
template <typename Dialog, typename... Arguments>
void openDialog(Weak<Dialog>& open, Arguments&&... arguments) {
    if (open)
        open->free();
    auto dialog = engine::make<Dialog>(std::forward<Arguments>(arguments)...);
    open = dialog;
    engine::runningScene()->addChild(dialog, 65535);
}
