#include "base/common/newFunction.h"

#include "base/common/Event.h"
#include "base/common/playerInfo.h"
#include "base/kit/forgetPlayer.h"
#include "base/staticData/commonData.h"

#include <algorithm>
#include <map>

namespace newFunction {

namespace {

// The server opens the functions of the first range; those of the second are always open.
constexpr int64_t LAST_SERVER_FUNCTION = 115;
constexpr int64_t FIRST_OPEN_FUNCTION = 10001, LAST_OPEN_FUNCTION = 10031;

struct State {
    std::set<int64_t> open; // of the server's range
    std::vector<OpenedFunction> opened;
    std::set<int64_t> fresh;
    std::map<int64_t, bool> guided;
    std::optional<int64_t> newest;
    std::optional<int64_t> guideConfig;
    std::vector<OpenedFunction> podium;
} state;

const ForgetsPlayer forgets([] { state = {}; });

void open(int64_t id) {
    if (id >= 1 && id <= LAST_SERVER_FUNCTION)
        state.open.insert(id);
}

} // namespace

bool judgePlayerFunction(int64_t id) {
    if (auto guided = state.guided.find(id); guided != state.guided.end())
        return guided->second;
    return state.open.contains(id) || (id >= FIRST_OPEN_FUNCTION && id <= LAST_OPEN_FUNCTION);
}

bool judgePlayerFun(int64_t id) {
    return std::any_of(state.opened.begin(), state.opened.end(),
                       [id](const OpenedFunction& function) { return function.funId == id; });
}

bool judgeGuideFun(int64_t id) {
    auto guided = state.guided.find(id);
    return guided != state.guided.end() && guided->second;
}

const std::vector<OpenedFunction>& getPlayerFunList() { return state.opened; }
void addPlayerFun(int64_t id) { state.opened.push_back({id, false}); }
const std::set<int64_t>& getNewFunList() { return state.fresh; }
void insertGuideFunList(int64_t id, bool open) { state.guided[id] = open; }
std::optional<int64_t> getNewFunId() { return state.newest; }
std::optional<int64_t> getNewGuildConfigID() { return state.guideConfig; }
void setNewGuildConfigID(std::optional<int64_t> id) { state.guideConfig = id; }

std::vector<OpenedFunction>& updatePodiumStatu(std::optional<int64_t> openedNow) {
    if (openedNow)
        state.podium.push_back({*openedNow, false});
    return state.podium;
}

void receivePlayerFun(BuffPacket& packet) {
    std::vector<OpenedFunction> opened;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        int64_t id = packet.ReadUInt8();
        opened.push_back({id, packet.ReadUInt8() == 1});
    }
    const bool isNews = std::ranges::any_of(
        opened, [](const OpenedFunction& function) { return !judgePlayerFunction(function.funId); });
    state.opened = std::move(opened);
    for (const OpenedFunction& function : state.opened)
        open(function.funId);
    if (!state.opened.empty() && state.newest)
        open(*state.newest);
    state.podium = state.opened;
    for (int64_t id : state.fresh) // the list may be older
        if (!judgePlayerFun(id))
            updatePodiumStatu(id);
    if (isNews) // it may come later than the city; after a lost connection it mostly brings none
        playerInfo::dispatchEvent(Event::Event_GuideConfig);
    playerInfo::dispatchEvent(Event::Event_NewFunction);
}

void receiveNewFun(BuffPacket& packet) {
    int64_t id = packet.ReadUInt8();
    state.fresh.insert(id);
    state.newest = state.guideConfig = id;
    if (const auto* row = commonData::getGuideConfigInfo(id); row && row->popId == 0)
        insertGuideFunList(id); // no card introduces it first
    playerInfo::dispatchEvent(Event::Event_GuideConfig, id);
    updatePodiumStatu(id);
    playerInfo::dispatchEvent(Event::Event_NewFunction, id);
}

void receivePlayerVIP(BuffPacket& packet) {
    VipInfo info;
    info.vipLevel = packet.ReadUInt8();
    info.vipExp = packet.ReadUInt32();
    info.vipTotal = packet.ReadUInt32();
    playerInfo::setVipInfo(info);
    playerInfo::dispatchEvent(Event::Event_Vip, info.vipLevel);
}

} // namespace newFunction
