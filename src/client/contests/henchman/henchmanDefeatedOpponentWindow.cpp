#include "client/contests/henchman/henchmanDefeatedOpponentWindow.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/spend.h"
#include "base/net/NetPacketID.h"
#include "base/ui/UiHyperLable.h"
#include "client/contests/henchman/HenchmanRequestHandler.h"
#include "client/contests/henchman/henchmanData.h"
#include "client/contests/henchman/henchmanRows.h"
#include "client/contests/henchman/henchmanWindow.h"
#include "client/contests/henchman/packetIds.h"

using henchmanData::Player;

namespace {

constexpr Size VIEW{740, 324};
constexpr Vec2 LIST{25, 24};
constexpr float TIP_Y = 404;

class DefeatedOpponents : public ModalWindow {
  public:
    DefeatedOpponents();

  private:
    void showPlayers();
    void capture(const Player& opponent);
    void fight(int64_t playerID);

    Ref<Node> list_ = Node::create();
};

DefeatedOpponents::DefeatedOpponents()
    : ModalWindow({.title = text("HENCHMAN_DEFEATED_OPPONENT")}) {
    putLine(panel(), text("HENCHMAN_DEFEATED_OPPONENT_TIP"), {panel().width() / 2, TIP_Y}, VIEW.width);
    panel().put(list_, LIST);
    readWhile(*this, NetPacketID::PID_HENCHMAN_QUERY_DEFEATED_OPPONENT_DATA_ID, [this](BuffPacket& packet) {
        henchmanData::receiveDefeatedOpponentDataPacket(packet);
        showPlayers();
    });
    playerInfo::addEventListener(*this, std::to_string(GEnum::EFunctionConfig::HenchmanCaptureTimes),
                                 [left = henchmanData::getRemainCaptureTimes()]() mutable {
                                     const int64_t before = std::exchange(left, henchmanData::getRemainCaptureTimes());
                                     if (left > before) // otherwise they are only told again
                                         showMessage(text("BUY_SUCCESS_MSG"));
                                 });
    askWhile(*this, HenchmanRequestHandler::sendQueryDefeatedOpponentDataPacket);
}

void DefeatedOpponents::showPlayers() {
    list_->removeAllChildren();
    list_->put(henchmanRows(henchmanData::getAllDefeatedOpponentData(),
                            {.view = VIEW,
                             .most = 20,
                             .button = text("HENCHMAN_CAPTURE"),
                             .onTap = [this](const Player& opponent) { capture(opponent); }}),
               {0, 0}, {.anchor = {{0, 0}}});
}

void DefeatedOpponents::capture(const Player& opponent) {
    if (henchmanData::isJailFull())
        return showMessage(text("HENCHMAN_NOT_JAIL_MSG"));
    if (opponent.masterTemplateID == 0)
        return fight(opponent.playerID);
    showMessage(format(text("HENCHMAN_CAPTURE_HENCHMAN_MSG1"), plain(opponent.masterName)),
                {.owner = this, .confirm = [this, id = opponent.playerID] { fight(id); }});
}

void DefeatedOpponents::fight(int64_t playerID) {
    if (henchmanData::getRemainCaptureTimes() == 0) {
        const int64_t price = FunctionConfig::getCostPrice(GEnum::ESystemPrice::HenchmanBuyCapture);
        return spend(
            {.owner = this,
             .question = format(text("HENCHMAN_NOT_REMAIN_CAPTURE_TIMES_MSG1"), price),
             .price = price,
             .answer = paid(NetPacketID::kPlayerAbilityID),
             .send = [] { HenchmanRequestHandler::sendBuyPacket(HenchmanRequestHandler::Purchase::CaptureTimes); }});
    }
    close();
    henchmanWindow::capture(playerID);
}

} // namespace

namespace henchmanDefeatedOpponentWindow {

void showHenchmanDefeatedOpponentWindow() { openWindow<DefeatedOpponents>(); }

} // namespace henchmanDefeatedOpponentWindow
