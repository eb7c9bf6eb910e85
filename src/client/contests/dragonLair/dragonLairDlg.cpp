#include "client/contests/dragonLair/dragonLairDlg.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LCheckBox.h"
#include "base/UiFrame/LDropDownBox.h"
#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/restAfterTap.h"
#include "base/kit/sendAndWait.h"
#include "base/kit/spend.h"
#include "base/lib/ControlHelper.h"
#include "base/lib/libAnimation.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/characterTables.h"
#include "base/staticData/growthTables.h"
#include "client/battle/fight/FightResultDlg.h"
#include "client/battle/fight/FightScene.h"
#include "client/contests/dragonLair/DragonLairPack.h"
#include "client/contests/dragonLair/dragonLairData.h"
#include "client/contests/dragonLair/dragonLairScene.h"
#include "client/items/backpack/windowHead.h"
#include "client/items/beset/BesetRequestHandler.h"
#include "client/items/beset/besetData.h"
#include "client/items/beset/packetIds.h"
#include "native/ZQList.h"

namespace {

using namespace dragonLairData;
using dragonLairDlg::Earnings;

constexpr Rect MAP{30, 112, 640, 452}, SIDE{686, 112, 276, 452};
constexpr float MARGIN = 14, NAME_HEIGHT = 46, WORDS_WIDTH = SIDE.width - 2 * MARGIN;
constexpr float FOOT = 62; // the middle of what stands beneath

class LairDialog : public LBaseDlg {
  public:
    explicit LairDialog(int64_t lair);
    void showFloor();
    void receive(const Earnings& earnings);

  private:
    void addSide();
    void addAutoSell();
    void showMarkers();
    void addPlayer(const commonData::DragonLair& floor);
    std::string describeFloor() const;
    void showAction();
    void act();
    void showSweeps(bool shown); // in place of the floor's description

    void fight();
    void comeBack();
    void refresh();

    void startSweep();
    void sweepFloor();
    void endSweep();
    void write(const Earnings& earnings);
    bool hasRoom(); // for another crystal

    int64_t lair_;
    Ref<Node> map_ = engine::Sprite::create("ui/dragonLair/map/mapDragon_1.png");
    Ref<Node> markers_ = Node::create();
    Ref<engine::Label> floor_;
    Ref<native::ZQList> sweeps_;
    Ref<LCheckBox> sellsCrystals_;
    Ref<LButton> action_, refresh_;

    bool hasWon_ = false; // the fight that the player comes back from

