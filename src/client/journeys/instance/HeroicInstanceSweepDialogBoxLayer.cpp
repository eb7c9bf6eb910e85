#include "client/journeys/instance/HeroicInstanceSweepDialogBoxLayer.h"

#include "base/common/Event.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/journeys/instance/HeroicInstanceRecord.h"
#include "client/journeys/instance/instanceData.h"
#include "client/journeys/instance/instanceEntry.h"
#include "client/journeys/instance/sweepWindow.h"

#include <deque>

namespace {

class HeroicSweep : public SweepWindow {
  public:
    explicit HeroicSweep(const std::vector<int64_t>& instances);

  protected:
    bool isReady() override;
    void begin() override { asked_.clear(); } // a broken connection may have left some
    int64_t nextInstance() override;
    void showSweeping(bool sweeping) override;
    void listFight(const Fight& fight) override;
    Loot readLoot(BuffPacket& packet) override;
    void settle(int64_t instance) override;
    void endRound() override;
    bool isOver() const override { return waiting_.empty(); }
    void closed() override;

  private:
    struct Waiting {
        int64_t instance = 0;
        Ref<engine::Label> name;
    };
    struct Asked { // its battles may be told of when the next round is under way
        std::string name;
        int64_t run = 0, battles = 0;
    };
    void arrange();

    std::vector<Waiting> waiting_; // the first one is the next to be swept, or being swept
    std::deque<Asked> asked_;
    int64_t run_ = 1;
};

HeroicSweep::HeroicSweep(const std::vector<int64_t>& instances) {
    addTargetsHeading(506);
    right().put(engine::NineSlice::create("ui/common/sudoku1.png", {30, 30, 36, 36}, {393, 311}), {207, 325});
    for (int64_t id : instances)
        if (const auto* instance = instanceData::getInstanceInfo(id)) {
            auto name = engine::Label::create(instance->subName, {.size = TEXT_SIZE});
            name->setColor(TEXT);
            right().addChild(name, 1);
            waiting_.push_back({id, name});
        }
    arrange();
}

void HeroicSweep::closed() { playerInfo::dispatchEvent(Event::Event_HeroicSweep); }

void HeroicSweep::arrange() {
    constexpr float TOP = 455, ROW = 30;
    float y = TOP;
    for (const Waiting& one : waiting_) {
        one.name->setPosition(207, y);
        y -= ROW;
    }
}

bool HeroicSweep::isReady() {
    while (!waiting_.empty() && HeroicInstanceRecord::isHeroicInstancePassToday(waiting_.front().instance))
        endRound(); // its answers were lost
    if (waiting_.empty()) {
        startButton().setEnabled(false);
        return false;
    }
    if (playerInfo::getActonPoint() >= INSTANCE_STAMINA)
        return true;
    AP_NotEnoughWindow(text("Common_tipTiLiNoEnough"));
    return false;
}

int64_t HeroicSweep::nextInstance() {
    const auto* instance = instanceData::getInstanceInfo(waiting_.front().instance);
    asked_.push_back({instance->subName, run_, std::max<int64_t>(1, instance->isBoss)});
    return instance->instanceID;
}

void HeroicSweep::showSweeping(bool sweeping) {
    if (!sweeping && waiting_.empty())
        startButton().setEnabled(false);
}

void HeroicSweep::listFight(const Fight& fight) {
    if (asked_.empty())
        return;
    Asked& asked = asked_.front();
    say(format(text("ClearOut_sweepBattle"), asked.run), HEADING);
    say(asked.name, ccGREEN);
    sayLineup();
    sayExperience(fight.exp, fight.expBonus);
    if (--asked.battles == 0)
        asked_.pop_front();
}

SweepWindow::Loot HeroicSweep::readLoot(BuffPacket& packet) {
    Loot loot;
    loot.copper = packet.ReadUInt32();
    loot.dragonCoins = packet.ReadUInt32();
    const int64_t count = packet.ReadUInt32();
    for (int64_t left = count; left > 0; --left)
        loot.items.push_back(packet.ReadUInt32());
    if (count == 0)
        packet.ReadUInt32(); // there is always one
    loot.copperBonus = packet.ReadUInt8();
    return loot;
}

void HeroicSweep::settle(int64_t instance) {
    HeroicInstanceRecord::setHeroicInstancePass(instance);
    playerInfo::dispatchEvent(Event::Event_Special_Helper);
}

void HeroicSweep::endRound() {
    waiting_.front().name->removeFromParent();
    waiting_.erase(waiting_.begin());
    arrange();
    ++run_;
}

} // namespace

namespace HeroicInstanceSweepDialogBoxLayer {

std::vector<int64_t> getHeroicInstanceIDList(int64_t cityId) {
    std::vector<int64_t> ids;
    for (const auto* instance : instanceData::getCrrCityHeroArr(cityId))
        if (instance->enable && instance->pass &&
            !HeroicInstanceRecord::isHeroicInstancePassToday(instance->instanceID))
            ids.push_back(instance->instanceID);
    return ids;
}

void showSweepDialog(int64_t instanceId, int64_t cityId) {
    openWindow<HeroicSweep>(instanceId != 0 ? std::vector{instanceId} : getHeroicInstanceIDList(cityId));
}

} // namespace HeroicInstanceSweepDialogBoxLayer
