#include "client/offers/superValue/superValueWin.h"

#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/GameString.h"
#include "base/common/ServerTime.h"
#include "base/common/functionIds.h"
#include "base/common/playerInfo.h"
#include "base/kit/countdown.h"
#include "base/kit/entryChanged.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/spend.h"
#include "base/kit/tabRow.h"
#include "base/ui/UiHyperLable.h"
#include "client/items/backpack/traderData.h"
#include "client/offers/eventNew/EventNewWin.h"
#include "client/offers/superValue/PlayerInfo.h"
#include "client/offers/superValue/packetIds.h"
#include "client/offers/superValue/superValueData.h"
#include "native/ZQDataList.h"

namespace {

using superValueData::Offer, superValueData::Place;

// On the window's picture, from its lower left corner.
constexpr Vec2 TITLE{25, 590}, TABS{345, 594}, HEADLINE{496, 552}, LIST{20, 22};
constexpr float WIDTH = 952;
constexpr Size OFFER{WIDTH, 126}, PLACE{WIDTH, 92};
constexpr float OFFERS_HEIGHT = 506, PLACES_HEIGHT = 462, HEADS_Y = 506, ROW_GAP = 4;
constexpr float RANK = 56, HOLDER = 200, PLACE_REWARDS = 330, PICK = 850; // the columns of the ranking

class SuperValueWindow : public ModalWindow {
  public:
    SuperValueWindow();
    void refresh();

  private:
    enum Tab { LimitTime, ChargeRank };
    void showTab(Tab tab);
    void onLimitTime();
    void onChargeRank();
    void addList(float height, Size row);
    void addSale(Node& row, const Offer& offer);

