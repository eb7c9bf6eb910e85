#include "client/guilds/guild/GuildActivityDlg.h"

#include "base/lib/ControlHelper.h"
#include "client/guilds/guild/guildScene.h"
#include "client/items/backpack/windowHead.h"

GuildActivityDlg::GuildActivityDlg(const std::string& titlePicture, bool returnToGuild)
    : LBaseDlg("ui/common/bg2.png")
    , openBefore_(returnToGuild) {
    addTitle(bgSprite(), titlePicture);
    addCloseButton(bgSprite(), [this] { close(); });
    ControlHelper::addPopFunc(*this, [this] { free(); });
}

void GuildActivityDlg::close() {
    const bool isFromGuild = openBefore_;
    free();
    if (isFromGuild)
        guildScene::pushScene();
}

Node& GuildActivityDlg::addPanel(const Rect& place) {
    auto panel = engine::NineSlice::create("ui/common/sudoku15.png", {20, 20, 160, 160}, {place.width, place.height});
    bgSprite().put(panel, {place.x, place.y}, {.anchor = {{0, 0}}});
    return *panel;
}
