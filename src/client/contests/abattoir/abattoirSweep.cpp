#include "client/contests/abattoir/abattoirSweep.h"

#include "base/common/Event.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/readWhile.h"
#include "base/kit/sendAndWait.h"
#include "base/staticData/challengeTables.h"
#include "base/staticData/characterTables.h"
#include "client/contests/abattoir/AbattoirRequestHandler.h"
#include "client/contests/abattoir/abattoirData.h"
#include "client/contests/abattoir/abattoirScene.h"
#include "client/contests/abattoir/packetIds.h"
#include "client/journeys/instance/sweepBoard.h"

#include <deque>

namespace {

class Sweep : public SweepBoard {
  public:
    Sweep();

  private:
    void start();
    void clickSweep(); // the next step
    void giveUp();
    void queueAnew(); // what the server has left
    void showReward();
    void updateSweepObject();
    void addListItem(const std::string& stage, const abattoirData::Reward& reward);
    void leave();

    std::deque<int64_t> queue_; // stages; the first is being fought while a step waits
    bool waits_ = false;
    Ref<native::ZQList> names_ = native::ZQList::create({370, 380});
};

const std::string& nameOf(int64_t stageId) { return commonData::getColosseumData(stageId)->name; }

std::vector<std::string> lineup() {
    std::vector<std::string> names;
    for (const LineupEntry& entry : playerInfo::getEmbattle())
        if (entry.id == playerInfo::getPlayerTempID())
            names.push_back(playerInfo::getNick());
        else if (const auto* role = commonData::getRoleInfo(entry.id))
            names.push_back(role->name);
    return names;
}

Sweep::Sweep() {
    addTargetsHeading(506);
    right().put(names_, {22, 100}, {.anchor = {{0, 0}}});
    clearResults();
    startButton().setTapHandler([this] { start(); });
    closeButton()->setTapHandler([this] { leave(); });
    readWhile(*this, NetPacketID::kAbattoirRewardID, [this](BuffPacket&) { showReward(); });
    askAgainWhile(*this, [this] {
        if (waits_) // for an answer that was lost
            giveUp();
    });
    playerInfo::addEventListener(*this, Event::Event_Special_Helper, [this] { // also after a lost connection
        if (!waits_)
            queueAnew();
    });
    queueAnew();
}

// --- One step after the other

void Sweep::start() {
    startButton().setEnabled(false);
    clickSweep();
}

void Sweep::clickSweep() {
    if (queue_.empty())
        return;
    waits_ = true;
    AbattoirRequestHandler::SendFightPacket(queue_.front(), AbattoirRequestHandler::Sweep);
    afterSilence(*this, [this] {
        if (waits_)
            giveUp();
    });
}

// The server has refused or is silent.
void Sweep::giveUp() {
    waits_ = false;
    showMessage(text("IDS_NO_ANSWER"));
    queueAnew();
}

void Sweep::queueAnew() {
    const auto stages = abattoirData::getSweepObjectTab();
    queue_ = {stages.begin(), stages.end()};
    updateSweepObject();
    startButton().setEnabled(!queue_.empty());
}

void Sweep::showReward() {
    if (!std::exchange(waits_, false))
        return;
    addListItem(nameOf(queue_.front()), *abattoirData::getRewardTab());
    queue_.pop_front();
    updateSweepObject();
    clickSweep();
}

void Sweep::leave() {
    const bool isOver = !waits_;
    close();
    if (isOver)
        abattoirScene::pushScene();
}

// --- What it shows

void Sweep::updateSweepObject() {
    names_->getContainer().removeAllChildren();
    for (int64_t stage : queue_) {
        auto name = engine::Label::create(nameOf(stage), {.size = TEXT_SIZE}, {370, 30}, engine::Align::Center);
        name->setColor(TEXT);
        names_->addChild(name);
    }
}

void Sweep::addListItem(const std::string& stage, const abattoirData::Reward& reward) {
    constexpr float HEIGHT = 140, HEAD = 34, LINE = 22, GAP = 16, ROOM = RESULTS.width - 40;
    constexpr Color3 GOLD{255, 210, 0};
    std::vector<std::pair<Ref<engine::Label>, Vec2>> lines; // from the upper left corner
    float x = 0, y = HEAD;
    for (const std::string& name : lineup()) {
        auto line = engine::Label::create(format(text("ABATTOIR_SweepReward1"), name, reward.exp), {.size = 18});
        if (x > 0 && x + line->width() > ROOM) {
            x = 0;
            y += LINE;
        }
        lines.emplace_back(line, Vec2{x, y});
        x += line->width() + GAP;
    }
    const float height = std::max(HEIGHT, y + 2 * LINE + GAP);
    auto entry = Node::create();
    entry->setContentSize(RESULTS.width, height);
    auto put = [&](const Ref<engine::Label>& line, Vec2 place, Color3 color) {
        line->setColor(color);
        entry->put(line, {place.x + 8, height - place.y}, {.anchor = {{0, 1}}});
    };
    put(engine::Label::create(stage, {.size = 22}), {0, 4}, GOLD);
    for (const auto& [line, place] : lines)
        put(line, place, TEXT);
    put(engine::Label::create(format(text("ABATTOIR_SweepReward"), reward.rongYu, reward.shengWang), {.size = 18}),
        {0, height - LINE - GAP / 2}, ccGREEN);
    results().addChild(entry);
}

} // namespace

namespace abattoirSweep {

void pushScene() { openWindow<Sweep>(); }

} // namespace abattoirSweep
