#include "client/world/escort/gradeDialog.h"

#include "base/UiFrame/LButton.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/restAfterTap.h"
#include "base/kit/sendAndWait.h"
#include "base/kit/spend.h"
#include "base/kit/tip.h"
#include "base/net/NetPacketID.h"
#include "base/net/PlayerDataRequestHandler.h"
#include "base/ui/UiHyperLable.h"
#include "client/world/escort/escortData.h"
#include "client/world/escort/escortRequestHandler.h"
#include "client/world/escort/escortResource.h"
#include "client/world/escort/escortScene.h"
#include "client/world/escort/packetIds.h"

using escortData::BEST_GRADE;

namespace {

constexpr Size FRAME{946, 480};
constexpr Vec2 FRAME_PLACE{23, 84};
constexpr float MARGIN = 12;
constexpr int64_t VIP = 4;     // from which level on the best grade and inspirations are offered
constexpr int64_t CONVOYS = 0; // among the events in which he can be inspired

void tellOfGrade(int64_t id, Node& icon) {
    if (const auto* grade = escortData::getGrade(id))
        openTip("",
                format(text("Ring_EscortRewards"), escortResource::gradeName(id),
                       grade->money * playerInfo::getExpLevel(), grade->shengwang),
                icon, {.isOver = true});
}

bool isVip() { return playerInfo::getVipInfo().vipLevel >= VIP; }

class GradeDialog : public ModalWindow {
  public:
    explicit GradeDialog(std::function<void()> onStart);

  private:
    void addOffers(Node& side);
    void showGrade();
    void addGrades(Node& part);
    void showInspiration();

    void refresh();
    void summonBest();
    void payForGrade(int64_t price, void (*send)());
    void showOffers();
    void inspire();
    void start();

