#include "client/contests/pandemonium/pandemoniumScene.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/common/SoundPlay.h"
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/rulesPopup.h"
#include "base/kit/spend.h"
#include "base/lib/ControlHelper.h"
#include "base/ui/UiHyperLable.h"
#include "client/contests/pandemonium/PandemoniumHandler.h"
#include "client/contests/pandemonium/packetIds.h"
#include "client/contests/pandemonium/pandemoniumData.h"
#include "native/ZQDataList.h"

using namespace NetPacketID;

namespace pandemoniumScene {

namespace {

// The hall is wider than some screens: what every one shows lies between these.
constexpr float RIGHT = 1188, TOP = 752, CONTENT_TOP = 583;
constexpr float MIDDLE = CONTENT.width / 2;
constexpr float PRESSED = 0.94F;

class Tower : public LBaseDlg {
  public:
    Tower();

    Node& clearContent();
    void showScreen(int64_t iType);
    void showRanking();

  private:
    void addCorner();

    Ref<Node> content_; // another one for each screen, so what the last one still waits for ends with it
    Ref<LButton> ranking_;
};

Weak<engine::Scene> scene;
Weak<Tower> tower;

// --- The hall

Tower::Tower()
    : LBaseDlg("ui/pandemonium/bg.png") {
    auto close = ControlHelper::createCloseButton();
    close->setTapHandler(popScene);
    bgSprite().put(close, {RIGHT - close->width(), TOP - close->height()});
    addCorner();
    readWhile(*this, kPandemoniumInfoID, pandemoniumData::receiveInterfaceInfo);
    askAgainWhile(*this, [this] {
        ranking_->isEnabled() ? PandemoniumHandler::SendInterfacePacket() : pandemoniumData::askRanking();
    });
    readWhile(*this, kPandemoniumFightID, pandemoniumData::receiveFightResult);
}

void Tower::addCorner() {
    constexpr Vec2 PLACE{1050, 712};
    constexpr float ORNAMENT = 44;
    for (float y : {PLACE.y - ORNAMENT, PLACE.y + ORNAMENT})
        bgSprite().put(engine::Sprite::create("ui/pandemonium/rank01.png"), {PLACE.x, y});
    ranking_ = LButton::create("ui/pandemonium/rankButton.png");
    ranking_->setTapHandler(pandemoniumData::askRanking);
    bgSprite().put(ranking_, PLACE, {.anchor = {{0.5F, 0.5F}}});
}

Node& Tower::clearContent() {
    if (content_)
        content_->removeFromParent();
    content_ = Node::create();
    content_->setContentSize(CONTENT);
    bgSprite().put(content_, {(bgSprite().width() - CONTENT.width) / 2, CONTENT_TOP - CONTENT.height});
    return *content_;
}

// --- No run is under way

Ref<Node> startPicture(float scale) {
    auto ground = engine::Sprite::create("ui/pandemonium/shuangJianBg.png");
    const Vec2 middle{ground->width() / 2, ground->height() / 2};
    ground->put(engine::Sprite::create("ui/pandemonium/shuangJian.png"), {middle.x, middle.y + 14});
    ground->put(engine::Sprite::create("ui/pandemonium/startButton.png"), {middle.x, 40});
    ground->setScale(scale);
    auto face = Node::create();
    face->setContentSize(ground->contentSize());
    face->put(ground, middle);
    return face;
}

void start() {
    pandemoniumData::getRemainCount() > 0 ? pandemoniumData::enter() : showMessage(text("Wanmodian_label12"));
}

void buyChallenge() {
    constexpr int64_t VIP_NEEDED = 5;
    if (playerInfo::getVipInfo().vipLevel < VIP_NEEDED)
        return showMessage(text("CompoundWindow_VIPLevelBuZu"));
    const int64_t price = pandemoniumData::getChallengePrice();
    spend({.question = format(text("Wanmodian_label29"), price),
           .price = price,
           .answer = kPandemoniumBuyChallengeCountID,
           .send = pandemoniumData::buyChallenge});
}

void addTodaysCount(Node& content, float y) {
    constexpr float ROOM = 300;
    content.put(engine::Sprite::create("ui/pandemonium/smallBg01.png"), {MIDDLE, y});
    content.put(engine::Sprite::create("ui/pandemonium/smallBg.png"), {MIDDLE, y});
    auto& count = putLine(content, "", {MIDDLE, y}, ROOM);
    auto buy = LButton::create("ui/common/smallBtn_upSkin.png",
                               {.disabled = "ui/common/smallBtn_disabled.png", .caption = text("Helper_buy")});
    buy->setTapHandler(buyChallenge);
    content.put(buy, {MIDDLE + 190, y - buy->height() / 2});
    auto refresh = [&count, buy = buy.get()] {
        setLine(count,
                format(text("Wanmodian_label01"), pandemoniumData::getUsedCount(), pandemoniumData::getRemainCount()),
                ROOM);
        buy->setEnabled(pandemoniumData::isBuy());
    };
    refresh();
    playerInfo::addEventListener(content, std::to_string(GEnum::EFunctionConfig::PandemoniumCount), refresh);
}

void mainInterface(Node& content) {
    constexpr float START_Y = 370, COUNT_Y = 200, RECORD_Y = 140, HINT_Y = 100, RULES = 210;
    auto begin = engine::MenuItem::create(startPicture(1), startPicture(PRESSED));
    begin->onTap(start);
    content.put(begin, {MIDDLE, START_Y});
    addTodaysCount(content, COUNT_Y);
    const auto& run = pandemoniumData::getpmData();
    const std::pair<std::string, float> lines[] = {
        {format(text("Wanmodian_label02"), run.maxLayerCount, run.maxStarCount), RECORD_Y},
        {text("Wanmodian_label03"), HINT_Y}};
    for (const auto& [words, y] : lines)
        putLine(content, words, {MIDDLE, y}, CONTENT.width, FONT_SM_SIZE, ccLYELLOW).setOutline(ccBLACK);
    addRulesButton(content, {MIDDLE - RULES, COUNT_Y});
}

void Tower::showScreen(int64_t iType) {
    using namespace pandemoniumData;
    const std::map<int64_t, void (*)(Node&)> screens{{StartBuff, buffInterface}, {Battle, battleInterface},
                                                     {StarBuff, buffInterface},  {FloorReward, rewardInterface},
                                                     {Main, mainInterface},      {BattleAgain, battleInterface}};
    Node& content = clearContent();
    ranking_->setEnabled(true);
    const auto screen = screens.find(iType);
    if (screen == screens.end())
        return;
    setBackground(iType == Main ? "ui/pandemonium/bg.png" : "ui/pandemonium/bg1.png");
    screen->second(content);
}

// --- The ranking

Ref<Node> rankRow(size_t rank, const pandemoniumData::Climber& climber, Size size) {
    constexpr const char* COLORS[] = {"ff6854", "00ee18", "00b5e5", "f8ae2c"}; // the last for all behind
    constexpr float RANK = 40, NAME = 140, FLOOR = 520, ROOM = 340;
    auto row = native::ZQDataListItem::create();
    auto place =
        HyperLable::create(format(text("Wanmodian_label26"), COLORS[std::min(rank, std::size(COLORS)) - 1], rank), 12);
    row->put(place, {RANK, (size.height - place->height()) / 2});
    putLine(*row, climber.name, {NAME, size.height / 2}, ROOM, FONT_SM_SIZE, {0, 238, 24}, {0, 0.5F});
    putLine(*row, format(text("Wanmodian_label27"), climber.passNum), {FLOOR, size.height / 2}, size.width - FLOOR,
            FONT_SM_SIZE, ccRYELLOW, {0, 0.5F});
    return row;
}

void Tower::showRanking() {
    constexpr float MARGIN = 46, TITLE = 44, HINT = 120, OWN = 170;
    constexpr Size LIST{668, 300}, ROW{LIST.width, 60};
    const auto& ranking = pandemoniumData::getpmRankData();
    Node& content = clearContent();
    ranking_->setEnabled(false); // until the ranking is closed

    auto& panel =
        content.put(engine::Sprite::create("ui/pandemonium/rank_background.png"), {MIDDLE, CONTENT.height / 2});
    const float top = panel.height();
    panel.put(engine::Sprite::create("ui/pandemonium/rank_title.png"), {panel.width() / 2, top - TITLE});
    constexpr float SMALL = 0.7F;
    auto close = ControlHelper::createCloseButton();
    close->setScale(SMALL);
    close->setTapHandler(pandemoniumData::askInterface);
    panel.put(close, {panel.width() - TITLE, top - TITLE}, {.anchor = {{0.5F, 0.5F}}});
    addRulesButton(panel, {TITLE, top - TITLE});

    panel.put(engine::Label::create(text("Wanmodian_label22"), {.size = FONT_SMM_SIZE}, {650, 0}, engine::Align::Left),
              {MARGIN, top - HINT}, {.anchor = {{0, 0.5F}}});
    const std::string own = ranking.ranking == 0 ? text("Wanmodian_label25") : std::to_string(ranking.ranking);
    putLine(panel, format(text("Wanmodian_label23"), own), {MARGIN, top - OWN}, 330, FONT_SM_SIZE, ccLYELLOW,
            {0, 0.5F});
    putLine(panel, format(text("Wanmodian_label27"), ranking.passNum), {panel.width() / 2 + 60, top - OWN}, 260,
            FONT_SM_SIZE, ccLYELLOW, {0, 0.5F});
    if (ranking.infoTab.empty())
        return;
    auto list = native::ZQDataList::create(LIST, ROW, true);
    for (size_t i = 0; i < ranking.infoTab.size(); ++i)
        list->addDataItem(rankRow(i + 1, ranking.infoTab[i], ROW));
    list->reloadData();
    panel.put(list, {MARGIN, 60}, {.anchor = {{0, 0}}});
}

void pushScene() {
    auto opened = engine::Scene::create();
    scene = opened;
    auto hall = engine::make<Tower>();
    tower = hall;
    opened->addChild(hall);
    ControlHelper::addPopFunc(*hall, popScene);
    hall->onClean([] { SoundPlay::citySound(playerInfo::getSceneID()); });
    engine::pushScene(opened);
    hall->showScreen(pandemoniumData::getpmData().iType);
}

} // namespace

void requestScene() {
    if (getIsCreateScene())
        return;
    askServer(kPandemoniumInfoID, PandemoniumHandler::SendInterfacePacket,
              [from = Weak<engine::Scene>(engine::runningScene())](BuffPacket& packet) {
                  pandemoniumData::receiveInterfaceInfo(packet);
                  if (from && from.get() == engine::runningScene()) // not over a battle that has begun meanwhile
                      pushScene();
              });
}

bool getIsCreateScene() { return static_cast<bool>(tower); }
engine::Node* open() { return tower.get(); }

void popScene() {
    if (scene && engine::runningScene() == scene.get())
        engine::popScene();
}

void updateContent(int64_t iType) {
    if (tower)
        tower->showScreen(iType);
}

void rankInterface() {
    if (tower)
        tower->showRanking();
}

void addRulesButton(Node& panel, Vec2 middle) {
    auto rules = LButton::create("ui/pandemonium/rule_button.png");
    rules->setTapHandler([] { showRules(text("Wanmodian_label31"), text("Wanmodian_label32")); });
    panel.put(rules, middle, {.anchor = {{0.5F, 0.5F}}});
}

} // namespace pandemoniumScene
