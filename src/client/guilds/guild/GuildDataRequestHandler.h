// Writers of the guild messages. Pages count from 1.
#pragma once

#include <cstdint>
#include <string>

namespace GuildDataRequestHandler {

constexpr int64_t PER_PAGE = 5; // guilds

// --- All guilds
void requestGuildList(int64_t page);
void requestSearchGuild(const std::string& name, const std::string& chairman, int64_t levelClass, int64_t sizeClass);
void requestSearchListGuild(int64_t page);          // of what was found
void SendGuildTblPacket(int64_t guildId);           // its detail
void requestJoinGuild(int64_t guildId, bool apply); // or withdraws the application; guildScene::applyTo() asks for it
void requestCreateGuild(const std::string& name);

// --- The player's own guild
void SendGuildDataPacket();
void requestMyGuildLog();
void requestApplicants();
void handleApply(int64_t playerId, bool accept);
void requestQuitGuild();
void requestImpeach(); // the chairman, who has been away for long

// --- What only its officers may do
void requestZhaoMu(); // calls for members in the world chat
void requestSetGuildInfo(const std::string& bulletin, const std::string& introduction);
void guildExpel(int64_t playerId);
void setCochairman(int64_t playerId);
void abolishCochairman(int64_t playerId);
void requestTransferGuild(int64_t playerId); // 0: nothing is sent
void requestSetBossTime(int64_t day1, int64_t day2);
void requestDismiss();

} // namespace GuildDataRequestHandler