    // A sweep asks for one floor after the other.
    bool isSweeping_ = false;   // until it is stopped
    bool isFloorAsked_ = false; // its earnings are on their way
    int64_t soldGrade_ = 0;     // that was asked for with it
};

Weak<LairDialog> open;

// The next dialog keeps them.
int64_t soldUpTo = 1; // the grade of crystals, if any are sold
int64_t crystals = 0; // in the player's crystal bag
const ForgetsPlayer forgets([] {
    soldUpTo = 1;
    crystals = 0;
});

// --- The dialog

LairDialog::LairDialog(int64_t lair)
    : LBaseDlg("ui/common/bg2.png")
    , lair_(lair) {
    constexpr float TITLE_Y = 622;
    auto plate = engine::Sprite::create("ui/common/sweepDialogTitle_background.png");
    plate->put(engine::Sprite::create("ui/dragonLair/title.png"), {plate->width() / 2, plate->height() / 2});
    bgSprite().put(plate, {bgSprite().width() / 2, TITLE_Y});
    addCloseButton(bgSprite(), [this] { free(); });
    bgSprite().put(map_, {MAP.x, MAP.y}, {.anchor = {{0, 0}}});
    map_->addChild(markers_);
    addSide();
    addAutoSell();

    readWhile(*this, NetPacketID::KBesetPackContentID, [](BuffPacket& packet) { crystals = packet.ReadUInt16(); });
    setTouchHandler([](const engine::Touch&) {
        LDropDownBox::removePopupLayer();
        return true;
    });
    ControlHelper::addPopFunc(*this, [this] { free(); });
    onEnter([this] { comeBack(); });
    askAgainWhile(*this, [this] { endSweep(); });
    readWhile(*this, NetPacketID::kPlayerDataID, [this](BuffPacket&) { showFloor(); }); // perhaps paid for meanwhile
    refresh_->setEnabled(placeInLair(currentFloor()) != 1);
}

void LairDialog::addSide() {
    auto side = engine::NineSlice::create("ui/common/sudoku15.png", {20, 20, 160, 160}, {SIDE.width, SIDE.height});
    bgSprite().put(side, {SIDE.x, SIDE.y}, {.anchor = {{0, 0}}});
    const float top = SIDE.height - MARGIN - NAME_HEIGHT;
    putLine(*side, getLairTypeName(firstFloor(lair_)), {SIDE.width / 2, top + NAME_HEIGHT / 2}, WORDS_WIDTH,
            FONT_SM_SIZE, ccLYELLOW);
    floor_ = engine::Label::create("", {.size = FONT_SMM_SIZE}, {WORDS_WIDTH, 0}, engine::Align::Left);
    side->put(floor_, {MARGIN, top}, {.anchor = {{0, 1}}});
    sweeps_ = native::ZQList::create({WORDS_WIDTH, top - MARGIN});
    side->put(sweeps_, {MARGIN, MARGIN}, {.anchor = {{0, 0}}});

    refresh_ =
        LButton::create("common/tongyong_1062.png", {.caption = text("DragonLair_Refresh"), .greyDisabled = true});
    refresh_->setTapHandler([this] { refresh(); });
    bgSprite().put(refresh_, {SIDE.x, FOOT - refresh_->height() / 2});
    action_ =
        LButton::create("common/tongyong_1062.png", {.caption = text("DragonLair_Challenge"), .greyDisabled = true});
    action_->setTapHandler([this] { act(); });
    bgSprite().put(action_, {SIDE.x + SIDE.width - action_->width(), FOOT - action_->height() / 2});
}

void LairDialog::addAutoSell() {
    constexpr float WORDS = 190, FIELD = 230, BOX = 578;
    putLine(bgSprite(), text("DragonLair_Already"), {MAP.x, FOOT}, WORDS, FONT_SMM_SIZE, ccWHITE, {0, 0.5F});
    auto grades = Node::create();
    bgSprite().put(grades, {FIELD, FOOT - 18});
    LDropDownBox::pullDownBox(
        *grades, {text("DragonLair_BlueCrystal"), text("DragonLair_PurpleCrystal")}, [](int row) { soldUpTo = row; },
        static_cast<size_t>(soldUpTo));
    sellsCrystals_ = LCheckBox::create(text("DragonLair_SellAuto"), "ui/common/checkbox_upSkin.png",
                                       "ui/common/checkbox_selectedSkin.png", FONT_SMM_SIZE);
    sellsCrystals_->setSelected(false);
    bgSprite().put(sellsCrystals_, {BOX, FOOT});
}

// --- Where the player stands

void LairDialog::showFloor() {
    BesetRequestHandler::SendBesetPackContentPacket();
    floor_->setText(describeFloor());
    showMarkers();
    showAction();
    const bool isLeaving = isFloorAsked_ || !isRunning(); // by a sweep or a battle
    if (currentFloor() == 1 && !isLeaving) {              // there is nothing to begin again from
        showSweeps(false);
        refresh_->setEnabled(false);
    }
}

std::string LairDialog::describeFloor() const {
    constexpr int64_t BLOOD = 500; // for a floor's first victory
    const auto* floor = floorRecord(currentFloor());
    if (!floor)
        return "";
    const auto* monster = commonData::getMonsterInfoByID(floor->warMonster);
    std::string words = text("DragonLair_NowPosition") + floor->name + "\n" + text("DragonLair_Monster") +
                        (monster ? monster->name : "");
    if (isLastClosed()) // it brings nothing any more
        return words;
    words += "\n\n" + text("DragonLair_Reward");
    const auto drops = Split(floor->dropid, ",");
    for (size_t i = 0; i < drops.size(); i += 2)
        if (const auto* crystal = commonData::getCrystalData(std::atoll(drops[i].c_str())))
            words += "\n" + crystal->name;
    words += "\n" + text("Altar_Num") + " " + std::to_string(floor->jianglijingyan);
    if (floor->id >= highestFloor())
        words += "\n" + text("DragonLair_Blood") + " " + std::to_string(BLOOD);
    return words;
}

void LairDialog::showMarkers() {
    markers_->removeAllChildren();
    const int64_t next = std::min(highestFloor() + 1, getCurrOpenMax()), first = firstFloor(lair_);
    const bool isAllCleared = highestFloor() == getCurrOpenMax();
    for (int64_t i = first; i <= std::min(next, first + LAIR_FLOORS - 1); ++i) {
        const auto& floor = *floorRecord(i);
        const Vec2 place{static_cast<float>(floor.x.value_or(0)), static_cast<float>(floor.y.value_or(0))};
        const bool isNext = i == next && !isAllCleared;
        markers_->put(engine::Sprite::create(isNext ? "ui/dragonLair/red.png" : "ui/dragonLair/blue.png"), place);
        if (i == currentFloor())
            addPlayer(floor);
    }
}

void LairDialog::addPlayer(const commonData::DragonLair& floor) {
    constexpr float SCALE = 0.6F;
    constexpr Size TOUCHES{90, 100};
    const Vec2 place{static_cast<float>(floor.x.value_or(0)), static_cast<float>(floor.y.value_or(0))};
    auto player = libAnimation::createAvatar(playerInfo::getPlayerTempID());
    player->setScale(SCALE);
    if (floor.direction == 1)
        player->setScaleX(-SCALE);
    markers_->put(player, place, {.z = 1});
    auto area = engine::MenuItem::area(TOUCHES);
    area->onTap([this] { fight(); });
    markers_->put(area, place - Vec2{0, 20}, {.anchor = {{0.5F, 0}}, .z = 1});
}

// What can be done next: stop the sweep, sweep, or fight.
void LairDialog::showAction() {
    const char* caption = isFloorAsked_              ? "DragonLair_StopWeep"
                          : canSweep(currentFloor()) ? "DragonLair_Weep"
                                                     : "DragonLair_Challenge";
    action_->setString(text(caption));
    action_->setEnabled(isFloorAsked_ ? isSweeping_ : !isLastClosed());
}

void LairDialog::act() {
    if (!isFloorAsked_)
        return canSweep(currentFloor()) ? startSweep() : fight();
    isSweeping_ = false; // the floor that was asked for still comes
    showAction();
}

void LairDialog::showSweeps(bool shown) {
    floor_->setVisible(!shown);
    if (!shown)
        sweeps_->getContainer().removeAllChildren();
}

bool LairDialog::hasRoom() {
    if (crystals < besetData::PACK_CELLS)
        return true;
    showMessage(text("DragonLair_PackFull"));
    return false;
}

// --- Fighting

void LairDialog::fight() {
    constexpr int64_t GROUND = 9998;
    if (isFloorAsked_ || isLastClosed())
        return;
    if (!getOpenFactor(lair_).level) {
        refresh_->setEnabled(false);
        return showMessage(format(text("DragonLair_Dissatisfy"), floorRecord(firstFloor(lair_))->value));
    }
    refresh_->setEnabled(true);
    if (!hasRoom())
        return;
    setSpoilsArr(""); // those of an earlier fight are not this one's
    DragonLairPack::sendClimbingTower();
    FightScene::pushScene(
        [self = Weak<LairDialog>(this)](int64_t result) {
            if (self)
                self->hasWon_ = result == 0;
        },
        GROUND);
    FightScene::setResultDlgCallBack(
        [](FightResultDlg& dialog, const FightScene::Outcome& outcome) {
            dialog.leaveByButton();
            outcome.isWon() ? dialog.showWinPvp(getSpoilsArr()) : dialog.showLose();
        },
        [] { return !getSpoilsArr().empty(); });
}

// Also when the dialog opens. Who has won the last floor of a lair goes on to the next one.
void LairDialog::comeBack() {
    const int64_t next = std::min(lairOf(currentFloor()), lairs());
    if (std::exchange(hasWon_, false) && next != lair_) {
        free();
        return getOpenFactor(next).record ? dragonLairDlg::openDragonChallenge(next)
                                          : dragonLairScene::openDragonChoose();
    }
    if (!isFloorAsked_)
        showSweeps(false);
    showFloor();
}

// --- Starting again from the first floor

void LairDialog::refresh() {
    using GEnum::EFunctionConfig::RefreshCave;
    if (currentFloor() == 1)
        return showFloor();
    const int64_t left = FunctionConfig::getRemainCount(RefreshCave);
    if (left <= 0)
        return showMessage(text("DragonLair_TimeOut"));
    const int64_t price = FunctionConfig::getFunctionCost(GEnum::ESystemPrice::DragonLairRefresh, RefreshCave);
    spend({.owner = this,
           .question = format(text("DragonLair_RefreshSpend"), price, getLairTypeName(firstFloor(lair_)), left),
           .askKey = "DragonLair",
           .price = price,
           .answer = paid(NetPacketID::kUpdateTodayCaveID), // which a sweep brings as well
           .send = [this] {
               if (currentFloor() == 1) // since midnight, behind the question
                   return;
               endSweep();
               askServer(NetPacketID::kUpdateTodayCaveID, DragonLairPack::sendDragonRefresh);
           }});
}

// --- Sweeping

void LairDialog::startSweep() {
    refresh_->setEnabled(true);
    isSweeping_ = true;
    sweepFloor();
    restAfterTap(*action_);
}

void LairDialog::sweepFloor() {
    if (!hasRoom())
        return endSweep();
    soldGrade_ = sellsCrystals_->isSelected() ? soldUpTo : 0;
    DragonLairPack::sendDragonSweep(soldGrade_);
    isFloorAsked_ = true;
    showSweeps(true);
    showAction();
    afterSilence(*this, [this] {
        if (!isFloorAsked_)
            return;
        endSweep();
        showMessage(text("IDS_NO_ANSWER"));
    });
}

void LairDialog::endSweep() {
    isSweeping_ = isFloorAsked_ = false;
    showAction();
}

void LairDialog::receive(const Earnings& earnings) {
    if (!isFloorAsked_)
        return; // of a fight
    write(earnings);
    if (isSweeping_ && canSweep(earnings.floor + 1))
        return sweepFloor();
    endSweep();
    restAfterTap(*action_); // the one that has stopped it
}

void LairDialog::write(const Earnings& earnings) {
    constexpr int64_t GRADE = 6; // crystals to each
    auto add = [&](const std::string& words, Color3 color) {
        auto line = engine::Label::create(words, {.size = FONT_SMMM_SIZE}, {WORDS_WIDTH, 0}, engine::Align::Left);
        line->setColor(color);
        line->setAnchor(0, 0);
        sweeps_->addChild(line);
    };
    const auto* floor = floorRecord(earnings.floor);
    add((floor ? floor->name : "") + " " + text("DragonLair_Obtain"), ccLYELLOW);
    std::string gains;
    if (const auto* crystal = commonData::getCrystalData(earnings.crystalId)) {
        const bool isSold = (earnings.crystalId - 1) / GRADE + 1 <= soldGrade_;
        crystals += isSold ? 0 : 1;
        gains = crystal->name + (isSold ? text("DragonLair_Sell") : "") + "\n";
    }
    add(gains + text("Altar_Num") + " " + std::to_string(earnings.experience), ccWHITE);
}

} // namespace

namespace dragonLairDlg {

void openDragonChallenge(int64_t lair) { openDialog(open, lair); }

void lairChallengeInfo() {
    if (open)
        open->showFloor();
}

void updateSweepReward(const Earnings& earnings) {
    if (open)
        open->receive(earnings);
}

} // namespace dragonLairDlg
