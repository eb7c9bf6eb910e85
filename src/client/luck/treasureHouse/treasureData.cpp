/*
 * Keeps one player's view of the treasure house in a single state and talks to the server about
 * it. A request goes out through askServer, the matching receive function reads the answer into
 * the state, and then the caller's Done runs, so that a window can redraw from the getters. An
 * opening fetches everything while the state is not current, otherwise just the messages and the
 * fifty-fold bonus. Draws, picks, exchanges and orders share change(), which leaves the state not
 * current until the answer is in. Slots count from 1 here and from 0 in the packets.
 */
#include "client/luck/treasureHouse/treasureData.h"

#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/readList.h"
#include "base/kit/resultText.h"
#include "base/net/request.h"
#include "base/staticData/commonData.h"
#include "client/items/rewards/reward.h"
#include "client/luck/treasureHouse/packetIds.h"

using namespace NetPacketID;

namespace treasureData {

namespace {

using Ware = std::map<int64_t, Prize>;

struct State {
    // Whether the server has told all of it and no answer since then may have been missed.
    bool isCurrent = false;
    std::vector<Find> messages;
    std::vector<std::vector<Prize>> records;
    // Mixed once per whole answer and then kept, so an opening that brings only news shows the
    // same prizes in the same order.
    std::vector<Prize> shown;
    Ware ware;
    bool hasFiftyBonus = false;
};
State state;
// Resets isCurrent too, so the next opening asks for the whole again.
const ForgetsPlayer forgets([] { state = {}; });

// --- The table

enum PrizeType : int64_t { Shown = 1, Best = 3 };

std::vector<Prize> prizesOf(PrizeType type) {
    std::vector<Prize> prizes;
    for (const auto& [id, row] : commonData::getTreasureData())
        if (row->type == type)
            prizes.push_back({row->itemID, row->count});
    return prizes;
}

// The server's own prizes among those of the table.
std::vector<Prize> mixed(std::vector<Prize> prizes) {
    const std::vector<Prize> others = prizesOf(Shown);
    prizes.insert(prizes.end(), others.begin(), others.end());
    for (Prize& prize : prizes)
        prize.rand = randomBetween(1, 30);
    prizes = dataSort(std::move(prizes), &Prize::rand, true);
    // The min keeps resize from padding a short list with empty prizes. Of 25 prizes the last 7
    // after sorting are dropped, the server's own as readily as the table's.
    prizes.resize(std::min(prizes.size(), SHOWN_PRIZES));
    return prizes;
}

// --- Answers

Prize readPrize(BuffPacket& packet) { // of a draw
    const int64_t item = packet.ReadUInt32();
    return {item, packet.ReadUInt16()};
}
Prize readStack(BuffPacket& packet) { // that lies somewhere
    const int64_t item = packet.ReadUInt32();
    return {item, packet.ReadUInt8()};
}

// Merges into the given map: slots that the packet does not name stay as they were. A caller that
// wants a fresh warehouse has to pass an empty one.
void readWare(BuffPacket& packet, Ware& ware) {
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        const int64_t slot = packet.ReadUInt8() + 1;
        const Prize stack = readStack(packet);
        // Slots run from 1 to 256 after the shift. One above 200 is dropped, but its stack has
        // been read by then, so the next entry starts at the right byte.
        if (slot <= WARE_SLOTS)
            ware[slot] = stack;
    }
}

// The answer does not say which kind it is, so isWhole must match what was asked. Everything is
// read into a copy first; if reading throws, the state stays as it was.
void receiveOpen(BuffPacket& packet, bool isWhole) {
    State told = state;
    told.messages = readList(packet, [](BuffPacket& find) {
        find.ReadUInt64(); // who it was
        std::string name = find.ReadString();
        return Find{std::move(name), readPrize(find)};
    });
    if (isWhole) {
        told.records = readList(packet, [](BuffPacket& draw) { return readList(draw, readPrize); });
        told.shown = mixed(readList(packet, readStack));
        told.ware.clear();
        readWare(packet, told.ware);
    }
    // Zero means that the bonus is still to be had.
    told.hasFiftyBonus = packet.ReadUInt8() == 0;
    told.isCurrent = true;
    state = std::move(told);
}

// Names the first ten prizes at most. A draw of 50 lists ten under the text for large draws, which
// a draw of exactly ten gets as well.
void tellDraw(const std::vector<Prize>& drawn) {
    constexpr size_t NAMED = 10;
    std::string names;
    for (size_t i = 0; i < std::min(drawn.size(), NAMED); ++i)
        names += itemReward(drawn[i].itemID, drawn[i].num).words() + ";";
    showMessage(format(drawn.size() >= NAMED ? text("Treasure_SuccessOn") : text("Treasure_Success"), names));
}

bool receiveExplore(BuffPacket& packet, DrawKind kind) {
    enum Result : int64_t { Drawn = 0, NoCoins = 1, NoRoom = 2 };
    const int64_t result = packet.ReadUInt8();
    if (result == NoCoins)
        DG_NotEnoughWindow(text("Common_tipLongBiNoEnough"));
    else if (result == NoRoom)
        showMessage(text("Treasure_NotCap"));
    else if (result != Drawn)
        sayRefused();
    // Only a successful draw is followed by lists, so nothing more may be read after a refusal.
    if (result != Drawn)
        return false;
    auto drawn = readList(packet, readPrize);
    auto finds = readList(packet, readPrize);
    Ware ware = state.ware;
    readWare(packet, ware);
    // Has to come before the move into the records, which leaves drawn without its prizes.
    tellDraw(drawn);
    state.records.push_back(std::move(drawn));
    // These prizes come without a name, since they are the player's own, and join the messages
    // under his nick.
    for (const Prize& find : finds)
        state.messages.push_back({playerInfo::getNick(), find});
    state.ware = std::move(ware);
    if (kind == DrawKind::Fifty)
        state.hasFiftyBonus = false;
    return true;
}

bool receivePick(BuffPacket& packet) {
    enum Result : int64_t { Taken = 0, BagFull = 1 };
    const int64_t result = packet.ReadUInt8();
    if (result == Taken)
        showMessage(text("Treasure_PickSuccess"));
    else if (result == BagFull)
        showMessage(text("PackDataProxy_tipPackFull"));
    else
        sayRefused();
    return result == Taken;
}

bool receiveOrder(BuffPacket& packet) {
    const bool isDone = packet.ReadUInt8() == 0;
    if (isDone) {
        // The answer lists the whole warehouse anew. Starting from an empty map makes the slots
        // vacated by the order disappear.
        Ware ware;
        readWare(packet, ware);
        state.ware = std::move(ware);
    }
    showMessage(isDone ? text("Treasure_OrderSuccess") : text("Treasure_OrderFail"));
    return isDone;
}

// Asks for a change. If the answer never comes, nobody knows whether it was made: the next opening asks for everything.
void change(engine::Node& window, int64_t answerId, const std::function<void()>& send,
            std::function<bool(BuffPacket&)> read, Done done) {
    // Remembered before the sender clears the flag. Restoring it, rather than setting it to true,
    // keeps a state that was already out of date from passing as current.
    const bool wasCurrent = state.isCurrent;
    askServer(
        window, answerId,
        [&] {
            state.isCurrent = false;
            send();
        },
        [wasCurrent, read = std::move(read), done = std::move(done)](BuffPacket& packet) {
            const bool isChanged = read(packet);
            state.isCurrent = wasCurrent;
            if (isChanged)
                done();
        });
}

enum class Pick : int64_t { One = 0, All = 1 };

// One answer id and one reader serve both kinds; what differs is the Done that follows.
void sendPick(Pick kind, int64_t slot) { sendRequest(Treasure_PickID, u8(static_cast<int64_t>(kind)), u8(slot - 1)); }

} // namespace

