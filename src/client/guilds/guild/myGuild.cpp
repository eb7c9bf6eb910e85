#include "client/guilds/guild/myGuild.h"

#include "base/common/ServerTime.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/ui/UiHyperLable.h"
#include "client/guilds/crossServerGVG/guildGVGWarData.h"
#include "client/guilds/crossServerGVG/guildGVGWarHandler.h"
#include "client/guilds/guild/GuildDataRequestHandler.h"
#include "client/guilds/guild/guildHall.h"
#include "client/guilds/guild/guildScene.h"
#include "client/guilds/guild/guildSetting.h"
#include "client/guilds/guild/playerGuildInfo.h"

namespace {

constexpr float LEFT_WIDTH = 276, MARGIN = 14, MIDDLE = LEFT_WIDTH / 2;
constexpr Size BULLETIN{245, 180};

Ref<engine::NineSlice> createBoard(Size size) {
    return engine::NineSlice::create("ui/common/sudoku15.png", {20, 20, 160, 160}, size);
}

Ref<LButton> createButton(const std::string& caption) {
    return LButton::create("ui/common/tongyong_upSkin.png", {.down = "ui/common/tongyong_downSkin.png",
                                                             .disabled = "ui/common/tongyong_disabledSkin.png",
                                                             .caption = caption});
}

void callForMembers(LButton& button) {
    button.setEnabled(false);
    showMessage(text("Myclan_Tip2"));
    GuildDataRequestHandler::requestZhaoMu();
    playerGuildInfo::getPlayerGuildInfo().inviteTime = ServerTime::getServerTime();
}

void goToHall() {
    guildScene::popScene();
    guildHallScene::replaceScene();
}

void leaveHall() {
    guildScene::popScene();
    guildHallScene::quitFromGuildHall();
}

} // namespace

myGuildDlg::myGuildDlg()
    : GuildWindow({{text("GuildTab_own"), nullptr}, {text("GuildTab_others"), guildScene::showGuildList}})
    , isChairman_(playerGuildInfo::isPlayerChairman())
    , isOfficer_(isChairman_ || playerGuildInfo::isPlayerCoChairman()) {
    panel().put(createBoard({LEFT_WIDTH, CONTENT.height}), {0, 0}, {.anchor = {{0, 0}}});
    panel().addChild(summary_);
    showSummary();
    addButtons();
    addTabs();
    menu_->onMenuTap = [this](int entry) { onPopMenuTap(entry); };
    panel().addChild(menu_);
    onClean(settingDlg::free);
    if (guildGVGWarData::getActivityNoticeStatus() == guildGVGWarData::WEED_OUT)
        guildGVGWarHandler::sendGVGReportPack(); // the way into the war depends on the answer
}

bool myGuildDlg::fitsRole() const {
    const bool isChairman = playerGuildInfo::isPlayerChairman();
    return isChairman == isChairman_ && (isChairman || playerGuildInfo::isPlayerCoChairman()) == isOfficer_;
}

void myGuildDlg::showSummary() {
    constexpr float NAME_Y = 526, FACTS_TOP = 478, FACT_HEIGHT = 31, BULLETIN_TOP = 318;
    const GuildDetail& guild = playerGuildInfo::getPlayerGuildDetail();
    summary_->removeAllChildren();
    putLine(*summary_, playerGuildInfo::getPlayerGuildName(), {MIDDLE, NAME_Y}, LEFT_WIDTH - 2 * MARGIN, FONT_SM_SIZE,
            ccLYELLOW);

    const std::string facts[] = {format(text("MyClan_clanLevel"), guild.lv),
                                 format(text("MyClan_clanRank"), guild.guildRank),
                                 format(text("MyClan_clanNum"), guild.members.size(), guildMemberLimit(guild.lv)),
                                 text("MyClan_clanExp"), guild.expText()};
    float y = FACTS_TOP;
    for (const std::string& fact : facts) {
        summary_->put(HyperLable::create(fact), {MARGIN, y});
        y -= FACT_HEIGHT;
    }

    auto caption = engine::Label::create(text("MyClan_clanBulletin"), {.size = FONT_SMM_SIZE});
    caption->setColor(ccLYELLOW);
    summary_->put(caption, {MARGIN, BULLETIN_TOP}, {.anchor = {{0, 0}}});
    bulletin_ = engine::Label::create("", {.size = FONT_SMM_SIZE}, {BULLETIN.width, 0}, engine::Align::Left);
    summary_->put(bulletin_, {MARGIN, BULLETIN_TOP - 6}, {.anchor = {{0, 1}}});
    showBulletin();
}

void myGuildDlg::showBulletin() {
    const std::string& bulletin = playerGuildInfo::getPlayerGuildInfo1();
    bulletin_->setText(bulletin.empty() ? text("MyClan_noBulletin") : bulletin);
    bulletin_->setScale(std::min(1.0F, BULLETIN.height / bulletin_->height()));
}

void myGuildDlg::addButtons() {
    constexpr float UPPER = 70, LOWER = 14, GAP = 8;
    if (isChairman_) {
        constexpr int64_t PAUSE = 1800;
        auto recruit = createButton(text("Myclan_ZhaoMu"));
        recruit->setEnabled(playerGuildInfo::getPlayerGuildInfo().inviteTime + PAUSE <= ServerTime::getServerTime());
        recruit->setTapHandler(callForMembers);
        panel().put(recruit, {MIDDLE - recruit->width() / 2, UPPER});
    }
    const bool isInHall = guildHallScene::bCreate();
    auto hall = createButton(text(isInHall ? "MyClan_exitClanClub" : "MyClan_clanClub"));
    hall->setTapHandler(isInHall ? leaveHall : goToHall);
    panel().put(hall, {MIDDLE - hall->width() - GAP / 2, LOWER});
    auto option = createButton(text("MyClan_option"));
    option->setTapHandler([this] { settingDlg::show(*this); });
    panel().put(option, {MIDDLE + GAP / 2, LOWER});
}

void myGuildDlg::addTabs() {
    constexpr float RIM = 4;
    const bool isBack = std::exchange(isOpenBefore, false);
    const Vec2 corner{CONTENT.width - PAGE.width - 2 * RIM, RIM};
    panel().put(createBoard({PAGE.width + 2 * RIM, PAGE.height + 2 * RIM}), corner - Vec2{RIM, RIM},
                {.anchor = {{0, 0}}});
    auto askMembers = [] { allGuildsInfo::requestGuildMemberInfo(playerGuildInfo::getPlayerGuildID()); };
    tabs_ = TabRow::create({{text("MyClan_member"), askMembers},
                            {text("MyClan_log"), GuildDataRequestHandler::requestMyGuildLog},
                            {text("MyClan_action"), [this] { createEvent(); }},
                            {text("MyClan_detail"), GuildDataRequestHandler::requestApplicants, isOfficer_}},
                           pageTabs(PAGE));
    panel().put(tabs_, corner + Vec2{0, PAGE.height});
    tabs_->mark(isBack ? ACTIVITIES : MEMBERS);
    isBack ? createEvent() : createMemberList();
    askAgainWhile(*this, [this, askMembers] {
        askMembers();
        if (tabs_->chosen() != MEMBERS)
            tabs_->choose(tabs_->chosen());
    });
}
