// The dragon card game: the draws that wait to be confirmed, what they earn, and what changing their luck costs.
#pragma once

#include "client/world/worldFindDragon/CardTable.h"
#include "native/BuffPacket.h"

#include <optional>
#include <vector>

using native::BuffPacket;

namespace wFindDragonData {

struct CardData {
    std::optional<CardTable::Cards> drawn; // by a single draw
    std::vector<int64_t> infoTab;          // the dragons of each draw of a batch
};
const CardData& getCardData();
void confirmDraw(); // takes what it has earned
void confirmBatch();

// Sends what the server answers with cards, and goes on once they are here.
void askForCards(const std::function<void()>& send, std::function<void()> then);

int64_t drawsLeft(); // today
int64_t freeChangesLeft();
int64_t priceOfChange(std::optional<size_t> drawOfBatch); // in dragon coins, once none is free

struct Reward {
    int64_t gold = 0, points = 0, experience = 0;
};
Reward rewardOf(int64_t dragons, int64_t level); // the level is the player's in this game
Reward rewardOf(int64_t dragons);                // at his own level

void receiveUpdateCard(BuffPacket& packet);
void receiveChangeLuckUseTimes(BuffPacket& packet);
void receiveEnterPoint(BuffPacket& packet);
void receiveEnterExp(BuffPacket& packet);
void receiveEnterLevel(BuffPacket& packet);

} // namespace wFindDragonData
