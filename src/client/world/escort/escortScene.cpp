#include "client/world/escort/escortScene.h"

#include "base/UiFrame/LMail.h"
#include "base/common/Event.h"
#include "base/common/FunctionConfig.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/entryChanged.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/rulesPopup.h"
#include "base/kit/sendAndWait.h"
#include "base/lib/ControlHelper.h"
#include "base/net/ReceiveNoticePack.h"
#include "base/ui/UiCDPanel.h"
#include "client/world/escort/convoyRoad.h"
#include "client/world/escort/escortData.h"
#include "client/world/escort/escortRequestHandler.h"
#include "client/world/escort/escortResource.h"
#include "client/world/escort/escortRobbery.h"
#include "client/world/escort/escortSummonWin.h"
#include "client/world/escort/gradeDialog.h"
#include "client/world/escort/packetIds.h"
#include "native/ZQList.h"

using GEnum::EFunctionConfig::Escort, GEnum::EFunctionConfig::Intercept;

namespace {

int64_t callToQueen = 0;
const ForgetsPlayer forgets([] { callToQueen = 0; });

// What the player's convoy earns is told once it has arrived.
constexpr const char* OwnArrived = "OwnArrived";
EventBus& events() {
    static EventBus bus;
    return bus;
}

// --- The waits between two convoys and two robberies, each with its caption. They stand side by side on the lower
// edge.

class Cooldowns : public Node {
  public:
    explicit Cooldowns(std::function<void()> onChange);

  private:
    void add(int64_t function, const std::string& caption, const std::string& speedUp);
    void arrange();

    std::map<int64_t, Ref<Node>> panels_; // by function, the robberies' first
    std::function<void()> onChange_;
};

Cooldowns::Cooldowns(std::function<void()> onChange)
    : onChange_(std::move(onChange)) {
    add(Intercept, format(text("Ring_lanjieCD"), ""), text("Ring_clearTime"));
    add(Escort, format(text("Ring_hstime"), ""), text("Ring_clearCDTime"));
    arrange();
    onClean([] {
        FunctionConfig::unregCDPanel(Escort);
        FunctionConfig::unregCDPanel(Intercept);
    });
}

void Cooldowns::add(int64_t function, const std::string& caption, const std::string& speedUp) {
    constexpr float MARGIN = 14, HEIGHT = 50, LINE = 15, COUNTDOWN = 118;
    auto words = HyperLable::create(caption);
    const float width = 2 * MARGIN + words->width() + COUNTDOWN;
    auto panel = engine::NineSlice::create("ui/common/sudoku7.png", {10, 10, 100, 23}, {width, HEIGHT});
    panel->put(words, {MARGIN, LINE});
    if (auto countdown = FunctionConfig::regCDPanel(function, speedUp, [this](int64_t) { arrange(); }))
        panel->put(countdown, {MARGIN + words->width() + 4, LINE});
    put(panel, {}, {.anchor = {{0, 0}}});
    panels_[function] = panel;
    playerInfo::addEventListener(*this, std::to_string(function), [this] { arrange(); });
}

void Cooldowns::arrange() {
    constexpr float GAP = 12;
    float width = -GAP;
    for (auto& [function, panel] : panels_) {
        // After the day's last robbery nothing is worth paying for.
        const bool isForNothing = function == Intercept && escortData::getLanjieNum() == 0;
        panel->setVisible(FunctionConfig::getRemainCD(function) > 0 && !isForNothing);
        if (panel->isVisible())
            width += panel->width() + GAP;
    }
    float x = -width / 2;
    for (auto& [function, panel] : panels_)
        if (panel->isVisible()) {
            panel->setX(x);
            x += panel->width() + GAP;
        }
    onChange_();
}

// --- The screen

class EscortScreen : public Node {
  public:
    EscortScreen();

  private:
    void addTop();
    void addPurse(float x, const std::string& icon, const std::string& font, int64_t amount, const std::string& event);
    void addTriesLeft(float x, int64_t function, const std::string& words);
    void addLog();
    void addLogLine(const std::string& line);
    void addButtons();
    void addQueen();
    void showQueen();

    void sendOff();
    void showEscortButton();

