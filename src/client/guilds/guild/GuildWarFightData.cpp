#include "client/guilds/guild/GuildWarFightData.h"

void GuildWarFightData::setData(BuffPacket& packet) {
    News news;
    for (Guild& guild : news.guilds) {
        guild.id = packet.ReadUInt32();
        guild.name = packet.ReadString();
    }
    for (auto& players : news.players)
        players = readPlayers(packet);
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        Fight fight;
        int64_t first = packet.ReadUInt64();
        fight.winPlayerName = packet.ReadString();
        packet.ReadUInt64();
        fight.losePlayerName = packet.ReadString();
        if (packet.ReadUInt64() != first)
            std::swap(fight.winPlayerName, fight.losePlayerName);
        fight.id = std::to_string(packet.ReadUInt32());
        news.fights.push_back(std::move(fight));
    }
    take(std::move(news));
    decideWinner();
}
