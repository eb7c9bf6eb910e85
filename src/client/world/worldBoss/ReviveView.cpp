#include "client/world/worldBoss/ReviveView.h"

#include "base/UiFrame/LButton.h"
#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/kit/spend.h"
#include "base/net/NetPacketID.h"

namespace BossScene {

using GEnum::EFunctionConfig::BossBattleCD;

namespace {

constexpr Size PANEL{420, 130};
constexpr int PAYING = 1; // the action for as long as an answer may take

} // namespace

ReviveView::ReviveView() {
    constexpr float TEXT_Y = 94, BUTTON_Y = 18;
    setContentSize(PANEL);
    put(engine::NineSlice::create("ui/common/t.png", {20, 20, 24, 24}, PANEL), {}, {.anchor = {{0, 0}}});
    lable_ = &putLine(*this, format(text("BossBattle_tipTimeRelive"), 30), {PANEL.width / 2, TEXT_Y}, PANEL.width - 40);
    auto button = LButton::create("ui/common/tongyong1_upSkin.png", {.down = "ui/common/tongyong1_downSkin.png",
                                                                     .caption = text("BossBattle_butLabRelive"),
                                                                     .fontSize = FONT_SMM_SIZE});
    button->setTapHandler([this] {
        spend({.owner = this,
               .question = format(text("BossBattle_ShiFouHuaFeiLongBiClearFuHuoCD"), REVIVAL_PRICE),
               .askKey = "BossBattle_ShiFouHuaFeiLongBiClearFuHuoCD",
               .price = REVIVAL_PRICE,
               .answer = paid(NetPacketID::kPlayerAbilityID),
               .send = [this] { pay(); }});
    });
    put(button, {(PANEL.width - button->width()) / 2, BUTTON_Y});
    setVisible(false);
}

bool ReviveView::isWaiting() { return FunctionConfig::getRemainCD(BossBattleCD) > 0; }

// It stays away meanwhile, and comes back when the server didn't take the money.
void ReviveView::pay() {
    constexpr double LONGEST_ANSWER = 3;
    if (!isWaiting() || hasAction(PAYING))
        return;
    FunctionConfig::SendCancelCDPacket(BossBattleCD);
    runAction(act::delay(LONGEST_ANSWER), PAYING);
}

void ReviveView::update(bool paysByItself) {
    if (!isWaiting()) {
        hasPaidByItself_ = false;
        stopAction(PAYING);
    } else if (paysByItself && !std::exchange(hasPaidByItself_, true)) {
        pay();
    }
    setVisible(isWaiting() && !hasAction(PAYING));
    setLine(*lable_, format(text("BossBattle_tipTimeRelive"), FunctionConfig::getRemainCD(BossBattleCD)),
            PANEL.width - 40);
}

} // namespace BossScene