    const Size size_{RFS(winSize.width), DEFAULT_Map_H};
    bool isSentOff_ = false; // and not heard to have arrived
    Ref<ConvoyRoad> road_ = engine::make<ConvoyRoad>();
    Ref<native::ZQList> log_;
    Ref<LButton> escort_, queenButton_;
    Ref<Node> queen_ = Node::create(); // while she is here
    engine::Label* queenTime_ = nullptr;
};
Weak<engine::Scene> scene;

void popmEscortScene() {
    if (scene && engine::runningScene() == scene.get())
        engine::popScene();
}

EscortScreen::EscortScreen() {
    setScale(FS());
    setPosition(0, (winSize.height - FS(size_.height)) / 2);
    auto ground = engine::Sprite::create("ui/ringescort/bgHuSong_background.png");
    ground->setScaleX(std::max(1.0F, size_.width / ground->width()));
    put(ground, {size_.width / 2, size_.height / 2});
    addChild(road_, 1);
    addTop();
    addLog();
    addButtons();
    addQueen();
    put(engine::make<Cooldowns>([this] { showEscortButton(); }), {size_.width / 2, 6}, {.z = 2});
    // The countdown may end a little before the server tells of the arrival, which takes away a grade that was paid for
    // in between.
    escortConvoys::events().addEventListener(*this, escortConvoys::NewConvoy, [this](const EventData& owner) {
        if (owner.number() == playerInfo::getPlayerID() && escortData::getHsCdValue() > 0)
            isSentOff_ = true;
    });
    events().addEventListener(*this, OwnArrived, [this] {
        isSentOff_ = false;
        showEscortButton();
    });
    askWhile(*this, [this] { // who has arrived meanwhile is in no list
        escortConvoys::clear();
        isSentOff_ = false;
        showEscortButton();
        escortRequestHandler::sendEscortList();
        escortRequestHandler::sendCurrentContributionValue();
    });
}

// What the player has, and what is left of his day.
void EscortScreen::addTop() {
    constexpr float MARGIN = 12;
    auto title = engine::Sprite::create("ui/ringescort/title2_background.png");
    put(title, {size_.width / 2, size_.height}, {.anchor = {{0.5F, 1}}});
    auto close = ControlHelper::createCloseButton();
    close->setTapHandler(popmEscortScene);
    put(close, {size_.width - close->width(), size_.height - close->height()}, {.z = 2});
    auto help = LButton::create("ui/common/btnHelp_upSkin.png");
    help->setTapHandler([] { showRules(text("Ring_FunctionTitle_Label"), text("Ring_Function_Introduce")); });
    put(help, {close->position().x - help->width() - MARGIN, size_.height - (close->height() + help->height()) / 2},
        {.z = 2});

    addPurse(MARGIN, "ui/common/longBi.png", "ui/font/yellow.fnt", playerInfo::getLongBi(), Event::Event_LongBi);
    addPurse(MARGIN + 150, "ui/common/jinBi.png", "ui/font/white.fnt", playerInfo::getCopperCoin(), Event::Event_JinBi);
    addTriesLeft(MARGIN, Escort, text("Ring_qujing"));
    addTriesLeft(MARGIN + 240, Intercept, text("Ring_lanjie"));
}

void EscortScreen::addPurse(float x, const std::string& icon, const std::string& font, int64_t amount,
                            const std::string& event) {
    const float y = size_.height - 30;
    Node& coin = put(engine::Sprite::create(icon), {x, y}, {.anchor = {{0, 0.5F}}, .z = 2});
    auto& label = put(engine::BitmapLabel::create(std::to_string(amount), font), {x + coin.width() + 6, y},
                      {.anchor = {{0, 0.5F}}, .z = 2});
    playerInfo::addEventListener(*this, event,
                                 [&label](const EventData& now) { label.setText(std::to_string(now.number())); });
}

void EscortScreen::addTriesLeft(float x, int64_t function, const std::string& words) {
    auto label = HyperLable::create();
    auto show = [&label = *label, function, words] {
        label.setText(format(words, std::max<int64_t>(0, FunctionConfig::getRemainCount(function))));
    };
    show();
    put(label, {x, size_.height - 84}, {.z = 2});
    playerInfo::addEventListener(*this, std::to_string(function), show);
}

// --- Who has robbed whom

void EscortScreen::addLog() {
    constexpr float X = 12, RIGHT = 200, HEIGHT = 120, MARGIN = 8;
    const Size view{std::min(900.0F, size_.width - X - RIGHT), HEIGHT};
    Node& ground = put(engine::NineSlice::create("ui/common/sudoku3.png", {10, 10, 31, 31},
                                                 {view.width + 2 * MARGIN, view.height + 2 * MARGIN}),
                       {X, 536}, {.anchor = {{0, 0}}, .z = 2});
    ground.setOpacity(170);
    ground.setVisible(false); // until there is something to tell
    log_ = native::ZQList::create(view);
    ground.put(log_, {MARGIN, MARGIN}, {.anchor = {{0, 0}}});
    for (const std::string& line : escortRobbery::getListInfo())
        addLogLine(line);
    escortRobbery::events().addEventListener(*this, escortRobbery::NewLogLine,
                                             [this](const EventData& line) { addLogLine(line.text()); });
}

void EscortScreen::addLogLine(const std::string& line) {
    log_->addChild(HyperLable::create(wrapped(line, log_->width())));
    log_->parent()->setVisible(true);
}

// --- Buttons

void EscortScreen::addButtons() {
    constexpr float Y = 460;
    auto toggle =
        LButton::create("ui/ringescort/butBaiMa_upSkin.png", {.down = "ui/ringescort/butBaiMa_selectedSkin.png"});
    toggle->setTapHandler([this] { road_->toggleLowestGrade(); });
    put(toggle, {12, Y - 10}, {.z = 2});

    escort_ = LButton::create(
        "ui/common/redBtn0.png",
        {.down = "ui/common/redBtn1.png", .disabled = "ui/common/redBtn2.png", .caption = text("Ring_qujinglable")});
    escort_->setTapHandler([this] { openGradeDialog([this] { sendOff(); }); });
    put(escort_, {(size_.width - escort_->width()) / 2, Y}, {.z = 2});
}

// The server says nothing where it refuses: the button comes back by itself then.
void EscortScreen::sendOff() {
    isSentOff_ = true;
    showEscortButton();
    afterSilence(*this, [this] {
        if (!isSentOff_ || escortConvoys::find(playerInfo::getPlayerID()))
            return;
        isSentOff_ = false;
        showMessage(text("IDS_NO_ANSWER"));
        showEscortButton();
    });
}

void EscortScreen::showEscortButton() { escort_->setVisible(!isSentOff_ && escortData::getHsCdValue() == 0); }

// --- The queen: a button that leads to her pool, or herself with the time she stays

void EscortScreen::addQueen() {
    constexpr float CENTRE = 96;
    const float x = size_.width - CENTRE;
    queenButton_ =
        LButton::create("ui/ringescort/butRulai_upSkin.png", {.down = "ui/ringescort/butRulai_overSkin.png"});
    queenButton_->setTapHandler([] {
        escortRequestHandler::sendCurrentContributionValue();
        escortSummonWin::createScene();
    });
    put(queenButton_, {x, 610}, {.anchor = {{0.5F, 0.5F}}, .z = 2});

    auto picture =
        LButton::create("ui/ringescort/butRuLaiShow_upSkin.png", {.down = "ui/ringescort/butRuLaiShow_overSkin.png"});
    picture->setTapHandler(escortSummonWin::createScene);
    queen_->put(picture, {0, 0}, {.anchor = {{0.5F, 0}}});
    auto line = [&](const std::string& words, float y) {
        engine::Label& added = putLine(*queen_, words, {0, y}, 180, FONT_SMM_SIZE, ccGREEN);
        added.setOutline(ccBLACK);
        return &added;
    };
    line(text("Ring_SummonSuccess"), -14);
    queenTime_ = line("", -40);
    put(queen_, {x, 490}, {.z = 2});
    escortData::events().addEventListener(*this, escortData::NewPool, [this] { showQueen(); });
    runAction(act::repeatForever(act::sequence(act::delay(1), act::call([this] { showQueen(); }))));
    showQueen();
}

void EscortScreen::showQueen() {
    const bool isHere = escortData::getPool().isQueenHere();
    queen_->setVisible(isHere);
    queenButton_->setVisible(!isHere);
    queenTime_->setText(escortData::queenTimeLeft());
}

// --- What the server says while the road is open

void receiveContribution(BuffPacket& packet) {
    escortData::receiveCurentContribution(packet);
    if (escortData::getPool().isQueenHere())
        callToQueen = 1;
    else if (escortData::getPool().secondsLeft() == 0 && std::exchange(callToQueen, 0) == 1)
        entryChanged(GEnum::EFunctionId::SignPicsID_14); // he wasn't connected when she left
}

void receivePayment(BuffPacket& packet) {
    const bool isTaken = packet.ReadUInt8() == 0;
    showMessage(isTaken ? text("Ring_Contribution_Success") : text("Ring_SummonFailure"));
    escortData::events().dispatchEvent(escortData::NewPool); // the chosen amount is back at 0
    escortRequestHandler::sendCurrentContributionValue();    // the answer doesn't tell what is in it now
}

void listen(engine::Scene& opened) {
    using namespace NetPacketID;
    auto unused = [](BuffPacket&) {}; // guarding friends is offered nowhere
    const std::pair<int64_t, NetEventListeners::Reader> readers[] = {
        {kEscortListID, escortConvoys::receiveEscortList},
        {kEscortUpdataHusongID, escortConvoys::receiveUpdataHusong},
        {kEscortDeleteHusongID, escortConvoys::receiveDeleteHusong},
        {kEscortRefreshID, escortData::receiveEscortRefresh},
        {kEscortQueryShiZheID, escortData::receiveEscortRefresh},
        {kEscortContributionID, receiveContribution},
        {kEscortZhaoHuanBuddhaID, receivePayment},
        {kEscortFriendShouhuID, unused},
        {kEscortRgisterHusongID, unused},
        {kEscortFriendSuccessHusongID, unused},
        {kEscortFriendStateHusongID, unused},
        {kEscortHusongFailureID, unused}};
    for (const auto& [packetId, reader] : readers)
        readWhile(opened, packetId, reader);
    readWhile(opened, kEscortBeBuddhaID, // others fill the pool, too
              [](BuffPacket&) { escortRequestHandler::sendCurrentContributionValue(); });
}

} // namespace

