#include "base/UiFrame/LPopMenu.h"

#include "base/UiFrame/LButton.h"
#include "base/kit/overNeighbours.h"

namespace {
constexpr Rect CAPS{7, 7, 100, 93}; // of the frame; their x and y are its inner margins as well
constexpr Color3 UP{74, 165, 188}, DOWN{196, 115, 12};
} // namespace

Ref<LPopMenu> LPopMenu::create(std::vector<Row> rows) {
    auto menu = engine::make<LPopMenu>();
    menu->initModel(std::move(rows));
    return menu;
}

void LPopMenu::show() {
    if (std::exchange(shown_, true))
        return;
    auto opened = Node::create();
    addChild(opened);
    keepOverNeighbours(*this, *opened);
    auto outside = engine::MenuItem::area(winSize * 4); // enough from any place, also in a scaled dialog
    outside->onTap([this] { hide(); });
    opened->addChild(outside);

    auto frame = engine::NineSlice::create("ui/common/sudoku5.png", CAPS);
    frame->setAnchor(0, 0);
    opened->addChild(frame);
    Picture stripe("ui/guild/bgMenu.png");
    float width = stripe.size().width, y = CAPS.y;
    for (size_t i = 0; i < rows_.size(); ++i) {
        if (i % 2 == 1) {
            auto behind = stripe.sprite();
            behind->setAnchor(0, 0);
            behind->setPosition(CAPS.x, y + 1);
            opened->addChild(behind);
        }
        auto button = LButton::create(
            "ui/guild/btnPopup.png",
            {.down = "ui/guild/btnPopup2.png", .caption = rows_[i].text, .selectColor = UP, .defaultColor = DOWN});
        button->setPosition(0, y);
        button->setTapHandler([this, tag = rows_[i].tag] { onMenuTap.call("pop menu", tag); });
        opened->addChild(button);
        width = std::max(width, button->width());
        y += button->height();
    }
    frame->setContentSize(Size{width + 2 * CAPS.x, y + CAPS.y});
    setContentSize(frame->contentSize());
    outside->setPosition(width / 2, y / 2);
}

void LPopMenu::hide() {
    if (!std::exchange(shown_, false))
        return;
    removeAllChildren();
    closed_.call("pop menu");
}

void LPopMenu::cleaned() {
    onMenuTap = nullptr;
    closed_ = nullptr;
}
