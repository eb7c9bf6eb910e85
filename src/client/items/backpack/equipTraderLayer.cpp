#include "client/items/backpack/equipTraderLayer.h"

#include "base/common/GEnum.h"
#include "base/common/SoundPlay.h"
#include "base/common/colors.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/itemCell.h"
#include "base/kit/readWhile.h"
#include "base/kit/spend.h"
#include "base/kit/tabRow.h"
#include "base/net/ItemsRequestHandler.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/commonData.h"
#include "client/items/backpack/InventoryScreen.h"
#include "client/items/backpack/openInventory.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/items/backpack/traderData.h"
#include "client/items/backpack/windowHead.h"
#include "client/items/model/packAlert.h"
#include "native/ZQDataList.h"

namespace {

using traderData::Purchase;

constexpr Size GOODS{413, 488};
constexpr float ARROW_BAND = 16, ROWS = 5;
constexpr Size ROW{GOODS.width, (GOODS.height - 2 * ARROW_BAND) / ROWS};
enum Tab { Offers, Sold };
constexpr Color3 GOLD_COLOR{255, 192, 0};

struct Ware { // a row: an offer, or something to be bought back
    int64_t id = 0;
    GoodRecord good;
    int64_t moneyType = 0;
    int64_t price = 0;
};

std::vector<Ware> waresOf(Tab tab) {
    constexpr int64_t GOLD = 1;
    std::vector<Ware> wares;
    if (tab == Sold)
        for (auto& [id, good] : traderData::getBackBuyListInfo())
            wares.push_back({id, good, GOLD, traderData::getGoodsPrice(good)});
    else
        for (auto& [id, offer] : traderData::getCommodityListInfo().goodInfoTab)
            wares.push_back({id, {offer.wuPingTempleId, offer.goodCount}, offer.moneyType, offer.price});
    return wares;
}

class Merchant : public InventoryScreen {
  public:
    Merchant();
    void showTab(Tab tab, int page);
    void redrawSold();

  protected:
    Node* targetAt(Vec2 screenPoint) override;
    void tapped(Node& target) override;
    void doubleTapped(gameItem& item) override { sell(item.getID()); }
    bool dropped(gameItem& item, Vec2 screenPoint) override;

  private:
    void addTabs();
    void fill(Tab tab, int page);
    Ref<Node> rowOf(const Ware& ware);
    void showArrows();
    void showTip(const Ware& ware, const ItemCell& cell);
    void buy(const Ware& ware);
    bool sell(int64_t itemId); // false, and the reason on the screen, for what no merchant buys

