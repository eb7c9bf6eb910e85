#include "client/guilds/crossServerGVG/guildGVGWarRankingsWin.h"

#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"

namespace guildGVGWarRankingsWin {

void createScene(const std::map<int64_t, Ranked>& byRank, int64_t stage) {
    constexpr Color3 GOLD{255, 192, 0}, OWN{54, 219, 70};
    constexpr Size VIEW{412, 300}, ROW{412, 30};
    constexpr float LEFT = 20, RANK = 50, GUILD = 240, GUILD_WIDTH = 310, HEADINGS = 385;
    auto window =
        ModalWindow::open({.title = format(text("GuildGVG_StarRanking_Label"), text("GuildGVG_Strong_Label", stage)),
                           .titleColor = GOLD,
                           .size = {FSX(226), FSY(240)},
                           .closeImage = "ui/common/smallClose_downSkip.png"});
    Node& panel = window->panel();
    putLine(panel, text("RankWin_PaiMing"), {LEFT + RANK, HEADINGS}, 2 * RANK, FONT_SMM_SIZE, GOLD);
    putLine(panel, text("myclanpaneltitle"), {LEFT + GUILD, HEADINGS}, GUILD_WIDTH, FONT_SMM_SIZE, GOLD);

    auto list = native::ZQDataList::create(VIEW, ROW, true);
    list->setDirection(engine::ScrollDirection::Vertical);
    for (const auto& [rank, guild] : byRank) {
        bool isOwn = guild.gName == playerInfo::getClanName() && guild.sName == playerInfo::getServerName();
        Color3 color = isOwn ? OWN : ccWHITE;
        auto row = native::ZQDataListItem::create();
        row->setContentSize(ROW);
        putLine(*row, std::to_string(rank), {RANK, ROW.height / 2}, 2 * RANK, FONT_SMM_SIZE, color);
        putLine(*row, guild.sName + "," + guild.gName, {GUILD, ROW.height / 2}, GUILD_WIDTH, FONT_SMM_SIZE, color);
        list->addDataItem(row);
    }
    list->reloadData();
    panel.put(list, {LEFT, 60}, {.anchor = {{0, 0}}});
}

} // namespace guildGVGWarRankingsWin
