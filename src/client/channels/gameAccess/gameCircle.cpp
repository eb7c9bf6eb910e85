#include "client/channels/gameAccess/gameCircle.h"

#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/Record.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/staticData/challengeTables.h"
#include "engine/log.h"
#include "engine/timers.h"
#include "native/phone.h"

#include <fmt/format.h>
#include <map>
#include <nlohmann/json.hpp>

namespace gameCircle {

namespace {

using nlohmann::json;

constexpr const char *SHELL = "com/kestrune/Morvessa2/Morvessa2", *QUEUE_KEY = "unPassChengJiu";
constexpr double BOARD_SECONDS = 10, TURN_SECONDS = 50;

bool isAmazon() { return isAndroid() && storeIs({"AMAZON_WEX"}); }

const Hears ranks(playerInfo::events(), Event::Event_Leaderboard, [](const EventData& data) {
    auto ranked = data.as<playerInfo::Ranked>();
    addCircleRank(ranked.kind, ranked.value);
});

// What the service is still to hear. Achievements stay: this edition doesn't report them yet.
std::map<int64_t, int64_t> boards;           // the latest value of each
std::map<std::string, int64_t> achievements; // the latest percentage of each
bool isLoaded = false;

// They take turns, so that neither keeps the other waiting for long.
enum class Turn { None, Achievements, Boards } turn = Turn::None;
engine::TimerHandle boardTimer = 0, turnTimer = 0;

void submitBoard() {
    if (turn == Turn::Boards && !boards.empty()) {
        const auto [board, value] = *boards.begin();
        boards.erase(boards.begin());
        native::phone::callAndroid(SHELL, "submitScore",
                                   {"Leaderboard_00" + std::to_string(board), value,
                                    [](const std::string& result) { engine::log("leaderboard: {}", result); }});
    }
    if (boards.empty())
        engine::stopTimer(boardTimer);
}

void changeTurn() {
    if (achievements.empty() && boards.empty()) {
        turn = Turn::None;
        engine::stopTimer(turnTimer);
    } else if (turn == Turn::Achievements && !boards.empty()) {
        turn = Turn::Boards;
    } else if (turn == Turn::Boards && !achievements.empty()) {
        turn = Turn::Achievements;
    }
}

void begin(Turn first) {
    if (turn == Turn::None)
        turn = first;
    if (turnTimer == 0)
        turnTimer = engine::startTimer(TURN_SECONDS, changeTurn);
}

// --- The achievements that the device keeps

void loadQueue() {
    if (std::exchange(isLoaded, true))
        return;
    const json stored = json::parse(Record::getString(QUEUE_KEY), nullptr, false);
    if (stored.is_array())
        for (const json& one : stored)
            if (one.is_object() && one.contains("chengJiuId") && one["chengJiuId"].is_string())
                achievements[one["chengJiuId"].get<std::string>()] =
                    one.value("chengJiuVal", 0); // an older client kept all, the newest last
}

void queueAchievement(const std::string& id, int64_t percent) {
    loadQueue();
    achievements[id] = percent;
    json all = json::array();
    for (const auto& [known, value] : achievements)
        all.push_back({{"chengJiuId", known}, {"chengJiuVal", value}});
    Record::setString(QUEUE_KEY, all.dump());
    Record::flush();
    begin(Turn::Achievements);
}

Weak<Node> button;

} // namespace

void receiveAchievementReached(BuffPacket& packet) {
    const int64_t number = packet.ReadUInt16();
    if (isAmazon())
        queueAchievement(fmt::format("Achievement_0{:02}", number), 100);
}

void receiveAchievementValChange(BuffPacket& packet) {
    const int64_t type = packet.ReadUInt16(), value = packet.ReadUInt32();
    if (!isAmazon())
        return;
    const commonData::Achievement* next = nullptr; // the first that is not reached, else the last
    for (const auto& [id, row] : commonData::getAchievement())
        if (row->typeId == type && (!next || next->tiaojian <= value))
            next = row;
    if (next)
        queueAchievement(next->chengJiuId, value >= next->tiaojian ? 100 : 100 * value / next->tiaojian);
}

void addCircleRank(int64_t board, int64_t value) {
    if (!isAmazon())
        return;
    boards[board] = value;
    if (boardTimer != 0)
        return;
    begin(Turn::Boards);
    boardTimer = engine::startTimer(BOARD_SECONDS, submitBoard);
}

void showGameCricleBtn() {
    constexpr float FROM_EDGE = 44, HEIGHT = 0.36F;
    if (!isAmazon())
        return;
    loadQueue();
    if (!achievements.empty())
        begin(Turn::Achievements);
    if (button)
        return;
    auto shown = LButton::create("ui/login/wexLogin/gameCircle.png");
    shown->setScale(FS());
    shown->setTapHandler([] { native::phone::callAndroid(SHELL, "showAchievements", {}); });
    engine::runningScene()->put(shown, {FS(FROM_EDGE), winSize.height * HEIGHT}, {.anchor = {{0.5F, 0.5F}}, .z = 1});
    button = shown;
}

void removeGameCricleBtn() {
    if (button)
        button->removeFromParent();
}

} // namespace gameCircle
