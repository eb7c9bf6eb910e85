#include "base/UiFrame/LShowInformationDlg.h"

#include "base/UiFrame/LButton.h"
#include "base/kit/tip.h"
#include "base/ui/UiHyperLable.h"

Ref<Node> showInformationDlg(const std::string& text, const InformationOptions& options) {
    TipLook look{.point = options.point, .frame = options.background, .isOver = options.isOver};
    if (options.onButton) {
        auto button = LButton::create("ui/common/20_downSkin.png", "ui/common/20_upSkin.png",
                                      "ui/common/20_downSkin.png", options.buttonText);
        button->setTapHandler(options.onButton);
        look.button = button;
    }
    float room = winSize.width / FS() - 100; // within the frame, on the screen
    if (isMarkedUp(text)) {
        auto rich = HyperLable::create(wrapped(text, room));
        openTip(rich, look);
        return rich;
    }
    auto label = engine::Label::create(text, FONT_NAME, FSX(10));
    if (label->width() > room)
        label->setBox({room, 0});
    label->setAlign(options.align, engine::VerticalAlign::Center);
    label->setBox({label->width() + 10, label->height() + 40}); // the room to be aligned in
    look.margin = {40, 10};
    openTip(label, look);
    return label;
}
