#include "client/world/escort/escortSummonWin.h"

#include "base/UiFrame/LButton.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/quantityPicker.h"
#include "base/kit/spend.h"
#include "base/ui/UiHyperLable.h"
#include "client/world/escort/escortData.h"
#include "client/world/escort/escortRequestHandler.h"
#include "client/world/escort/packetIds.h"
#include "native/ZQList.h"

using escortData::Pool;

namespace {

constexpr float LEFT = 320, WIDTH = 550; // of what stands beside the queen

class SummonWindow : public ModalWindow {
  public:
    SummonWindow();

  private:
    void showPool();
    void addState(const Pool& pool);
    void addPayment(const Pool& pool);
    void addRecords(const Pool& pool);
    void showTimeLeft();
    void pay(int64_t amount);

    Ref<Node> part_; // what each change of the pool builds anew
    engine::Label* timeLeft_ = nullptr;
};
Weak<SummonWindow> window;

SummonWindow::SummonWindow()
    : ModalWindow({.frame = "ui/ringescort/clearing_background.png", .size = {}}) {
    const Vec2 title{panel().width() / 2, panel().height() - 46};
    panel().put(engine::Sprite::create("ui/ringescort/title.png"), title);
    panel().put(engine::Sprite::create("ui/ringescort/titleText.png"), title);
    panel().put(engine::Sprite::create("ui/ringescort/queenUI.png"), {LEFT / 2, panel().height() / 2 - 30});
    auto description =
        engine::Label::create(text("Ring_Des_Introduce"), {.size = FONT_SMM_SIZE}, {WIDTH, 0}, engine::Align::Left);
    description->setColor(FONT_DEF_COLOR);
    panel().put(description, {LEFT, panel().height() - 92}, {.anchor = {{0, 1}}});
    showPool();
    escortData::events().addEventListener(*this, escortData::NewPool, [this] { showPool(); });
    runAction(act::repeatForever(act::sequence(act::delay(1), act::call([this] { showTimeLeft(); }))));
}

void SummonWindow::showPool() {
    if (part_)
        part_->removeFromParent();
    part_ = Node::create();
    panel().addChild(part_);
    const Pool& pool = escortData::getPool();
    addState(pool);
    addPayment(pool);
    addRecords(pool);
}

void SummonWindow::addState(const Pool& pool) {
    constexpr float TOP = 454, LINE = 32;
    auto line = [&, y = TOP](const std::string& words) mutable {
        engine::Label& added = putLine(*part_, words, {LEFT, y}, WIDTH, FONT_SMM_SIZE, ccC_021, {0, 0.5F});
        y -= LINE;
        return &added;
    };
    line(text("Ring_CurrentStatus") + (pool.room() == 0 ? text("Ring_SummonSuccess") : text("Ring_NotSummon")));
    line(text("Ring_Current_Contribution") + format("%d/%d", pool.value, escortData::FULL_POOL));
    timeLeft_ = line("");
    showTimeLeft();
}

void SummonWindow::showTimeLeft() {
    timeLeft_->setVisible(escortData::getPool().secondsLeft() > 0);
    timeLeft_->setText(text("Ring_Countdown_Label") + escortData::queenTimeLeft());
}

void SummonWindow::addPayment(const Pool& pool) {
    constexpr float Y = 312;
    constexpr int64_t STEP = 100;
    constexpr const char* PICTURE = "ui/ringescort/confirmBtn_upSkin.png";
    auto confirm = LButton::create(
        PICTURE,
        {.down = "ui/ringescort/confirmBtn_downSkin.png", .caption = text("IDS_CONFIRM"), .greyDisabled = true});
    confirm->setEnabled(false);
    auto amount = QuantityPicker::create(
        {.least = 0, .most = pool.room(), .value = 0, .step = STEP, .onChange = [&button = *confirm](int64_t chosen) {
             button.setEnabled(chosen != 0);
         }});
    confirm->setTapHandler([this, &amount = *amount] { pay(amount.value()); });
    part_->put(amount, {LEFT, Y});
    part_->put(confirm, {LEFT + WIDTH - confirm->width(), Y + (amount->height() - confirm->height()) / 2});
}

// The question goes when the pool changes: it may have less room now.
void SummonWindow::pay(int64_t amount) {
    if (canPay(Purse::DragonCoins, amount))
        spend({.owner = part_.get(),
               .question = format(text("Ring_Consumption_Tip"), amount, amount),
               .price = amount,
               .answer = NetPacketID::kEscortZhaoHuanBuddhaID,
               .send = [amount] { escortRequestHandler::sendZhaoHuanBuddha(amount); }});
}

void SummonWindow::addRecords(const Pool& pool) {
    constexpr float MARGIN = 14, ROW = 34, HEAD_SCALE = 0.2F, HEAD = 30;
    Node& ground =
        part_->put(engine::Sprite::create("ui/ringescort/bottomLayer.png"), {LEFT, 28}, {.anchor = {{0, 0}}});
    const Size view{ground.width() - 2 * MARGIN, ground.height() - 2 * MARGIN};
    auto list = native::ZQList::create(view);
    for (const Pool::Contributor& one : pool.contributors) {
        auto row = Node::create();
        row->setContentSize(view.width, ROW);
        auto head = engine::Sprite::create("headIco/" + std::to_string(one.headIcon) + ".png");
        head->setScale(HEAD_SCALE);
        row->put(head, {HEAD / 2, ROW / 2});
        putLine(*row,
                format(text("Ring_PlayerRecord"), one.nickname, one.consumption, one.consumption, 3 * one.consumption),
                {HEAD, ROW / 2}, view.width - HEAD, FONT_SMM_SIZE, ccWHITE, {0, 0.5F});
        list->addChild(row);
    }
    ground.put(list, {MARGIN, MARGIN}, {.anchor = {{0, 0}}});
}

} // namespace

namespace escortSummonWin {

void createScene() {
    if (!window)
        window = openWindow<SummonWindow>();
}

} // namespace escortSummonWin
