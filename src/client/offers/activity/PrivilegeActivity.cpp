#include "client/offers/activity/PrivilegeActivity.h"

#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/functionIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/entryChanged.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readList.h"
#include "base/kit/resultText.h"
#include "base/kit/spend.h"
#include "base/net/request.h"
#include "base/staticData/economyTables.h"
#include "base/ui/UiLabel.h"
#include "client/channels/noInterface/pubInterface.h"
#include "client/offers/activity/packetIds.h"

using namespace NetPacketID;

namespace PrivilegeActivity {

namespace {

enum DayState : int64_t { Locked = 0, Ready = 1, Claimed = 2 };

struct Pack {
    int64_t id = 0;
    bool isBought = false;
    std::vector<int64_t> days; // the state of each
    bool isNew = false;
};
Pack pack;
const ForgetsPlayer forgets([] { pack = {}; });

// The first day's row also tells what the pack costs.
const commonData::PrivilegeOffer* rowOf(size_t day) {
    return commonData::getPrivilegeDataById(static_cast<int64_t>(day));
}

// --- The window

constexpr Size WINDOW{860, 660};
constexpr float MIDDLE = WINDOW.width / 2, ROOM = WINDOW.width - 60;

class PackWindow : public ModalWindow {
  public:
    PackWindow();
    void refresh();

  private:
    void addHead();
    void createPanel();
    Ref<Node> dayCell(size_t day);
    void addPurchase();
    void onBuy();

