#include "client/guilds/guild/MemberList.h"

#include "base/common/GameString.h"
#include "base/common/ServerTime.h"
#include "base/kit/timeAgo.h"

namespace {

constexpr GuildTable::Column COLUMNS[] = {{"MyClan_memberList", 0.13F, 0.23F},   {"MyClan_level", 0.295F, 0.1F},
                                          {"MyClan_memberTitle", 0.43F, 0.16F},  {"MyClan_arenaRank", 0.56F, 0.1F},
                                          {"MyClan_totalApply", 0.705F, 0.175F}, {"MyClan_login", 0.895F, 0.19F}};
constexpr size_t POST = 2;

const std::string& postOf(int64_t member, const GuildDetail& guild) {
    return text(guild.isChairman(member)     ? "MyClan_prestr"
                : guild.isCoChairman(member) ? "MyClan_senioPrestr"
                                             : "MyClan_memstr");
}

} // namespace

MemberList::MemberList(const GuildDetail& guild, Size size, const OnTap& onTap)
    : GuildTable(size, COLUMNS) {
    showRows(guild.members.size(), [&](size_t i, Size row) { return createRow(guild.members[i], row, onTap); });
    showPosts(guild);
}

Ref<Node> MemberList::createRow(const GuildMember& member, Size size, const OnTap& onTap) {
    constexpr Rect CENTRE{10, 10, 100, 23};
    auto cell = engine::MenuItem::create(engine::NineSlice::create("ui/common/sudoku7.png", CENTRE, size),
                                         engine::NineSlice::create("ui/common/sudoku7_selected.png", CENTRE, size));
    write(*cell, 0, member.name);
    write(*cell, 1, std::to_string(member.lv));
    engine::Label& post = write(*cell, POST, "");
    write(*cell, 3, arenaRankText(member.arenaRank));
    write(*cell, 4, std::to_string(member.allCont));
    write(*cell, 5, timeAgo(ServerTime::getServerTime() - member.lastLoginTime, text("MyClan_RightNow")));
    rows_.push_back({member.id, cell, Ref(&post)});
    cell->setEnabled(onTap != nullptr);
    if (onTap)
        cell->onTap([this, member, cell = cell.get(), onTap] {
            for (const Row& row : rows_)
                row.cell->unselect();
            cell->select();
            onTap(member, *cell);
        });
    return cell;
}

void MemberList::showPosts(const GuildDetail& guild) {
    for (const Row& row : rows_)
        rewrite(*row.post, POST, postOf(row.member, guild));
}
