#include "client/guilds/guild/sealFiendDlg.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LMail.h"
#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/scrollingText.h"
#include "base/kit/spend.h"
#include "base/net/request.h"
#include "base/staticData/commonData.h"
#include "client/guilds/guild/GuildActivityDlg.h"
#include "client/guilds/guild/packetIds.h"

#include <array>

namespace sealFiendScene {

using namespace NetPacketID;

namespace {

constexpr size_t PLACES = 7;
enum Role : int64_t { Main = 1, Assists = 2 };

constexpr Rect FIEND{30, 286, 932, 284}, GATHERING{30, 34, 932, 240};
constexpr float PLACE_WIDTH = GATHERING.width / PLACES;

struct Member {
    int64_t templateId = 0; // of his role; 0: an ally whom somebody has summoned
    std::string name;
    int64_t _type = 0;
};

void requestSealInfo() { sendRequest(PID_SEALFIEND_2241, u8(0)); }
void requestSeal() {
    sendRequest(PID_SEALFIEND_2242, u8(0));
    if (FunctionConfig::getRemainCount(GEnum::EFunctionConfig::FengYin) == 0) // the server refuses without a word
        showMessage(text("PRACTICE_REMAIN_COUNT_EQUAL_TO_ZERO"));
}
void requestCallNpc() { sendRequest(PID_SEALFIEND_2243, u8(0)); }

int64_t headOf(const Member& member) { // 0: none, as of an ally
    const auto* role = commonData::getRoleInfo(member.templateId);
    return role ? role->imageId : 0;
}

class sealFiendDlg : public GuildActivityDlg {
  public:
    explicit sealFiendDlg(bool returnToGuild);

  private:
    void addFiend();
    void update(BuffPacket& packet);
    void addMember(const Member& member, float middle);
    void addFreePlace(float middle);
    void addAction(float middle);
    void summon();
    void sealed(const std::string& gain) const;

    Ref<Node> places_ = Node::create();
    Ref<engine::Label> lblNeed_;
    bool bMain_ = false;     // the player leads the sealing
    bool canSummon_ = false; // he takes part, and a place is free
};

Weak<sealFiendDlg> dialog;

sealFiendDlg::sealFiendDlg(bool returnToGuild)
    : GuildActivityDlg("ui/guild/sealFiendTitle.png", returnToGuild) {
    addFiend();
    Node& gathering = addPanel(GATHERING);
    gathering.addChild(places_);
    for (size_t place = 0; place < PLACES; ++place)
        addFreePlace((static_cast<float>(place) + 0.5F) * PLACE_WIDTH);
    readWhile(*this, PID_SEALFIEND_2241, [this](BuffPacket& packet) { update(packet); });
    for (int64_t unheard : {PID_SEALFIEND_2242, PID_SEALFIEND_2243}) // the new list tells what has come of them
        readWhile(*this, unheard, [](BuffPacket&) {});
    readWhile(*this, PID_SEALFIEND_2244, [this](BuffPacket& packet) { sealed(packet.ReadString()); });
    askWhile(*this, requestSealInfo);
}

void sealFiendDlg::addFiend() {
    constexpr float MARGIN = 20, RULES = 300, NEED_Y = 28;
    Node& panel = addPanel(FIEND);
    panel.put(engine::Sprite::create("ui/guild/fiend.png"), {RULES / 2, FIEND.height / 2});
    const Size rules{FIEND.width - RULES - MARGIN, FIEND.height - 2 * MARGIN - 2 * NEED_Y + MARGIN};
    panel.put(scrollingText(text("MyClan_sealTip"), rules), {RULES, 2 * NEED_Y});
    lblNeed_ = Ref(&putLine(panel, format(text("MyClan_sealRestTip"), 0), {RULES, NEED_Y}, rules.width, FONT_SM_SIZE,
                            ccLYELLOW, {0, 0.5F}));
}

// --- Who gathers

constexpr float HEAD_Y = 158, NAME_Y = 82, UNDER_Y = 54;

void sealFiendDlg::update(BuffPacket& packet) {
    std::vector<Member> members;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left)
        members.push_back({packet.ReadUInt16(), packet.ReadString(), packet.ReadUInt8()});
    members.resize(std::min(members.size(), PLACES));

    const auto isPlayer = [](const Member& member) { return member.name == playerInfo::getNick(); };
    bMain_ = std::ranges::any_of(members, [&](const Member& one) { return one._type == Main && isPlayer(one); });
    canSummon_ = members.size() < PLACES && std::ranges::any_of(members, isPlayer);
    places_->removeAllChildren();
    for (size_t place = 0; place < PLACES; ++place) {
        const float middle = (static_cast<float>(place) + 0.5F) * PLACE_WIDTH;
        if (place < members.size()) {
            addMember(members[place], middle);
            continue;
        }
        addFreePlace(middle);
        if (place == members.size())
            addAction(middle);
    }
    lblNeed_->setText(format(text("MyClan_sealRestTip"), PLACES - members.size()));
}

void sealFiendDlg::addMember(const Member& member, float middle) {
    constexpr int64_t NO_HEAD = 9999;
    const int64_t head = headOf(member);
    places_->put(engine::Sprite::create(format("headIco/%d.png", head == 0 ? NO_HEAD : head)), {middle, HEAD_Y});
    putLine(*places_, member.name, {middle, NAME_Y}, PLACE_WIDTH - 8, FONT_SMM_SIZE);
    if (head != 0)
        putLine(*places_, text(member._type == Main ? "MyClan_sealZd" : "MyClan_sealXz"), {middle, UNDER_Y},
                PLACE_WIDTH - 8, FONT_SMM_SIZE, ccLYELLOW);
}

void sealFiendDlg::addFreePlace(float middle) {
    places_->put(engine::Sprite::create("headIco/10000.png"), {middle, HEAD_Y});
}

// --- What the player can do for it

void sealFiendDlg::addAction(float middle) {
    auto btnSeal = LButton::create("ui/common/tongyong_upSkin.png",
                                   {.caption = text(canSummon_ ? "GuildPicsBtn_dare" : "Common_join")});
    btnSeal->setTapHandler([this] { canSummon_ ? summon() : requestSeal(); });
    places_->put(btnSeal, {middle - btnSeal->width() / 2, UNDER_Y - btnSeal->height() / 2});
}

void sealFiendDlg::summon() {
    constexpr int64_t PRICE = 5;
    spend({.owner = this,
           .question = text("MyClan_butZhaoHuanTip"),
           .askKey = "FYMS_LongBiZhaoHuanTianShi",
           .price = PRICE,
           .answer = paid(PID_SEALFIEND_2241),
           .send = [this] {
               if (canSummon_) // still, after the question
                   requestCallNpc();
           }});
}

void sealFiendDlg::sealed(const std::string& gain) const {
    const std::string told = format(text(bMain_ ? "MyClan_sealSucess" : "MyClan_sealSucess2"), gain);
    showMessage(told);
    showMail({told});
}

} // namespace

void pushScene(bool returnToGuild) { openActivity(dialog, returnToGuild); }

void popScene() {
    if (dialog)
        dialog->close();
}

} // namespace sealFiendScene
