#include "client/offers/vip/inviteFriendWin.h"

#include "base/UiFrame/LButton.h"
#include "base/common/GameString.h"
#include "base/kit/modalWindow.h"
#include "base/kit/scrollingText.h"
#include "client/channels/noInterface/wexInterface.h"

namespace inviteFriendWin {

void createScene() {
    constexpr Size FRAME{640, 330}, WORDS{560, 140};
    auto window = ModalWindow::open({.title = text("Invite_Title_Label"), .size = FRAME});
    window->panel().put(scrollingText(text("Invite_Describe_Label"), WORDS), {40, 100}, {.anchor = {{0, 0}}});
    auto confirm =
        LButton::create("ui/common/invite_upSkin.png", "ui/common/invite_downSkin.png", {}, text("IDS_CONFIRM"));
    confirm->setTapHandler(wexInterface::openFBInviteFriends);
    window->panel().put(confirm, {(FRAME.width - confirm->width()) / 2, 28});
}

} // namespace inviteFriendWin