int64_t getCost(DrawKind kind) {
    constexpr int64_t PRICED = 1; // the row whose prices count
    const commonData::Treasure& row = *commonData::getTreasureData().at(PRICED);
    return kind == DrawKind::One ? row.cost1 : kind == DrawKind::Ten ? row.cost10 : row.cost50;
}

const std::vector<Prize>& getShowList() { return state.shown; }

std::vector<Prize> getBestList() {
    std::vector<Prize> best = prizesOf(Best);
    best.resize(std::min(best.size(), BEST_PRIZES));
    return best;
}

const std::vector<Find>& getMessages() { return state.messages; }
const std::vector<std::vector<Prize>>& getRecords() { return state.records; }
const Ware& getWareData() { return state.ware; }
bool hasFiftyBonus() { return state.hasFiftyBonus; }

void sendOpenPacket(Done done) {
    enum Kind : int64_t { Whole = 1, News = 2 };
    // Fixed once for both the request and the reader, because the two must agree on the layout of
    // the answer.
    const bool isWhole = !state.isCurrent;
    askServer(
        Treasure_OpenID, [=] { sendRequest(Treasure_OpenID, u8(isWhole ? Whole : News)); },
        [isWhole, done = std::move(done)](BuffPacket& packet) {
            receiveOpen(packet, isWhole);
            done();
        });
}

void sendExplorePacket(engine::Node& window, DrawKind kind, Done done) {
    change(
        window, Treasure_ExploreID, [kind] { sendRequest(Treasure_ExploreID, u8(static_cast<int64_t>(kind))); },
        [kind](BuffPacket& packet) { return receiveExplore(packet, kind); }, std::move(done));
}

void sendPickPacket(engine::Node& window, int64_t slot, Done done) {
    change(
        window, Treasure_PickID, [slot] { sendPick(Pick::One, slot); }, receivePick,
        [slot, done = std::move(done)] {
            // The answer holds just a result, so the slot is emptied here, and before done, which
            // may redraw from the warehouse.
            state.ware.erase(slot);
            done();
        });
}

void sendPickAllPacket(engine::Node& window, Done done) {
    change(
        window, Treasure_PickID, [] { sendPick(Pick::All, 1); }, receivePick,
        [done = std::move(done)] {
            state.ware.clear();
            done();
        });
}

void sendExchangePacket(engine::Node& window, int64_t from, int64_t to, Done done) {
    auto itemIn = [](int64_t slot) {
        auto stack = state.ware.find(slot);
        // An empty slot is reported to the server as item 0.
        return stack == state.ware.end() ? 0 : stack->second.itemID;
    };
    change(
        window, Treasure_ExchangeID,
        [&] { sendRequest(Treasure_ExchangeID, u8(from - 1), u32(itemIn(from)), u8(to - 1), u32(itemIn(to))); },
        [](BuffPacket& packet) { return packet.ReadUInt8() == 0; },
        [from, to, done = std::move(done)] {
            // The brackets create an empty prize for a free slot. Moving slot 3 to a free slot 7
            // leaves the stack in 7 and an empty prize in 3, which the next line removes, so that
            // the size of the map stays the number of slots in use.
            std::swap(state.ware[from], state.ware[to]);
            std::erase_if(state.ware, [](const auto& slot) { return slot.second.itemID == 0; });
            done();
        });
}

void sendOrderPacket(engine::Node& window, Done done) {
    change(
        window, Treasure_OrderID, [] { sendRequest(Treasure_OrderID, u8(0)); }, receiveOrder, std::move(done));
}

} // namespace treasureData
