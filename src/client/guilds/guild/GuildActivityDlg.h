// What the guild's activities share: a window with its title and a close button. Closed by that button, it leads back
// to the guild's window when it was opened from there.
#pragma once

#include "base/UiFrame/LBaseDlg.h"

class GuildActivityDlg : public LBaseDlg {
  public:
    GuildActivityDlg(const std::string& titlePicture, bool returnToGuild);

    void close();

  protected:
    Node& addPanel(const Rect& place); // a darker field for a part of the contents

  private:
    bool openBefore_;
};

// One of a kind is open at a time.
template <typename Dialog>
void openActivity(Weak<Dialog>& open, bool returnToGuild) {
    if (open && open->isRunning())
        return;
    auto dialog = engine::make<Dialog>(returnToGuild);
    open = dialog;
    engine::runningScene()->addChild(dialog, 65535);
}
