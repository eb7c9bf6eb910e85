#include "client/items/backpack/mysticalTraderLayer.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/common/FunctionConfig.h"
#include "base/common/SoundPlay.h"
#include "base/common/colors.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/common/newFunction.h"
#include "base/globals.h"
#include "base/kit/itemCell.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/restAfterTap.h"
#include "base/kit/spend.h"
#include "base/net/ItemsRequestHandler.h"
#include "base/net/NetPacketID.h"
#include "base/net/sendOnce.h"
#include "base/staticData/commonData.h"
#include "client/items/backpack/traderData.h"
#include "client/items/backpack/windowHead.h"
#include "client/items/model/packAlert.h"
#include "native/ZQDataList.h"

namespace {

using traderData::Purchase;

constexpr int64_t REFRESHING = GEnum::EFunctionConfig::RefeshBlackMarket;
constexpr int PAUSING = 1; // the tag of the pause after free offers were asked for

constexpr Vec2 GOODS{30, 130}, GOODS_TITLE{310, 560}, REFRESH{30, 92}, PAID{30, 42};
constexpr Size CARD{190, 206};
constexpr float CARD_STEP = 194, ROW_STEP = 210;
constexpr size_t PLACES = 6, IN_A_ROW = 3;
constexpr Size BUYERS{345, 504};
constexpr Vec2 BUYERS_PLACE{620, 30}, BUYERS_TITLE{792, 560};
constexpr Color3 GOLD{255, 192, 0}, GREEN{53, 248, 0};

int64_t paidRefreshPrice() {
    constexpr int64_t FACTOR = 10;
    return FACTOR * FunctionConfig::getCostPrice(GEnum::ESystemPrice::MysteriousShopRefresh);
}

bool mayPayForRefresh() {
    constexpr int64_t PAYING = GEnum::EFunctionId::RefreshMarketID_39_VIP3;
    return newFunction::judgePlayerFunction(PAYING) &&
           commonData::getGuideConfigData(PAYING, playerInfo::getVipInfo().vipLevel);
}

class MysticalShop : public LBaseDlg {
  public:
    explicit MysticalShop(int64_t npcId);
    void redraw();
    void redrawBuyers();
    void requestUpdate();
    void updateRefreshTime();

  private:
    void addPaidRefresh();
    Ref<Node> cardOf(const traderData::MysticalRecord& offer);
    Ref<Node> buyerRow(const traderData::MysticalBuyer& buyer);
    void buy(int64_t templateId);

