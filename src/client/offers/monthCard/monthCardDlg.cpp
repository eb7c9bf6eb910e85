#include "client/offers/monthCard/monthCardDlg.h"

#include "base/UiFrame/LButton.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/resultText.h"
#include "base/kit/tabRow.h"
#include "base/lib/ControlHelper.h"
#include "base/net/request.h"
#include "client/channels/noInterface/pubInterface.h"
#include "client/items/rewards/GiftPackageRead.h"
#include "client/offers/monthCard/packetIds.h"

#include <array>

using namespace NetPacketID;

namespace monthCardDlg {

namespace {

enum Card : int64_t { Month = 0, Week = 1 };

struct CardState {
    enum Purchase : int64_t { Runs = 0, WithoutGift = 2 }; // any other: it can be bought, and brings its gift
    int64_t purchase = 0;
    int64_t gift = 0; // 1: it waits; 0: there is none
    bool runs() const { return purchase == Runs; }
};
struct State {
    std::array<CardState, 2> cards; // by Card
    int64_t daysLeft = 0;           // of the one that runs
    bool coinsWait = false;         // today's
};
std::optional<State> state; // none until the server has told it
bool flashing = true;

const ForgetsPlayer forgets([] {
    state.reset();
    flashing = true;
});

struct Rewards {
    bool coins = false, gift = false;
    bool any() const { return coins || gift; }
};
Rewards rewardsOf(const CardState& card) {
    if (!card.runs())
        return {.coins = true, .gift = card.purchase != CardState::WithoutGift};
    return {.coins = state->coinsWait, .gift = state->coinsWait ? card.gift != 0 : card.gift == 1};
}

// --- The window

void askForState() { sendRequest(KMonthcardEnterSystemID, u8(0)); }

class CardWindow : public ModalWindow {
  public:
    CardWindow();
    void refresh();

  private:
    void addCard(const CardState& card);
    void addRewards(Node& sheet, const Rewards& rewards);
    void addButton(Node& sheet, const CardState& card);
    void buy();
    void claim();
    std::string picture(const std::string& part) const; // of the card on show
    void putTitle(const std::string& file);

    Card shown_ = Week;
    Ref<Node> content_ = Node::create();
};
Weak<CardWindow> window;

CardWindow::CardWindow()
    : ModalWindow({.frame = "ui/monthcard/bg.png", .size = {}}) {
    auto tab = [this](Card card, const char* name) {
        return TabRow::Tab{.show =
                               [this, card] {
                                   shown_ = card;
                                   refresh();
                               },
                           .sign = name};
    };
    auto tabs = TabRow::create({tab(Week, "ui/monthcard/week_Card.png"), tab(Month, "ui/monthcard/month_Card.png")},
                               {.up = "ui/monthcard/dibu_down.png", .chosen = "ui/monthcard/dibu_up.png", .gap = 6});
    panel().put(tabs, {44, 459});
    panel().addChild(content_);
    ControlHelper::addPopFunc(*this, [this] { close(); });
    tabs->choose(0);
}

void CardWindow::refresh() {
    content_->removeAllChildren();
    if (state)
        addCard(state->cards[shown_]);
    else
        putTitle("ui/monthcard/month_title.png");
}

std::string CardWindow::picture(const std::string& part) const {
    return (shown_ == Week ? "ui/monthcard/week_" : "ui/monthcard/month_") + part + ".png";
}

void CardWindow::putTitle(const std::string& file) {
    content_->put(engine::Sprite::create(file), {panel().width() / 2, panel().height() - 36});
}

void CardWindow::addCard(const CardState& card) {
    Node& sheet = content_->put(engine::Sprite::create(picture("bg")), {30, 30}, {.anchor = {{0, 0}}});
    const float middle = sheet.width() / 2;
    const Rewards rewards = rewardsOf(card);
    if (card.runs()) {
        putTitle(rewards.any() ? "ui/monthcard/claim_reward.png" : "ui/monthcard/have_reward.png");
        putLine(sheet, text("MonthCard_statues"), {middle, 384}, sheet.width() - 80, FONT_SM_SIZE, ccLYELLOW);
        putLine(sheet, format(text("MonthCard_times"), state->daysLeft), {middle, 344}, sheet.width() - 80);
    } else {
        putTitle(picture("title"));
        sheet.put(engine::Sprite::create(picture("text")), {middle, 370});
    }
    addRewards(sheet, rewards);
    addButton(sheet, card);
}

void CardWindow::addRewards(Node& sheet, const Rewards& rewards) {
    constexpr int64_t A_DAY = 100, MONTH_GIFT = 6362, WEEK_GIFT = 6363;
    constexpr float STEP = 124, Y = 186;
    std::vector<Reward> all;
    if (rewards.coins)
        all.push_back({Reward::DragonCoins, 0, A_DAY});
    if (rewards.gift)
        std::ranges::copy(GiftPackageRead::getGiftPackageWuPing(shown_ == Week ? WEEK_GIFT : MONTH_GIFT),
                          std::back_inserter(all));
    float x = (sheet.width() - STEP * static_cast<float>(all.size())) / 2;
    for (const Reward& reward : all) {
        auto cell = rewardCell(reward);
        sheet.put(cell, {x + (STEP - cell->width()) / 2, Y});
        x += STEP;
    }
}

void CardWindow::addButton(Node& sheet, const CardState& card) {
    auto button = LButton::create("ui/monthcard/givebutton_up.png",
                                  {.disabled = "ui/monthcard/givebutton_down.png",
                                   .caption = card.runs() ? text("Activity_Pick") : text("Activity_Buy")});
    button->setEnabled(rewardsOf(card).any());
    button->setTapHandler([this, runs = card.runs()] { runs ? claim() : buy(); });
    sheet.put(button, {sheet.width() / 2, 70}, {.anchor = {{0.5F, 0.5F}}});
}

void CardWindow::buy() {
    close();
    pubInterface::rechargeBtn();
}

void CardWindow::claim() {
    askServer(
        *this, KMonthcardReceiverewardID, [card = shown_] { sendRequest(KMonthcardReceiverewardID, u8(card)); },
        [](BuffPacket& packet) {
            enum Result : int64_t { Claimed = 0, BagFull = 3 };
            const int64_t result = packet.ReadUInt8();
            askServer(KMonthcardEnterSystemID, askForState); // until then the reward seems to wait still
            if (result == Claimed)
                showMessage(text("Activity_PickSuccess"));
            else if (result == BagFull)
                showMessage(text("PackDataProxy_tipPackFull"));
            else
                sayRefused();
        });
}

State readState(BuffPacket& packet) {
    State told;
    for (CardState& card : told.cards)
        card.purchase = packet.ReadUInt8();
    told.daysLeft = packet.ReadUInt16();
    told.coinsWait = packet.ReadUInt8() != 0;
    for (CardState& card : told.cards)
        card.gift = packet.ReadUInt8();
    return told;
}

} // namespace

void receiveEnterPacket(BuffPacket& packet) {
    if (packet.ReadUInt8() == 0)
        state = readState(packet);
    const bool isDaily = state && std::ranges::any_of(state->cards, [](const CardState& card) {
                             return card.runs() || card.purchase == CardState::WithoutGift;
                         });
    flashing = !isDaily || state->coinsWait;
    if (window)
        window->refresh();
}

void requestWindow() {
    askServer(KMonthcardEnterSystemID, askForState, [](BuffPacket&) {
        if (!window) {
            window = openWindow<CardWindow>();
            askAgainWhile(*window, askForState);
        }
    });
}

bool getFlasing() { return flashing; }
void setFlasing(bool value) { flashing = value; }

} // namespace monthCardDlg
