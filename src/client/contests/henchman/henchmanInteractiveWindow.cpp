#include "client/contests/henchman/henchmanInteractiveWindow.h"

#include "base/UiFrame/LButton.h"
#include "base/common/ServerTime.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/ui/UiHyperLable.h"
#include "client/contests/henchman/HenchmanRequestHandler.h"
#include "client/contests/henchman/henchmanData.h"
#include "client/contests/henchman/henchmanOptionWindow.h"
#include "client/contests/henchman/packetIds.h"

using namespace NetPacketID;
using henchmanData::Henchman;

namespace {

enum Interaction : int64_t { Pacify = 0, Torment = 1 };

// --- Each deed asks for the list of captives first: this one may have been taken away meanwhile.

void ifStillCaptive(const Henchman& captive, const std::string& failure, const std::function<void()>& act) {
    askServer(PID_HENCHMAN_QUERY_MY_HENCHMAN_DATA_ID, HenchmanRequestHandler::sendQueryMyHenchmanDataPacket,
              [=](BuffPacket& packet) {
                  henchmanData::receiveMyHenchmanDataPacket(packet);
                  if (henchmanData::getMyHenchmanData(captive.playerID))
                      act();
                  else
                      showMessage(failure +
                                  format(text("HENCHMAN_MASTER_SLAVE_RELATION_RELIEVE"), plain(captive.playerName)));
              });
}

void receiveInteractivePacket(BuffPacket& packet, const Henchman& captive, Interaction type, int64_t kind) {
    if (packet.ReadUInt8() == 0)
        return showMessage(text("HENCHMAN_INTERACTIVE_FAILURE"));
    const int64_t awardType = packet.ReadUInt8(), award = packet.ReadUInt32();
    if (Henchman* known = henchmanData::getMyHenchmanData(captive.playerID))
        (type == Torment ? known->canBeTormented : known->canBePacified) = false;
    const std::string& deed = text("HENCHMAN_INTERACTIVE_ACTION_", format("%d_%d", static_cast<int64_t>(type), kind));
    showMessage(format(text("HENCHMAN_AWARD_TEMPLATE"), format(deed, plain(captive.playerName)), award,
                       text("HENCHMAN_AWARD_TYPE", awardType)));
}

void interact(const Henchman& captive, Interaction type, int64_t kind) {
    ifStillCaptive(captive, text("HENCHMAN_INTERACTIVE_FAILURE"), [=] {
        askServer(
            *engine::runningScene(), PID_HENCHMAN_INTERACTIVE_ID,
            [=] { HenchmanRequestHandler::sendInteractivePacket(captive.playerID, type, kind); },
            [=](BuffPacket& packet) { receiveInteractivePacket(packet, captive, type, kind); });
    });
}

void chooseInteraction(const Henchman& captive, Interaction type) {
    const std::string& title =
        type == Torment ? text("HENCHMAN_SELECT_TORMENT_TYPE") : text("HENCHMAN_SELECT_PACIFY_TYPE");
    std::vector<std::string> kinds{text("HENCHMAN_PACIFY_TYPE0"), text("HENCHMAN_PACIFY_TYPE1")};
    if (type == Torment)
        kinds = {text("HENCHMAN_TORMENT_TYPE0"), text("HENCHMAN_TORMENT_TYPE1"), text("HENCHMAN_TORMENT_TYPE2")};
    henchmanOptionWindow::showRadioWindow(title, kinds, [=](int64_t kind) { interact(captive, type, kind); });
}

void setFree(const Henchman& captive) {
    ifStillCaptive(captive, text("HENCHMAN_FREE_FAILURE_MSG"), [=] {
        askServer(
            *engine::runningScene(), PID_HENCHMAN_FREE_ID,
            [=] { HenchmanRequestHandler::sendFreePacket(captive.playerID); },
            [](BuffPacket& packet) {
                if (packet.ReadUInt8() == 0)
                    showMessage(text("HENCHMAN_FREE_FAILURE_MSG"));
                else
                    HenchmanRequestHandler::sendQueryMyHenchmanDataPacket();
            });
    });
}

// --- The window

constexpr Size WINDOW{560, 380};
constexpr Vec2 HEAD{110, 230}, NAME{110, 154};
constexpr float LEFT = 210, BUTTONS_Y = 36;

class InteractiveWindow : public ModalWindow {
  public:
    explicit InteractiveWindow(const Henchman& captive);

