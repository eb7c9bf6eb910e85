#include "client/city/signPics/handTouch.h"

#include "base/UiFrame/LButton.h"
#include "base/common/FunctionConfig.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/common/newhandGuide.h"
#include "base/globals.h"
#include "base/kit/entryChanged.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/spend.h"
#include "base/lib/libAnimation.h"
#include "base/net/NetPacketID.h"
#include "base/net/PlayerDataRequestHandler.h"
#include "base/staticData/Table.h"
#include "base/ui/UiHyperLable.h"

namespace handTouch {

namespace {

using GEnum::EFunctionConfig::DianJinShou;
using GEnum::EFunctionId::GoldenTouchID_10;

constexpr Size PANEL{620, 320};
constexpr int64_t BATCH = 10, VIP_FOR_BATCH = 6;

Table<tables::Amount, AmountsById> goldByLevel{"dianjinshou.csv",
                                               {{"mv2_level"}, {"mv2_jinbi", &tables::Amount::value}}};

int64_t usesToday() { return std::max<int64_t>(0, FunctionConfig::getHandUsedCount(DianJinShou)); }
int64_t goldOfOne() { return goldAt(playerInfo::getExpLevel()); }

struct Offer {
    explicit Offer(int64_t uses)
        : count(uses)
        , gold(uses * goldOfOne()) {
        for (int64_t i = 0; i < uses; ++i)
            price += priceAfter(usesToday() + i);
    }
    std::string words() const { return format(text("Gold2Money_tip"), price, gold); }

    int64_t count, gold, price = 0;
};

struct {
    int64_t from = 0, to = 0; // uses of the day
    int64_t told = 0;         // of them
} asked;
const ForgetsPlayer forgets([] { asked = {}; });

// The server counts each use that it has granted.
const Hears counted(playerInfo::events(), std::to_string(DianJinShou), [] {
    entryChanged(GoldenTouchID_10);
    if (FunctionConfig::getRemainCount(DianJinShou) <= 0)
        btnClose();
    const int64_t granted = std::min(usesToday(), asked.to) - asked.from;
    if (granted > asked.told) { // the counts come again after a lost connection
        asked.told = granted;
        showMessage(format(text("Gold2Money_getMoneyTip"), granted * goldOfOne()));
    }
    if (usesToday() < asked.to)
        return;
    asked = {};
    answerCame(NetPacketID::kLuckyCardID); // no packet does
});

class GoldTouch : public ModalWindow {
  public:
    GoldTouch();

  private:
    void addButton(const std::string& caption, int64_t most, float x);
    void use(int64_t most);
    void ask(const Offer& offer);
    void send(const Offer& offer);
    void showOffer();
    void guide(LButton* next);

    Ref<HyperLable> offer_ = HyperLable::create("", 11);
    Weak<LButton> use_;
};

GoldTouch::GoldTouch()
    : ModalWindow({.title = text("Gold2Money_title"), .size = PANEL}) {
    panel().put(engine::NineSlice::create("ui/common/sudoku15.png", {20, 20, 160, 160}, {PANEL.width - 80, 130}),
                {PANEL.width / 2, 175});
    panel().put(offer_, {PANEL.width / 2, 175}, {.anchor = {{0.5F, 0.5F}}});
    showOffer();
    const bool hasBatch = playerInfo::getVipInfo().vipLevel >= VIP_FOR_BATCH;
    addButton(text("Common_use"), 1, hasBatch ? PANEL.width / 4 : PANEL.width / 2);
    if (hasBatch)
        addButton(text("Gold2Money_batchChange"), BATCH, PANEL.width * 3 / 4);
    playerInfo::addEventListener(*this, std::to_string(DianJinShou), [this] { showOffer(); });
    guide(use_.get());
}

void GoldTouch::addButton(const std::string& caption, int64_t most, float x) {
    auto button = LButton::create("ui/common/invite_upSkin.png", {.caption = caption, .fontSize = FONT_SMM_SIZE});
    button->setTapHandler([this, most] { use(most); });
    panel().put(button, {x, 60}, {.anchor = {{0.5F, 0.5F}}});
    if (most == 1)
        use_ = button;
}

void GoldTouch::use(int64_t most) {
    const int64_t left = FunctionConfig::getRemainCount(DianJinShou);
    if (left <= 0)
        return showMessage(text("Gold2Money_useAll"));
    if (isAwaited(NetPacketID::kLuckyCardID))
        return;
    const Offer offer(std::min(left, most));
    ask(offer);
}

void GoldTouch::ask(const Offer& offer) {
    const char* askKey = offer.count == 1 ? "Gold2Money" : "Gold2Money_batchChange"; // up to a hundred times as dear
    const bool asks = asksFirst(askKey);
    askUnlessOff(offer.words(), askKey,
                 {.owner = this, .confirm = [this, offer] { send(offer); }, .cancel = [this] { guide(use_.get()); }});
    if (asks)
        guide(getMessageConfirmBtn());
}

void GoldTouch::send(const Offer& offer) {
    if (newhandGuide::getNewhandValue(GoldenTouchID_10)) {
        libAnimation::boultRemove();
        newhandGuide::clearNewhandTab();
    }
    if (!canPay(Purse::DragonCoins, offer.price))
        return;
    sendOnce(NetPacketID::kLuckyCardID, [&offer] {
        asked = {.from = usesToday(), .to = usesToday() + offer.count};
        for (int64_t i = 0; i < offer.count; ++i)
            PlayerDataRequestHandler::SendLuckyCardPacket();
    });
}

void GoldTouch::showOffer() {
    offer_->setText(wrapped(Offer(1).words(), PANEL.width - 120, 11));
    offer_->centreLines();
}

// Shows a new player where to tap next, until he has used it.
void GoldTouch::guide(LButton* next) {
    if (!next || newhandGuide::getNewhandValue(GoldenTouchID_10).value_or(0) < 2)
        return;
    auto arrow = libAnimation::createGuideBoult(true);
    arrow->setRotation(270);
    next->put(arrow, {next->width() / 2, next->height() + 12}, {.anchor = {{0.5F, 0.5F}}, .z = 1});
}

Weak<GoldTouch> shown;

} // namespace

void creatLayer() {
    btnClose();
    shown = openWindow<GoldTouch>();
}

void btnClose() {
    if (shown)
        shown->close();
}

int64_t priceAfter(int64_t uses) { return std::min<int64_t>(2 + 2 * uses, 20); }

int64_t goldAt(int64_t level) {
    const auto& all = goldByLevel.all();
    auto above = all.upper_bound(level); // beyond the table's end its last row holds
    return above == all.begin() ? 0 : std::prev(above)->second;
}

} // namespace handTouch
