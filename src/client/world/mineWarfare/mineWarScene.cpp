#include "client/world/mineWarfare/mineWarScene.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/later.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/rulesPopup.h"
#include "base/kit/spend.h"
#include "base/lib/ControlHelper.h"
#include "client/battle/fight/FightResultDlg.h"
#include "client/battle/fight/FightScene.h"
#include "client/world/mineWarfare/MineWarHandler.h"
#include "client/world/mineWarfare/mineSlotPanel.h"
#include "client/world/mineWarfare/mineTip.h"
#include "client/world/mineWarfare/mineWarReport.h"
#include "client/world/mineWarfare/packetIds.h"

using namespace NetPacketID;
using namespace mineWarData;
namespace limits = GEnum::EFunctionConfig;

namespace {

// The background is wider than some screens: what every one shows lies between these.
constexpr float LEFT = 184, RIGHT = 1188, TOP = 752, MIDDLE = (LEFT + RIGHT) / 2;

// A count of the day that can be bought: how many are left, and the button for more.
class CountBox : public Node {
  public:
    CountBox(const std::string& caption, int64_t function, std::function<void()> buy);
    void setCanBuy(bool canBuy) { more_->setEnabled(canBuy); }

  private:
    Ref<LButton> more_;
};

class MineWarWindow : public LBaseDlg {
  public:
    explicit MineWarWindow(const Band& band);

  private:
    // --- What is on it
    void addTop();
    void addCounts(float x, float y);
    void addPanel();
    void addAreaButtons();
    void showArea();
    void showSlots();
    void addMine(const Place& place);
    void addHolder(Node& mine, const Holder& holder);

    // --- What it asks for
    void readAnswers();
    void refresh(); // the area and the player's own mines
    void askForArea(int64_t area);
    void change(int64_t packetId, const std::function<void()>& send, const std::string& done,
                const std::string& refused);
    void onEnd(const Mine& mine);

    // --- What a tap does
    void inspect(const Mine& mine, Node& button);
    void occupy(const Mine& mine, bool isHeld);
    void occupyNow(const Mine& mine, bool isHeld);
    void plunder(const Mine& mine);
    void giveUp(const Mine& mine);
    void openSlot();
    void buyPlunder();
    void buyOccupation();
    void buy(int64_t packetId, void (*send)(), int64_t Holdings::*left);

    Band band_;
    int64_t area_ = 1;
    Holders holders_;
    Holdings holdings_;
    int64_t plundered_ = 0; // coins of the battle that is on

