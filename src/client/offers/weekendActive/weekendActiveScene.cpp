#include "client/offers/weekendActive/weekendActiveScene.h"

#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/claimButton.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readList.h"
#include "base/kit/readWhile.h"
#include "base/kit/resultText.h"
#include "base/kit/tip.h"
#include "base/net/request.h"
#include "client/offers/weekendActive/packetIds.h"
#include "client/people/chat/chatScene.h"
#include "client/world/escort/escortScene.h"

using namespace NetPacketID;

namespace weekendActiveScene {

namespace {

namespace Id = GEnum::EFunctionId;

constexpr Size PANEL{960, 600}, CARD{280, 450};
constexpr float CARD_X = 40, CARD_Y = 40, CARD_GAP = 20;
constexpr int GIFTS = 3;

struct Gift {
    int64_t id = 0;
    bool isEarned = false, isTaken = false;
};

Gift readGift(BuffPacket& packet) {
    return {.id = packet.ReadUInt8(), .isEarned = packet.ReadUInt8() != 0, .isTaken = packet.ReadUInt8() != 0};
}

ClaimButton::State stateOf(const Gift& gift) {
    using enum ClaimButton::State;
    return gift.isTaken ? Claimed : gift.isEarned ? Ready : Locked;
}

class WeekendWindow : public ModalWindow {
  public:
    explicit WeekendWindow(const std::vector<Gift>& gifts);

  private:
    Node& addCard(int number);
    void addDoor(Node& card, const std::string& picture, const std::string& caption, std::function<void()> open);
    void addGift(Node& card, int id);
    void claim(int64_t id);
    void update(const Gift& gift);

    std::map<int64_t, Ref<ClaimButton>> claims_; // by gift
};

WeekendWindow::WeekendWindow(const std::vector<Gift>& gifts)
    : ModalWindow({.title = text("WeekendActive_Title"), .size = PANEL}) {
    auto enter = [this](int64_t function, const char* lockedKey, void (*open)()) {
        return [this, function, lockedKey, open] {
            if (!newFunction::judgePlayerFunction(function))
                return showMessage(text(lockedKey));
            close();
            open();
        };
    };
    addDoor(addCard(1), "ui/ringescort/butHuSong5_upSkin.png", text("WeekendActive_HuJie"),
            enter(Id::AllianceID_32, "WeekendActive_tip3", [] { escortScene::pushScene(); }));
    addDoor(addCard(2), "ui/flower/ninetynine.png", text("flowerwindowtitle"),
            enter(Id::FlowerID_26, "WeekendActive_tip4", chatScene::openFriend));
    Node& card = addCard(3);
    for (int id = 1; id <= GIFTS; ++id)
        addGift(card, id);
    for (const Gift& gift : gifts)
        update(gift);
    readWhile(*this, kWeekendActiveRequestID, [this](BuffPacket& packet) {
        for (const Gift& gift : readList(packet, readGift))
            update(gift);
    });
    askAgainWhile(*this, [] { sendRequest(kWeekendActiveRequestID, u8(0)); });
}

Node& WeekendWindow::addCard(int number) {
    constexpr float MARGIN = 20, TITLE = 36;
    Node& card =
        panel().put(engine::NineSlice::create("ui/common/sudoku14.png", {20, 20, 160, 160}, CARD),
                    {CARD_X + static_cast<float>(number - 1) * (CARD.width + CARD_GAP), CARD_Y}, {.anchor = {{0, 0}}});
    putLine(card, text("WeekendActive_Active", number), {CARD.width / 2, CARD.height - TITLE}, CARD.width - 2 * MARGIN,
            FONT_SM_SIZE, ccLYELLOW);
    card.put(engine::Label::create(text("WeekendActive_ActiveContent", number), {.size = FONT_NINE_SIZE},
                                   {CARD.width - 2 * MARGIN, 0}, engine::Align::Center),
             {CARD.width / 2, CARD.height - 2 * TITLE + 10}, {.anchor = {{0.5F, 1}}});
    return card;
}

void WeekendWindow::addDoor(Node& card, const std::string& picture, const std::string& caption,
                            std::function<void()> open) {
    constexpr Vec2 PICTURE{CARD.width / 2, 200}, BUTTON{CARD.width / 2, 60};
    card.put(engine::Sprite::create(picture), PICTURE);
    auto button = LButton::create("ui/common/invite_upSkin.png", {.caption = caption, .fontSize = FONT_SMM_SIZE});
    button->setTapHandler(std::move(open));
    card.put(button, BUTTON, {.anchor = {{0.5F, 0.5F}}});
}

void WeekendWindow::addGift(Node& card, int id) {
    constexpr float TOP = 300, ROW = 98, NAME = 13;
    const float y = TOP - static_cast<float>(id - 1) * ROW;
    auto name = engine::MenuItem::ofLabel(
        engine::Label::create(text("WeekendActive_GiftBag", id), {.size = FONT_NINE_SIZE, .underline = true}));
    name->onTap([name = name.get()] { openTip("", text("WeekendActive_tip2"), *name); });
    card.put(name, {CARD.width / 2, y});
    auto button = ClaimButton::create({.locked = text("WeekendActive_NoPartake"),
                                       .ready = text("Goals_Receive_Prize"),
                                       .claimed = text("WeekendActive_Drawed")},
                                      ClaimButton::State::Locked, [this, id] { claim(id); });
    button->setFontSize(FONT_SMM_SIZE);
    card.put(button, {CARD.width / 2, y - NAME}, {.anchor = {{0.5F, 1}}});
    claims_[id] = button;
}

void WeekendWindow::claim(int64_t id) {
    claims_.at(id)->setState(
        ClaimButton::State::Ready); // the spinner keeps off a second tap, also when no answer comes
    askServer(
        *this, kWeekendActiveDrawID, [id] { sendRequest(kWeekendActiveDrawID, u8(id)); },
        [this](BuffPacket& packet) {
            const Gift gift = readGift(packet);
            update(gift);
            gift.isTaken ? showMessage(text("WeekendActive_tip")) : sayNotReceived();
        });
}

void WeekendWindow::update(const Gift& gift) {
    if (auto button = claims_.find(gift.id); button != claims_.end())
        button->second->setState(stateOf(gift));
}

} // namespace

void requestScene() {
    askServer(
        kWeekendActiveRequestID, [] { sendRequest(kWeekendActiveRequestID, u8(0)); },
        [](BuffPacket& packet) { openWindow<WeekendWindow>(readList(packet, readGift)); });
}

} // namespace weekendActiveScene
