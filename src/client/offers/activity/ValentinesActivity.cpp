#include "client/offers/activity/ValentinesActivity.h"

#include "base/UiFrame/LButton.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/period.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/resultText.h"
#include "base/kit/shortAmount.h"
#include "base/kit/spend.h"
#include "base/lib/libAnimation.h"
#include "base/net/request.h"
#include "client/offers/activity/packetIds.h"

using namespace NetPacketID;

namespace ValentinesActivity {

namespace {

constexpr int64_t EVENT = 5;

bool flashes = true;
const ForgetsPlayer forgets([] { flashes = true; });

struct Fees { // of the next offering
    int64_t jingbi = 0, longbi = 0;
};
Fees readFees(BuffPacket& packet) {
    const int64_t gold = packet.ReadUInt32();
    return {gold, packet.ReadUInt32()};
}

enum Way : int64_t { Gold = 0, DragonCoins = 1 };

constexpr Size WINDOW{720, 520};
constexpr float MIDDLE = WINDOW.width / 2, LEFT = 190, RIGHT = WINDOW.width - LEFT;

class OfferingWindow : public ModalWindow {
  public:
    explicit OfferingWindow(const Fees& fees);

  private:
    Ref<LButton> addOffering(Way way, const char* picture, float x);
    void showFees(const Fees& fees);
    void offer(Way way);
    void receiveOffering(BuffPacket& packet);
    void playFlowers();
    void setEnabled(bool enabled);

    Fees fees_;
    Ref<LButton> gold_ = addOffering(Gold, "ui/common/jinBi.png", LEFT);
    Ref<LButton> dragonCoins_ = addOffering(DragonCoins, "ui/common/longBi.png", RIGHT);
    engine::Label* prices_[2] = {&putLine(panel(), "", {LEFT, 160}, 280, FONT_SMM_SIZE),
                                 &putLine(panel(), "", {RIGHT, 160}, 280, FONT_SMM_SIZE)};
};

OfferingWindow::OfferingWindow(const Fees& fees)
    : ModalWindow({.title = text("Valentines_Title"), .size = WINDOW}) {
    panel().put(
        engine::Label::create(text("Valentines_About"), {.size = FONT_SMM_SIZE}, {600, 0}, engine::Align::Center),
        {MIDDLE, 400});
    panel().put(engine::Sprite::create("ui/activity/flowers.png"), {MIDDLE, 250});
    showFees(fees);
    askAgainWhile(*this, [this] {
        askServer(
            *this, KValentinesActivityID, [] { sendRequest(KValentinesActivityID, u8(0)); },
            [this](BuffPacket& packet) {
                if (packet.ReadUInt8() == 0)
                    showFees(readFees(packet));
            });
    });
}

Ref<LButton> OfferingWindow::addOffering(Way way, const char* picture, float x) {
    constexpr float COIN_Y = 250, BUTTON_Y = 90, COIN_SCALE = 2.5F;
    auto coin = engine::Sprite::create(picture);
    coin->setScale(COIN_SCALE);
    panel().put(coin, {x, COIN_Y});
    auto button = LButton::create("ui/common/invite_upSkin.png", {.down = "ui/common/invite_downSkin.png",
                                                                  .disabled = "ui/common/invite_disabledSkin.png",
                                                                  .caption = text("Valentines_Offer"),
                                                                  .fontSize = FONT_SMM_SIZE});
    button->setTapHandler([this, way] { offer(way); });
    panel().put(button, {x, BUTTON_Y}, {.anchor = {{0.5F, 0.5F}}});
    return button;
}

void OfferingWindow::showFees(const Fees& fees) {
    fees_ = fees;
    setLine(*prices_[Gold], format(text("Valentines1"), shortAmount(fees.jingbi)), 280);
    setLine(*prices_[DragonCoins], format(text("Valentines2"), fees.longbi), 280);
}

void OfferingWindow::offer(Way way) {
    spend({.owner = this,
           .purse = way == Gold ? Purse::Gold : Purse::DragonCoins,
           .price = way == Gold ? fees_.jingbi : fees_.longbi,
           .answer = KSacrificeID,
           .send = [this, way] {
               askServer(
                   *this, KSacrificeID, [way] { sendRequest(KSacrificeID, u8(way)); },
                   [this](BuffPacket& packet) { receiveOffering(packet); });
           }});
}

void OfferingWindow::receiveOffering(BuffPacket& packet) {
    enum Result : int64_t { Offered = 0, NoGold = 4, NoCoins = 5, BagFull = 9 };
    const int64_t result = packet.ReadUInt8();
    if (result == NoGold)
        Gold_NotEnoughWindow(text("Common_tipJinBiNoEnough"));
    else if (result == NoCoins)
        DG_NotEnoughWindow(text("Common_tipLongBiNoEnough"));
    else if (result == BagFull)
        showMessage(text("PackDataProxy_tipPackFull"));
    else if (result != Offered)
        sayRefused();
    if (result != Offered)
        return;
    const int64_t flowers = packet.ReadUInt16();
    showFees(readFees(packet));
    showMessage(format(text("Valentines5"), flowers));
    playFlowers();
}

void OfferingWindow::playFlowers() {
    constexpr int64_t FLOWERS = 301;
    constexpr const char* SECTION = "s6";
    auto flowers = libAnimation::createEffect2("effect", FLOWERS, SECTION);
    panel().put(flowers, {MIDDLE, WINDOW.height / 2}, {.z = 3});
    setEnabled(false);
    delay(flowers->length(SECTION), [this, flowers = flowers.get()] {
        flowers->removeFromParent();
        setEnabled(true);
    });
}

void OfferingWindow::setEnabled(bool enabled) {
    gold_->setEnabled(enabled);
    dragonCoins_->setEnabled(enabled);
    closeButton()->setEnabled(enabled);
}

} // namespace

bool getIsOpen() { return isOpenActivity(EVENT); }
bool getMenuFlahing() { return flashes; }
void setMenuFlahing(bool flashing) { flashes = flashing; }

void SendRequestPackte() {
    askServer(
        KValentinesActivityID, [] { sendRequest(KValentinesActivityID, u8(0)); },
        [](BuffPacket& packet) {
            constexpr int64_t TOLD = 0;
            if (packet.ReadUInt8() != TOLD)
                return sayRefused();
            openWindow<OfferingWindow>(readFees(packet));
        });
}

} // namespace ValentinesActivity