    Ref<Node> goods_;
    Ref<TabRow> tabs_;
    Ref<native::ZQDataList> list_;
    Ref<Node> up_, down_;
    Tab tab_ = Offers;
    int pages_[2] = {1, 1}; // where each was left
};

Weak<Merchant> shown;

const char* titleOf(int64_t npcType) {
    switch (npcType) {
    case GEnum::ENpcType::eEquipmentMerchant:
        return "ui/trader/equipTrader.png";
    case GEnum::ENpcType::eCurrencyMerchant:
        return "ui/trader/huiZhangTrader.png";
    default:
        return "ui/trader/daoJuTrader.png";
    }
}

Merchant::Merchant() {
    addTitleAndPurse(panel(), titleOf(traderData::npcTypeOf(traderData::getCommodityListInfo().npcId)));
    addCloseButton(panel(), equipTraderLayer::popScene);
    addTabs();
    addPackButtons(equipTraderLayer::popScene);
    showTab(Offers, 1);

    readWhile(*this, NetPacketID::kArrangeInventoryID, packReceive::receiveArrangeInventory);
    readWhile(*this, NetPacketID::kMoveItemsID, packReceive::receiveMoveItems);
    readWhile(*this, NetPacketID::kSellGoodID, packReceive::receiveSellGood);
    readWhile(*this, NetPacketID::kBackBuyGoodID, packReceive::receiveBackBuyGood);
    readWhile(*this, NetPacketID::kBackBuyListID, [this](BuffPacket&) { redrawSold(); });
    askAgainWhile(*this, [] { ItemsRequestHandler::SendBackBuyListPacket(traderData::getCommodityListInfo().npcId); });
    onClean([] { traderData::setPurchase({}); });
}

void Merchant::addTabs() {
    goods_ = engine::Sprite::create("ui/trader/trader_background.png");
    panel().put(goods_, {LEFT, BOTTOM}, {.anchor = {{0, 0}}});
    up_ = engine::Sprite::create("ui/trader/up.png");
    down_ = engine::Sprite::create("ui/trader/down.png");
    goods_->put(up_, {GOODS.width / 2, GOODS.height - ARROW_BAND / 2});
    goods_->put(down_, {GOODS.width / 2, ARROW_BAND / 2});

    auto show = [this](Tab tab) {
        return [this, tab] {
            packAlert::alertClose();
            fill(tab, pages_[tab]);
        };
    };
    tabs_ = TabRow::create(
        {{text("BusinessmanWindow_tbBusiness"), show(Offers)}, {text("BusinessmanWindow_tbRepurchase"), show(Sold)}},
        shopTabs());
    panel().put(tabs_, {LEFT, BOTTOM + GOODS.height});
}

// --- Offers and what was sold

void Merchant::showTab(Tab tab, int page) {
    tabs_->mark(tab);
    fill(tab, page);
}

void Merchant::redrawSold() {
    if (tab_ == Sold)
        fill(Sold, list_->getPageIndex());
}

void Merchant::fill(Tab tab, int page) {
    if (list_) {
        pages_[tab_] = list_->getPageIndex();
        list_->removeFromParent();
    }
    tab_ = tab;
    list_ = native::ZQDataList::create({ROW.width, ROW.height * ROWS}, ROW, true);
    list_->setVerticalFillOrder(true);
    for (const Ware& ware : waresOf(tab))
        list_->addDataItem(rowOf(ware));
    if (list_->items().empty())
        list_->put(engine::Label::create(text("BusinessmanWindow_nothingSold"), {.size = FONT_SMM_SIZE}, GOODS * 0.8F,
                                         engine::Align::Center, engine::VerticalAlign::Center),
                   {GOODS.width / 2, GOODS.height / 2});
    goods_->put(list_, {0, ARROW_BAND});
    list_->openAt(page);
    list_->addEventPageLoad([this](int) { showArrows(); });
    list_->reloadData();
    showArrows();
}

void Merchant::showArrows() {
    up_->setVisible(list_->getPageIndex() > 1);
    down_->setVisible(list_->getPageIndex() < list_->pageCount());
}

Ref<Node> Merchant::rowOf(const Ware& ware) {
    constexpr float TEXT_X = 98, TEXT_WIDTH = 172, GAP = 6;
    auto row = native::ZQDataListItem::create();
    auto good = packData::getGoodTemple(ware.good.wuPingTempleId);
    if (!good)
        return row;
    auto cell = ItemCell::create({.icon = iconOf(good->iconId), .border = good->border, .count = ware.good.goodCount});
    cell->setTapHandler([this, ware, &cell = *cell] { showTip(ware, cell); });
    row->put(cell, {10, 6});

    auto name = engine::Label::create(good->goodName, {.size = FONT_SMM_SIZE}, {TEXT_WIDTH, 0}, engine::Align::Left);
    name->setColor(GEnum::colorOf(GEnum::QualityColor, good->quality));
    auto price = engine::Label::create(traderData::moneyName(ware.moneyType) + " " + std::to_string(ware.price),
                                       {.size = FONT_SMM_SIZE});
    price->setColor(GOLD_COLOR);
    price->setScale(std::min(1.0F, (TEXT_WIDTH - GAP) / price->width()));
    float foot = (ROW.height - name->height() - price->height()) / 2; // of both together
    row->put(price, {TEXT_X, foot}, {.anchor = {{0, 0}}});
    row->put(name, {TEXT_X, foot + price->height()}, {.anchor = {{0, 0}}});

    auto button = LButton::create(
        "ui/common/advance_upSkin.png",
        {.down = "ui/common/advance_downSkin.png",
         .caption = text(tab_ == Sold ? "BusinessmanWindow_tipMenuName2" : "BusinessmanWindow_tipMenuName1")});
    button->setTapHandler([this, ware] { buy(ware); });
    row->put(button, {ROW.width - button->width() - 10, (ROW.height - button->height()) / 2});
    return row;
}

void Merchant::showTip(const Ware& ware, const ItemCell& cell) {
    auto tip = packData::getGoodInfo(*packData::getGoodTemple(ware.good.wuPingTempleId), ware.good);
    if (!tip)
        return;
    tip->price = ware.price;
    tip->moneyType = ware.moneyType;
    packAlert::btnAlertFun(*tip, panel(), cell.toScreen().apply({cell.width(), cell.height()}));
}

// --- Trading

bool canPayFor(const Ware& ware) {
    constexpr int64_t COINS = 0, GOLD = 1;
    if (ware.moneyType == COINS || ware.moneyType == GOLD)
        return canPay(ware.moneyType == GOLD ? Purse::Gold : Purse::DragonCoins, ware.price);
    if (packData::getAllTempleToCount()[ware.moneyType] >= ware.price) // badges are items
        return true;
    showMessage(traderData::getHuiZhangTip(ware.moneyType));
    return false;
}

void Merchant::buy(const Ware& ware) {
    packAlert::alertClose();
    if (packData::isFull()) {
        showMessage(text("PackDataProxy_tipPackFull"));
        return;
    }
    if (!canPayFor(ware))
        return;
    if (tab_ == Sold) {
        sendOnce({NetPacketID::kBackBuyGoodID, NetPacketID::kBuyGoodID}, [&] {
            traderData::setPurchase({Purchase::BuysBack, ware.good.wuPingTempleId});
            ItemsRequestHandler::SendBackBuyGoodPacket(ware.id);
        });
        return;
    }
    constexpr int64_t FIRST_RECIPE = 4118, LAST_RECIPE = 4120; // many are bought at once: the page stays
    bool isRecipe = ware.good.wuPingTempleId >= FIRST_RECIPE && ware.good.wuPingTempleId <= LAST_RECIPE;
    sendOnce({NetPacketID::kItemsInventoryChangeID, NetPacketID::kBuyGoodID}, [&] { // the latter is a refusal
        traderData::setPurchase({Purchase::Buys, ware.good.wuPingTempleId, !isRecipe});
        auto& list = traderData::getCommodityListInfo();
        ItemsRequestHandler::SendBuyGoodPacket(list.npcType, list.npcId, ware.id);
    });
}

bool Merchant::sell(int64_t itemId) {
    packAlert::alertClose();
    std::string refusal = traderData::refusesToBuy(itemId);
    if (refusal.empty())
        ItemsRequestHandler::SendSellGoodPacket(itemId);
    else
        showMessage(refusal);
    return refusal.empty();
}

Node* Merchant::targetAt(Vec2 point) { return goods_->holds(point) ? nullptr : InventoryScreen::targetAt(point); }

void Merchant::tapped(Node& target) {
    auto& cell = static_cast<gameItem&>(target);
    int64_t id = cell.getID();
    auto* item = packData::getPackItem(id);
    auto tip = item ? packData::getGoodInfo(*packData::getGoodTemple(item->wuPingTempleId), *item) : std::nullopt;
    if (!tip)
        return;
    tip->price = traderData::getGoodsPrice(*item);
    tip->buttonTab = {{text("PackWindow_tipMenuName5"),
                       [this, id] {
                           packAlert::alertClose();
                           showMessage(text("BusinessmanWindow_tipBuyTiXing"),
                                       {.owner = this, .confirm = [this, id] { sell(id); }});
                       }},
                      {text("PackWindow_tipMenuName6"), [id] { rolePackLayer::goodDiuQiTiXing(id); }}};
    packAlert::btnAlertFun(*tip, panel(), packAlert::getWordPos(cell));
}

bool Merchant::dropped(gameItem& item, Vec2 point) {
    if (goods_->holds(point))
        return sell(item.getID());
    gameItem* target = pack().cellAt(point);
    if (!target || target == &item)
        return false;
    ItemsRequestHandler::SendkMoveItemsPacket(
        {Inventory::Bag, item.getItemPos(), item.getID()},
        {Inventory::Bag, target->getItemPos(), target->getHasItem() ? target->getID() : 0});
    target->removeItem();
    return true;
}

} // namespace

namespace equipTraderLayer {

void requestScene(int64_t npcId) {
    auto npc = commonData::getNpcInfoByID(npcId);
    int64_t type = npc && npc->type ? *npc->type : traderData::npcTypeOf(npcId);
    askServer(
        NetPacketID::kBackBuyListID,
        [npcId, type] {
            ItemsRequestHandler::SendCommodityListPacket(npcId, type);
            ItemsRequestHandler::SendBackBuyListPacket(npcId);
        },
        [](BuffPacket&) { pushScene(); });
}

void pushScene() {
    if (shown)
        popScene();
    SoundPlay::sceneSoundEffect(6);
    auto screen = engine::make<Merchant>();
    shown = screen.get();
    openInventory::show(screen);
}

void popScene() {
    packAlert::alertClose();
    if (shown)
        shown->free();
}

void showSold() {
    constexpr int LAST = 999;
    if (shown)
        shown->showTab(Sold, LAST);
}

void redrawSold() {
    if (shown)
        shown->redrawSold();
}

} // namespace equipTraderLayer