    Ref<Node> content_ = Node::create();
};
Weak<PackWindow> window;

void show() {
    if (window)
        window->refresh();
    entryChanged(GEnum::EFunctionId::PrivilegeID);
}

// --- Messages

void sendPickPacket(size_t day) {
    askServer(
        *engine::runningScene(), Privilege_PickID,
        [day] { sendRequest(Privilege_PickID, u8(pack.id), u8(static_cast<int64_t>(day))); },
        [day](BuffPacket& packet) {
            constexpr int64_t DONE = 0;
            if (packet.ReadUInt8() != DONE)
                return sayRefused();
            if (day > pack.days.size())
                return;
            pack.days[day - 1] = Claimed;
            showMessage(text("Activity_PickSuccess"));
            show();
        });
}

void receiveBuyPacket(BuffPacket& packet) {
    enum Result : int64_t { Bought = 0, NoCoins = 3 };
    const int64_t result = packet.ReadUInt8();
    if (result == NoCoins)
        return DG_NotEnoughWindow(text("Common_tipLongBiNoEnough"));
    if (result != Bought)
        return sayRefused();
    pack.isBought = true;
    if (!pack.days.empty() && pack.days[0] == Locked)
        pack.days[0] = Ready;
    showMessage(text("Activity_BuySuccess"));
    show();
}

void sendBuyPacket() {
    askServer(
        *engine::runningScene(), Privilege_BuyID, [] { sendRequest(Privilege_BuyID, u8(pack.id)); }, receiveBuyPacket);
}

// --- The window's parts

PackWindow::PackWindow()
    : ModalWindow({.title = text("Activity_Privilege"), .size = WINDOW}) {
    panel().addChild(content_);
    refresh();
    playerInfo::addEventListener(*this, Event::Event_LongBi,
                                 [this] { delay(0, [this] { refresh(); }); }); // they are not stored yet
}

void PackWindow::refresh() {
    content_->removeAllChildren();
    addHead();
    createPanel();
    addPurchase();
}

// What the pack costs, and what it brings.
void PackWindow::addHead() {
    constexpr float PRICE_Y = 566, WORDS_Y = 532, TERMS_Y = 506, GAP = 36;
    const auto& terms = *rowOf(1);
    int64_t total = 0;
    for (size_t day = 1; day <= pack.days.size() && rowOf(day); ++day)
        total += rowOf(day)->day;
    const int64_t percent = (total * 100 + terms.cost - 1) / terms.cost;
    putLine(*content_, format(text("Activity_LongBin"), terms.cost), {MIDDLE - GAP, PRICE_Y}, ROOM / 3, FONT_SMM_SIZE,
            ccWHITE, {1, 0.5F});
    auto arrow = engine::Sprite::create("ui/common/boultRight.png");
    arrow->setScale(0.7F);
    content_->put(arrow, {MIDDLE, PRICE_Y});
    putLine(*content_, format(text("Activity_LongBin"), total), {MIDDLE + GAP, PRICE_Y}, ROOM / 3, FONT_SMM_SIZE,
            ccLYELLOW, {0, 0.5F});
    putLine(*content_, format(text("Activity_Text1"), terms.cost, total), {MIDDLE, WORDS_Y}, ROOM, FONT_SMMM_SIZE);
    putLine(*content_, format(text("Activity_Text2"), terms.vip, percent), {MIDDLE, TERMS_Y}, ROOM, FONT_SMMM_SIZE);
}

// --- The days

void PackWindow::createPanel() {
    constexpr size_t MOST = 7, IN_A_ROW = 2;
    constexpr Vec2 FIRST{28, 396}, STEP{406, -96};
    for (size_t i = 0; i < std::min(MOST, pack.days.size()) && rowOf(i + 1); ++i)
        content_->put(dayCell(i + 1), FIRST + Vec2{STEP.x * static_cast<float>(i % IN_A_ROW),
                                                   STEP.y * static_cast<float>(i / IN_A_ROW)});
}

Ref<Node> PackWindow::dayCell(size_t day) {
    constexpr Size CELL{398, 90};
    constexpr float NAME_Y = 60, COINS_Y = 30, BUTTON_X = 300;
    const int64_t state = pack.days[day - 1];
    auto cell = engine::NineSlice::create("ui/common/sudoku15.png", {20, 20, 160, 160}, CELL);
    cell->setAnchor(0, 0);
    putLine(*cell, text("Activity_Day", static_cast<int64_t>(day)), {18, NAME_Y}, 190, FONT_SMM_SIZE, ccLYELLOW,
            {0, 0.5F});
    putLine(*cell, format(text("Activity_LongBin"), rowOf(day)->day), {18, COINS_Y}, 190, FONT_SMM_SIZE, ccWHITE,
            {0, 0.5F});
    const std::string& caption = state == Claimed ? text("Activity_Picked")
                                 : state == Ready ? text("Activity_Pick")
                                                  : text("Activity_Lock");
    auto button = LButton::create("ui/common/invite_upSkin.png", {.down = "ui/common/invite_downSkin.png",
                                                                  .disabled = "ui/common/invite_disabledSkin.png",
                                                                  .caption = caption,
                                                                  .fontSize = FONT_SMM_SIZE});
    button->setEnabled(state == Ready);
    button->setTapHandler([day] { sendPickPacket(day); });
    cell->put(button, {BUTTON_X, CELL.height / 2}, {.anchor = {{0.5F, 0.5F}}});
    return cell;
}

// --- Buying it

void PackWindow::addPurchase() {
    constexpr float BUTTON_Y = 56, LINK_X = WINDOW.width - 40, BESIDE_BUTTON = LINK_X - MIDDLE - 80;
    auto button = LButton::create("ui/common/advance_upSkin.png",
                                  {.down = "ui/common/advance_downSkin.png",
                                   .disabled = "ui/common/advance_disabledSkin.png",
                                   .caption = pack.isBought ? text("Activity_BuySuccess") : text("Activity_Buy"),
                                   .fontSize = FONT_SMM_SIZE});
    button->setEnabled(!pack.isBought);
    button->setTapHandler([this] { onBuy(); });
    content_->put(button, {MIDDLE, BUTTON_Y}, {.anchor = {{0.5F, 0.5F}}});
    if (pack.isBought || playerInfo::getLongBi() >= rowOf(1)->cost)
        return;
    auto link = UiLabel::labelWithLink(text("Get_DG"), m_Font.Privilege, [this] {
        close();
        pubInterface::rechargeBtn();
    });
    link->setScale(std::min(1.0F, BESIDE_BUTTON / link->width()));
    content_->put(link, {LINK_X, BUTTON_Y}, {.anchor = {{1, 0.5F}}});
}

void PackWindow::onBuy() {
    const auto& row = *rowOf(1);
    if (playerInfo::getVipInfo().vipLevel < row.vip)
        return showMessage(format(text("VIP1_CanBuy"), row.vip));
    spend({.owner = this,
           .question = format(text("Activity_Spend"), row.cost),
           .price = row.cost,
           .answer = Privilege_BuyID,
           .send = sendBuyPacket});
}

} // namespace

void receiveInfoPacket(BuffPacket& packet) {
    Pack told{.id = packet.ReadUInt8()};
    told.isBought = packet.ReadUInt8() == 1;
    told.days = readList(packet, [](BuffPacket& day) { return day.ReadUInt8(); });
    told.isNew = true;
    pack = std::move(told);
    show();
}

bool getShowOrHide() {
    return rowOf(1) && std::ranges::any_of(pack.days, [](int64_t state) { return state != Claimed; });
}

bool getFlash() { return (pack.isNew && !pack.isBought) || std::ranges::count(pack.days, Ready) > 0; }

void createWindow() {
    pack.isNew = false;
    entryChanged(GEnum::EFunctionId::PrivilegeID);
    window = openWindow<PackWindow>();
}

} // namespace PrivilegeActivity
