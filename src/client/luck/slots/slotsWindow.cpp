#include "client/luck/slots/slotsWindow.h"

#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readList.h"
#include "base/kit/readWhile.h"
#include "base/kit/resultText.h"
#include "base/kit/spend.h"
#include "base/staticData/commonData.h"
#include "client/items/backpack/useItem.h"
#include "client/items/model/packAlert.h"
#include "client/items/rewards/reward.h"
#include "client/luck/slots/SlotReels.h"
#include "client/luck/slots/SlotsRequestHandler.h"
#include "client/luck/slots/packetIds.h"

using namespace NetPacketID;
using GEnum::EFunctionConfig::SlotsTimes;

namespace {

constexpr Size WINDOW{720, 740};
constexpr float MIDDLE = WINDOW.width / 2;
constexpr int64_t TICKET = 6180;

const OpenedBy ticket(TICKET, slotsWindow::showSlotsWindow);

struct Stack {
    int64_t templateId = 0, count = 0;
};
Stack readStack(BuffPacket& packet) {
    const int64_t id = packet.ReadUInt32();
    return {id, packet.ReadUInt8()};
}

// The symbols and prices of the player's level.
const commonData::SlotsRow& getSlotsData() {
    const int64_t level = playerInfo::getExpLevel();
    const int64_t band = level < 50 ? 1 : level < 70 ? 2 : level < 100 ? 3 : 4;
    return *commonData::getSlotsData().at(band);
}

int64_t getTickNum() { return packData::getAllTempleToCount()[TICKET]; }
int64_t freeSpins() { return std::max<int64_t>(0, FunctionConfig::getRemainCount(SlotsTimes)); }
bool canSpin() { // else it says why not
    const bool can = freeSpins() > 0 || getTickNum() > 0;
    if (!can)
        showMessage(text("PRACTICE_REMAIN_COUNT_EQUAL_TO_ZERO"));
    return can;
}

class SlotsWindow : public ModalWindow {
  public:
    SlotsWindow();

  private:
    void addMachine();
    Ref<LButton> addMultiplier(int64_t multiple, int64_t cost, const std::string& caption, float x);
    void addPack();

    void initSlotsWindow(BuffPacket& packet);
    void showMultiple(int64_t multiple); // of the next spin's reward
    void showCounts();

    void tryYourLuck();
    void showSlotsResult(BuffPacket& packet);
    void useMultiProfit(int64_t multiple);
    void receiveReward();

