#include "client/offers/activity/ChristmasActivity.h"

#include "base/UiFrame/LButton.h"
#include "base/common/ServerTime.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/period.h"
#include "base/kit/putLine.h"
#include "base/kit/readList.h"
#include "base/kit/rulesPopup.h"
#include "base/net/request.h"
#include "base/staticData/economyTables.h"
#include "client/offers/activity/packetIds.h"
#include "native/ZQDataList.h"

using namespace NetPacketID;

namespace ChristmasActivity {

namespace {

constexpr int64_t EVENT = 2, DAY = 86400, CLAIM_TIME = 7 * DAY; // after its end

struct Spent {
    bool isReceive = false; // its rebate
    int64_t jinbi = 0, longbi = 0;
};
std::map<int64_t, Spent> spentOn; // by the days of the event, from 1
bool flashes = false;
const ForgetsPlayer forgets([] {
    spentOn.clear();
    flashes = false;
});

// Also the one that has just ended: its rebates still wait.
Period period() {
    const auto& event = *commonData::getEventInfo(EVENT);
    return Period::ofDates(event.dateFrom, event.dateTo, ServerTime::getZoneTime() - CLAIM_TIME);
}

// --- The window

class RebateWindow : public ModalWindow {
  public:
    RebateWindow();
    void createGifts();

  private:
    Ref<Node> createGift(int64_t day);

    const Period period_ = period();
    Ref<native::ZQDataList> list_;
};
Weak<RebateWindow> window;

void askSpending() {
    askServer(
        kRequestCurrdayUseID, [] { sendRequest(kRequestCurrdayUseID, u8(0)); },
        [](BuffPacket& packet) {
            const int64_t gold = packet.ReadUInt32();
            showMessage(format(text("Consume_Lable"), gold, packet.ReadUInt32()));
        });
}

void receiveRebate(BuffPacket& packet) {
    const int64_t day = packet.ReadUInt8(), gold = packet.ReadUInt32(), dragonCoins = packet.ReadUInt32();
    spentOn[day].isReceive = true;
    if (window)
        window->createGifts();
    showMessage(format(text("ReceiveRebate_Lable"), gold, dragonCoins));
}

void claim(int64_t day) {
    const Spent& spent = spentOn[day];
    showMessage(format(text("HaveConsume_Lable"), spent.jinbi, spent.longbi),
                {.owner = window.get(), .confirm = [day] {
                     askServer(
                         *engine::runningScene(), kReceiveRebateID, [day] { sendRequest(kReceiveRebateID, u8(day)); },
                         receiveRebate);
                 }});
}

void showDetails(const Period& period) {
    constexpr const char* FORMAT = "%Y/%m/%d %H:%M";
    constexpr const char* RATE = "10%";
    showRules(text("Rebate_Title"),
              format(text("Detail_Lable"), getOsDate(FORMAT, period.start), getOsDate(FORMAT, period.end), RATE,
                     getOsDate(FORMAT, period.end + CLAIM_TIME)));
}

constexpr Size WINDOW{900, 590}, SLOT{212, 156};
constexpr int64_t IN_A_ROW = 4;

RebateWindow::RebateWindow()
    : ModalWindow({.title = text("Rebate_Title"), .size = WINDOW})
    , list_(native::ZQDataList::create({SLOT.width * IN_A_ROW, SLOT.height * 3}, {SLOT.width * IN_A_ROW, SLOT.height},
                                       false)) {
    constexpr Vec2 DETAILS{60, 544}, LIST{26, 34};
    auto details = LButton::create("ui/common/btnHelp_upSkin.png", {.down = "ui/common/btnHelp_downSkin.png"});
    details->setTapHandler([this] { showDetails(period_); });
    panel().put(details, DETAILS, {.anchor = {{0.5F, 0.5F}}});
    panel().put(list_, LIST);
    createGifts();
}

void RebateWindow::createGifts() {
    const Vec2 place = list_->offset();
    const bool isAgain = !list_->items().empty();
    list_->removeAll();
    for (int64_t first = 1; first <= period_.days(); first += IN_A_ROW) {
        auto row = native::ZQDataListItem::create();
        for (int64_t day = first; day < std::min(first + IN_A_ROW, period_.days() + 1); ++day)
            row->put(createGift(day), {SLOT.width * static_cast<float>(day - first), 0});
        list_->addDataItem(row);
    }
    list_->reloadData();
    if (isAgain)
        list_->setOffset(place);
}

// Today's gift tells what has been spent; one that waits can be claimed.
Ref<Node> RebateWindow::createGift(int64_t day) {
    constexpr const char* GIFT = "ui/christmasactivitywindows/gift_0_background.png";
    constexpr Vec2 MIDDLE{SLOT.width / 2, 88}, DATE{SLOT.width / 2, 24};
    auto slot = Node::create();
    slot->put(
        engine::NineSlice::create("ui/common/sudoku15.png", {20, 20, 160, 160}, {SLOT.width - 6, SLOT.height - 6}),
        {0, 0}, {.anchor = {{0, 0}}});
    const int64_t date = period_.start + (day - 1) * DAY;
    putLine(*slot, getOsDate("%d/%m", date), DATE, SLOT.width, FONT_SMMM_SIZE, ccLYELLOW);
    const auto spent = spentOn.find(day);
    if (spent != spentOn.end() && spent->second.isReceive) {
        slot->put(engine::Sprite::create("ui/eventNew/claimed.png"), MIDDLE);
        return slot;
    }
    const bool isToday = Period{period_.start, ServerTime::getZoneTime()}.days() == day;
    auto gift = LButton::create(GIFT, {.greyDisabled = true});
    gift->setEnabled(isToday || spent != spentOn.end());
    gift->setTapHandler([day, waits = spent != spentOn.end()] { waits ? claim(day) : askSpending(); });
    slot->put(gift, MIDDLE, {.anchor = {{0.5F, 0.5F}}});
    return slot;
}

} // namespace

void receiveRebateList(BuffPacket& packet) {
    const auto days = readList(packet, [](BuffPacket& row) {
        const int64_t day = row.ReadUInt8(), isReceive = row.ReadUInt8(), gold = row.ReadUInt32();
        return std::pair(day, Spent{isReceive == 1, gold, row.ReadUInt32()});
    });
    spentOn = {days.begin(), days.end()};
    flashes = flashes || std::ranges::any_of(days, [](const auto& day) { return !day.second.isReceive; });
    if (window)
        window->createGifts();
}

bool getMenuFlahing() { return flashes; }
void setMenuFlahing(bool flashing) { flashes = flashing; }
void createWindow() { window = openWindow<RebateWindow>(); }

} // namespace ChristmasActivity
