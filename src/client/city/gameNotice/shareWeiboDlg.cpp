#include "client/city/gameNotice/shareWeiboDlg.h"

#include "base/UiFrame/LButton.h"
#include "base/common/GameString.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/ui/UiHyperLable.h"

namespace shareWeiboDlg {

void createScene() {
    constexpr Size PANEL{620, 340};
    constexpr int64_t PROPOSALS = 5;
    constexpr int Z = 100;
    constexpr float WIDTH = PANEL.width - 100, MIDDLE = PANEL.width / 2;
    auto window = ModalWindow::open({.title = text("Signin_Success"), .size = PANEL}, Z);
    Node& panel = window->panel();
    putLine(panel, text("ShareWeibo_Reward"), {MIDDLE, 245}, WIDTH, FONT_SMM_SIZE, ccLYELLOW);
    panel.put(HyperLable::create(wrapped(text("Notice_SignIn_", randomBetween(1, PROPOSALS)), WIDTH)), {MIDDLE, 170},
              {.anchor = {{0.5F, 0.5F}}});
    panel.put(LButton::create("ui/common/invite_upSkin.png", {.caption = text("ShareWeibo_Btn")}), {MIDDLE, 60},
              {.anchor = {{0.5F, 0.5F}}});
}

} // namespace shareWeiboDlg