    const commonData::SlotsRow& band_ = getSlotsData();
    Ref<SlotReels> reels_ = engine::make<SlotReels>(band_.goodIDList);
    Ref<LButton> spin_, double_, triple_, receive_;
    engine::Label* next_ = nullptr;
    engine::Label* tickets_ = nullptr;
    engine::Label* free_ = nullptr;
    std::vector<Ref<ItemCell>> pack_;
};

SlotsWindow::SlotsWindow()
    : ModalWindow({.size = WINDOW}) {
    constexpr float RIGHT = WINDOW.width - 24, TICKETS_Y = 322, FREE_Y = 296, ROOM = 210;
    addMachine();
    addPack();
    next_ = &putLine(panel(), "", {24, (TICKETS_Y + FREE_Y) / 2}, 420, FONT_SMM_SIZE, ccGREEN, {0, 0.5F});
    tickets_ = &putLine(panel(), "", {RIGHT, TICKETS_Y}, ROOM, FONT_SMM_SIZE, ccWHITE, {1, 0.5F});
    free_ = &putLine(panel(), "", {RIGHT, FREE_Y}, ROOM, FONT_SMM_SIZE, ccWHITE, {1, 0.5F});
    showCounts();
    playerInfo::addEventListener(*this, Event::Event_Items, [this] { showCounts(); });
    playerInfo::addEventListener(*this, std::to_string(SlotsTimes), [this] { showCounts(); });
    readWhile(*this, PID_SLOTS_ENTER_ID, [this](BuffPacket& packet) { initSlotsWindow(packet); });
}

void SlotsWindow::addMachine() {
    constexpr float MACHINE_Y = 470, SPIN_Y = 398, GAP = 10;
    auto machine = engine::Sprite::create("ui/slots/slots.png");
    machine->put(reels_, {(machine->width() - reels_->width()) / 2, (machine->height() - reels_->height()) / 2});
    panel().put(machine, {MIDDLE, MACHINE_Y}, {.anchor = {{0.5F, 0}}});
    spin_ = LButton::create("ui/slots/tryYourLuckBtn_upSkin.png",
                            {.down = "ui/slots/tryYourLuckBtn_downSkin.png", .greyDisabled = true});
    spin_->setTapHandler([this] { tryYourLuck(); });
    panel().put(spin_, {MIDDLE - spin_->width() / 2, SPIN_Y});
    double_ = addMultiplier(2, band_.doubleCost, text("SLOTS_DOUBLE_PROFIT"), MIDDLE - 160 - GAP);
    triple_ = addMultiplier(3, band_.tripleCost, text("SLOTS_TRIPLE_PROFIT"), MIDDLE + GAP);
}

Ref<LButton> SlotsWindow::addMultiplier(int64_t multiple, int64_t cost, const std::string& caption, float x) {
    constexpr float Y = 342;
    auto button = LButton::create("ui/common/liJiHeCheng_upSkin.png", {.down = "ui/common/liJiHeCheng_downSkin.png",
                                                                       .caption = caption,
                                                                       .greyDisabled = true,
                                                                       .fontSize = FONT_SMM_SIZE});
    button->setTapHandler([this, multiple, cost] {
        if (!canSpin()) // it would wait until tomorrow
            return;
        spend({.owner = this,
               .question = format(text("SLOTS_MULTIPLE_PROFIT_MSG"), cost, multiple),
               .price = cost,
               .answer = PID_SLOTS_USE_MULTI_PROFIT_ID,
               .send = [this, multiple] { useMultiProfit(multiple); }});
    });
    panel().put(button, {x, Y});
    return button;
}

void SlotsWindow::addPack() {
    constexpr size_t CELLS = 14, IN_A_ROW = 7;
    constexpr Size BOX{676, 258};
    constexpr float BOX_Y = 18, CELL = 82, GAP = (BOX.width - CELL * IN_A_ROW) / (IN_A_ROW + 1), LOWER_Y = 72,
                    ROW = CELL + 8, BUTTON_Y = 14;
    auto box = engine::NineSlice::create("ui/common/sudoku2.png", {10, 10, 212, 243}, BOX);
    for (size_t i = 0; i < CELLS; ++i) {
        auto cell = ItemCell::create();
        box->put(cell, {GAP + (CELL + GAP) * static_cast<float>(i % IN_A_ROW), LOWER_Y + (i < IN_A_ROW ? ROW : 0)});
        pack_.push_back(cell);
    }
    receive_ = LButton::create("ui/common/common_upSkin.png", {.down = "ui/common/common_downSkin.png",
                                                               .caption = text("Goals_Receive_Prize"),
                                                               .greyDisabled = true,
                                                               .fontSize = FONT_SMM_SIZE});
    receive_->setTapHandler([this] { receiveReward(); });
    box->put(receive_, {(BOX.width - receive_->width()) / 2, BUTTON_Y});
    panel().put(box, {MIDDLE, BOX_Y}, {.anchor = {{0.5F, 0}}});
}

// --- What the machine holds

void SlotsWindow::initSlotsWindow(BuffPacket& packet) {
    const int64_t multiple = packet.ReadUInt8();
    const std::vector<Stack> waiting = readList(packet, readStack);
    showMultiple(multiple);
    packAlert::alertClose();
    receive_->setEnabled(!waiting.empty());
    for (size_t i = 0; i < pack_.size(); ++i) {
        if (i < waiting.size())
            showReward(*pack_[i], itemReward(waiting[i].templateId, waiting[i].count));
        else
            showReward(*pack_[i], {});
    }
}

void SlotsWindow::showMultiple(int64_t multiple) {
    const bool isSet = multiple == 2 || multiple == 3;
    double_->setEnabled(!isSet);
    triple_->setEnabled(!isSet);
    setLine(*next_, isSet ? text("SLOTS_NEXT_TIME_TIP") + "X" + std::to_string(multiple) : "", 420);
}

void SlotsWindow::showCounts() {
    setLine(*tickets_, format(text("Slot_Tick"), getTickNum()), 210);
    setLine(*free_, text("SLOTS_REMAIN_FREE_TIMES") + std::to_string(freeSpins()), 210);
}

// --- What the player does

void SlotsWindow::tryYourLuck() {
    if (canSpin())
        askServer(*this, PID_SLOTS_START_ID, SlotsRequestHandler::SendStartPacket,
                  [this](BuffPacket& packet) { showSlotsResult(packet); });
}

void SlotsWindow::showSlotsResult(BuffPacket& packet) {
    enum Result : int64_t { Spun = 0, NoneLeft = 1, PackFull = 2 };
    const int64_t result = packet.ReadUInt8();
    if (result == NoneLeft)
        showMessage(text("PRACTICE_REMAIN_COUNT_EQUAL_TO_ZERO"));
    else if (result == PackFull)
        showMessage(text("SLOTS_TEMP_PACK_FULL"));
    else if (result != Spun)
        sayRefused();
    if (result != Spun)
        return;
    const bool isMatch = packet.ReadUInt8() == 0;
    const Stack reward = readStack(packet);
    spin_->setEnabled(false);
    reels_->roll(reels_->showRandomGoods(isMatch, reward.templateId), [this, reward] {
        spin_->setEnabled(true);
        SlotsRequestHandler::SendEnterPacket();
        showMessage(format(text("SLOTS_AWARD_MSG"), itemReward(reward.templateId).name(), reward.count));
    });
}

void SlotsWindow::useMultiProfit(int64_t multiple) {
    askServer(
        *this, PID_SLOTS_USE_MULTI_PROFIT_ID, [=] { SlotsRequestHandler::SendUseMultiProfitPacket(multiple); },
        [this, multiple](BuffPacket& packet) {
            enum Result : int64_t { Set = 0, NoCoins = 1, SetBefore = 2 };
            const int64_t result = packet.ReadUInt8();
            if (result == Set)
                showMultiple(multiple);
            else if (result == NoCoins)
                DG_NotEnoughWindow(text("Common_tipLongBiNoEnough"));
            else if (result == SetBefore)
                showMessage(text("SLOTS_MULTIPLE_PROFIT_EXISTED"));
            else
                sayRefused();
        });
}

void SlotsWindow::receiveReward() {
    askServer(*this, PID_SLOTS_RECEIVE_REWARD_ID, SlotsRequestHandler::SendReceiveRewardPacket, [](BuffPacket& packet) {
        enum Result : int64_t { Received = 0, NoRoom = 1 };
        const int64_t result = packet.ReadUInt8();
        if (result == NoRoom)
            showMessage(text("SLOTS_PACK_SPACE_NOT_ENOUCH"));
        else if (result != Received)
            sayRefused();
        if (result != Received)
            return;
        showMessage(text("AWARD_RECEIVE_SUCCESS"));
        SlotsRequestHandler::SendEnterPacket();
    });
}

} // namespace

void slotsWindow::showSlotsWindow() { askWhile(*openWindow<SlotsWindow>(), SlotsRequestHandler::SendEnterPacket); }