namespace escortScene {

void pushScene(bool summoning) {
    if (!scene) {
        auto opened = engine::Scene::create();
        scene = opened;
        listen(*opened);
        auto screen = engine::make<EscortScreen>();
        opened->addChild(screen);
        ControlHelper::addPopFunc(*screen, popmEscortScene);
        opened->onEnter([] {
            pushMail();
            escortRobbery::battleIsOver();
        });
        opened->onClean(escortRobbery::battleIsOver);
        engine::pushScene(opened);
    }
    if (summoning)
        scene->delay(0.1, escortSummonWin::createScene);
}

int64_t getCallToQueen() { return callToQueen; }

// --- The session's readers

void receiveBeBuddha(BuffPacket& packet) {
    callToQueen = packet.ReadUInt8();
    entryChanged(GEnum::EFunctionId::SignPicsID_14);
}

void receiveLanjie(BuffPacket& packet) { escortRobbery::receiveLanjie(packet); }
void receiveLanjieLog(BuffPacket& packet) { escortRobbery::receiveLanjieLog(packet); }

void receiveSuccessHusong(BuffPacket& packet) {
    const int64_t grade = packet.ReadUInt8(), gold = packet.ReadUInt32(), prestige = packet.ReadUInt16();
    showMail({format(text("Ring_notice"), escortResource::gradeName(grade), gold, prestige)});
    escortData::setCurrentGrade(escortData::WORST_GRADE);
    events().dispatchEvent(OwnArrived);
}

void receiveBeLanjie(BuffPacket& packet) {
    const std::string robber = ReceiveNoticePack::readName(packet);
    const int64_t gold = packet.ReadUInt32(), prestige = packet.ReadUInt16();
    showMail({format(text("Ring_notice2"), robber, gold, prestige)});
}

void receiveRepelLanjie(BuffPacket& packet) {
    showMail({format(text("Ring_notice3"), ReceiveNoticePack::readName(packet))});
}

} // namespace escortScene
