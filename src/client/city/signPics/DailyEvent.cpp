#include "client/city/signPics/DailyEvent.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/globals.h"
#include "base/kit/claimButton.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/sendAndWait.h"
#include "base/net/NetPacketID.h"
#include "base/net/PlayerDataRequestHandler.h"
#include "base/staticData/characterTables.h"
#include "base/staticData/itemTables.h"
#include "client/city/signPics/DailyActivities.h"
#include "client/city/signPics/GuildEventData.h"
#include "client/items/backpack/traderData.h"
#include "client/items/model/packData.h"
#include "client/journeys/instance/instanceData.h"

namespace {

using GEnum::EFunctionConfig::AssistantAward;

constexpr Size PLAYER{330, 552}, ACTIVITIES{616, 552};
constexpr float MARGIN = 18, LINE = 36;

int64_t awardAmount() {
    return playerInfo::getExpLevel() * 10 << std::max<int64_t>(0, FunctionConfig::getHandUsedCount(AssistantAward));
}

// The medal of the city that the player has come to.
std::string getPaiziName() {
    const int64_t cityId = instanceData::getCityByInstance(playerInfo::getNormalInstance());
    const auto* city = commonData::getMapInfo(cityId != 0 ? cityId : playerInfo::getSceneID());
    const auto* medal = city ? commonData::getGoodInfo(city->paizi) : nullptr;
    return medal ? medal->goodName : format("(ReadError)[cityID=%d]", cityId);
}

std::string partnersInLineup() {
    const auto& partners = playerInfo::getMainCharacter();
    auto fighting = std::count_if(partners.begin(), partners.end(), [](auto& hero) { return hero.second.isInGroup; });
    auto most = traderData::getCanHuoBanTotal();
    return std::to_string(fighting) + (most ? "/" + std::to_string(*most) : "");
}

class DailyWindow : public HubWindow {
  public:
    DailyWindow();

  private:
    void showPlayer();
    void showAward();
    void addLine(const std::string& words, Color3 color = ccWHITE);
    void claim();

    Node& player_;
    Ref<Node> facts_ = Node::create(); // built anew with each change
    float y_ = 0;                      // of their next line
    Ref<Node> glow_ = hubGlow(1);
    Ref<ClaimButton> claim_ = ClaimButton::create({.locked = text("DailyBtn_get"), .ready = text("DailyBtn_get")},
                                                  ClaimButton::State::Locked, [this] { claim(); });
};

DailyWindow::DailyWindow()
    : HubWindow(Tab::Daily)
    , player_(panel().put(engine::NineSlice::create("ui/common/sudoku15.png", {20, 20, 160, 160}, PLAYER), {0, 0},
                          {.anchor = {{0, 0}}})) {
    constexpr Vec2 CLAIM{PLAYER.width / 2, 60};
    player_.addChild(facts_);
    player_.put(glow_, CLAIM);
    player_.put(claim_, CLAIM, {.anchor = {{0.5F, 0.5F}}});
    showPlayer();
    GuildEventData::follow(*this, [this] { showPlayer(); });
    for (int64_t value : {NetPacketID::kUpdatePlayerExpID, NetPacketID::kUpdatePlayerPrestigeID})
        readWhile(*this, value, [this](BuffPacket&) { showPlayer(); }); // may follow the count
    panel().put(engine::make<DailyActivities>(*this, ACTIVITIES), {CONTENT.width - ACTIVITIES.width, 0});
}

void DailyWindow::showPlayer() {
    facts_->removeAllChildren();
    y_ = PLAYER.height - MARGIN - LINE / 2;
    addLine(text("DailyLeft_title"), ccLYELLOW);
    const auto* self = playerInfo::getMainRoleInfo();
    const int64_t rank = playerInfo::getArenaRanking();
    addLine(text("DailyTitle_ranking") + (rank == playerInfo::UNRANKED ? "-" : std::to_string(rank)));
    addLine(text("DailyTitle_forces") + std::to_string(self ? self->expLevel : 0));
    addLine(text("DailyTitle_reputation") + std::to_string(playerInfo::getSheengWang()));
    addLine(text("DailyTitle_honour") + std::to_string(playerInfo::getYueLi()));
    addLine(text("DailyTitle_mate") + partnersInLineup());
    y_ -= LINE / 2;
    showAward();
}

void DailyWindow::showAward() {
    const int64_t goal = GuildEventData::getNumWangcheng();
    const bool isDue = GuildEventData::isAwardDue();
    glow_->setVisible(isDue);
    claim_->setVisible(goal != 0);
    claim_->setState(isDue ? ClaimButton::State::Ready : ClaimButton::State::Locked);
    if (goal == 0)
        return addLine(text("Helper_allDone"), USED_UP);
    const std::string target = std::to_string(goal);
    addLine(text("DailyTitle_goal") + target + text("DailyTitle_goalCount"));
    addLine(text("DailyTitle_finish") + std::to_string(GuildEventData::getUsedNum()) + "/" + target +
            text("DailyTitle_count"));
    addLine(text("DailyTitle_reward") + std::to_string(awardAmount()));
    addLine(getPaiziName() + "*" + std::to_string(GuildEventData::getNumPaizi()));
}

void DailyWindow::addLine(const std::string& words, Color3 color) {
    putLine(*facts_, words, {MARGIN, y_}, PLAYER.width - 2 * MARGIN, FONT_SMM_SIZE, color, {0, 0.5F});
    y_ -= LINE;
}

// The button stays off until the server has counted the award, or is silent.
void DailyWindow::claim() {
    const bool isFull = packData::isFull();
    if (!isFull && FunctionConfig::getRemainCount(AssistantAward) > 0)
        return sendAndWait(*claim_, NetPacketID::kPlayerAbilityID, PlayerDataRequestHandler::SendRecieveMedalPacket,
                           [this] { showPlayer(); });
    showMessage(text(isFull ? "PackDataProxy_tipPackFull" : "Helper_noDone"));
    claim_->setState(ClaimButton::State::Ready);
}

} // namespace

namespace DailyEvent {

void pushScene() { showInHub<DailyWindow>(); }

} // namespace DailyEvent
