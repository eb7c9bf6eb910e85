#include "client/contests/dragonLair/receiveCrystalDlg.h"

#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/GEnum.h"
#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/kit/askServer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/spend.h"
#include "base/net/NetPacketID.h"
#include "base/net/PlayerDataRequestHandler.h"
#include "client/contests/dragonLair/DragonLairPack.h"
#include "client/contests/dragonLair/dragonLairData.h"
#include "client/items/rewards/recordData.h"

namespace receiveCrystalDlg {

namespace {

constexpr int64_t MOST = 3;

Weak<ModalWindow> open;

void claim(int64_t multiple) {
    using GEnum::EAwardList::Dragonshard;
    askServer(NetPacketID::kReceiveRewoardID, [multiple] {
        DragonLairPack::sendDragonCrystalPack(multiple);
        recordData::setReceiveRewardOfType(Dragonshard);
        PlayerDataRequestHandler::SendRecieveRewordPacket(Dragonshard);
    });
}

void askFor(int64_t multiple) {
    constexpr int64_t PRICE = 100;
    const int64_t price = (multiple - 1) * PRICE;
    spend({.owner = open.get(),
           .question = price > 0 ? format(text("DragonLair_Multiple_Crytal"), price, multiple) : "",
           .price = price,
           .answer = NetPacketID::kReceiveRewoardID,
           .send = [multiple] { claim(multiple); }});
}

} // namespace

void openCrystalInterface() {
    constexpr float STEP = 190, CRYSTALS_Y = 210, BUTTONS_Y = 110, WORDS_Y = 330;
    btnClosed();
    auto window = ModalWindow::open({.size = {700, 450}});
    open = window;
    playerInfo::addEventListener(*window, Event::Event_AwardTaken, btnClosed); // the day's number may get lost
    Node& panel = window->panel();
    const float middle = panel.width() / 2;
    panel.put(engine::Sprite::create("ui/dragonLair/crystalTitle.png"), {middle, panel.height() - 42});
    panel.put(engine::Label::create(format(text("Helper_taskCrystal"), dragonLairData::dailyCrystals()),
                                    {.size = FONT_SMM_SIZE}, {panel.width() - 100, 0}, engine::Align::Center),
              {middle, WORDS_Y});
    for (int64_t multiple = 1; multiple <= MOST; ++multiple) {
        const float x = middle + STEP * static_cast<float>(multiple - 2);
        panel.put(engine::Sprite::create("ui/dragonLair/crystal.png"), {x, CRYSTALS_Y});
        auto button = LButton::create("ui/common/tongyong_upSkin.png", {.down = "ui/common/tongyong_downSkin.png",
                                                                        .caption = "*" + std::to_string(multiple),
                                                                        .greyDisabled = true});
        button->setEnabled(multiple == 1 || dragonLairData::dailyCrystals() > 0); // three times nothing is nothing
        button->setTapHandler([multiple] { askFor(multiple); });
        panel.put(button, {x, BUTTONS_Y}, {.anchor = {{0.5F, 0.5F}}});
    }
}

void btnClosed() {
    if (open)
        open->close();
}

} // namespace receiveCrystalDlg