  private:
    void addFact(const std::string& caption, engine::Label*& value, float y);
    void addButton(const std::string& caption, float x, bool isEnabled, void (*act)(const Henchman& captive));
    void showTime();

    Henchman captive_;
    engine::Label* experience_ = nullptr;
    engine::Label* time_ = nullptr;
};

InteractiveWindow::InteractiveWindow(const Henchman& captive)
    : ModalWindow({.title = text("HENCHMAN_MY_HENCHMAN"), .size = WINDOW})
    , captive_(captive) {
    panel().put(engine::Sprite::create("headIco/" + std::to_string(captive.templateID) + ".png"), HEAD);
    putLine(panel(), captive.playerName, NAME, 2 * NAME.x - 20, FONT_SMM_SIZE, ccLYELLOW);
    addFact(text("HENCHMAN_ACCUMULATED_EXPERIENCE"), experience_, 254);
    experience_->setText(std::to_string(captive.accumulatedExperience));
    addFact(text("HENCHMAN_ACCUMULATED_TIME"), time_, 204);
    showTime();
    time_->runAction(act::repeatForever(act::sequence(act::delay(1), act::call([this] { showTime(); }))));

    addButton(text("HENCHMAN_TORMENT"), WINDOW.width * 0.2F, captive.canBeTormented,
              [](const Henchman& captive) { chooseInteraction(captive, Torment); });
    addButton(text("HENCHMAN_PACIFY"), WINDOW.width * 0.5F, captive.canBePacified,
              [](const Henchman& captive) { chooseInteraction(captive, Pacify); });
    addButton(text("HENCHMAN_FREE"), WINDOW.width * 0.8F, true, setFree);
}

void InteractiveWindow::addFact(const std::string& caption, engine::Label*& value, float y) {
    constexpr float GAP = 10, ROOM = 230;
    auto& label = putLine(panel(), caption, {LEFT, y}, ROOM, FONT_SMM_SIZE, ccLGRAY, {0, 0.5F});
    const float x = LEFT + label.width() * label.scale() + GAP;
    value = &putLine(panel(), "", {x, y}, WINDOW.width - x, FONT_SMM_SIZE, ccWHITE, {0, 0.5F});
}

void InteractiveWindow::addButton(const std::string& caption, float x, bool isEnabled,
                                  void (*act)(const Henchman& captive)) {
    auto button = LButton::create("ui/common/tongyong1_upSkin.png", {.down = "ui/common/tongyong1_downSkin.png",
                                                                     .disabled = "ui/common/tongyong1_disabledSkin.png",
                                                                     .caption = caption});
    button->setEnabled(isEnabled);
    button->setTapHandler([this, act] {
        const Henchman captive = captive_; // the window goes first
        close();
        act(captive);
    });
    panel().put(button, {x - button->width() / 2, BUTTONS_Y});
}

void InteractiveWindow::showTime() {
    time_->setText(
        henchmanInteractiveWindow::transformSecondToString(ServerTime::getServerTime() - captive_.captureTime));
}

} // namespace

namespace henchmanInteractiveWindow {

void showHenchmanInteractiveWindow(int64_t playerID) {
    if (const Henchman* captive = henchmanData::getMyHenchmanData(playerID))
        openWindow<InteractiveWindow>(*captive);
}

std::string transformSecondToString(int64_t seconds) {
    return format("%02d:%02d", seconds / 3600, seconds % 3600 / 60);
}

} // namespace henchmanInteractiveWindow
