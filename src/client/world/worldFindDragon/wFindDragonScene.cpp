#include "client/world/worldFindDragon/wFindDragonScene.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/rulesPopup.h"
#include "base/lib/ControlHelper.h"
#include "client/items/backpack/windowHead.h"
#include "client/world/worldFindDragon/BatchWindow.h"
#include "client/world/worldFindDragon/FindDragonRequestHandler.h"
#include "client/world/worldFindDragon/luckButton.h"
#include "client/world/worldFindDragon/wFindDragonData.h"

namespace {

using FindDragonRequestHandler::Mode;
using wFindDragonData::getCardData;

constexpr Rect TABLE{30, 92, 932, 400};
constexpr CardTable::Look CARDS{.top = {98.5F, 299}, .step = {147, 40}, .drawn = 1.1F};
constexpr double SHUFFLE = 1.5; // a deal or a pulse, with a breath after it

class FindDragonWindow : public LBaseDlg {
  public:
    FindDragonWindow();
    void updateLabels();

  private:
    void addHead();
    void addLabels();
    void addPlayButtons();
    void updateBtnStatus();
    void play(double seconds, std::function<void()> then); // meanwhile nothing can be tapped

    void showWaiting();
    void drawOnce();
    void drawAll();
    void showResult(CardTable::Columns dealt = CardTable::ALL);
    void showResultWindow();
    void showBatch();
    void changeLuck(const CardTable::Cards& before);

