#include "client/items/backpack/jiuGuanLayer.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/GEnum.h"
#include "base/common/SoundPlay.h"
#include "base/common/UtilityFunction.h"
#include "base/common/colors.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/newhandGuide.h"
#include "base/common/taskData.h"
#include "base/globals.h"
#include "base/kit/dottedList.h"
#include "base/kit/sendAndWait.h"
#include "base/kit/spend.h"
#include "base/kit/tabRow.h"
#include "base/lib/ControlHelper.h"
#include "base/lib/libAnimation.h"
#include "base/net/NetPacketID.h"
#include "base/net/PlayerDataRequestHandler.h"
#include "base/staticData/characterTables.h"
#include "client/channels/noInterface/appsFlyer.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/backpack/traderData.h"
#include "client/items/backpack/windowHead.h"
#include "client/items/model/packAlert.h"

namespace {

using traderData::TavernRow;

enum Tab { Main, Vip, Recharge, Festival };

constexpr Size CARD{310, 420};
constexpr Vec2 TABS{30, 520}, LIST{31, 70};
constexpr double ENTERING = 0.5; // the tap that opened it doesn't close it
constexpr Color3 GOLD{255, 192, 0}, GREEN{53, 248, 0};

// Two quests of the story are about it: while the player is on one of them, it wants so many heroes.
int64_t heroesWanted() {
    using namespace GEnum::ETaskStatus;
    const auto* quest = taskData::getTaskInfo(playerInfo::getAccpetTaskID());
    const bool isOnIt = quest && (quest->TaskStatus == eUnComplete || quest->TaskStatus == eComplete);
    return isOnIt ? static_cast<int64_t>(heroesFor(*quest).value_or(0)) : 0;
}
int64_t heroesOwned() { return static_cast<int64_t>(playerInfo::getMainCharacter().size()); }

std::vector<TavernRow> rowsOf(Tab tab) {
    switch (tab) {
    case Vip:
        return traderData::getVipHuoBan();
    case Recharge:
        return traderData::getChongZhiHuoBan();
    case Festival:
        return traderData::getFestivalInfo();
    default:
        return traderData::getJiuGuanHuoBanInfo();
    }
}

std::string itemWanted(const commonData::Role& role) { // by a festival partner
    auto good = packData::getGoodTemple(std::atoll(Split(role.appearRequireItem, ",")[0].c_str()));
    return good ? good->goodName : "";
}

// Why a hero of a tab won't come, said to the player. True when he would.
bool wouldCome(Tab tab, const TavernRow& row) {
    if ((tab == Main || tab == Vip) && !canPay(Purse::Gold, row.role.money))
        return false;
    if (tab == Main && playerInfo::getSheengWang() < row.invitePrestige)
        return showMessage(text("Common_tipShengWangNoEnough")), false;
    if (tab == Vip && playerInfo::getVipInfo().vipLevel < row.invitePrestige)
        return showMessage(text("CompoundWindow_VIPLevelBuZu")), false;
    if (tab == Recharge && !row.isInvite)
        return showMessage(text("JiuGuan_Lable3")), false;
    if (tab == Festival && !row.isInvite)
        return showMessage(text("Common_itemNoEnough")), false;
    return true;
}

class Tavern : public LBaseDlg {
  public:
    Tavern();
    void partnersChanged();

  private:
    void addHead();
    void addTabs();
    void fill(Tab tab);
    Ref<Node> cardOf(const TavernRow& row);
    void addAttributes(Node& card, const TavernRow& row);
    void addConditions(Node& card, const TavernRow& row);
    void invite(const TavernRow& row);
    void deaden(int64_t heroId, std::function<void()> onTap); // his button says "already invited"
    void showTeam();
    void guideToRows();
    void leave();

