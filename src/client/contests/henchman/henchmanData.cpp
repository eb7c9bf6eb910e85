#include "client/contests/henchman/henchmanData.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/kit/readList.h"

#include <algorithm>

namespace henchmanData {

namespace {

struct State {
    int64_t identity = 0;
    std::optional<int64_t> cells; // none before the first list
    std::vector<Henchman> mine;
    std::vector<Player> toRescue, toSeize, formerMasters, defeatedOpponents;
    bool isCaptureWon = false, isRescueWon = false;
};
State state;

Henchman readHenchman(BuffPacket& packet) {
    Henchman henchman;
    henchman.playerID = packet.ReadUInt64();
    henchman.playerName = packet.ReadString();
    henchman.templateID = packet.ReadUInt16();
    henchman.canBePacified = packet.ReadUInt8() == 1;
    henchman.canBeTormented = packet.ReadUInt8() == 1;
    henchman.captureTime = packet.ReadUInt32();
    henchman.accumulatedExperience = packet.ReadUInt32();
    return henchman;
}

void readMaster(BuffPacket& packet, Player& player) {
    player.masterID = packet.ReadUInt64();
    player.masterName = packet.ReadString();
    player.masterTemplateID = packet.ReadUInt16();
}

Player readHimself(BuffPacket& packet) {
    Player player;
    player.playerID = packet.ReadUInt64();
    player.playerName = packet.ReadString();
    player.level = packet.ReadUInt8();
    player.templateID = packet.ReadUInt16();
    return player;
}

Player readPlayer(BuffPacket& packet) {
    Player player = readHimself(packet);
    readMaster(packet, player);
    return player;
}

Player readOpponent(BuffPacket& packet) {
    Player player = readHimself(packet);
    player.identity = packet.ReadUInt8();
    readMaster(packet, player);
    return player;
}

} // namespace

// --- The player and his jail

int64_t getMyIdentity() { return state.identity; }
int64_t getMaxHenchmanNum() { return state.cells.value_or(0); }
void setMaxHenchmanNum(int64_t cells) { state.cells = cells; }
const std::vector<Henchman>& getAllMyHenchmanData() { return state.mine; }

Henchman* getMyHenchmanData(int64_t playerID) {
    auto found = std::find_if(state.mine.begin(), state.mine.end(),
                              [&](const Henchman& henchman) { return henchman.playerID == playerID; });
    return found == state.mine.end() ? nullptr : &*found;
}

bool isJailFull() { return state.cells && static_cast<int64_t>(state.mine.size()) >= *state.cells; }

// --- The others

const std::vector<Player>& getAllRescueHenchmanData() { return state.toRescue; }
bool checkHasRescueHenchman(int64_t playerID) {
    return std::any_of(state.toRescue.begin(), state.toRescue.end(),
                       [&](const Player& player) { return player.playerID == playerID; });
}
const std::vector<Player>& getAllSeizeHenchmanData() { return state.toSeize; }
const std::vector<Player>& getAllFormerMasterData() { return state.formerMasters; }
const std::vector<Player>& getAllDefeatedOpponentData() { return state.defeatedOpponents; }

// --- Battles

bool isRecentCaptureWin() { return state.isCaptureWon; }
bool isRecentRescueWin() { return state.isRescueWon; }
void forgetRecentResults() { state.isCaptureWon = state.isRescueWon = false; }

int64_t getRemainCaptureTimes() {
    return std::max<int64_t>(0, FunctionConfig::getRemainCount(GEnum::EFunctionConfig::HenchmanCaptureTimes));
}
int64_t getRemainRescueTimes() {
    return std::max<int64_t>(0, FunctionConfig::getRemainCount(GEnum::EFunctionConfig::HenchmanRescueTimes));
}

// --- What the server says

EventBus& events() {
    static EventBus bus;
    return bus;
}

void receiveMyHenchmanDataPacket(BuffPacket& packet) {
    const int64_t identity = packet.ReadUInt8(), cells = packet.ReadUInt8();
    state.mine = readList(packet, readHenchman);
    state.identity = identity;
    state.cells = cells;
    events().dispatchEvent(ReceiveMyHenchmanData);
}

void receiveRescueHenchmanDataPacket(BuffPacket& packet) {
    state.toRescue = readList(packet, readPlayer);
    events().dispatchEvent(ReceiveRescueHenchmanData);
}

void receiveSeizeHenchmanDataPacket(BuffPacket& packet) { state.toSeize = readList(packet, readPlayer); }
void receiveFormerMasterDataPacket(BuffPacket& packet) { state.formerMasters = readList(packet, readPlayer); }
void receiveDefeatedOpponentDataPacket(BuffPacket& packet) { state.defeatedOpponents = readList(packet, readOpponent); }

void receiveCapturePacket(BuffPacket& packet) { state.isCaptureWon = packet.ReadUInt8() != 0; }
void receiveRescuePacket(BuffPacket& packet) { state.isRescueWon = packet.ReadUInt8() != 0; }

void release() { state = {}; }

} // namespace henchmanData