    Ref<CardTable> table_ = engine::make<CardTable>(CARDS);
    std::array<Ref<engine::Label>, 6> labels_;
    Ref<UiButton> close_;
    Ref<LButton> rule_, draw_, oneKey_;
    Weak<ModalWindow> popup_;
    bool isPlaying_ = false;
};

Weak<FindDragonWindow> open;

// --- The window

FindDragonWindow::FindDragonWindow()
    : LBaseDlg("ui/common/bg2.png") {
    addHead();
    addLabels();
    auto felt = engine::NineSlice::create("ui/common/sudoku10.png", {20, 20, 64, 64}, {TABLE.width, TABLE.height});
    felt->addChild(table_);
    bgSprite().put(felt, {TABLE.x, TABLE.y}, {.anchor = {{0, 0}}});
    addPlayButtons();
    play(SHUFFLE, [this] { showWaiting(); });
    using namespace GEnum::EFunctionConfig;
    for (int64_t count : {XunLongDuoBaoWorld, XunLongDuoBaoWorld_ZhuanYun})
        playerInfo::addEventListener(*this, std::to_string(count), [this] { updateLabels(); });
    ControlHelper::addPopFunc(*this, [this] { free(); });
    askAgainWhile(*this, [self = Weak<FindDragonWindow>(this)] {
        wFindDragonData::askForCards(FindDragonRequestHandler::SendLookCardStatusPacket, [self] {
            if (!self || self->isPlaying_)
                return;
            if (self->popup_)
                self->popup_->close();
            self->showWaiting();
        });
    });
    onClean([this] {
        if (popup_)
            popup_->close();
    });
}

void FindDragonWindow::addHead() {
    constexpr float TITLE_Y = 622, RULE_X = 30;
    auto plate = engine::Sprite::create("ui/common/sweepDialogTitle_background.png");
    plate->put(engine::Sprite::create("ui/worldFindDragon/title.png"), {plate->width() / 2, plate->height() / 2});
    bgSprite().put(plate, {bgSprite().width() / 2, TITLE_Y});
    close_ = addCloseButton(bgSprite(), [this] { free(); });
    rule_ = LButton::create("ui/common/tongyong_upSkin.png", "ui/common/tongyong_downSkin.png",
                            "ui/common/tongyong_disabledSkin.png", text("WORLD_FIND_DRAGON_GameRule"));
    rule_->setTapHandler([this] {
        auto rules =
            showRules("", text("XunlongduobaoWorld_Rule"), {.closeImage = "ui/common/smallClose_downSkip.png"});
        Node& panel = rules->panel();
        panel.put(engine::Sprite::create("ui/worldFindDragon/gameRule.png"), {panel.width() / 2, panel.height() - 42});
        popup_ = rules;
    });
    bgSprite().put(rule_, {RULE_X, TITLE_Y - rule_->height() / 2});
}

void FindDragonWindow::addLabels() {
    constexpr float FIRST = 48, ACROSS = 310, TOP = 548, DOWN = 32;
    for (size_t i = 0; i < labels_.size(); ++i) {
        const Vec2 place{FIRST + ACROSS * static_cast<float>(i % 3), TOP - DOWN * static_cast<float>(i / 3)};
        labels_[i] = Ref(&putLine(bgSprite(), "", place, ACROSS - 20, FONT_SMM_SIZE, ccWHITE, {0, 0.5F}));
    }
}

void FindDragonWindow::addPlayButtons() {
    constexpr float GAP = 30, Y = 26;
    std::vector<LButton*> row;
    auto add = [&](const std::string& skin, const char* caption, void (FindDragonWindow::*act)()) {
        auto button = LButton::create(skin + "_upSkin.png",
                                      {.down = skin + "_downSkin.png", .caption = text(caption), .greyDisabled = true});
        button->setTapHandler([this, act] { (this->*act)(); });
        bgSprite().addChild(button);
        row.push_back(button.get());
        return button;
    };
    if (newFunction::judgePlayerFunction(GEnum::EFunctionId::AKeyDragonPearID_83_VIP3))
        oneKey_ = add("ui/common/liJiHeCheng", "WORLD_FIND_DRAGON_btn1", &FindDragonWindow::drawAll);
    draw_ = add("ui/common/invite", "WORLD_FIND_DRAGON_btn2", &FindDragonWindow::drawOnce);
    float width = -GAP;
    for (LButton* button : row)
        width += button->width() + GAP;
    float x = (bgSprite().width() - width) / 2;
    for (LButton* button : row) {
        button->setPosition(x, Y);
        x += button->width() + GAP;
    }
}

void FindDragonWindow::updateLabels() {
    // What a level needs; the highest one needs nothing more.
    constexpr std::array<int64_t, 11> EXPERIENCE{0,     1900,  3800,   7600,   14120, 15200,
                                                 30400, 60800, 121600, 243200, 486400};
    const int64_t level = playerInfo::getEnterExpLevel();
    std::string experience = std::to_string(playerInfo::getEnterExp());
    if (level < std::ssize(EXPERIENCE))
        experience += "/" + std::to_string(EXPERIENCE[static_cast<size_t>(level)]);
    const std::array<std::string, 6> words{
        format(text("WORLD_FIND_DRAGON_JinJieDengJi"), level),
        format(text("WORLD_FIND_DRAGON_JinJieDian"), playerInfo::getEnterPoint()),
        format(text("WORLD_FIND_DRAGON_JinJieJinYan"), experience),
        format(text("WORLD_FIND_DRAGON_RongYu"), playerInfo::getYueLi()),
        format(text("WORLD_FIND_DRAGON_TodayPickTimes"), wFindDragonData::drawsLeft()),
        format(text("WORLD_FIND_DRAGON_TodayZhuanYunTimes"), wFindDragonData::freeChangesLeft())};
    for (size_t i = 0; i < labels_.size(); ++i)
        setLine(*labels_[i], words[i], 290);
    updateBtnStatus();
}

void FindDragonWindow::updateBtnStatus() {
    const bool canDraw = wFindDragonData::drawsLeft() > 0;
    close_->setEnabled(!isPlaying_);
    rule_->setEnabled(!isPlaying_);
    draw_->setEnabled(!isPlaying_ && (canDraw || getCardData().drawn));
    if (oneKey_)
        oneKey_->setEnabled(!isPlaying_ && (canDraw || !getCardData().infoTab.empty()));
}

void FindDragonWindow::play(double seconds, std::function<void()> then) {
    isPlaying_ = true;
    updateLabels();
    delayExecute(
        [this, then = std::move(then)] {
            isPlaying_ = false;
            updateLabels();
            then();
        },
        seconds);
}

// --- Drawing. What the server has dealt waits there until it is confirmed, also when its answer came too late.

void FindDragonWindow::showWaiting() {
    if (!getCardData().infoTab.empty())
        showBatch();
    else if (getCardData().drawn)
        showResult();
}

void FindDragonWindow::drawOnce() {
    if (getCardData().drawn)
        return showResult();
    wFindDragonData::askForCards([] { FindDragonRequestHandler::SendFlipOneTimesPacket(Mode::Single); },
                                 [self = Weak<FindDragonWindow>(this)] {
                                     if (!self || !getCardData().drawn)
                                         return;
                                     self->table_->pulse();
                                     self->play(SHUFFLE, [window = self.get()] { window->showResult(); });
                                 });
}

void FindDragonWindow::drawAll() {
    if (!getCardData().infoTab.empty())
        return showBatch();
    wFindDragonData::askForCards([] { FindDragonRequestHandler::SendFlipOneTimesPacket(Mode::OneKey); },
                                 [self = Weak<FindDragonWindow>(this)] {
                                     if (self && self->isRunning() && !getCardData().infoTab.empty())
                                         self->showBatch(); // not over a battle: the button opens it later
                                 });
}

void FindDragonWindow::showBatch() {
    popup_ = openWindow<BatchWindow>([this] {
        table_->deal();
        updateBtnStatus();
    });
}

void FindDragonWindow::showResult(CardTable::Columns dealt) {
    if (!getCardData().drawn)
        return;
    table_->show(*getCardData().drawn, dealt);
    showResultWindow();
}

// Under the cards, which stay in view.
void FindDragonWindow::showResultWindow() {
    constexpr float WIDTH = 700, MARGIN = 20, BUTTONS = 54, GAP = 30;
    const CardTable::Cards cards = *getCardData().drawn;
    const int64_t all = std::ssize(cards), dragons = std::ranges::count(cards, CardTable::DRAGON);
    const auto reward = wFindDragonData::rewardOf(dragons);
    auto words = engine::Label::create(format(text("WORLD_FIND_DRAGON_RESULT"), all - dragons, dragons, reward.gold,
                                              reward.points, reward.experience, wFindDragonData::drawsLeft(),
                                              wFindDragonData::freeChangesLeft()),
                                       {.size = FONT_SMM_SIZE}, {WIDTH, 0}, engine::Align::Center);
    const Size size{WIDTH + 2 * MARGIN, words->height() + BUTTONS + 2.5F * MARGIN};
    auto window =
        ModalWindow::open({.frame = "ui/common/t.png", .centre = {20, 20, 24, 24}, .size = size, .closeImage = ""});
    popup_ = window;
    Node& panel = window->panel();
    const float middle = size.width / 2;
    panel.setY((size.height / 2 + 4) * panel.scale());
    panel.put(words, {middle, size.height - MARGIN}, {.anchor = {{0.5F, 1}}});

    auto confirm =
        LButton::create("ui/common/invite_upSkin.png", "ui/common/invite_downSkin.png", {}, text("Common_comfirm"));
    confirm->setTapHandler([this] {
        popup_->close();
        wFindDragonData::confirmDraw();
        table_->deal();
        updateBtnStatus();
    });
    const engine::Placing centred{.anchor = {{0.5F, 0.5F}}};
    const float y = MARGIN + BUTTONS / 2;
    if (dragons == all) {
        panel.put(confirm, {middle, y}, centred);
        return;
    }
    auto luck = luckButton(*window, dragons, {}, [self = Weak<FindDragonWindow>(this), cards] {
        if (self)
            self->changeLuck(cards);
    });
    panel.put(luck, {middle - (GAP + luck->width()) / 2, y}, centred);
    panel.put(confirm, {middle + (GAP + confirm->width()) / 2, y}, centred);
}

// Only the columns without a dragon are dealt again.
void FindDragonWindow::changeLuck(const CardTable::Cards& before) {
    if (popup_)
        popup_->close();
    CardTable::Columns dealt;
    for (size_t column = 0; column < before.size(); ++column)
        dealt[column] = before[column] != CardTable::DRAGON;
    table_->deal(dealt);
    delayExecute([this, dealt] { table_->pulse(dealt); }, SHUFFLE);
    play(2 * SHUFFLE, [this, dealt] { showResult(dealt); });
}

} // namespace

namespace wFindDragonScene {

void pushScene() { openDialog(open); }

void updateLabels() {
    if (open)
        open->updateLabels();
}

} // namespace wFindDragonScene
