#include "client/guilds/guild/WarMatch.h"

#include <algorithm>

const WarMatch::Fight* WarMatch::getFightInfo(const std::string& fightId) const {
    auto fight = fights_.find(fightId);
    return fight == fights_.end() ? nullptr : &fight->second;
}

std::vector<WarMatch::Player> WarMatch::readPlayers(BuffPacket& packet) {
    std::vector<Player> players;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        Player player;
        player.id = packet.ReadUInt64();
        player.name = packet.ReadString();
        player.fightingCapacity = packet.ReadUInt32();
        player.isSurvival = packet.ReadUInt8() != 0;
        players.push_back(std::move(player));
    }
    std::ranges::stable_sort(players, std::greater{}, &Player::fightingCapacity);
    return players;
}

void WarMatch::take(News news) {
    guilds_ = std::move(news.guilds);
    players_ = std::move(news.players);
    for (Fight& fight : news.fights)
        if (auto [known, isNew] = fights_.try_emplace(fight.id, fight); isNew)
            fightIds_.push_back(fight.id);
}

void WarMatch::decideWinner() {
    if (players_[0].empty() || players_[1].empty())
        return;
    bool isFirstIn = players_[0].front().isSurvival, isSecondIn = players_[1].front().isSurvival;
    if (isFirstIn != isSecondIn)
        winGuildIndex_ = isFirstIn ? 1 : 2;
}

void WarMatch::update(const WarMatch& news) {
    News all{.guilds = news.guilds_, .players = news.players_, .fights = {}};
    for (const std::string& id : news.fightIds_)
        all.fights.push_back(news.fights_.at(id));
    take(std::move(all));
    if (news.winGuildIndex_)
        winGuildIndex_ = news.winGuildIndex_;
}
