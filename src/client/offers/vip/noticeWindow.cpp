#include "client/offers/vip/noticeWindow.h"

#include "base/UiFrame/LButton.h"
#include "base/common/GameString.h"
#include "base/lib/Common.h"

Ref<ModalWindow> noticeWindow(std::function<void()> onConfirm) {
    constexpr Size FRAME{700, 680}, SHEET{630, 524};
    auto window = engine::make<ModalWindow>(WindowLook{.size = FRAME, .closeImage = ""});
    window->panel().put(engine::NineSlice::create("ui/common/sudoku13.png", {30, 30, 53, 53}, SHEET),
                        {FRAME.width / 2, FRAME.height / 2 + 12});
    auto confirm = LButton::create("ui/common/invite_upSkin.png", {.caption = text("IDS_CONFIRM")});
    confirm->setTapHandler([window = window.get(), onConfirm = std::move(onConfirm)] {
        if (onConfirm)
            onConfirm();
        window->close();
    });
    window->panel().put(confirm, {FRAME.width / 2, 50}, {.anchor = {{0.5F, 0.5F}}});
    return window;
}

std::string noticeScene::parseHtmlTag(std::string text) {
    std::erase(text, '\n');
    std::string lines;
    for (const std::string& line : Split(text, "<br />"))
        lines += line + '\n';
    lines.pop_back();
    return lines;
}
