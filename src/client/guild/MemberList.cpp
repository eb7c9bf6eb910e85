#include "client/guild/MemberList.h"

#include "base/common/GameString.h"
#include "base/common/ServerTime.h"
#include "base/kit/putLine.h"
#include "base/kit/timeAgo.h"

namespace {

constexpr int64_t PER_PAGE = 5;
constexpr float HEADER = 36, GAP = 4;

struct Column {
    const char* caption;
    float middle, width; // parts of the row's
};
constexpr Column COLUMNS[] = {{"MyClan_memberList", 0.13F, 0.23F},   {"MyClan_level", 0.295F, 0.1F},
                              {"MyClan_memberTitle", 0.43F, 0.16F},  {"MyClan_arenaRank", 0.56F, 0.1F},
                              {"MyClan_totalApply", 0.705F, 0.175F}, {"MyClan_login", 0.895F, 0.19F}};
constexpr size_t POST = 2;

const std::string& postOf(int64_t member, const GuildDetail& guild) {
    return text(guild.isChairman(member)     ? "MyClan_prestr"
                : guild.isCoChairman(member) ? "MyClan_senioPrestr"
                                             : "MyClan_memstr");
}

engine::Label& write(engine::Node& row, size_t column, const std::string& words, Color3 color = ccWHITE) {
    const Column& place = COLUMNS[column];
    return putLine(row, words, {row.width() * place.middle, row.height() / 2}, row.width() * place.width, FONT_SMM_SIZE,
                   color);
}

} // namespace

MemberList::MemberList(const GuildDetail& guild, Size size, const OnTap& onTap) {
    setContentSize(size);
    auto header = Node::create();
    header->setContentSize(size.width, HEADER);
    put(header, {0, size.height - HEADER});
    for (size_t column = 0; column < std::size(COLUMNS); ++column)
        write(*header, column, text(COLUMNS[column].caption), ccLYELLOW);

    const Size view{size.width, size.height - HEADER}, cell{size.width, view.height / PER_PAGE};
    pages_ = native::ZQDataList::create(view, view, true);
    for (size_t first = 0; first < guild.members.size(); first += PER_PAGE) {
        auto page = native::ZQDataListItem::create();
        for (size_t i = first; i < std::min(first + PER_PAGE, guild.members.size()); ++i) {
            auto row = createRow(guild.members[i], {cell.width, cell.height - GAP}, onTap);
            page->put(row, {0, view.height - static_cast<float>(i - first + 1) * cell.height + GAP},
                      {.anchor = {{0, 0}}});
        }
        pages_->addDataItem(page);
    }
    pages_->reloadData();
    put(pages_, {0, 0}, {.anchor = {{0, 0}}});
    showPosts(guild);
}

Ref<engine::MenuItem> MemberList::createRow(const GuildMember& member, Size size, const OnTap& onTap) {
    constexpr int64_t LAST_RANK = 100000;
    constexpr Rect CENTRE{10, 10, 100, 23};
    auto cell = engine::MenuItem::create(engine::NineSlice::create("ui/common/sudoku7.png", CENTRE, size),
                                         engine::NineSlice::create("ui/common/sudoku7_selected.png", CENTRE, size));
    write(*cell, 0, member.name);
    write(*cell, 1, std::to_string(member.lv));
    engine::Label& post = write(*cell, POST, "");
    write(*cell, 3, std::to_string(member.arenaRank > LAST_RANK ? 0 : member.arenaRank + 1));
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
        setLine(*row.post, postOf(row.member, guild), width() * COLUMNS[POST].width);
}