    Ref<Node> map_ = Node::create();
    Ref<MineSlotPanel> panel_;
    Ref<LButton> previous_, next_;
    Ref<CountBox> plunders_, occupations_;
};

Weak<MineWarWindow> window;

CountBox::CountBox(const std::string& caption, int64_t function, std::function<void()> buy)
    : more_(LButton::create("ui/mineWarfare/mineAddBtn.png", {.greyDisabled = true})) {
    constexpr Size BOX{226, 40};
    constexpr float MARGIN = 12;
    setContentSize(BOX);
    put(engine::NineSlice::create("ui/common/sudoku7.png", {10, 10, 100, 23}, BOX), {0, 0}, {.anchor = {{0, 0}}});
    const float room = BOX.width - more_->width() - 3 * MARGIN;
    auto& words = putLine(*this, "", {MARGIN, BOX.height / 2}, room, FONT_NINE_SIZE, ccWHITE, {0, 0.5F});
    const auto show = [&words, caption, function, room] {
        setLine(words, caption + " " + std::to_string(std::max<int64_t>(0, FunctionConfig::getRemainCount(function))),
                room);
    };
    show();
    playerInfo::addEventListener(*this, std::to_string(function), show);
    more_->setTapHandler(std::move(buy));
    more_->setEnabled(false);
    put(more_, {BOX.width - more_->width() - MARGIN / 2, (BOX.height - more_->height()) / 2});
}

// --- What is on it

MineWarWindow::MineWarWindow(const Band& band)
    : LBaseDlg("ui/mineWarfare/mineWar_background.png")
    , band_(band) {
    bgSprite().addChild(map_);
    addTop();
    addAreaButtons();
    addPanel();
    readAnswers();
    ControlHelper::addPopFunc(*this, [this] { free(); });
    onEnter([this] { delay(0, [this] { refresh(); }); }); // also after a battle, which has changed all
    askAgainWhile(*this, [this] { refresh(); });
}

void MineWarWindow::addTop() {
    constexpr float ROW = 690, GAP = 8;
    auto close = ControlHelper::createCloseButton();
    close->setTapHandler([this] { free(); });
    bgSprite().put(close, {RIGHT - close->width(), TOP - close->height()}, {.z = 1});

    auto& title = putLine(bgSprite(),
                          format(text("MineWar_Current_Level_Label"),
                                 std::to_string(band_.lowest) + " - " + std::to_string(band_.highest)),
                          {MIDDLE, TOP - 6}, 560, FONT_SM_SIZE, ccLYELLOW);
    title.setStyle({.size = FONT_SM_SIZE, .outline = ccBLACK, .outlineWidth = 1});

    auto report = LButton::create("ui/mineWarfare/report_upSkin.png");
    report->setTapHandler(mineWarReport::noticeTheSituation);
    bgSprite().put(report, {LEFT, ROW});

    auto rules = LButton::create("ui/common/smallBtn_upSkin.png",
                                 {.caption = text("MineWar_Rule_Label"), .fontSize = FONT_SMM_SIZE});
    rules->setTapHandler([] { showRules(text("MineWar_Rule_Label"), text("MineWar_RuleInfo_Contents")); });
    const float x = LEFT + report->width() + GAP;
    bgSprite().put(rules, {x, ROW});
    addCounts(x + rules->width() + GAP, ROW + 2);
}

void MineWarWindow::addCounts(float x, float y) {
    constexpr float GAP = 8;
    plunders_ = engine::make<CountBox>(text("MineWar_PlunderNum_Label"), limits::MinePlunder, [this] { buyPlunder(); });
    occupations_ =
        engine::make<CountBox>(text("MineWar_OccupyNum_Label"), limits::MineOccupation, [this] { buyOccupation(); });
    bgSprite().put(plunders_, {x, y});
    bgSprite().put(occupations_, {x + plunders_->width() + GAP, y});
}

void MineWarWindow::addPanel() {
    constexpr float PANEL_TOP = 682, TOGGLE_Y = 704, ARROW_X = 22, WORDS_X = 38;
    panel_ =
        engine::make<MineSlotPanel>(band_, MineSlotPanel::Listener{.giveUp = [this](const Mine& mine) { giveUp(mine); },
                                                                   .open = [this] { openSlot(); },
                                                                   .onEnd = [this](const Mine& mine) { onEnd(mine); }});
    bgSprite().put(panel_, {RIGHT - panel_->width(), PANEL_TOP - panel_->height()}, {.z = 1});

    auto toggle = LButton::create("ui/mineWarfare/mineInfoBtn.png");
    putLine(*toggle, text("MineWar_Info_Label"), {WORDS_X, toggle->height() / 2}, toggle->width() - WORDS_X - 10,
            FONT_SMM_SIZE, ccLYELLOW, {0, 0.5F})
        .setZ(1);
    auto& up = toggle->put(engine::Sprite::create("ui/mineWarfare/up.png"), {ARROW_X, toggle->height() / 2}, {.z = 1});
    auto& down =
        toggle->put(engine::Sprite::create("ui/mineWarfare/down.png"), {ARROW_X, toggle->height() / 2}, {.z = 1});
    down.setVisible(false);
    toggle->setTapHandler([this, &up, &down] {
        panel_->setVisible(!panel_->isVisible());
        up.setVisible(panel_->isVisible());
        down.setVisible(!panel_->isVisible());
    });
    bgSprite().put(toggle, {RIGHT - panel_->width() + 90, TOGGLE_Y}, {.z = 1});
}

void MineWarWindow::addAreaButtons() {
    constexpr float Y = 8, GAP = 24;
    const auto button = [this](const std::string& caption, int64_t step) {
        auto created = LButton::create("ui/common/common_upSkin.png", {.down = "ui/common/common_downSkin.png",
                                                                       .caption = caption,
                                                                       .greyDisabled = true,
                                                                       .fontSize = FONT_SMM_SIZE});
        created->setTapHandler([this, step] { askForArea(area_ + step); });
        return created;
    };
    previous_ = button(text("MineWar_FrontArea_Label"), -1);
    next_ = button(text("MineWar_NextArea_Label"), 1);
    bgSprite().put(previous_, {MIDDLE - GAP / 2 - previous_->width(), Y});
    bgSprite().put(next_, {MIDDLE + GAP / 2, Y});
    previous_->setEnabled(false);
}

void MineWarWindow::showArea() {
    map_->removeAllChildren();
    for (const Place& place : getPosTab(area_))
        addMine(place);
    previous_->setEnabled(area_ > 1);
    next_->setEnabled(area_ < band_.areas);
}

void MineWarWindow::addMine(const Place& place) {
    const Mine mine{area_, place.type, place.number};
    const Holder* holder = recordOf(holders_, mine);
    auto button = LButton::create(getPicTab(place.type));
    button->setTapHandler([this, mine, isHeld = holder != nullptr](LButton& tapped) {
        if (isHeld)
            inspect(mine, tapped);
        else
            mineTip::openFree(tapped, mine.type, band_.getMineOutputInfo(mine.type),
                              [this, mine] { occupy(mine, false); });
    });
    map_->put(button, place.position);
    if (holder)
        addHolder(*button, *holder);
}

// His name lies over the mines beneath, and beside what would cut it: the screen's edge, and the panel with its mines.
void MineWarWindow::addHolder(Node& mine, const Holder& holder) {
    constexpr float MOST = 150, NAME_Y = -4, GUILD_Y = -20;
    constexpr Color3 GUILD{120, 235, 140};
    if (holder.playerID == playerInfo::getPlayerID())
        mine.put(engine::Sprite::create("ui/mineWarfare/flags.png"), {mine.width() / 2, mine.height() / 2}, {.z = 1});
    const Vec2 foot = mine.position() + Vec2{mine.width() / 2, 0};
    const float panel = RIGHT - panel_->width();
    const auto line = [&](const std::string& words, float y, Color3 color) {
        auto& label = putLine(*map_, words, foot + Vec2{0, y}, MOST, FONT_SMMM_SIZE, color);
        label.setStyle({.size = FONT_SMMM_SIZE, .outline = ccBLACK, .outlineWidth = 1});
        label.setZ(1);
        const float half = label.width() * label.scaleX() / 2 + 4;
        label.setX(foot.x < panel ? std::clamp(foot.x, LEFT + half - 12, panel - half)
                                  : std::max(foot.x, panel + half));
    };
    line(text("MineWar_CurrentLevel_Label") + std::to_string(holder.level) + " " + holder.name, NAME_Y, ccWHITE);
    line(holder.guild, GUILD_Y, GUILD);
}

void MineWarWindow::showSlots() {
    plunders_->setCanBuy(holdings_.plundersToBuy > 0);
    occupations_->setCanBuy(holdings_.occupationsToBuy > 0);
    panel_->show(holdings_);
}

// --- What it asks for

void MineWarWindow::readAnswers() {
    readWhile(*this, kMinePlayerInfoID, [this](BuffPacket& packet) {
        const auto held = [this] { return std::ranges::count_if(holdings_.slots, &Slot::holds); };
        const auto before = held();
        holdings_ = mineWarPackData::receiveTheMineInfo(packet);
        showSlots();
        if (held() < before) // an attack has taken one, or what was left of its time
            askForArea(area_);
    });
    // Both come while the battle that they decide lies over the map.
    constexpr int64_t HAS_CHANGED = 2, IS_PROTECTED = 3; // any other result may be a defeat
    readWhile(*this, kMineExecPlunderID, [this](BuffPacket& packet) {
        const int64_t result = packet.ReadUInt8();
        if (result == HAS_CHANGED || result == IS_PROTECTED)
            return FightScene::execErrorBack(result == IS_PROTECTED ? text("MineWar_CD_GuardTime_Label")
                                                                    : text("MineWar_InfoChange_Label"));
        plundered_ = packet.ReadUInt32();
        FightScene::expectRecord();
    });
    readWhile(*this, kMineExecOccupyID, [](BuffPacket& packet) {
        packet.ReadUInt8() == HAS_CHANGED ? FightScene::execErrorBack(text("MineWar_InfoChange_Label"))
                                          : FightScene::expectRecord();
    });
}

void MineWarWindow::refresh() {
    askForArea(area_);
    MineWarHandler::sendPlayerMineAreaPack();
}

// The answer doesn't say of which area it is: nothing else is asked or tapped until it is here.
void MineWarWindow::askForArea(int64_t area) {
    askServer(
        kMineAreaInfoID, [&] { MineWarHandler::sendMineInfoPack(band_.levelType, area); },
        [self = Weak<MineWarWindow>(this), area](BuffPacket& packet) {
            const Holders holders = mineWarPackData::receiveMineAreaInfo(packet, area);
            if (!self)
                return;
            self->area_ = area;
            self->holders_ = holders;
            self->showArea();
        });
}

// Something that a result alone answers; it may have changed the map, also when it was refused.
void MineWarWindow::change(int64_t packetId, const std::function<void()>& send, const std::string& done,
                           const std::string& refused) {
    askServer(*this, packetId, send, [this, done, refused](BuffPacket& packet) {
        showMessage(packet.ReadUInt8() == 0 ? done : refused);
        refresh();
    });
}

void MineWarWindow::onEnd(const Mine& mine) {
    showSlots();
    if (holders_.erase(mine) > 0)
        showArea();
}

// --- What a tap does

void MineWarWindow::inspect(const Mine& mine, Node& button) {
    askServer(
        kMineOccupyInfoID, [&] { MineWarHandler::sendCheckOccupyInfoPack(band_.levelType, mine); },
        [this, mine, tapped = Weak<Node>(&button)](BuffPacket& packet) {
            mineTip::Held held{.inspection = mineWarPackData::receiveCheckMineWarOccupy(packet)};
            const Holder* holder = tapped ? recordOf(holders_, mine) : nullptr;
            if (!holder)
                return;
            if (held.inspection.occupation.secondsLeft() == 0)
                return onEnd(mine);
            held.perMinute = band_.getMineOutputInfo(mine.type);
            held.isOwn = holder->playerID == playerInfo::getPlayerID();
            held.occupy = [this, mine] { occupy(mine, true); };
            held.plunder = [this, mine] { plunder(mine); };
            held.giveUp = [this, mine] { giveUp(mine); };
            held.onEnd = [this, mine] { onEnd(mine); };
            mineTip::openHeld(*tapped, held);
        });
}

void MineWarWindow::occupy(const Mine& mine, bool isHeld) {
    showMessage(text("MineWar_Consumption_Occupation_Label"),
                {.owner = this, .confirm = [this, mine, isHeld] { occupyNow(mine, isHeld); }});
}

void MineWarWindow::occupyNow(const Mine& mine, bool isHeld) {
    constexpr int64_t STAMINA = 5;
    if (FunctionConfig::getRemainCount(limits::MineOccupation) <= 0)
        return showMessage(text("MineWar_UseUpOccupy_Label"));
    if (!canPay(Purse::Stamina, STAMINA))
        return;
    if (!holdings_.slots.empty() && std::ranges::none_of(holdings_.slots, &Slot::isFree))
        return showMessage(text("MineWar_Ceiling_Label"));
    const auto send = [this, mine, isHeld] { MineWarHandler::sendOccupyPack(band_.levelType, mine, isHeld); };
    if (!isHeld)
        return change(kMineExecOccupyID, send, text("MineWar_Successful_Occupation_Label"),
                      text("MineWar_InfoChange_Label"));
    send();
    FightScene::pushScene(
        [](int64_t result) {
            if (result == 0)
                later(0, [] { showMessage(text("MineWar_Successful_Occupation_Label")); }); // on the map
        },
        mineWarScene::BATTLEGROUND);
    FightScene::setResultDlgCallBack([](FightResultDlg& dialog, const FightScene::Outcome& outcome) {
        outcome.isWon() ? dialog.showWinPvp() : dialog.showLose("", {.withAdvice = true});
    });
}

void MineWarWindow::plunder(const Mine& mine) {
    if (FunctionConfig::getRemainCount(limits::MinePlunder) <= 0)
        return showMessage(text("MineWar_UseUpPlunder_Label"));
    plundered_ = 0;
    MineWarHandler::sendPlunderPack(band_.levelType, mine);
    FightScene::pushScene({}, mineWarScene::BATTLEGROUND);
    FightScene::setResultDlgCallBack(
        [self = Weak<MineWarWindow>(this)](FightResultDlg& dialog, const FightScene::Outcome& outcome) {
            if (outcome.isWon())
                dialog.showWinPvp(format(text("MineWar_HaveCoin_Label"), self ? self->plundered_ : 0));
            else
                dialog.showLose("", {.withAdvice = true});
        },
        [self = Weak<MineWarWindow>(this)] { return !self || self->plundered_ > 0; });
}

void MineWarWindow::giveUp(const Mine& mine) {
    showMessage(text("MineWar_GiveUp_Confirm_Label"),
                {.owner = this, .confirm = [this, mine] {
                     change(
                         kMineAbandonID, [&] { MineWarHandler::sendAbandonMinePack(band_.levelType, mine); },
                         text("MineWar_GiveUp_Success_Label"), text("MineWar_InfoChange_Label"));
                 }});
}

// --- What dragon coins buy

void MineWarWindow::openSlot() {
    const int64_t price = FunctionConfig::getCostPrice(GEnum::ESystemPrice::MineOpenPlacePrice);
    if (canPay(Purse::DragonCoins, price))
        spend({.owner = this,
               .question = format(text("MineWar_ForeverMine"), price),
               .price = price,
               .answer = kMineOpenID,
               .send = [this] {
                   change(kMineOpenID, MineWarHandler::sendOpenMinePack, text("MineWar_OpenSuccess_Label"),
                          text("MineWar_OpenFailure_Label"));
               }});
}

void MineWarWindow::buyPlunder() {
    const int64_t price =
        FunctionConfig::getFunctionCost(GEnum::ESystemPrice::MinePlunderPrice, limits::MineCanBuyPlunder);
    spend({.owner = this,
           .question = format(text("MineWar_BuyPlunder_Prompt"), price),
           .askKey = "Prompt_Plunder",
           .price = price,
           .answer = kMineBuyPlunderID,
           .send = [this] { buy(kMineBuyPlunderID, MineWarHandler::sendBuyPlunderPack, &Holdings::plundersToBuy); }});
}

void MineWarWindow::buyOccupation() {
    const int64_t price =
        FunctionConfig::getFunctionCost(GEnum::ESystemPrice::MineOccupationPrice, limits::MineCanBuyOccupation);
    spend({.owner = this,
           .question = format(text("MineWar_BuyOccupy_Prompt"), price),
           .askKey = "Prompt_Occupation",
           .price = price,
           .answer = kMineBuyOccupyID,
           .send = [this] { buy(kMineBuyOccupyID, MineWarHandler::sendBuyOccupyPack, &Holdings::occupationsToBuy); }});
}

void MineWarWindow::buy(int64_t packetId, void (*send)(), int64_t Holdings::*left) {
    askServer(*this, packetId, send, [this, left](BuffPacket& packet) {
        const bool isBought = packet.ReadUInt8() == 0;
        const int64_t toBuy = packet.ReadUInt8();
        showMessage(isBought ? text("BUY_SUCCESS_MSG") : text("BUY_FAILED_MSG"));
        holdings_.*left = toBuy;
        showSlots();
    });
}

} // namespace

namespace mineWarScene {

void createScene() {
    const auto band = getLevelArea(commonData::getMineWarData(), playerInfo::getExpLevel());
    if (!band)
        return showMessage(text("MineWar_NoArea"));
    playerInfo::dispatchEvent(Event::Event_MineCalls, false);
    openDialog(window, *band);
}

bool getInMineWarScene() { return static_cast<bool>(window); }

void restartMineInfoPanel() {
    if (window && window->isRunning()) // otherwise a battle lies over it, after which it asks anyway
        MineWarHandler::sendPlayerMineAreaPack();
}

} // namespace mineWarScene