    int64_t npcId_;
    Ref<Node> goods_ = Node::create();
    std::vector<int64_t> offered_; // there: templates by place
    Ref<native::ZQDataList> buyers_;
    Ref<Node> refresh_;
    bool wantsOffers_ = false; // again, after the pause
};

Weak<MysticalShop> shown;

MysticalShop::MysticalShop(int64_t npcId)
    : LBaseDlg("ui/common/bg2.png")
    , npcId_(npcId) {
    Node& panel = bgSprite();
    addTitleAndPurse(panel, "ui/trader/mysticalTrader.png");
    addCloseButton(panel, [this] { free(); });

    putLine(panel, text("MysteriousShopWindow_labRefreshTitle"), GOODS_TITLE, 560, FONT_SM_SIZE, GOLD);
    panel.put(goods_, GOODS);
    updateRefreshTime();
    if (mayPayForRefresh())
        addPaidRefresh();

    putLine(panel, text("MysteriousShopWindow_labLuckRanking"), BUYERS_TITLE, BUYERS.width, FONT_SM_SIZE, GOLD);
    auto frame = engine::NineSlice::create("ui/common/sudoku2.png", {10, 10, 212, 243}, BUYERS);
    buyers_ = native::ZQDataList::create({BUYERS.width, BUYERS.height - 8}, {BUYERS.width, 62}, false);
    buyers_->setVerticalFillOrder(true);
    frame->put(buyers_, {0, 4});
    panel.put(frame, BUYERS_PLACE, {.anchor = {{0, 0}}});
    redraw();
    redrawBuyers();

    setTouchHandler([](const engine::Touch&) {
        packAlert::alertClose();
        return true;
    });
    askAgainWhile(*this, [this] {
        traderData::setPurchase({}); // its answer is lost
        requestUpdate();
    });
    onClean([] {
        FunctionConfig::unregCDPanel(REFRESHING);
        traderData::leaveMysticalShop();
    });
}

void MysticalShop::redraw() {
    goods_->removeAllChildren();
    const auto before = std::exchange(offered_, {});
    if (auto list = traderData::getMysticalBuyListInfo())
        for (auto& offer : list->goodInfoTab) {
            const size_t place = offered_.size();
            if (place >= PLACES)
                break;
            float row = place < IN_A_ROW ? 1 : 0;
            goods_->put(cardOf(offer), {static_cast<float>(place % IN_A_ROW) * CARD_STEP, row * ROW_STEP});
            offered_.push_back(offer.wuPingTempleId);
        }
    if (!before.empty() && offered_ != before)
        restButtonsIn(bgSprite()); // also the one that would pay for others
}

void MysticalShop::redrawBuyers() {
    buyers_->removeAll();
    for (auto& buyer : traderData::getMysticalBuyRecord())
        buyers_->addDataItem(buyerRow(buyer));
    buyers_->reloadData();
}

// --- What there is

Ref<Node> MysticalShop::cardOf(const traderData::MysticalRecord& offer) {
    auto card = engine::Sprite::create("ui/trader/mysticalItem_background.png");
    card->setAnchor({0, 0});
    int64_t id = offer.wuPingTempleId;
    auto good = packData::getGoodTemple(id);
    if (!good)
        return card;
    float middle = CARD.width / 2;
    auto cell = ItemCell::create({.icon = iconOf(good->iconId), .border = good->border, .count = good->stackUpper});
    cell->setTapHandler([this, id, &cell = *cell] {
        auto& good = *packData::getGoodTemple(id);
        if (auto tip = packData::getGoodInfo(good, {.goodCount = good.stackUpper})) {
            tip->price = traderData::mysticalPrice(id);
            packAlert::btnAlertFun(*tip, bgSprite(), cell.toScreen().apply({cell.width(), cell.height()}));
        }
    });
    card->put(cell, {middle - cell->width() / 2, 112});
    putLine(*card, good->goodName, {middle, 95}, CARD.width - 20, FONT_SMM_SIZE,
            GEnum::colorOf(GEnum::QualityColor, good->quality));
    putLine(*card, text("MysteriousShopWindow_labPrice") + std::to_string(traderData::mysticalPrice(id)), {middle, 70},
            CARD.width - 20, FONT_SMM_SIZE, GOLD);
    if (offer.isBuyed) {
        putLine(*card, text("MysteriousShopWindow_labBuyInfo"), {middle, 34}, CARD.width - 20, FONT_SMM_SIZE, GREEN);
        return card;
    }
    auto button = LButton::create("ui/common/smallBtn_upSkin.png", {.down = "ui/common/smallBtn_downSkin.png",
                                                                    .disabled = "ui/common/smallBtn_disabled.png",
                                                                    .caption = text("MysteriousShopWindow_butBuy")});
    button->setTapHandler([this, id] { buy(id); });
    card->put(button, {middle - button->width() / 2, 11});
    return card;
}

void MysticalShop::buy(int64_t templateId) {
    packAlert::alertClose();
    if (packData::isFull())
        return showMessage(text("PackDataProxy_tipPackFull"));
    if (!canPay(Purse::Gold, traderData::mysticalPrice(templateId)))
        return;
    int64_t npcId = traderData::getMysticalBuyListInfo()->npcId;
    auto npc = commonData::getNpcInfoByID(npcId);
    sendOnce({NetPacketID::kItemsInventoryChangeID, NetPacketID::kBuyGoodID}, [&] { // the latter is a refusal
        traderData::setPurchase({Purchase::Mystical, templateId});
        ItemsRequestHandler::SendBuyGoodPacket(npc ? npc->type.value_or(0) : 0, npcId, templateId);
    });
}

Ref<Node> MysticalShop::buyerRow(const traderData::MysticalBuyer& buyer) {
    auto row = native::ZQDataListItem::create();
    auto name = engine::Label::create(buyer.roleName, {.size = FONT_SMM_SIZE});
    name->setColor(GOLD);
    row->put(name, {14, 44}, {.anchor = {{0, 0.5F}}});
    row->put(engine::Label::create(text("MysteriousShopWindow_labInfo"), {.size = FONT_SMM_SIZE}),
             {22 + name->width(), 44}, {.anchor = {{0, 0.5F}}});
    if (auto good = packData::getGoodTemple(buyer.wuPingTempleId)) {
        auto what = engine::Label::create(good->goodName, {.size = FONT_SMM_SIZE});
        what->setColor(GEnum::colorOf(GEnum::QualityColor, good->quality));
        row->put(what, {14, 18}, {.anchor = {{0, 0.5F}}});
    }
    return row;
}

// --- New offers

void MysticalShop::addPaidRefresh() {
    auto words = HyperLable::create(format(text("MysteriousShopWindow_labRefresh"), paidRefreshPrice()));
    bgSprite().put(words, PAID, {.anchor = {{0, 0}}});
    auto button = LButton::create("ui/trader/refresh_upSkin.png", {.down = "ui/trader/refresh_downSkin.png",
                                                                   .caption = text("MysteriousShopWindow_butRefresh")});
    button->setTapHandler([this](LButton& button) {
        restAfterTap(button); // what is free now would be paid for by a double tap
        packAlert::alertClose();
        const auto* list = traderData::getMysticalBuyListInfo();
        if (!list) // it was lost on its way, and costs nothing
            return requestUpdate();
        if (bgSprite().hasAction(PAUSING) && FunctionConfig::getRemainCD(REFRESHING) == 0) // free ones are on their way
            return;
        spend({.price = paidRefreshPrice(), .answer = NetPacketID::kMysticalTraderID, .send = [npc = list->npcId] {
                   ItemsRequestHandler::SendMysticalTraderPacket(npc, true);
               }});
    });
    bgSprite().put(button, {GOODS.x + 3 * CARD_STEP - button->width(), PAID.y - 8});
}

void MysticalShop::updateRefreshTime() {
    if (refresh_)
        refresh_->removeFromParent();
    FunctionConfig::unregCDPanel(REFRESHING);
    refresh_ = Node::create();
    auto words = engine::Label::create(text("MysteriousShopWindow_labRefreshTip"), {.size = FONT_SMM_SIZE});
    refresh_->put(words, {0, 0}, {.anchor = {{0, 0}}});
    if (auto panel = FunctionConfig::regCDPanel(REFRESHING, "", [this](int64_t) { requestUpdate(); }))
        refresh_->put(panel, {words->width() + 10, 0});
    bgSprite().put(refresh_, REFRESH);
}

// The server may answer with a time that is over already: it is asked again only after a pause.
void MysticalShop::requestUpdate() {
    constexpr double PAUSE = 5;
    if (bgSprite().hasAction(PAUSING)) {
        wantsOffers_ = true;
        return;
    }
    wantsOffers_ = false;
    bgSprite().runAction(act::sequence(act::delay(PAUSE), act::call([this] {
                                           if (wantsOffers_)
                                               delay(0, [this] { requestUpdate(); });
                                       })),
                         PAUSING);
    const auto* list = traderData::getMysticalBuyListInfo();
    ItemsRequestHandler::SendMysticalTraderPacket(list ? list->npcId : npcId_, false);
}

const Hears refreshing(playerInfo::events(), std::to_string(REFRESHING), [] {
    using namespace mysticalTraderLayer;
    FunctionConfig::getRemainCD(REFRESHING) == 0 ? requestUpdate() : updateRefreshTime();
});

} // namespace

namespace mysticalTraderLayer {

void pushScene(int64_t npcId) {
    SoundPlay::sceneSoundEffect(6);
    openDialog(shown, npcId);
}

void redraw() {
    if (shown)
        shown->redraw();
}

void redrawBuyers() {
    if (shown)
        shown->redrawBuyers();
}

void requestUpdate() {
    if (shown)
        shown->requestUpdate();
}

void updateRefreshTime() {
    if (shown)
        shown->updateRefreshTime();
}

} // namespace mysticalTraderLayer
