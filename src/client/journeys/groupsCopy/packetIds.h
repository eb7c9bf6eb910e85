#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t KGroupEnterSystemID = 6401;
constexpr int64_t KCopyEnterID = 6402;
constexpr int64_t KCopyExitID = 6403;
constexpr int64_t KJoinTeamID = 6404;
constexpr int64_t KExitTeamID = 6405;
constexpr int64_t KCreateTeamID = 6406;
constexpr int64_t KEmbattleID = 6407;
constexpr int64_t KKickpersonID = 6408;
constexpr int64_t KSendrequestID = 6409;
constexpr int64_t KFightingID = 6410;
constexpr int64_t KTeammessageID = 6411;
constexpr int64_t KTeamFullID = 6412;
constexpr int64_t KNumPurchasedID = 6413;
constexpr int64_t KReadystateID = 6414;
constexpr int64_t KTUpdatetimeID = 6417;
constexpr int64_t KTeamNoticeID = 6420; // chosen here

} // namespace NetPacketID
