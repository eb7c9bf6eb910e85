// The storefront of publisher RUV: what his own service sells, after two doors to the rewards for a recharge.
#include "base/UiFrame/LProgressAnimation.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "base/ui/UiHyperLable.h"
#include "client/channels/noInterface/storefrontTable.h"
#include "client/offers/storefronts/StorefrontWindow.h"
#include "client/offers/vip/MenuFeedback.h"
#include "client/offers/vip/MenuFirstBag.h"
#include "native/ZQDataList.h"
#include "native/phone.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace {

using Json = nlohmann::ordered_json;

constexpr const char* SHELL = "com/ruv/morvessa/ruv/GameAction";
constexpr Size TILE{312, 159};

struct Item {
    int64_t id = 0;
    int64_t point = 0, freePrice = 0; // dragon coins, and those on top
    std::string price;                // with its currency
    std::string memo;                 // about those on top
};

std::string textOf(const Json& item, const char* member) {
    const auto value = item.find(member);
    return value == item.end() ? "" : value->is_string() ? value->get<std::string>() : value->dump();
}
int64_t numberOf(const Json& item, const char* member) { return FormatValue(textOf(item, member)).whole(); }

// The dearest first, as its numbers rise.
std::vector<Item> itemsOf(const Json& answer) {
    std::vector<Item> items;
    if (const auto told = answer.find("items"); told != answer.end() && told->is_structured())
        for (const Json& item : *told)
            if (item.is_object())
                items.push_back({.id = numberOf(item, "id"),
                                 .point = numberOf(item, "point"),
                                 .freePrice = numberOf(item, "freePrice"),
                                 .price = textOf(item, "price"),
                                 .memo = textOf(item, "memo")});
    std::ranges::stable_sort(items, std::greater(), &Item::id);
    return items;
}

void RUVrechargeCallback(const std::string& text) {
    const Json answer = Json::parse(text, nullptr, false);
    if (!answer.is_object() || textOf(answer, "status") != "0")
        return;
    sendRequest(NetPacketID::kUpdatePlayerDragonCoinID, u8(0));
    showMessage(answer.contains("msg") ? plain(textOf(answer, "msg")) : "0");
}

// --- The window

class RuvWindow : public StorefrontWindow {
  public:
    RuvWindow();
    void showGoodsList(const std::vector<Item>& items);

  private:
    Ref<LButton> createTile(std::function<void()> tapped);
    Ref<LButton> createDoor(const char* picture, bool isDone, void (*open)());
    Ref<LButton> createItem(const Item& item);
    void onRUVBuyItem(const Item& item);

    bool btnSelectState_ = false; // a purchase has just begun
    Weak<native::ZQDataList> list_;
};
Weak<RuvWindow> window;

RuvWindow::RuvWindow()
    : StorefrontWindow("ui/common/sweepDialogTitle_background.png") {
    constexpr Vec2 COINS{40, 40}, SUPPORT{890, 40};
    constexpr float ROOM = 500;
    addCoins(COINS, ROOM);
    auto support = LButton::create("ui/common/invite_upSkin.png",
                                   {.down = "ui/common/invite_downSkin.png", .caption = text("RUV_label9")});
    support->setTapHandler([] {
        if (isAndroid())
            native::phone::callAndroid(SHELL, "showService", {[](const std::string&) {}});
    });
    panel().put(support, SUPPORT, {.anchor = {{0.5F, 0.5F}}});
}

void RuvWindow::showGoodsList(const std::vector<Item>& items) {
    constexpr size_t IN_A_ROW = 3;
    constexpr Size VIEW{950, 480}, ROW{950, 160};
    constexpr Vec2 PLACE{21, 78};
    std::vector<Ref<LButton>> tiles{
        createDoor("ui/login/ruvlogin/firstBag.png", !MenuFirstBag::isShowFirstPackage(), MenuFirstBag::createWindow),
        createDoor("ui/login/ruvlogin/feedBack.png", MenuFeedback::isReceivedNull(), MenuFeedback::createWindow)};
    for (const Item& item : items)
        tiles.push_back(createItem(item));

    auto list = native::ZQDataList::create(VIEW, ROW, true);
    list->setVerticalFillOrder(true);
    Ref<native::ZQDataListItem> row;
    for (size_t i = 0; i < tiles.size(); ++i) {
        if (i % IN_A_ROW == 0) {
            row = native::ZQDataListItem::create();
            row->setContentSize(ROW);
            list->addDataItem(row);
        }
        row->put(tiles[i], {TILE.width * static_cast<float>(i % IN_A_ROW), 0}, {.anchor = {{0, 0}}});
    }
    list->reloadData();
    if (list_) // a window opened before this one has asked, too
        list_->removeFromParent();
    list_ = list;
    panel().put(list, PLACE, {.anchor = {{0, 0}}});
}

