#include "client/journeys/instance/sweepWindow.h"

#include "base/common/GEnum.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/readWhile.h"
#include "base/kit/restAfterTap.h"
#include "base/kit/sendAndWait.h"
#include "client/battle/fight/packetIds.h"
#include "client/items/model/packData.h"
#include "client/journeys/instance/CopySceneRequestHandler.h"
#include "client/journeys/instance/instanceData.h"
#include "client/journeys/instance/instanceEntry.h"
#include "client/journeys/instance/packetIds.h"

namespace {

std::string lineupNames() {
    std::string names;
    for (const std::string& name : instanceData::getFighters())
        names += (names.empty() ? "" : text("SWEEP_PAUSE_MARK")) + name;
    return names;
}

constexpr double NEWS_FOLLOWS = 0.1; // what a round has cost and brought may be told after its results

int64_t freeCells() {
    return playerInfo::getRoleGoodCapacity() - static_cast<int64_t>(playerInfo::getRoleGoodList().size());
}

} // namespace

std::string itemName(int64_t itemId) {
    const auto* item = packData::getGoodTemple(itemId);
    return item ? item->goodName : "";
}

SweepWindow::SweepWindow()
    : lineup_(lineupNames()) {
    closeButton()->setTapHandler([this] { tryToClose(); });

    tips_ = Node::create();
    left().addChild(tips_);
    tips_->put(engine::Label::create(text("SWEEP_TIP"), {.size = 24}), {260, 495}).setColor(HEADING);
    tips_->put(
        engine::Label::create(text("ClearOutWindow_txtTips"), {.size = TEXT_SIZE}, {470, 0}, engine::Align::Left),
        {25, 465}, {.anchor = {{0, 1}}});

    sells_ = LCheckBox::create(text("SWEEP_AUTO_SELL_LOOTS_PICKET_IN_THE_INSTANCE"), "ui/common/checkbox_upSkin.png",
                               "ui/common/checkbox_selectedSkin.png", TEXT_SIZE);
    sells_->setSelected(false);
    right().put(sells_, {207, 120});
    startButton().setTapHandler([this] { toggle(); });

    const auto read = [this](int64_t packetId, void (SweepWindow::*receive)(BuffPacket&)) {
        readWhile(*this, packetId, [=, this](BuffPacket& packet) {
            waitForNews();
            (this->*receive)(packet);
        });
    };
    read(NetPacketID::kFightResultID, &SweepWindow::receiveFightResult);
    read(NetPacketID::kInstanceSettlement, &SweepWindow::receiveSettlement);
    read(NetPacketID::kOpenCopyChestID, &SweepWindow::receiveChest);

    askAgainWhile(*this, [this] { giveUpRound(); }); // its answers are lost

    // The city opens nothing over it.
    engine::Scene* scene = engine::runningScene();
    onClose([scene = Weak<engine::Scene>(scene), tag = scene->tag()] {
        if (scene)
            scene->setTag(tag);
    });
    scene->setTag(GEnum::EScene::eSweep);
}

// --- Sweeping

void SweepWindow::toggle() {
    constexpr int64_t FEW_CELLS = 3;
    if (sweeping_)
        stop();
    else if (!isReady())
        return;
    else if (sells_->isSelected() || freeCells() > FEW_CELLS)
        start();
    else if (freeCells() <= 0)
        showMessage(text("SWEEP_BACKPACK_IS_FULL_UNABLE_TO_START_SWEEP"));
    else
        showMessage(text("ClearOut_BeiBaoKongJianBuDuo"), {.owner = this, .confirm = [this] { start(); }});
}

void SweepWindow::start() {
    sweeping_ = true;
    tips_->setVisible(false);
    clearResults();
    sells_->setTouchEnabled(false);
    startButton().setString(text("ClearOutWindow_butStopSweep"));
    restAfterTap(startButton());
    begin();
    showSweeping(true);
    askRound();
}

void SweepWindow::stop() {
    sweeping_ = false;
    sells_->setTouchEnabled(true);
    startButton().setString(text("ClearOutWindow_butStartSweep"));
    startButton().setEnabled(!underWay_); // its answers would be counted for the next sweep
    restAfterTap(startButton());
    showSweeping(false);
}

void SweepWindow::askRound() {
    summary_.reset();
    loot_.reset();
    underWay_ = nextInstance();
    sellsLoot_ = sells_->isSelected();
    CopySceneRequestHandler::SendSweepCopyPacket(*underWay_, sellsLoot_);
    waitForNews();
}

