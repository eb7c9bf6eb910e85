#include "client/battle/fight/shareRewards.h"

#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/later.h"
#include "base/kit/modalWindow.h"
#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "base/staticData/commonData.h"
#include "client/items/rewards/reward.h"

bool isSharingRewarded() {
    constexpr int64_t REWARDED_A_DAY = 10;
    return playerInfo::getFbShareCount() < REWARDED_A_DAY;
}

void openShareRewards(std::function<void()> share) {
    constexpr float MARGIN = 55, GAP = 20;
    auto popup = ModalWindow::open({.size = {550, 420}, .closeImage = "ui/common/smallClose_downSkip.png"});
    const auto& rewards = commonData::fbShareRewardData();
    if (rewards.empty())
        return;
    Node& panel = popup->panel();
    panel.put(engine::Label::create(rewards.begin()->second->des, {.size = 24}, {440, 0}, engine::Align::Left),
              {MARGIN, 340}, {.anchor = {{0, 1}}});
    auto& heading = panel.put(engine::Label::create(text("Facebook_share_label1"), {.size = 24}), {MARGIN, 230},
                              {.anchor = {{0, 0.5F}}});
    heading.setColor(ccLYELLOW);
    float x = MARGIN;
    for (const auto& [id, reward] : rewards) {
        auto cell = rewardCell(amountOf(reward->type, reward->val));
        panel.put(cell, {x, 120});
        x += cell->width() + GAP;
    }
    auto button =
        UiButton::create("ui/common/invite_upSkin.png", "ui/common/invite_downSkin.png", {}, text("WEX_String1"));
    button->setTapHandler([popup = popup.get(), share = std::move(share)] {
        auto chosen = share; // the popup takes this handler with it
        popup->close();
        chosen();
    });
    panel.put(button, {(panel.width() - button->width()) / 2, 30});
}

void reportShared(const std::string& answer, double after) {
    if (answer == "true" && isSharingRewarded())
        later(after, [] { sendRequest(NetPacketID::KfbShareID, u8(0)); });
}