    Ref<engine::Label> team_;
    Ref<UiButton> close_;
    Ref<DottedList> list_;
    std::map<int64_t, Ref<LButton>> buttons_; // by hero
    Tab tab_ = Main;
    std::set<int64_t> asked_; // whose answers are awaited
    bool isEntering_ = true;
};

Weak<Tavern> shown;
std::string musicBefore;
bool hasTried = false; // to invite somebody, since the close button was last used

Tavern::Tavern()
    : LBaseDlg("ui/common/bg2.png") {
    addHead();
    addTabs();
    guideToRows();
    delay(ENTERING, [this] { isEntering_ = false; });
    setTouchHandler([](const engine::Touch&) {
        packAlert::alertClose();
        return true;
    });
    ControlHelper::addPopFunc(*this, jiuGuanLayer::popScene);
}

void Tavern::addHead() {
    constexpr float PRESTIGE_X = 350, TEAM_X = 610;
    addTitle(bgSprite(), "ui/jiuGuan/title.png");
    addFact(bgSprite(), "goodIco/5.png",
            text("Common_ShengWang") + " " + UtilityFunction::numFormat(playerInfo::getSheengWang()), PRESTIGE_X);
    team_ = addFact(bgSprite(), "ui/common/team.png", "", TEAM_X);
    showTeam();
    close_ = addCloseButton(bgSprite(), [this] { leave(); });
}

void Tavern::showTeam() {
    team_->setText(text("InvitePartnersWindow_lableTeamNum") + " " + std::to_string(traderData::getHuoBanOwnNum()) +
                   "/" + std::to_string(traderData::getCanHuoBanTotal().value_or(1)));
}

// --- Who is there

void Tavern::addTabs() {
    auto tab = [this](Tab tab, const std::string& caption, Picture sign = {}) {
        return TabRow::Tab{.caption = caption, .show = [this, tab] { fill(tab); }, .sign = std::move(sign)};
    };
    auto tabs = TabRow::create({tab(Main, text("JiuGuan_Lable4")), tab(Vip, "", "ui/jiuGuan/vip_upSkin.png"),
                                tab(Recharge, text("JiuGuan_Lable5")), tab(Festival, text("JiuGuan_Lable7"))},
                               shopTabs());
    bgSprite().put(tabs, TABS);
    tabs->choose(Main);
}

void Tavern::fill(Tab tab) {
    tab_ = tab;
    packAlert::alertClose();
    buttons_.clear();
    if (list_)
        list_->removeFromParent();
    list_ = DottedList::create({CARD.width * 3, CARD.height}, CARD);
    for (const TavernRow& row : rowsOf(tab))
        list_->add(cardOf(row));
    list_->reload();
    if (buttons_.empty())
        list_->put(engine::Label::create(text("JiuGuan_nobody"), {.size = FONT_SM_SIZE}),
                   {CARD.width * 1.5F, CARD.height / 2}, {.anchor = {{0.5F, 0.5F}}});
    bgSprite().put(list_, LIST);
}

Ref<Node> Tavern::cardOf(const TavernRow& row) {
    auto card = native::ZQDataListItem::create();
    card->setContentSize(CARD);
    card->put(engine::NineSlice::create("ui/common/sudoku3.png", {10, 10, 31, 31}, {CARD.width - 8, CARD.height}),
              {4, 0}, {.anchor = {{0, 0}}});
    card->put(engine::Sprite::create("headIco/" + std::to_string(row.role.headImageId) + ".png"), {72, 348});
    auto line = [&](const std::string& words, float y) {
        auto label = engine::Label::create(words, {.size = FONT_SM_SIZE}, {160, 0}, engine::Align::Left);
        label->setColor(GEnum::colorOf(GEnum::QualityColor, row.role.quality));
        card->put(label, {138, y}, {.anchor = {{0, 0.5F}}});
    };
    line(row.role.name, 366);
    line(text("LV_LEVEL") + " " + std::to_string(row.expLevel), 326);
    addAttributes(*card, row);
    if (!row.isInGrouped)
        addConditions(*card, row);

    auto button =
        LButton::create(row.isInvite ? "ui/common/invite_upSkin.png" : "ui/common/invite_disabledSkin.png",
                        {.down = row.isInvite ? "ui/common/invite_downSkin.png" : "",
                         .caption = text(row.isInGrouped ? "PartnersItem_butRejoin" : "PartnersItem_butInvite")});
    button->setTapHandler([this, row] { invite(row); });
    card->put(button, {(CARD.width - button->width()) / 2, 8});
    buttons_[row.role.templateId] = button;
    return card;
}

void Tavern::addAttributes(Node& card, const TavernRow& row) {
    constexpr float TOP = 278, STEP = 25, LEFT = 20;
    float y = TOP;
    auto add = [&](const std::string& name, const std::string& value) {
        auto label = engine::Label::create(name + value, {.size = FONT_SMM_SIZE});
        label->setScale(std::min(1.0F, (CARD.width - 2 * LEFT) / label->width()));
        y -= STEP;
        return Ref<engine::Label>(&card.put(label, {LEFT, y + STEP}, {.anchor = {{0, 0.5F}}}));
    };
    auto career = commonData::getCarrerInfo(row.role.zhiYeID);
    auto skill = commonData::getSkillInfo(row.role.skillId);
    add(text("IDS_ZHI_YE"), career ? career->name : "");
    auto special = add(text("IDS_JUE_ZHAO"), skill ? skill->Name : "");
    special->setColor(GREEN);
    if (skill) {
        auto area = ControlHelper::getMaskLayer(
            special->contentSize(), [skill, &special = *special] { packAlert::explain(skill->Description, special); });
        special->addChild(area);
    }
    add(text("IDS_LIFE"), row.role.hp);
    add(text("IDS_LI_LIANG"), std::to_string(row.role.liLiang));
    add(text("IDS_JUE_JI"), std::to_string(row.role.jueSha));
    add(text("IDS_ZHI_LI"), std::to_string(row.role.zhiShi));
}

void Tavern::addConditions(Node& card, const TavernRow& row) {
    constexpr float TOP = 126, STEP = 23, LEFT = 20;
    float y = TOP;
    auto add = [&](const std::string& words, Color3 color) {
        auto label = engine::Label::create(words, {.size = FONT_SMM_SIZE});
        label->setColor(color);
        label->setScale(std::min(1.0F, (CARD.width - 2 * LEFT) / std::max(1.0F, label->width())));
        card.put(label, {LEFT, y}, {.anchor = {{0, 0.5F}}});
        y -= STEP;
    };
    std::string gold = text("PartnersItem_inviteMoney") + std::to_string(row.role.money);
    std::string needed = std::to_string(row.invitePrestige);
    add(text("PartnersItem_inviteCondition"), GOLD);
    switch (tab_) {
    case Vip:
        add(gold, {255, 255, 255});
        return add(text("JiuGuan_Lable1") + needed, {255, 255, 255});
    case Recharge:
        return add(text("JiuGuan_Lable2"), {255, 255, 255});
    case Festival:
        return add(format(text("JiuGuan_Lable6"), itemWanted(row.role)) + needed, {255, 255, 255});
    default:
        add(gold, {255, 255, 255});
        return add(text("PartnersItem_inviteShengWang") + std::to_string(row.role.shengWang), {255, 255, 255});
    }
}

// --- An invitation

void Tavern::invite(const TavernRow& row) {
    int64_t id = row.role.templateId;
    packAlert::alertClose();
    hasTried = true;
    if (newhandGuide::getNewhandValue(GEnum::EFunctionId::InviteFriendID_4)) {
        libAnimation::boultRemove();
        appsFlyer("RoleinviteStart");
    }
    if (row.isInvite && traderData::isHuoBanFull())
        return showMessage(text("InvitePartnersWindow_labInviteErrorTip"));
    auto sayWhy = [tab = tab_, row] { wouldCome(tab, row); };
    if (!row.isInGrouped && !wouldCome(tab_, row)) {
        if (row.isInvite) // what the player had when the list was made, he has no more
            deaden(id, sayWhy);
        return;
    }
    asked_.insert(id);
    Ref<LButton> button = buttons_.at(id);
    button->setEnabled(false); // for a second tap of the same moment
    packReceive::awaitHero(id, true);
    auto send = [id, call = row.isInGrouped ? PlayerDataRequestHandler::SendReturnRolePacket
                                            : PlayerDataRequestHandler::SendInviteRolePacket] { call(id); };
    auto revive = [&button = *button] { button.setEnabled(true); };
    using namespace NetPacketID;
    if (tab_ == Recharge) // it pays for one invitation only
        return sendAndWait(*button, {kInviteRoleID, kReturnRoleID, kPartnerListID}, send, revive);
    send();
    button->delay(1, revive);
}

void Tavern::deaden(int64_t heroId, std::function<void()> onTap) {
    auto entry = buttons_.find(heroId);
    if (entry == buttons_.end())
        return;
    Node& card = *entry->second->parent();
    auto button = LButton::create("ui/common/invite_disabledSkin.png", {.caption = text("PartnersItem_alreadyInvite")});
    button->setTapHandler(std::move(onTap));
    card.put(button, entry->second->position());
    entry->second->removeFromParent();
    entry->second = button;
}

void Tavern::partnersChanged() {
    showTeam();
    const auto joined = std::erase_if(asked_, [this](int64_t asked) {
        auto hero = playerInfo::getMainCharacter().find(asked);
        if (hero == playerInfo::getMainCharacter().end() || !hero->second.isInGroup)
            return false;
        deaden(asked, [] { showMessage(text("PartnersItem_alreadyInvite")); });
        return true;
    });
    if (joined == 0)
        return;
    showMessage(text("Ring_InvOK"));
    if (newhandGuide::getNewhandValue(GEnum::EFunctionId::InviteFriendID_4)) {
        auto arrow = libAnimation::createGuideBoult(true);
        arrow->setScaleX(-arrow->scaleX());
        close_->put(arrow, {20, 30}, {.z = 999});
        newhandGuide::clearNewhandTab();
    }
}

// --- The quests about it

void Tavern::guideToRows() {
    int64_t wanted = heroesWanted();
    if (wanted == 0 || heroesOwned() >= wanted || buttons_.empty())
        return;
    newFunction::addPlayerFun(GEnum::EFunctionId::InviteFriendID_4);
    constexpr Vec2 FIRST_BUTTON{210, 110};
    auto arrow = libAnimation::createGuideBoult(true);
    bgSprite().put(arrow, FIRST_BUTTON, {.z = 999});
    newhandGuide::setNewhandTab(GEnum::EFunctionId::InviteFriendID_4, playerInfo::getAccpetTaskID());
}

void Tavern::leave() {
    if (isEntering_)
        return;
    constexpr int64_t GUIDED_QUESTS = 1016;
    int64_t questId = playerInfo::getAccpetTaskID(), wanted = heroesWanted();
    bool isDone = std::exchange(hasTried, false) && wanted > 0 && heroesOwned() >= wanted;
    jiuGuanLayer::popScene();
    if (questId <= GUIDED_QUESTS)
        appsFlyer("RoleinviteEnd");
    if (!isDone)
        return;
    playerInfo::setMainTargetComplete(questId);
    if (auto quest = recordOf(taskData::getTaskDataArr(), questId))
        playerInfo::dispatchEvent(Event::Event_SentTo, quest->EndNPC);
}

} // namespace

namespace jiuGuanLayer {

void pushScene() {
    if (shown)
        return;
    musicBefore = SoundPlay::music();
    SoundPlay::sceneSound(4);
    openDialog(shown);
}

void popScene() {
    packAlert::alertClose();
    if (!shown)
        return;
    SoundPlay::playMusic(musicBefore);
    shown->free();
}

void partnersChanged() {
    if (shown)
        shown->partnersChanged();
}

} // namespace jiuGuanLayer
