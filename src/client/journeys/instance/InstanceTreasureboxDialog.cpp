#include "client/journeys/instance/InstanceTreasureboxDialog.h"

#include "base/common/buffs.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "client/journeys/instance/InstanceTotalDialog.h"

namespace InstanceTreasureboxDialog {

namespace {
Weak<ModalWindow> opened;
}

void createScene(std::function<void()> onPickUp) {
    constexpr Size ROW{354, 94};
    constexpr size_t MOST = 3;
    auto prizes = InstanceTotalDialog::chestPrizes();
    prizes.resize(std::min(prizes.size(), MOST));

    auto window = ModalWindow::open({.size = {394, 402}, .closeImage = ""}, 999);
    opened = window;
    float y = 402 - 20 - ROW.height;
    for (const auto& prize : prizes) {
        auto row = engine::NineSlice::create("ui/common/sudoku2.png", {10, 10, 212, 243}, ROW);
        auto& cell = row->put(rewardCell(prize), {10, 10});
        std::string line = prize.words();
        if (&prize == &prizes.front() && !arrayBuffIcons[DOUBLE_GOLD].empty())
            line += "\n" + doubleGoldBonus();
        row->put(engine::Label::create(line, {.size = 22}, {220, 0}, engine::Align::Left),
                 {cell.width() + 25, ROW.height / 2}, {.anchor = {{0, 0.5F}}});
        window->panel().put(row, {20, y}, {.anchor = {{0, 0}}});
        y -= ROW.height;
    }
    auto take =
        UiButton::create("ui/bombWindow/pickup.png", "ui/bombWindow/pickup_down.png", {}, text("battle_allPickUp"));
    take->setTapHandler(std::move(onPickUp));
    window->panel().put(take, {(394 - take->width()) / 2, 24});
}

void endPackup() {
    if (opened)
        opened->close();
}

} // namespace InstanceTreasureboxDialog