    std::function<void()> onStart_;
    Ref<Node> part_ = Node::create(); // what the grade decides
    Ref<Node> next_ = Node::create(); // the convoy itself
    engine::Label* inspiration_ = nullptr;
    Ref<LButton> refresh_, summon_;
    bool isGradeTold_ = false; // until then it is the last one that the client knows of
};

GradeDialog::GradeDialog(std::function<void()> onStart)
    : ModalWindow({.frame = "ui/common/bg2.png", .size = {}})
    , onStart_(std::move(onStart)) {
    const float middle = panel().width() / 2;
    panel().put(engine::Sprite::create("ui/common/title.png"), {middle, panel().height() - 44});
    panel().put(engine::Sprite::create("ui/ringescort/title_background.png"), {middle, panel().height() - 44});
    Node& frame = panel().put(engine::NineSlice::create("ui/common/sudoku2.png", {10, 10, 212, 243}, FRAME),
                              FRAME_PLACE, {.anchor = {{0, 0}}});
    Node& left =
        frame.put(engine::Sprite::create("ui/ringescort/bg1_background.png"), {MARGIN, MARGIN}, {.anchor = {{0, 0}}});
    Node& right = frame.put(engine::Sprite::create("ui/ringescort/bg2_background.png"), {FRAME.width - MARGIN, MARGIN},
                            {.anchor = {{1, 0}}});
    auto inspire = LButton::create("ui/common/smallBtn_upSkin.png", {.down = "ui/common/smallBtn_downSkin.png",
                                                                     .disabled = "ui/common/smallBtn_disabled.png",
                                                                     .caption = text("Ring_butGuWu"),
                                                                     .fontSize = FONT_SMM_SIZE});
    inspire->setTapHandler([this] { this->inspire(); });
    left.put(inspire, {left.width() - inspire->width() - 2 * MARGIN, 2 * MARGIN});
    inspiration_ = &putLine(left, "", {2 * MARGIN, 2 * MARGIN + inspire->height() / 2},
                            left.width() - inspire->width() - 5 * MARGIN, FONT_SMM_SIZE, ccWHITE, {0, 0.5F});
    addOffers(right);
    left.addChild(part_);

    auto start = LButton::create(
        "ui/common/redBtn0.png",
        {.down = "ui/common/redBtn1.png", .caption = text("Ring_KaiShiQuJing"), .fontSize = FONT_SMM_SIZE});
    start->setTapHandler([this] { this->start(); });
    panel().put(start, {middle - start->width() / 2, 22});

    showGrade();
    showInspiration();
    escortData::events().addEventListener(*this, escortData::NewGrade, [this] {
        isGradeTold_ = true;
        showGrade();
    });
    escortData::events().addEventListener(*this, escortData::NewInspiration, [this] { showInspiration(); });
    readWhile(*this, NetPacketID::kInspireID, [](native::BuffPacket& packet) {
        constexpr int64_t DONE = 1;
        if (packet.ReadUInt8() == CONVOYS && packet.ReadUInt8() != DONE)
            showMessage(text("battle_tipWuGu0"));
    });
    if (isAwaited(NetPacketID::kEscortRefreshID)) // paid in a dialog that has been closed since
        sendAndWait(
            *refresh_, NetPacketID::kEscortRefreshID, [] {}, [this] { showOffers(); });
}

void GradeDialog::addOffers(Node& side) {
    constexpr const char* PICTURE = "ui/common/liJiHeCheng_upSkin.png";
    const float middle = side.width() / 2;
    next_->setScale(1.8F);
    side.put(next_, {middle, 330});
    refresh_ = LButton::create(
        PICTURE,
        {.down = "ui/common/liJiHeCheng_downSkin.png", .caption = text("Ring_butShuaXin"), .greyDisabled = true});
    refresh_->setTapHandler([this] { refresh(); });
    side.put(refresh_, {middle - refresh_->width() / 2, 170});
    side.put(engine::Label::create(text("Ring_butShuaXinTip"), {.size = FONT_SMM_SIZE}, {side.width() - 4 * MARGIN, 0},
                                   engine::Align::Center),
             {middle, 150}, {.anchor = {{0.5F, 1}}});
}

// --- The grade part

void GradeDialog::showGrade() {
    constexpr float LINES = 210, ROOM = 24;
    const int64_t current = escortData::getCurrentGrade();
    part_->removeAllChildren();
    summon_ = nullptr;
    Node& side = *part_->parent();
    putLine(*part_, format(text("Ring_crrTilteName"), escortResource::gradeName(current)),
            {side.width() / 2, side.height() - 36}, side.width() - 2 * ROOM, FONT_SM_SIZE, ccLYELLOW);
    addGrades(*part_);
    next_->removeAllChildren();
    next_->addChild(engine::Sprite::create(escortResource::roadPicture(current)));
    if (const auto* grade = escortData::getGrade(current)) {
        putLine(*part_, format(text("Ring_husongtime"), grade->shijian), {ROOM, LINES}, side.width() - 2 * ROOM,
                FONT_SMM_SIZE, ccWHITE, {0, 0.5F});
        const auto reward = escortData::getReward(*grade, playerInfo::getExpLevel());
        const std::string& words =
            escortScene::getCallToQueen() == 1 ? text("Ring_husongjiangli2") : text("Ring_husongjiangli");
        auto label = HyperLable::create(wrapped(format(words, reward.gold, reward.prestige), side.width() - 2 * ROOM));
        part_->put(label, {ROOM, LINES - 24 - label->height()});
    }
    showOffers();
}

void GradeDialog::addGrades(Node& part) {
    constexpr float FIRST = 66, STEP = 107, Y = 320;
    for (int64_t grade = escortData::WORST_GRADE; grade <= BEST_GRADE; ++grade) {
        const Vec2 place{FIRST + static_cast<float>(grade - 1) * STEP, Y};
        auto icon = LButton::create(escortResource::gradePicture(grade, grade == escortData::getCurrentGrade()));
        icon->setTapHandler([grade](LButton& tapped) { tellOfGrade(grade, tapped); });
        part.put(icon, place, {.anchor = {{0.5F, 0.5F}}});
        if (grade != BEST_GRADE || !isVip())
            continue;
        summon_ = LButton::create("ui/common/smallBtn_upSkin.png", {.down = "ui/common/smallBtn_downSkin.png",
                                                                    .disabled = "ui/common/smallBtn_disabled.png",
                                                                    .caption = text("Ring_butZhaoHuan"),
                                                                    .fontSize = FONT_SMM_SIZE});
        summon_->setTapHandler([this] { summonBest(); });
        part.put(summon_, place - Vec2{0, 72}, {.anchor = {{0.5F, 0.5F}}});
    }
}

void GradeDialog::showInspiration() {
    setLine(*inspiration_, format(text("Ring_husongGuWu"), std::to_string(escortData::getGuWu()) + "%"),
            inspiration_->parent()->width() / 2);
}

// --- What dragon coins buy

// Until the server has told the grade, the player may have kept a better one than he sees: he is asked even if he has
// ticked not to be.
void GradeDialog::refresh() {
    const std::string askKey = "Ring_ShuaXin";
    const int64_t price = escortData::getRefeshGold();
    auto pay = [this, price, seen = escortData::getCurrentGrade()] {
        if (escortData::getRefeshGold() != price) // it has risen with the last change, told just now
            return refresh();
        if (escortData::getCurrentGrade() == seen) // otherwise the server has just told of another one
            payForGrade(price, escortRequestHandler::sendEscortRefresh);
    };
    askUnlessOff(format(text("Ring_tipShuaXin"), price), isGradeTold_ || asksFirst(askKey) ? askKey : "",
                 {.owner = this, .confirm = pay});
}

void GradeDialog::summonBest() {
    const int64_t price = escortData::getPellamGold();
    showMessage(
        format(text("Ring_tipZhaoHuanPellamo"), price),
        {.owner = this, .confirm = [this, price] { payForGrade(price, escortRequestHandler::sendZhaoHuanPellam); }});
}

// The answer to both is another grade. Until it comes nothing more is paid.
void GradeDialog::payForGrade(int64_t price, void (*send)()) {
    if (isAwaited(NetPacketID::kEscortRefreshID) || escortData::getCurrentGrade() == BEST_GRADE ||
        !canPay(Purse::DragonCoins, price))
        return;
    sendAndWait(*refresh_, NetPacketID::kEscortRefreshID, send, [this] {
        showOffers();
        restAfterTap(*refresh_); // the new one is to be seen before it is replaced
    });
    showOffers();
}

void GradeDialog::showOffers() {
    const bool isOffered = !isAwaited(NetPacketID::kEscortRefreshID) && escortData::getCurrentGrade() != BEST_GRADE;
    refresh_->setEnabled(isOffered);
    if (summon_)
        summon_->setEnabled(isOffered);
}

void GradeDialog::inspire() {
    constexpr int64_t DRAGON_COINS = 0;
    if (!isVip())
        return showMessage(text("CompoundWindow_VIPLevelBuZu"));
    spend({.owner = this,
           .question = format(text("Ring_tipButGuWu"), escortData::INSPIRATION_PRICE),
           .price = escortData::INSPIRATION_PRICE,
           .answer = NetPacketID::kInspireID,
           .send = [] { PlayerDataRequestHandler::SendInspirePacket(CONVOYS, DRAGON_COINS); }});
}

void GradeDialog::start() {
    if (escortData::getQujingNum() <= 0)
        return showMessage(text("Ring_tipNoHuSong"));
    escortRequestHandler::sendBeginHusong();
    const auto onStart = onStart_; // it outlives the dialog
    close();
    onStart();
}

} // namespace

void openGradeDialog(std::function<void()> onStart) {
    askWhile(*openWindow<GradeDialog>(std::move(onStart)), escortRequestHandler::sendQueryShiZhePacket);
    // What he pays for now would wait until tomorrow.
    if (escortData::getQujingNum() <= 0)
        showMessage(text("Ring_tipNoHuSong"));
}