Ref<LButton> RuvWindow::createTile(std::function<void()> tapped) {
    auto tile =
        LButton::create("ui/login/ruvlogin/buttom_upSkin.png", {.down = "ui/login/ruvlogin/buttom_downSkin.png"});
    tile->setTapHandler(std::move(tapped));
    return tile;
}

Ref<LButton> RuvWindow::createDoor(const char* picture, bool isDone, void (*open)()) {
    constexpr Vec2 MARK{TILE.width - 52, TILE.height - 28};
    auto tile = createTile([this, open] {
        close();
        open();
    });
    tile->put(engine::Sprite::create(picture), {TILE.width / 2, TILE.height / 2}, {.z = 2});
    if (isDone) {
        tile->put(engine::Sprite::create("ui/login/ruvlogin/received.png"), MARK, {.z = 3});
        tile->setEnabled(false);
    }
    return tile;
}

Ref<LButton> RuvWindow::createItem(const Item& item) {
    constexpr int64_t NEWEST = 1200; // coins
    constexpr float X = 208, ROOM = 186;
    auto tile = createTile([this, item] { onRUVBuyItem(item); });
    auto words = Node::create();
    tile->addChild(words, 2);
    words->put(engine::Sprite::create("ui/vip/gold/1.png"), {60, 80});
    if (item.point == NEWEST)
        words->put(engine::Sprite::create("ui/login/ruvlogin/new.png"), {38, TILE.height - 26});
    if (!item.memo.empty()) {
        auto& base = putLine(*words, std::to_string(item.point) + " " + text("Common_moneyType0"), {X, 134}, ROOM,
                             FONT_SMMM_SIZE, ccGRAY);
        strikeOut(base);
        std::string memo = item.memo;
        std::ranges::replace(memo, '$', '%');
        putLine(*words, memo, {X, 66}, ROOM, FONT_SMMM_SIZE, ccGREEN);
    }
    putLine(*words, std::to_string(item.point + item.freePrice), {X, 100}, ROOM, FONT_BIG_SIZE, ccLYELLOW);
    putLine(*words, item.price, {X, 30}, ROOM, FONT_DEF_SIZE);
    return tile;
}

// The phone's pay screen takes a moment: a second tap would pay twice.
void RuvWindow::onRUVBuyItem(const Item& item) {
    if (btnSelectState_ || !isAndroid())
        return;
    btnSelectState_ = true;
    delay(1, [this] { btnSelectState_ = false; });
    native::phone::callAndroid(
        SHELL, "showPay",
        {std::to_string(playerInfo::getServerID()), std::to_string(item.id), [](const std::string& answer) {
             if (window)
                 window->btnSelectState_ = false;
             RUVrechargeCallback(answer);
         }});
}

// --- Opening

void getGoodsCallback(const std::string& text) {
    clearProgressAnimation();
    const Json answer = Json::parse(text, nullptr, false);
    const bool isDelivered = answer.is_object() && textOf(answer, "status") == "1";
    if (!isDelivered)
        showMessage(::text("IDS_NO_ANSWER")); // he need not log in again for it
    if (window)
        window->showGoodsList(isDelivered ? itemsOf(answer) : std::vector<Item>());
}

void rechargeWindow() {
    window = openWindow<RuvWindow>();
    if (!isAndroid())
        return;
    showProgressAnimation();
    native::phone::callAndroid(SHELL, "showPaymentItems", {getGoodsCallback});
}

const StorefrontEntry entry({"RUV"}, rechargeWindow, StorefrontEntry::BySetting);

} // namespace
