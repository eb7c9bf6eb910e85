#include "client/hero/lifeTree/lifeTreeWin.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/globals.h"
#include "base/kit/readWhile.h"
#include "base/kit/resultText.h"
#include "base/kit/spend.h"
#include "base/lib/libAnimation.h"
#include "base/ui/UiHyperLable.h"
#include "client/battle/fight/FightResultDlg.h"
#include "client/battle/fight/FightScene.h"
#include "client/battle/player/GamePlayer.h"
#include "client/hero/lifeTree/lifeTreeData.h"
#include "client/hero/lifeTree/packetIds.h"
#include "client/items/backpack/windowHead.h"

namespace {

class LifeTreeWindow : public LBaseDlg {
  public:
    LifeTreeWindow();
    void createSummon();
    void receiveSummons();

  private:
    void addHead();
    void addFacts();
    void addFruits();
    void walk(bool toRight);
    void showFacts();

    void pick();
    void showPicked();
    void dropFruit();
    void summon();

    Node& meadow_;
    std::vector<Ref<HyperLable>> facts_, rewards_;
    std::vector<Ref<LButton>> fruits_;
    Ref<GamePlayer> walker_, guardian_;
    Ref<LButton> summon_, levelHelp_;
    int64_t levelAtPick_ = lifeTreeData::getLifeTreeLv();
    bool hasWon_ = false;                  // the last battle for a fruit
    std::optional<int64_t> summonsBefore_; // while another guardian is asked for
};

constexpr int64_t GROUND = 1011, WALKER = 8239, GUARDIAN = 8300;
constexpr int FIGURE_Z = 2, RISING_Z = 3;
constexpr float MEADOW_Y = 24, FOOT_Y = 45, LEFT = 24;
constexpr Vec2 FRUITS[] = {{290, 285}, {395, 345}, {500, 290}, {600, 345}, {700, 275}};

Weak<LifeTreeWindow> open;

void explain(const std::string& words) {
    showMessage(words, {.confirm = [] {}, .onlyOk = true});
}

Ref<LButton> helpButton(const std::string& words) {
    auto help = LButton::create("ui/lifeTree/lifeTree_helpBtn_upSkin.png", "ui/lifeTree/lifeTree_helpBtn_downSkin.png");
    help->setTapHandler([words] { explain(words); });
    return help;
}

// --- What is there

LifeTreeWindow::LifeTreeWindow()
    : LBaseDlg("ui/common/bg2.png")
    , meadow_(bgSprite().put(engine::Sprite::create("ui/lifeTree/lifeTree_bg.png"), {bgSprite().width() / 2, MEADOW_Y},
                             {.anchor = {{0.5F, 0}}})) {
    addHead();
    addFacts();
    addFruits();
    walker_ = GamePlayer::create({.imageId = WALKER});
    walker_->setVelocity(80);
    meadow_.addChild(walker_, FIGURE_Z);
    walker_->standAt({meadow_.width() / 2, FOOT_Y});
    walk(true);
    showFacts();
    createSummon();
    readWhile(*this, NetPacketID::kLifeTreePickID, [](BuffPacket&) { FightScene::expectRecord(); });
    onEnter([this] { showPicked(); });
    playerInfo::addEventListener(*this, std::to_string(GEnum::EFunctionConfig::LifeTree), [this] { showPicked(); });
}

void LifeTreeWindow::addHead() {
    constexpr float TITLE_Y = 622, HELP_FROM_CLOSE = 60;
    auto plate = engine::Sprite::create("ui/common/sweepDialogTitle_background.png");
    plate->put(engine::Sprite::create("ui/lifeTree/lifeTree_title.png"), {plate->width() / 2, plate->height() / 2});
    bgSprite().put(plate, {bgSprite().width() / 2, TITLE_Y});
    auto close = addCloseButton(bgSprite(), [this] { free(); });
    auto help = helpButton(text("LifeTree_UpTip"));
    bgSprite().put(help, {close->position().x - HELP_FROM_CLOSE, TITLE_Y - help->height() / 2});
}

void LifeTreeWindow::addFacts() {
    constexpr float SHADE = 128;
    meadow_.put(engine::ColorLayer::create({0, 0, 0, 110}, {meadow_.width(), SHADE}), {0, meadow_.height() - SHADE});
    for (size_t i = 0; i < 3; ++i)
        facts_.push_back(HyperLable::create());
    for (size_t i = 0; i < 2; ++i)
        rewards_.push_back(HyperLable::create());
    for (const auto* lines : {&facts_, &rewards_})
        for (const auto& line : *lines)
            meadow_.addChild(line, 1);
    levelHelp_ = helpButton(text("LifeTree_Tip"));
    meadow_.addChild(levelHelp_, 1);
    summon_ = LButton::create("ui/common/redBtn0.png", {.down = "ui/common/redBtn1.png", .fontSize = FONT_SMM_SIZE});
    summon_->setTapHandler([this] { summon(); });
    meadow_.put(summon_, {LEFT, meadow_.height() - 190}, {.z = 1});
}

void LifeTreeWindow::showFacts() {
    constexpr float LINE = 38, FIRST = 42;
    const int64_t level = lifeTreeData::getLifeTreeLv(), fruits = lifeTreeData::getFruitNum();
    const std::string facts[] = {format(text("LifeTree_LifeTree"), level), format(text("LifeTree_FruitNum"), fruits),
                                 level < lifeTreeData::TOP_LEVEL ? format(text("LifeTree_InFormation"), fruits) : ""};
    for (size_t i = 0; i < facts_.size(); ++i) {
        facts_[i]->setText(facts[i]);
        facts_[i]->setPosition(LEFT, meadow_.height() - FIRST - LINE * static_cast<float>(i));
    }
    levelHelp_->setPosition(facts_[0]->position() + Vec2{facts_[0]->width() + 8, -8});
    const std::string rewards[] = {format(text("LifeTree_Reward"), lifeTreeData::getLifeTreeExp(level)),
                                   format(text("LifeTree_NextReward"), lifeTreeData::getNextLifeTreeExp(level))};
    for (size_t i = 0; i < rewards_.size(); ++i) {
        rewards_[i]->setText(rewards[i]);
        rewards_[i]->setPosition(meadow_.width() - LEFT - rewards_[i]->width(),
                                 meadow_.height() - FIRST - LINE * static_cast<float>(i));
    }
}

void LifeTreeWindow::addFruits() {
    for (auto i = std::ssize(fruits_); i < lifeTreeData::getFruitNum(); ++i) {
        const std::string number = std::to_string(i + 1) + "_background.png";
        auto fruit = LButton::create("ui/lifeTree/lifeTree_fruit" + number, "ui/lifeTree/lifeTree_fruitover" + number);
        fruit->setTapHandler([this] { pick(); });
        meadow_.put(fruit, FRUITS[i], {.z = 1});
        fruits_.push_back(fruit);
    }
}

// There and back for as long as the window is open.
void LifeTreeWindow::walk(bool toRight) {
    constexpr double PAUSE = 0.2;
    constexpr float FROM_EDGE = 60;
    const double seconds = walker_->moveTo({toRight ? meadow_.width() - FROM_EDGE : meadow_.width() / 2, FOOT_Y});
    delay(seconds + PAUSE, [this, toRight] { walk(!toRight); });
}

// --- The guardians

void LifeTreeWindow::createSummon() {
    constexpr Vec2 PLACE{170, 60};
    const int64_t fruits = lifeTreeData::getFruitNum(), summons = lifeTreeData::getSummonNum();
    if (auto before = std::exchange(guardian_, nullptr))
        before->removeFromParent();
    if (summons > 0) {
        guardian_ = GamePlayer::create({.imageId = GUARDIAN});
        meadow_.addChild(guardian_, FIGURE_Z);
        guardian_->standAt(PLACE);
    }
    summon_->setString(summons > 0 ? format(text("LifeTree_SummonNum"), summons) : text("LifeTree_Summon"));
    summon_->setVisible(fruits > 0 && fruits + summons < lifeTreeData::FRUITS);
}

void LifeTreeWindow::receiveSummons() {
    showPicked(); // the last fruit lets the tree rise
    if (std::exchange(summonsBefore_, std::nullopt) == lifeTreeData::getSummonNum())
        sayRefused();
}

void LifeTreeWindow::summon() {
    const int64_t price =
        FunctionConfig::getFunctionCost(GEnum::ESystemPrice::LifeTreeSummonPrice, GEnum::EFunctionConfig::LifeTree);
    if (canPay(Purse::DragonCoins, price)) // before the question
        spend({.owner = this,
               .question = format(text("LifeTree_SureSpend"), price),
               .askKey = "LifeTree_Summon",
               .startsTicked = true,
               .price = price,
               .answer = NetPacketID::kLifeTreeLifeTreeLvID,
               .send = [this] {
                   summonsBefore_ = lifeTreeData::getSummonNum();
                   lifeTreeData::sendSummon();
               }});
}

// --- The fruits

void LifeTreeWindow::pick() {
    levelAtPick_ = lifeTreeData::getLifeTreeLv();
    summonsBefore_.reset(); // the next news is about the fruit
    lifeTreeData::sendPick();
    hasWon_ = false;
    FightScene::pushScene({}, GROUND);
    FightScene::setResultDlgCallBack([](FightResultDlg& dialog, const FightScene::Outcome& outcome) {
        if (open)
            open->hasWon_ = outcome.isWon();
        outcome.isWon() ? dialog.showWinPvp() : dialog.showLose();
    });
}

// Once the battle has closed. Who has skipped it may be ahead of the news.
void LifeTreeWindow::showPicked() {
    constexpr int64_t RISES = 32; // an effect
    if (!isRunning())
        return;
    const auto left = static_cast<size_t>(lifeTreeData::getFruitNum());
    while (fruits_.size() > left)
        dropFruit();
    addFruits(); // at midnight
    if (const int64_t level = lifeTreeData::getLifeTreeLv(); fruits_.empty() && levelAtPick_ < level) {
        levelAtPick_ = level;
        auto light = libAnimation::createEffect(RISES);
        light->setScale(1.5F);
        light->runAction(act::sequence(act::delay(light->length(light->section())), act::remove()));
        meadow_.put(light, {meadow_.width() / 2, meadow_.height() / 2}, {.anchor = {{0.5F, 0.5F}}, .z = RISING_Z});
    }
    showFacts();
    createSummon();
}

// The last one, whichever was tapped. A server may count lost battles, too: they bring nothing.
void LifeTreeWindow::dropFruit() {
    constexpr double RISE = 1, FALL = 2, FADE = 3;
    auto fruit = fruits_.back();
    fruits_.pop_back();
    fruit->setEnabled(false);
    fruit->runAction(act::fadeOut(FADE));
    fruit->runAction(act::sequence(act::moveTo(FALL, {fruit->position().x, FSY(45)}), act::remove()));
    if (!hasWon_)
        return;
    auto gain = engine::Label::create(format(text("LifeTree_AddExp"), lifeTreeData::getLifeTreeExp(levelAtPick_)),
                                      {.size = FONT_SM_SIZE, .outline = ccBLACK});
    gain->setColor(ccGREEN);
    meadow_.put(gain, fruit->position() + Vec2{fruit->width() / 2, fruit->height()}, {.z = RISING_Z});
    gain->runAction(act::sequence(act::moveBy(RISE, {0, FSY(40)}), act::remove()));
}

} // namespace

namespace lifeTreeWin {

void pushScene() { openDialog(open); }

void popScene() {
    if (open)
        open->free();
}

bool isAddStage() { return static_cast<bool>(open); }

void createSummon() {
    if (open)
        open->receiveSummons();
}

} // namespace lifeTreeWin
