#include "client/UiFrame/LShowInformationDlg.h"

#include "client/UiFrame/LButton.h"
#include "client/ui/UiHyperLable.h"

namespace {

constexpr int TOP = 2147483647;
constexpr int PRIORITY = -129;

std::vector<Weak<Node>> dialogs; // one for each scene at most

} // namespace

Node& showInformationDlg(const std::string& text, const InformationOptions& options) {
    closeInformationDlg();
    auto dialog = engine::Layer::create();
    dialog->setTouchHandler(
        [](const engine::Touch&) {
            closeInformationDlg();
            return false;
        },
        {.priority = PRIORITY, .swallows = false});

    Ref<Node> content;
    if (isMarkedUp(text)) {
        content = HyperLable::create(text);
    } else {
        auto label = engine::Label::create(text, FONT_NAME, FSX(10));
        label->setAlign(options.align, engine::VerticalAlign::Center);
        label->setBox({label->width() + 30, label->height() + 40}); // room for the alignment
        content = label;
    }
    Size inner = content->contentSize();
    Size box = isMarkedUp(text) ? Size{inner.width + 50, inner.height + 50} : Size{inner.width + 20, inner.height + 10};
    Vec2 centre{winSize.width / 2, winSize.height / 2};
    if (options.point) { // to the lower left of the point, unless it would cross an edge there
        Size drawn = box * FS();
        Vec2 corner = *options.point;
        if (corner.x < drawn.width)
            corner.x += drawn.width;
        if (corner.y < drawn.height)
            corner.y += drawn.height;
        centre = {corner.x - drawn.width / 2, corner.y - drawn.height / 2};
    }
    content->setAnchor(0.5F, 0.5F);
    content->setPosition(box.width / 2, box.height / 2);

    auto button = options.onButton ? LButton::create("ui/common/20_downSkin.png", "ui/common/20_upSkin.png",
                                                     "ui/common/20_downSkin.png", options.buttonText)
                                   : nullptr;
    if (button) {
        box.height += 30;
        content->setY(content->position().y + 36);
        button->setTapHandler(options.onButton);
        button->setTouchPriority(PRIORITY);
        button->setPosition((box.width - button->width()) / 2, 15);
    }
    auto background = engine::NineSlice::create(options.background, {20, 20, 24, 24}, box);
    background->setScale(FS());
    background->setPosition(centre);
    background->addChild(content);
    if (button)
        background->addChild(button);
    dialog->addChild(background);
    dialogs.emplace_back(dialog);
    engine::runningScene()->addChild(dialog, TOP);
    return *content;
}

void closeInformationDlg() {
    auto open = std::exchange(dialogs, {});
    for (auto& dialog : open) {
        if (dialog && dialog->parent() == engine::runningScene())
            dialog->removeFromParent();
        else if (dialog)
            dialogs.push_back(dialog);
    }
}