void SweepWindow::waitForNews() {
    afterSilence(*this, [this] {
        if (giveUpRound())
            showMessage(text("IDS_NO_ANSWER"));
    });
}

// It may be paid for: the player decides about another one.
bool SweepWindow::giveUpRound() {
    if (!std::exchange(underWay_, std::nullopt))
        return false;
    stop();
    return true;
}

void SweepWindow::finishRound() {
    if (!summary_ || !loot_ || !underWay_)
        return;
    sayRewards();
    startButton().setEnabled(true);
    underWay_.reset();
    endRound();
    delay(NEWS_FOLLOWS, [this] { goOn(); });
}

void SweepWindow::goOn() {
    if (underWay_)
        return;
    if (!sweeping_) {
        showSweeping(false);
    } else if (isOver()) {
        stop();
    } else if (playerInfo::getActonPoint() < INSTANCE_STAMINA) {
        stop();
        AP_NotEnoughWindow(text("Common_tipTiLiNoEnough"));
    } else if (!sells_->isSelected() && freeCells() <= 0) {
        stop();
        showMessage(text("SWEEP_BACKPACK_IS_FULL_UNABLE_TO_START_SWEEP"));
    } else {
        askRound();
    }
}

void SweepWindow::tryToClose() {
    if (sweeping_ || underWay_) // what the last round has brought is still to come
        showMessage(text("ClearOut_inBattle"));
    else {
        close();
        closed();
    }
}

// --- What it tells

void SweepWindow::say(const std::string& line, Color3 color) {
    constexpr float LIST_WIDTH = 490;
    auto label = engine::Label::create(line, {.size = TEXT_SIZE}, {LIST_WIDTH, 0}, engine::Align::Left);
    label->setColor(color);
    results().addChild(label);
}

void SweepWindow::sayLineup() { say(lineup_); }

void SweepWindow::sayExperience(int64_t exp, int64_t bonus) {
    std::string line = text("ClearOutWindow_jinYan") + std::to_string(exp);
    if (bonus > 0)
        line += " " + format(text("BattleCaculationWin_labExpAddition"), bonus);
    say(line);
}

std::string SweepWindow::soldMark() const { return sellsLoot_ ? text("SWEEP_SOLD") : ""; }

void SweepWindow::sayRewards() {
    say(text("ClearOut_fuBenPinJiaJianLi"), HEADING);
    sayLineup();
    sayExperience(summary_->exp, summary_->expBonus);
    say(text("ClearOut_fuBenJianLi"), HEADING);
    std::string points;
    if (summary_->insight > 0)
        points += format("%s%d  ", text("ClearOutWindow_Andergo"), summary_->insight);
    if (loot_->dragonCoins > 0)
        points += format("%s%d", text("SWEEP_LONGBI_PLUS"), loot_->dragonCoins);
    if (!points.empty())
        say(points);
    if (loot_->copper > 0)
        say(format("%s%d", text("SWEEP_GOLD_PLUS"), loot_->copper) +
            (loot_->copperBonus > 0 ? " " + format(text("PickUpRewardItem_labAddition"), loot_->copperBonus) : ""));
    std::string items;
    for (int64_t id : loot_->items)
        if (std::string name = itemName(id); !name.empty())
            items += (items.empty() ? "" : ", ") + name + soldMark();
    if (!items.empty())
        say(text("ClearOut_wuPin") + items);
}

// --- What comes in

void SweepWindow::receiveFightResult(BuffPacket& packet) {
    Fight fight;
    fight.exp = packet.ReadUInt32();
    packet.ReadUInt32(); // soul
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        int64_t id = packet.ReadUInt32();
        fight.items[id] += packet.ReadUInt8();
    }
    fight.expBonus = packet.ReadUInt8();
    if (hasResults())
        listFight(fight);
}

void SweepWindow::receiveSettlement(BuffPacket& packet) {
    Summary summary;
    summary.exp = packet.ReadUInt32();
    packet.ReadUInt32(); // soul
    summary.insight = packet.ReadUInt32();
    for (int i = 0; i < 3; ++i)
        packet.ReadUInt8(); // marks and stars
    summary.expBonus = packet.ReadUInt8();
    summary_ = summary;
    if (underWay_)
        settle(*underWay_);
    finishRound();
}

void SweepWindow::receiveChest(BuffPacket& packet) {
    loot_ = readLoot(packet);
    finishRound();
}
