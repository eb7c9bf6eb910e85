#include "client/contests/arena/arenaLayer.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/FunctionConfig.h"
#include "base/common/ServerTime.h"
#include "base/common/SoundPlay.h"
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/restAfterTap.h"
#include "base/kit/spend.h"
#include "base/lib/ControlHelper.h"
#include "base/net/NetPacketID.h"
#include "base/ui/UiCDPanel.h"
#include "client/battle/embattle/embattleDlg.h"
#include "client/contests/arena/ArenaRequestHandler.h"
#include "client/contests/arena/arenaData.h"
#include "client/contests/arena/arenaHistory.h"
#include "client/contests/arena/armoryWindow.h"
#include "client/contests/arena/challengerCell.h"
#include "native/ZQDataList.h"

using GEnum::EFunctionConfig::ArenaAddChallengeCount, GEnum::EFunctionConfig::ArenaChallenge;

namespace {

// The background is wider than some screens: what every one shows lies between these.
constexpr float LEFT = 184, RIGHT = 1188, BOTTOM = 16, TOP = 752;
constexpr float SIDE = 290, SIDE_HEIGHT = 240, MAIN = LEFT + SIDE + 10, MAIN_WIDTH = RIGHT - MAIN;
constexpr float MARGIN = 16;
constexpr Size STRIP{650, 180};

class ArenaWindow : public LBaseDlg {
  public:
    ArenaWindow();

  private:
    Node& addPanel(const Rect& place);
    engine::Label& addLine(const std::string& words, float y, float room); // on the open ground
    void addSide();
    void addTimes();
    void addButtons();
    void listen();

    void changeTimesLabel();
    void updatePersonRank();
    void showPrestige(int64_t prestige);
    void createChallengerListLayer();
    void updateChallengerList();
    void addChallengers();
    void turnToChallengers();

