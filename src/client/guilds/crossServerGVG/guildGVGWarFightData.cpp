#include "client/guilds/crossServerGVG/guildGVGWarFightData.h"

namespace {

WarMatch::Guild readGuild(BuffPacket& packet) {
    WarMatch::Guild guild;
    guild.id = packet.ReadUInt32();
    guild.name = packet.ReadString();
    guild.serverName = packet.ReadString();
    return guild;
}

WarMatch::Fight readFight(BuffPacket& packet) {
    WarMatch::Fight fight;
    packet.ReadUInt64();
    fight.winPlayerName = packet.ReadString();
    fight.winServerName = packet.ReadString();
    packet.ReadUInt64();
    fight.losePlayerName = packet.ReadString();
    fight.loseServerName = packet.ReadString();
    fight.selfWin = packet.ReadUInt8() == 0;
    fight.id = packet.ReadString();
    if (!fight.selfWin) {
        std::swap(fight.winPlayerName, fight.losePlayerName);
        std::swap(fight.winServerName, fight.loseServerName);
    }
    return fight;
}

} // namespace

void GuildGVGWarFightData::setData(BuffPacket& packet) {
    News news;
    for (Guild& guild : news.guilds)
        guild = readGuild(packet);
    for (auto& players : news.players)
        players = readPlayers(packet);
    for (int64_t left = packet.ReadUInt8(); left > 0; --left)
        news.fights.push_back(readFight(packet));
    take(std::move(news));
    decideWinner();
}

void GuildGVGWarFightData::setDataX(BuffPacket& packet) {
    News news;
    for (Guild& guild : news.guilds) {
        guild = readGuild(packet);
        guild.totalStar = packet.ReadUInt32();
    }
    for (auto& players : news.players) {
        players = readPlayers(packet);
        for (Player& player : players)
            player.isSurvival = true;
    }
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        news.fights.push_back(readFight(packet));
        news.fights.back().gainStarNum = packet.ReadUInt8();
    }
    take(std::move(news));
}