    Tab tab_ = LimitTime;
    Ref<Node> page_ = Node::create();
    Ref<native::ZQDataList> list_;
};

SuperValueWindow::SuperValueWindow()
    : ModalWindow({.frame = "ui/common/bg2.png", .size = {}}) {
    auto plate = engine::Sprite::create("ui/common/title.png");
    putLine(*plate, text("SuperValue_Title"), {plate->width() / 2, plate->height() / 2}, plate->width() - 60,
            FONT_SM_SIZE, ccLYELLOW);
    panel().put(plate, TITLE, {.anchor = {{0, 0}}});
    panel().addChild(page_);
    auto tabs = TabRow::create({{text("SuperValue_LimitTime"), [this] { showTab(LimitTime); }},
                                {text("SuperValue_ChargeRank"), [this] { showTab(ChargeRank); }}});
    panel().put(tabs, TABS);
    tabs->choose(LimitTime);
}

void SuperValueWindow::showTab(Tab tab) {
    tab_ = tab;
    list_ = nullptr;
    refresh();
}

void SuperValueWindow::refresh() {
    const std::optional<Vec2> place = list_ ? std::optional(list_->offset()) : std::nullopt;
    page_->removeAllChildren();
    tab_ == LimitTime ? onLimitTime() : onChargeRank();
    list_->reloadData();
    if (place)
        list_->setOffset(*place);
}

void SuperValueWindow::addList(float height, Size row) {
    list_ = native::ZQDataList::create({WIDTH, height}, row, false);
    page_->put(list_, LIST);
}

// --- Rewards

Ref<Node> iconOf(const Reward& reward) {
    auto cell = rewardIcon(reward);
    if (reward.kind == Reward::Hero)
        cell->onTap([role = reward.id] { PlayerInfo::createWindow(role); });
    return cell;
}

void putRewards(Node& row, const std::vector<Reward>& rewards, Vec2 place) {
    constexpr float STEP = 72, ROOM = 4 * STEP;
    auto strip = Node::create();
    float x = 0;
    for (const Reward& reward : rewards) {
        strip->put(iconOf(reward), {x, 0}, {.anchor = {{0, 0.5F}}});
        x += STEP;
    }
    strip->setScale(std::min(1.0F, ROOM / std::max(STEP, x)));
    row.put(strip, place);
}

// --- Offers

Ref<Node> rowOf(Size size) {
    auto row = native::ZQDataListItem::create();
    row->put(engine::NineSlice::create("ui/common/sudoku15.png", {20, 20, 160, 160}, {WIDTH, size.height - ROW_GAP}),
             {0, 0}, {.anchor = {{0, 0}}});
    return row;
}

void SuperValueWindow::onLimitTime() {
    constexpr float MIDDLE = (OFFER.height - ROW_GAP) / 2, PRICES = 620, ROOM = 190;
    page_->put(HyperLable::create(text("SuperValue_TitleLimitTime")), HEADLINE, {.anchor = {{0.5F, 0.5F}}});
    addList(OFFERS_HEIGHT, OFFER);
    for (const Offer& offer : superValueData::getLimitList()) {
        auto row = rowOf(OFFER);
        putLine(*row, offer.name, {20, MIDDLE}, 200, FONT_SMM_SIZE, ccLYELLOW, {0, 0.5F});
        putRewards(*row, offer.rewards, {236, MIDDLE});
        strikeOut(putLine(*row, format(text("SuperValue_OldPrice"), offer.oldPrice), {PRICES, MIDDLE + 18}, ROOM,
                          FONT_SMM_SIZE, ccGRAY));
        putLine(*row, format(text("SuperValue_NowPrice"), offer.nowPrice), {PRICES, MIDDLE - 18}, ROOM, FONT_SMM_SIZE,
                ccGREEN);
        addSale(*row, offer);
        list_->addDataItem(row);
    }
}

// The button and the time that is left. The page is built again when an offer begins or ends.
void SuperValueWindow::addSale(Node& row, const Offer& offer) {
    constexpr Vec2 BUTTON{828, 74}, TIME{828, 28};
    constexpr float ROOM = 200;
    const int64_t now = ServerTime::getLocalTime(), left = offer.period.end - now;
    const bool isRunning = offer.period.holds(now), isBought = isRunning && offer.isBought;
    auto button =
        LButton::create("ui/common/tongyong1_upSkin.png",
                        {.down = "ui/common/tongyong1_downSkin.png",
                         .disabled = "ui/common/tongyong1_disabledSkin.png",
                         .caption = isBought ? text("SuperValue_Buyed") : text("BusinessmanWindow_tipMenuName1"),
                         .fontSize = FONT_SMM_SIZE});
    button->setEnabled(isRunning && !isBought);
    button->setTapHandler([this, id = offer.id, price = offer.nowPrice] {
        if (canPay(Purse::DragonCoins, price))
            spend({.owner = this,
                   .question = format(text("SuperValue_BuySpend"), price),
                   .price = price,
                   .answer = NetPacketID::kSuperValueBuyID,
                   .send = [id] { superValueData::sendBuy(id); }});
    });
    row.put(button, BUTTON, {.anchor = {{0.5F, 0.5F}}});
    if (isBought || left <= 0) {
        putLine(row, isBought ? text("SuperValue_Buyed") : text("SuperValue_EndTime"), TIME, ROOM, FONT_SMMM_SIZE);
        return;
    }
    auto again = [this] { refresh(); };
    if (isRunning) {
        row.put(Countdown::create(ServerTime::getServerTime() + left, again, text("SuperValue_CDTime"),
                                  {.size = FONT_SMMM_SIZE}),
                TIME, {.anchor = {{0.5F, 0.5F}}});
        return;
    }
    putLine(row, offer.period.text(text("SuperValue_Days"), "%d/%m/%Y"), TIME, ROOM, FONT_SMMM_SIZE);
    row.delay(static_cast<double>(offer.period.start - now), again);
}

// --- The ranking

void onPick(const Place& place) {
    const bool bringsPartner =
        std::ranges::any_of(place.rewards, [](const Reward& reward) { return reward.kind == Reward::Hero; });
    if (bringsPartner && traderData::isHuoBanFull())
        showMessage(text("SuperValue_FullPart"));
    else
        superValueData::sendPick();
}

Ref<Node> placeRow(const Place& place) {
    constexpr float MIDDLE = (PLACE.height - ROW_GAP) / 2;
    constexpr int64_t BEST = 3;
    const Color3 color = place.rank <= BEST ? ccLYELLOW : ccLBLUE;
    auto row = rowOf(PLACE);
    putLine(*row, std::to_string(place.rank), {RANK, MIDDLE}, 60, FONT_SM_SIZE, color);
    putLine(*row, place.holder.empty() ? text("SuperValue_NoOne") : place.holder, {HOLDER, MIDDLE}, 200, FONT_SMM_SIZE,
            color);
    putRewards(*row, place.rewards, {PLACE_REWARDS, MIDDLE});
    const bool isDue = place.isOwn && place.period.isOver(ServerTime::getLocalTime());
    const bool isPicked = isDue && superValueData::getPickRechargeRank();
    auto pick = LButton::create("ui/common/invite_upSkin.png",
                                {.down = "ui/common/invite_downSkin.png",
                                 .disabled = "ui/common/invite_disabledSkin.png",
                                 .caption = isPicked ? text("SuperValue_Picked") : text("SuperValue_Pick"),
                                 .fontSize = FONT_SMM_SIZE});
    pick->setEnabled(isDue && !isPicked);
    pick->setTapHandler([place] { onPick(place); });
    row->put(pick, {PICK, MIDDLE}, {.anchor = {{0.5F, 0.5F}}});
    return row;
}

void SuperValueWindow::onChargeRank() {
    const auto places = superValueData::getRechargeRankList();
    if (!places.empty())
        page_->put(HyperLable::create(places.front().period.text(text("SuperValue_TitleRechargeRank"), "%d/%m")),
                   HEADLINE, {.anchor = {{0.5F, 0.5F}}});
    const std::pair<const std::string&, Vec2> heads[] = {
        {text("SuperValue_ChargeRank"), {RANK, 0.5F}},
        {text("SuperValue_Role"), {HOLDER, 0.5F}},
        {text("SuperValue_Reward"), {PLACE_REWARDS, 0}},
        {text("SuperValue_Pick"), {PICK, 0.5F}},
    };
    for (const auto& [name, at] : heads)
        putLine(*page_, name, {LIST.x + at.x, HEADS_Y}, 110, FONT_SMM_SIZE, ccLYELLOW, {at.y, 0.5F});
    addList(PLACES_HEIGHT, PLACE);
    for (const Place& place : places)
        list_->addDataItem(placeRow(place));
}

Weak<SuperValueWindow> window;

} // namespace

namespace superValueWin {

bool getShowOrHide() {
    const auto start = superValueData::getStartTime(), end = superValueData::getEndTime();
    const int64_t now = ServerTime::getLocalTime();
    return start && *start < now && now < *end;
}

bool getFlash() { return superValueData::getFlashState(); }

void createWindow() {
    superValueData::setFisrtInFalse();
    entryChanged(GEnum::EFunctionId::SuperValueID);
    window = openWindow<SuperValueWindow>();
}

void closeWindow() {
    if (window)
        window->close();
}
const Hears mail(playerInfo::events(), Event::Event_MailOpens, closeWindow);

void refresh() {
    if (window)
        window->refresh();
}

} // namespace superValueWin
