#include "client/backpack/InventoryScreen.h"

#include "base/lib/ControlHelper.h"

namespace {
constexpr Size PACK_PANEL{520, 537};
constexpr float GAP = 9;
constexpr float CLOSE_RIGHT = 10, HEADER_Y = 622; // the middle of the window's header
constexpr float CLOSE_AREA = 100;
constexpr float BUTTONS_Y = 16, BUTTON_GAP = 2;
} // namespace

InventoryScreen::InventoryScreen()
    : LBaseDlg("ui/common/bg2.png")
    , pack_(SlotGrid::create({.panel = PACK_PANEL})) {
    panel().put(pack_, {LEFT + LEFT_PANEL.width + GAP, BOTTOM});
    setTouchHandler([this](const engine::Touch& touch) { return onTouch(touch); }, {.priority = engine::MENU_PRIORITY});
    onClean(gameItem::removeBorder);
}

Node* InventoryScreen::targetAt(Vec2 screenPoint) { return pack_->itemAt(screenPoint); }

void InventoryScreen::addCloseButton(void (*close)()) {
    close_ = ControlHelper::createCloseButton();
    close_->setTapHandler(close);
    close_->setTouchArea(
        {(close_->width() - CLOSE_AREA) / 2, (close_->height() - CLOSE_AREA) / 2, CLOSE_AREA, CLOSE_AREA});
    panel().put(close_, {panel().width() - close_->width() - CLOSE_RIGHT, HEADER_Y - close_->height() / 2});
}

Node& InventoryScreen::addLeftPanel() {
    return panel().put(engine::NineSlice::create("ui/common/sudoku3.png", {10, 10, 31, 31}, LEFT_PANEL), {LEFT, BOTTOM},
                       {.anchor = {{0, 0}}});
}

Ref<LButton> InventoryScreen::smallButton(const std::string& caption) {
    return LButton::create("ui/common/18_upSkin.png", {.down = "ui/common/18_downSkin.png",
                                                       .disabled = "ui/common/18_disabledSkin.png",
                                                       .caption = caption,
                                                       .fontSize = FONT_SMM_SIZE});
}

Ref<Node> InventoryScreen::addButtonRow(Node& panel, const std::vector<Ref<LButton>>& buttons) {
    auto row = Node::create();
    float x = 0;
    for (auto& button : buttons) {
        row->put(button, {x, 0});
        x += button->width() + BUTTON_GAP;
    }
    panel.put(row, {(panel.width() - x + BUTTON_GAP) / 2, BUTTONS_Y});
    return row;
}
