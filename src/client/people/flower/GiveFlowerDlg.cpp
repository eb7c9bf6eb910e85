#include "client/people/flower/GiveFlowerDlg.h"

#include "base/UiFrame/LButton.h"
#include "base/common/FunctionConfig.h"
#include "base/common/ServerTime.h"
#include "base/common/colors.h"
#include "base/common/limitIds.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/spend.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/characterTables.h"
#include "base/ui/UiHyperLable.h"
#include "client/people/chat/chatScene.h"
#include "client/people/flower/FlowerDlg.h"
#include "client/people/flower/flowerRecords.h"

#include <array>

namespace GiveFlowerDlg {

namespace {

using GEnum::EFunctionConfig::GiveFlower;

struct Offer {
    int64_t id;
    int64_t flowers;
    Purse purse;
    int64_t costValue;
    int64_t prestige; // that the giver wins
    const char* image;
    Color3 color;

    std::string flowerNum() const { return format(text("Flower_JiDuoHua"), flowers); }
    std::string cost() const {
        return format(purse == Purse::Gold ? text("Flower_CostJinBi") : text("Flower_CostLongBi"), costValue);
    }
    std::string reward() const { return format(text("Flower_HuoDeShengWang"), prestige); }
};

// The largest bouquet is cheaper at the weekend, as the server's zone has it.
std::array<Offer, 3> getFlowerArr() {
    constexpr int SATURDAY = 6, SUNDAY = 0;
    const int today = ServerTime::zoneDate().tm_wday;
    const bool isWeekend = today == SATURDAY || today == SUNDAY;
    return {{{0, 1, Purse::Gold, 1000, 10, "ui/flower/one.png", {0, 174, 239}},
             {1, 9, Purse::DragonCoins, 9, 20, "ui/flower/nine.png", {159, 6, 161}},
             {2, 99, Purse::DragonCoins, isWeekend ? 69 : 99, 520, "ui/flower/ninetynine.png", {237, 27, 27}}}};
}

// --- What the player is told once the server has counted his gift

struct Given {
    int64_t remaining; // gifts of today, before it
    std::string tip;
};
std::optional<Given> given;
const ForgetsPlayer forgets([] { given.reset(); });
const Hears counted(playerInfo::events(), std::to_string(GiveFlower), [] {
    if (given && FunctionConfig::getRemainCount(GiveFlower) < given->remaining)
        showMessage(std::exchange(given, std::nullopt)->tip);
});

// --- The dialog

constexpr float ROW_HEIGHT = 160, LEFT = 30, BOTTOM = 30, OFFERS_WIDTH = 500, GAP = 16;
constexpr Size DIALOG{980, 580};

class Dialog : public ModalWindow {
  public:
    Dialog(int64_t playerId, const std::string& name, int64_t templateId)
        : ModalWindow({.title = text("flowerwindowtitle"), .size = DIALOG})
        , playerId_(playerId)
        , name_(name) {
        float y = BOTTOM + 3 * ROW_HEIGHT;
        for (const Offer& offer : getFlowerArr())
            addOffer(offer, y -= ROW_HEIGHT);
        addReceiver(templateId);
        chatScene::setTextInputState(false);
        onClose([] { chatScene::setTextInputState(true); });
        askWhile(*this, [playerId] {
            FlowerDlg::sendFindFlowerRanking();
            FlowerDlg::sendFindFlower(playerId);
        });
    }

  private:
    void addOffer(const Offer& offer, float y);
    void addReceiver(int64_t templateId);
    void give(const Offer& offer);

    int64_t playerId_;
    std::string name_;
};

void Dialog::addOffer(const Offer& offer, float y) {
    constexpr float TEXT = 150, ROOM = 190;
    auto row = engine::NineSlice::create("ui/common/sudoku3.png", {10, 10, 31, 31}, {OFFERS_WIDTH, ROW_HEIGHT - 8});
    panel().put(row, {LEFT, y}, {.anchor = {{0, 0}}});
    const float middle = row->height() / 2;
    auto image = engine::Sprite::create(offer.image);
    image->setScale(0.9F);
    row->put(image, {76, middle});
    putLine(*row, offer.flowerNum(), {TEXT, middle + 36}, ROOM, FONT_SM_SIZE, offer.color, {0, 0.5F});
    putLine(*row, offer.reward(), {TEXT, middle}, ROOM, FONT_SMM_SIZE, ccWHITE, {0, 0.5F});
    putLine(*row, offer.cost(), {TEXT, middle - 36}, ROOM, FONT_SMM_SIZE, ccLYELLOW, {0, 0.5F});

    auto send = LButton::create("ui/common/smallBtn_upSkin.png", {.down = "ui/common/smallBtn_downSkin.png",
                                                                  .disabled = "ui/common/smallBtn_disabled.png",
                                                                  .caption = text("Flower_send")});
    send->setTapHandler([this, offer] { give(offer); });
    send->setEnabled(offer.purse == Purse::Gold || playerInfo::getVipInfo().vipLevel >= 1);
    row->put(send, {row->width() - send->width() - 20, middle - send->height() / 2});
}

void Dialog::addReceiver(int64_t templateId) {
    constexpr float X = LEFT + OFFERS_WIDTH + GAP, WIDTH = DIALOG.width - LEFT - X, HEAD = 84;
    constexpr float TOP = BOTTOM + 3 * ROW_HEIGHT - 8;
    const auto* role = commonData::getRoleInfo(templateId);
    if (role) {
        auto head = engine::Sprite::create(format("headIco/%d.png", role->headImageId));
        head->setScale(HEAD / head->height());
        panel().put(head, {X + HEAD / 2, TOP - HEAD / 2});
    }
    putLine(panel(), name_, {X + HEAD + 14, TOP - HEAD / 2}, WIDTH - HEAD - 14, FONT_SM_SIZE,
            GEnum::colorOf(GEnum::QualityColor, role ? role->quality : 0), {0, 0.5F});
    panel().put(flowerRecords(playerId_, {WIDTH, TOP - BOTTOM - HEAD - GAP}), {X, BOTTOM});
}

void Dialog::give(const Offer& offer) {
    if (FunctionConfig::getRemainCount(GiveFlower) <= 0) // whatever he has in his purse, or would buy for it
        return showMessage(text("Flower_MeiTianZhiSongYiChi"));
    const std::string question =
        format(text("Flower_ShiFouHuaFeiZengShong"), offer.cost(), plain(name_), offer.flowerNum());
    spend({.owner = this,
           .question = question,
           .purse = offer.purse,
           .price = offer.costValue,
           .answer = NetPacketID::kPlayerAbilityID,
           .send = [this, offer] {
               given = {FunctionConfig::getRemainCount(GiveFlower),
                        format(text("Flower_SuccessTip"), offer.flowerNum(), offer.reward())};
               chatScene::requestGiveFlower(playerId_, offer.id);
               close();
           }});
}

Weak<Dialog> shown;

} // namespace

void giveFriendFlower(int64_t playerId, const std::string& name, int64_t templateId) {
    BtnClose2();
    shown = openWindow<Dialog>(playerId, name, templateId);
}

void BtnClose2() {
    if (shown)
        shown->close();
}

} // namespace GiveFlowerDlg