    Ref<native::ZQDataList> strip_ = native::ZQDataList::create(STRIP, {STRIP.width / 5, STRIP.height}, false);
    Ref<native::ZQDataList> history_;
    engine::Label* rank_ = nullptr;
    engine::Label* prestige_ = nullptr;
    Ref<HyperLable> award_ = HyperLable::create();
    engine::Label* times_ = nullptr; // or, while the arena rests
    engine::Label* resting_ = nullptr;
    Ref<Node> cooldown_ = Node::create(); // beside it
};

Weak<engine::Scene> scene;

// --- What a tap does

void challenge(const arenaData::Challenger& rival) {
    if (FunctionConfig::getRemainCount(ArenaChallenge) <= 0)
        showMessage(text("Arena_AllChallengeDone"));
    else if (FunctionConfig::getRemainCD(ArenaChallenge) > 0)
        showMessage(text("Common_cdColdDown"));
    else
        arenaData::LaunchChallenge(rival);
}

void onAdd() {
    const int64_t price =
        FunctionConfig::getFunctionCost(GEnum::ESystemPrice::AreanBattleCount, ArenaAddChallengeCount);
    std::string question = format(text("Arena_addCD"), price);
    if (const int64_t rest = FunctionConfig::getRemainCD(ArenaChallenge); rest > 0) // which it has to wait for
        question += "\n" + text("Arena_RecentCTimes") + " " + UiCDPanel::changeCDToStr(static_cast<double>(rest));
    if (canPay(Purse::DragonCoins, price))
        spend({.question = question,
               .askKey = "Arena_AddChallenge",
               .price = price,
               .answer = paid(NetPacketID::kPlayerAbilityID),
               .send = ArenaRequestHandler::SendPlusChallengeTimesPacket});
}

void popScene() {
    if (scene && engine::runningScene() == scene.get())
        engine::popScene();
}

// --- The screen

ArenaWindow::ArenaWindow()
    : LBaseDlg("ui/arena/arena_background.jpg") {
    constexpr float STRIP_HEIGHT = 212, STRIP_Y = 476, HISTORY_HEIGHT = 370;
    addSide();

    auto close = ControlHelper::createCloseButton();
    close->setTapHandler(popScene);
    bgSprite().put(close, {RIGHT - close->width(), TOP - close->height()}, {.z = 1});
    const float room = MAIN_WIDTH - close->width() - MARGIN;
    addLine(text("Arena_FightTip"), TOP - close->height() / 2, room);

    Node& strip = addPanel({MAIN, STRIP_Y, MAIN_WIDTH, STRIP_HEIGHT});
    strip_->setDirection(engine::ScrollDirection::Horizontal);
    strip_->setScrollEnabled(false);
    strip_->reloadData(); // from now on it shows at once whoever comes
    strip.put(strip_, {strip.width() / 2, strip.height() / 2}, {.anchor = {{0.5F, 0.5F}}});

    addTimes();
    addButtons();

    Node& history = addPanel({MAIN, BOTTOM, MAIN_WIDTH, HISTORY_HEIGHT});
    history_ = arenaHistory::createList({history.width() - 2 * MARGIN, history.height() - 2 * MARGIN});
    history.put(history_, {MARGIN, MARGIN}, {.anchor = {{0, 0}}});
    arenaHistory::show(*history_);
    listen();
}

Node& ArenaWindow::addPanel(const Rect& place) {
    return bgSprite().put(
        engine::NineSlice::create("ui/common/sudoku2.png", {10, 10, 212, 243}, {place.width, place.height}),
        {place.x, place.y}, {.anchor = {{0, 0}}});
}

engine::Label& ArenaWindow::addLine(const std::string& words, float y, float room) {
    engine::Label& line = putLine(bgSprite(), words, {MAIN, y}, room, FONT_SMM_SIZE, ccWHITE, {0, 0.5F});
    line.setStyle({.size = FONT_SMM_SIZE, .outline = ccBLACK, .outlineWidth = 2}); // over the sky
    return line;
}

// Who the player is, and what his rank earns him.
void ArenaWindow::addSide() {
    constexpr float BEHIND_PANEL = 126, TALL = 1.1F; // he ends somewhat above the picture's lower edge
    auto hero =
        engine::Sprite::create("ui/arena/arenaBG" + std::to_string(playerInfo::getPlayerTempID()) + "_background.png");
    hero->setScale(TALL);
    bgSprite().put(hero, {LEFT + SIDE / 2, BOTTOM + SIDE_HEIGHT - BEHIND_PANEL}, {.anchor = {{0.5F, 0}}});

    Node& panel = addPanel({LEFT, BOTTOM, SIDE, SIDE_HEIGHT});
    const float middle = SIDE / 2, room = SIDE - 2 * MARGIN;
    rank_ = &putLine(panel, "", {middle, SIDE_HEIGHT - 38}, room, FONT_SM_SIZE, ccLYELLOW);
    prestige_ = &putLine(panel, "", {middle, SIDE_HEIGHT - 76}, room);
    panel.addChild(award_);
    showPrestige(playerInfo::getSheengWang());
}

void ArenaWindow::addTimes() {
    constexpr float Y = 430;
    times_ = &addLine("", Y, 210);
    resting_ = &addLine(text("Arena_RecentCTimes"), Y, 90);
    cooldown_->addChild(
        FunctionConfig::regCDPanel(ArenaChallenge, text("Arena_alterCD"), [this](int64_t) { changeTimesLabel(); }));
    bgSprite().put(cooldown_, {MAIN + resting_->boxInParent().width + 8, Y - 10});
    changeTimesLabel();
}

void ArenaWindow::addButtons() {
    constexpr float Y = 405, GAP = 8;
    const std::pair<std::string, void (*)()> buttons[] = {{text("Arena_arenaHeroList"), armoryWindow::onQueryHero},
                                                          {text("formationwindowtitle"), embattleScene::pushScene},
                                                          {text("Arena_AddTimes1"), onAdd}};
    float x = RIGHT;
    for (const auto& [caption, act] : buttons) {
        auto button =
            LButton::create("ui/common/common_upSkin.png",
                            {.down = "ui/common/common_downSkin.png", .caption = caption, .fontSize = FONT_SMM_SIZE});
        button->setTapHandler(act);
        x -= button->width();
        bgSprite().put(button, {x, Y});
        x -= GAP;
    }
}

void ArenaWindow::listen() {
    playerInfo::addEventListener(*this, std::to_string(ArenaChallenge), [this] { changeTimesLabel(); });
    playerInfo::addEventListener(*this, Event::Event_ShengWang, [this](const EventData& data) {
        showPrestige(data.as<playerInfo::PrestigeChange>().now);
    });
    arenaData::events().addEventListener(*this, arenaData::NewChallengers, [this] { createChallengerListLayer(); });
    arenaData::events().addEventListener(*this, arenaData::NextChallengers, [this] { updateChallengerList(); });
    arenaData::events().addEventListener(*this, arenaData::NewHistory, [this] { arenaHistory::show(*history_); });
    strip_->onEnter([this] {
        turnToChallengers();
        arenaData::endChallenge();
    });
    onClean([] { FunctionConfig::unregCDPanel(ArenaChallenge); });
}

// --- What changes

void ArenaWindow::changeTimesLabel() {
    const int64_t left = FunctionConfig::getRemainCount(ArenaChallenge);
    const bool isResting = left > 0 && FunctionConfig::getRemainCD(ArenaChallenge) > 0; // else nobody waits for its end
    times_->setText(format(text("Helper_taskChanllange"), left));
    times_->setVisible(!isResting);
    resting_->setVisible(isResting);
    cooldown_->setVisible(isResting);
}

void ArenaWindow::showPrestige(int64_t prestige) { prestige_->setText(format(text("Arena_SW"), prestige)); }

// When the next award comes, in words.
const std::string& awardDay(int64_t secondsLeft) {
    constexpr int64_t HOUR = 3600;
    static const std::string LATER;
    if (secondsLeft < 20 * HOUR)
        return text("Arean_Today");
    if (secondsLeft < 44 * HOUR)
        return text("Arean_Tomorrow");
    if (secondsLeft < 68 * HOUR)
        return text("Arean_Acquired");
    return secondsLeft < 72 * HOUR ? text("Arean_ThreeDay") : LATER;
}

void ArenaWindow::updatePersonRank() {
    constexpr float AWARD_TOP = SIDE_HEIGHT - 110;
    const int64_t place = arenaData::myRank() + 1;
    rank_->setText(format(text("Arena_RewardRank"), place == playerInfo::UNRANKED ? "-" : std::to_string(place)));
    std::string award;
    if (const auto earned = arenaData::awardOf(place))
        award = format(text("Arena_ObtainSomething") + " " + text("Arean_ReceiveAwardTime"), place, earned->gold,
                       earned->prestige,
                       awardDay(arenaData::getPersonArenaInfo().nextGetAwardTime - ServerTime::getServerTime()));
    award_->setText(wrapped(award, SIDE - 2 * MARGIN));
    award_->setPosition(MARGIN, AWARD_TOP - award_->height());
}

void ArenaWindow::createChallengerListLayer() {
    const bool isAgain = !strip_->items().empty();
    strip_->removeAll();
    addChallengers();
    if (isAgain)
        restButtonsIn(*strip_);
    updatePersonRank();
}

// They come behind the former ones, who are gone: the strip moves on, as soon as it can be seen.
void ArenaWindow::updateChallengerList() {
    for (const Ref<Node>& cell : strip_->items())
        cell->removeAllChildren();
    addChallengers();
    restButtonsIn(*strip_);
    if (strip_->isRunning())
        turnToChallengers();
    updatePersonRank();
}

void ArenaWindow::addChallengers() {
    for (const arenaData::Challenger& rival : arenaData::getChallengerList())
        strip_->addDataItem(challengerCell(rival, [rival] { challenge(rival); }));
}

void ArenaWindow::turnToChallengers() { strip_->trunPage(strip_->pageCount()); }

} // namespace

namespace arenaLayer {

void pushScene() {
    ArenaRequestHandler::SendRefreshArenaListPacket();
    if (scene)
        return;
    auto opened = engine::Scene::create();
    scene = opened;
    auto window = engine::make<ArenaWindow>();
    opened->addChild(window);
    askAgainWhile(*window, ArenaRequestHandler::SendRefreshArenaListPacket);
    ControlHelper::addPopFunc(*window, popScene);
    window->onClean([before = SoundPlay::music()] { SoundPlay::playMusic(before); });
    SoundPlay::sceneSound(SoundPlay::Arena);
    engine::pushScene(opened);
}

} // namespace arenaLayer
