#include "client/items/backpack/InventoryScreen.h"

#include "base/common/GameString.h"
#include "client/items/backpack/packClickEvent.h"
#include "client/items/backpack/rolePackLayer.h"

namespace {
constexpr float GAP = 9;
constexpr float BUTTONS_Y = 16, BUTTON_GAP = 2;
} // namespace

InventoryScreen::InventoryScreen()
    : InventoryScreen({.panel = PACK_PANEL}, LEFT + LEFT_PANEL.width + GAP) {}

InventoryScreen::InventoryScreen(const SlotGrid::Look& pack, float packX)
    : LBaseDlg("ui/common/bg2.png")
    , pack_(SlotGrid::create(pack)) {
    panel().put(pack_, {packX, BOTTOM});
    setTouchHandler([this](const engine::Touch& touch) { return onTouch(touch); }, {.priority = engine::MENU_PRIORITY});
    onClean(gameItem::removeBorder);
}

Node* InventoryScreen::targetAt(Vec2 screenPoint) { return pack_->itemAt(screenPoint); }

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

void InventoryScreen::addPackButtons(void (*leave)()) {
    auto back = smallButton(text("RETURN_ROLE")), arrange = smallButton(text("PackWindow_butBackpack"));
    back->setTapHandler([leave] {
        leave();
        rolePackLayer::pushScene();
    });
    arrange->setTapHandler(packClickEvent::btnClearUp);
    addButtonRow(pack(), {back, arrange});
}
