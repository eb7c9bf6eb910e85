#include "client/channels/noInterface/iosRankInterface.h"

#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/VerConfig.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/lib/ControlHelper.h"
#include "native/phone.h"
#include "native/settings.h"

namespace iosRankInterface {

namespace {

constexpr const char* SHELL = "com/kestrune/Morvessa2/Morvessa2";
constexpr const char* BOARDS[]{"Gold_Rank", "Reputation_Rank", "CE_Rank", "Level_Rank"};

const Hears ranks(playerInfo::events(), Event::Event_Leaderboard, [](const EventData& data) {
    auto ranked = data.as<playerInfo::Ranked>();
    updateRankData(ranked.kind, ranked.value);
});

// Android's boards are known by ids that each edition has of its own: four of them, in one setting.
std::string getRankId(int64_t kind) {
    auto ids = native::settings::text("leaderboards-" + VerConfig::Platform_Id);
    const auto all = Split(ids ? *ids : native::settings::text("leaderboards").value_or(""), " ");
    return kind >= 1 && kind <= std::ssize(all) ? all[static_cast<size_t>(kind - 1)] : "";
}

// The choice among them, a small window that leaves the screen beneath in reach.
Weak<Node> rankLayer;

void openRankCall() {
    constexpr Size PANEL{430, 470}, FRAME{360, 340};
    constexpr float TITLE_Y = 425, FRAME_Y = 205, FIRST_Y = 330, STEP = 82, ROOM = 270, CLOSE_SCALE = 0.7F;
    if (rankLayer)
        rankLayer->removeFromParent();
    auto layer = engine::NineSlice::create("ui/common/alert_background.png", {20, 20, 407, 263}, PANEL);
    layer->setScale(FSS());
    layer->put(engine::Sprite::create("ui/rank/ranking_title.png"), {PANEL.width / 2, TITLE_Y});
    layer->put(engine::NineSlice::create("ui/common/sudoku2.png", {}, FRAME), {PANEL.width / 2, FRAME_Y});
    for (int64_t kind = 1; kind <= std::ssize(BOARDS); ++kind) {
        auto button = LButton::create("ui/rank/5.png", {.down = "ui/rank/6.png", .disabled = "ui/rank/7.png"});
        putLine(*button, text(BOARDS[kind - 1]), {button->width() / 2, button->height() / 2}, ROOM, FONT_SM_SIZE,
                ccLYELLOW)
            .setZ(2);
        button->setTapHandler([kind] { native::phone::callAndroid(SHELL, "OpenLeaderboard", {getRankId(kind)}); });
        layer->put(button, {PANEL.width / 2, FIRST_Y - STEP * static_cast<float>(kind - 1)},
                   {.anchor = {{0.5F, 0.5F}}});
    }
    auto close = ControlHelper::createCloseButton();
    close->setScale(CLOSE_SCALE);
    close->setTapHandler([&layer = *layer] { layer.removeFromParent(); });
    layer->put(close, {PANEL.width - 8, PANEL.height - 8}, {.anchor = {{1, 1}}});
    engine::runningScene()->addChild(layer, 65535);
    layer->setPosition(winSize.width / 2, winSize.height / 2);
    rankLayer = layer;
}

} // namespace

void updateRankData(int64_t kind, int64_t value) {
    if (!storeIs({"WEX"}))
        return;
    if (isIos())
        native::phone::callIos(
            "GameCenterInterface", "saveScore",
            {{"sort", "1"}, {"key", "grp.Leaderboard_00" + std::to_string(kind)}, {"value", std::to_string(value)}});
    else if (isAndroid())
        native::phone::callAndroid(SHELL, "setWinData", {getRankId(kind), std::to_string(value)});
}

void openRankWindows() {
    if (!storeIs({"WEX"}))
        return;
    if (isIos())
        native::phone::callIos("GameCenterInterface", "showScore");
    else if (isAndroid())
        openRankCall();
}

} // namespace iosRankInterface
