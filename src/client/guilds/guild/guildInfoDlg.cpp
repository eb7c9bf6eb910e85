#include "client/guilds/guild/guildInfoDlg.h"

#include "base/globals.h"
#include "base/ui/UiHyperLable.h"
#include "client/guilds/guild/MemberList.h"
#include "client/guilds/guild/applyButton.h"
#include "client/guilds/guild/playerGuildInfo.h"

namespace {

constexpr Size FRAME{960, 620}, MEMBERS{650, 500}, INTRODUCTION{240, 190};
constexpr float LEFT = 30, FACTS_TOP = 510, FACT_HEIGHT = 34, INTRODUCTION_TOP = 340, BUTTON_Y = 40;

} // namespace

guildInfoDlg::guildInfoDlg(const GuildRow& row)
    : ModalWindow({.title = allGuildsInfo::getGuildName(row.id), .size = FRAME}) {
    const GuildDetail& guild = allGuildsInfo::getGuild(row.id);
    addFacts(row, guild);
    panel().put(engine::make<MemberList>(guild, MEMBERS), {FRAME.width - MEMBERS.width - LEFT, BUTTON_Y});

    Ref<LButton> button;
    if (playerGuildInfo::hasGuild()) {
        button = LButton::create("common/tongyong_1063.png", {.caption = text("Common_close")});
        button->setTapHandler([this] { close(); });
    } else {
        button = createApplyButton(row.id, WhenFull::Explains);
    }
    panel().put(button, {LEFT + (INTRODUCTION.width - button->width()) / 2, BUTTON_Y});
}

void guildInfoDlg::addFacts(const GuildRow& row, const GuildDetail& guild) {
    const std::string facts[] = {format(text("MyClan_presidentName"), plain(row.name2)),
                                 format(text("MyClan_clanLevel"), guild.lv),
                                 format(text("MyClan_clanRank"), guild.guildRank),
                                 format(text("MyClan_clanNum"), row.amount, guildMemberLimit(guild.lv))};
    float y = FACTS_TOP;
    for (const std::string& fact : facts) {
        panel().put(HyperLable::create(fact), {LEFT, y});
        y -= FACT_HEIGHT;
    }
    auto caption = engine::Label::create(text("MyClan_clanIntros"), {.size = FONT_SMM_SIZE});
    caption->setColor(ccLYELLOW);
    panel().put(caption, {LEFT, INTRODUCTION_TOP}, {.anchor = {{0, 0}}});
    auto introduction =
        engine::Label::create(guild.info2, {.size = FONT_SMM_SIZE}, {INTRODUCTION.width, 0}, engine::Align::Left);
    introduction->setScale(std::min(1.0F, INTRODUCTION.height / std::max(1.0F, introduction->height())));
    panel().put(introduction, {LEFT, INTRODUCTION_TOP - 8}, {.anchor = {{0, 1}}});
}
