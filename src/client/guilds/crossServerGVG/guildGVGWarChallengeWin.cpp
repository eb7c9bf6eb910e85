#include "client/guilds/crossServerGVG/guildGVGWarChallengeWin.h"

#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "native/ZQDataList.h"

namespace guildGVGWarChallengeWin {

void createScene(const std::vector<Member>& members, const std::string& serverName) {
    constexpr float NAME = 140, LEFT = 350, HEADINGS = 388;
    constexpr Size VIEW{420, 330}, ROW{420, 30};
    auto window = ModalWindow::open({.size = {FSX(226), FSY(240)}, .closeImage = "ui/common/smallClose_downSkip.png"});
    Node& panel = window->panel();
    auto title = engine::Sprite::create("ui/crossServerGVG/menberTitle.png");
    title->setScale(0.8F);
    panel.put(title, {panel.width() / 2, 440});
    const float x = (panel.width() - VIEW.width) / 2;
    putLine(panel, text("NEW_DRAGON_RANKINGID"), {x + NAME, HEADINGS}, 240, FONT_SMM_SIZE, ccLYELLOW);
    putLine(panel, text("GuildGVG_Residue_Label"), {x + LEFT, HEADINGS}, 140, FONT_SMM_SIZE, ccLYELLOW);

    auto list = native::ZQDataList::create(VIEW, ROW, false);
    for (const Member& member : members) {
        auto row = native::ZQDataListItem::create();
        const Color3 color = member.playerName == playerInfo::getNick() ? ccGREEN : ccWHITE;
        putLine(*row, serverName + "," + member.playerName, {NAME, ROW.height / 2}, 270, FONT_SMM_SIZE, color);
        putLine(*row, std::to_string(member.remainNum), {LEFT, ROW.height / 2}, 100, FONT_SMM_SIZE, color);
        list->addDataItem(row);
    }
    panel.put(list, {x, 35});
    list->reloadData();
}

} // namespace guildGVGWarChallengeWin
