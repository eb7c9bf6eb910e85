#include "client/items/equip/enchantExchange.h"

#include "base/UiFrame/LButton.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/dottedList.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/itemCell.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/resultText.h"
#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "base/net/sendOnce.h"
#include "base/staticData/growthTables.h"
#include "client/items/equip/packetIds.h"
#include "client/items/model/packData.h"

namespace enchantExchange {

namespace {

int64_t palaces = 0;
const ForgetsPlayer forgets([] { palaces = 0; });

constexpr Size WINDOW{900, 600}, OFFER{400, 132};
constexpr int COLUMNS = 2, ROWS = 3, ON_A_PAGE = COLUMNS * ROWS;
constexpr Size PAGE{OFFER.width * COLUMNS, OFFER.height* ROWS};
constexpr float SCREEN_W = 999, SCREEN_H = 666; // that it is drawn for

class ExchangeWindow : public ModalWindow {
  public:
    ExchangeWindow();

  private:
    Ref<Node> offer(const commonData::StardustPrice& price);
    void buy(const commonData::StardustPrice& price);
    void receiveExchangePack(native::BuffPacket& packet);
    void updateExchangeBtn(); // as far as the points reach

    std::vector<std::pair<int64_t, Ref<LButton>>> buttons_; // by price
    Ref<engine::Label> points_;
};

ExchangeWindow::ExchangeWindow()
    : ModalWindow({.size = WINDOW,
                   .closeImage = "ui/common/smallClose_downSkip.png",
                   .scale = std::min(winSize.width / SCREEN_W, winSize.height / SCREEN_H)}) {
    panel().put(engine::Sprite::create("ui/equip/stardustTitle.png"), {WINDOW.width / 2, WINDOW.height - 36});
    Vec2 place{(WINDOW.width - PAGE.width) / 2, 114};
    panel().put(
        engine::NineSlice::create("ui/common/sudoku2.png", {10, 10, 212, 243}, {PAGE.width + 20, PAGE.height + 20}),
        place - Vec2{10, 10}, {.anchor = {{0, 0}}});

    auto list = DottedList::create(PAGE, PAGE);
    Ref<Node> page;
    int onPage = 0;
    for (auto& [segment, price] : commonData::getStardustPriceArr()) {
        if (segment > segments())
            break;
        if (onPage % ON_A_PAGE == 0) {
            page = native::ZQDataListItem::create();
            page->setContentSize(PAGE);
            list->add(page);
        }
        int cell = onPage++ % ON_A_PAGE;
        page->put(offer(*price), {OFFER.width * static_cast<float>(cell % COLUMNS),
                                  OFFER.height * static_cast<float>(ROWS - 1 - cell / COLUMNS)});
    }
    if (onPage > 0) {
        panel().put(list, place);
        list->reload();
    }

    points_ = engine::Label::create("", {.size = FONT_SMM_SIZE});
    points_->setColor(ccLYELLOW);
    panel().put(points_, {place.x, 50}, {.anchor = {{0, 0.5F}}});
    updateExchangeBtn();
    for (int64_t told : {NetPacketID::kUpdateEnterPointID, NetPacketID::kPlayerDataID})
        readWhile(*this, told, [this](native::BuffPacket&) { updateExchangeBtn(); });
    readWhile(*this, NetPacketID::kExchangeStardust,
              [this](native::BuffPacket& packet) { receiveExchangePack(packet); });
}

Ref<Node> ExchangeWindow::offer(const commonData::StardustPrice& price) {
    constexpr float WORDS_X = 112, WORDS = 270;
    auto cell = Node::create();
    cell->setContentSize(OFFER);
    auto* good = commonData::getGoodInfo(price.id);
    auto icon =
        ItemCell::create({.icon = good ? Picture(iconOf(good->iconId)) : Picture(), .border = good ? good->border : 0});
    cell->put(icon, {16, (OFFER.height - icon->height()) / 2});
    putLine(*cell, good ? good->goodName : "", {WORDS_X, 108}, WORDS, FONT_SMM_SIZE, ccWHITE, {0, 0.5F});
    putLine(*cell, text("Enchant_Valour_Points") + std::to_string(price.sell), {WORDS_X, 80}, WORDS, FONT_SMM_SIZE,
            ccLYELLOW, {0, 0.5F});
    auto button = LButton::create("ui/common/redBtn0.png", {.down = "ui/common/redBtn1.png",
                                                            .disabled = "ui/common/redBtn2.png",
                                                            .caption = text("BesetWindow_butExchange")});
    button->setTapHandler([this, price] { buy(price); });
    cell->put(button, {WORDS_X, 12});
    buttons_.emplace_back(price.sell, button);
    return cell;
}

void ExchangeWindow::buy(const commonData::StardustPrice& price) {
    if (packData::isFull())
        showMessage(text("PackDataProxy_tipPackFull"));
    else if (playerInfo::getEnterPoint() < price.sell)
        showMessage(text("Enchant_tipCrystalShardNoEnough"));
    else
        sendOnce(NetPacketID::kExchangeStardust, [&] { sendRequest(NetPacketID::kExchangeStardust, u32(price.id)); });
}

void ExchangeWindow::receiveExchangePack(native::BuffPacket& packet) {
    constexpr int64_t DONE = 1;
    if (packet.ReadUInt8() != DONE)
        return sayRefused();
    showMessage(text("RJRecharge_Success"));
    updateExchangeBtn();
}

void ExchangeWindow::updateExchangeBtn() {
    int64_t points = playerInfo::getEnterPoint();
    points_->setText(text("Advance_EnterPoint") + std::to_string(points));
    for (auto& [price, button] : buttons_)
        button->setEnabled(price <= points);
}

} // namespace

int64_t segments() { return palaces; }
void setSegments(int64_t passed) { palaces = passed; }

void createExchangeWindow() { openWindow<ExchangeWindow>(); }

} // namespace enchantExchange
