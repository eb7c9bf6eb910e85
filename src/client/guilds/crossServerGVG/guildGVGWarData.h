// The guild war between servers: how far its season is, and what the player's guild has to do with it.
//
// Its dates are fixed in the zone of the cross-server and shown in that of the player's server.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace guildGVGWarData {

constexpr int64_t CLOSED = 0, SIGN_UP = 1, WEED_OUT = 2, BRACKET = 3; // the stages of a season
void setActivityNoticeStatus(int64_t status);
int64_t getActivityNoticeStatus();

void setReportStatus(bool isSignedUp);
bool getReportStatus(); // whether the player's guild has signed up

struct Session {            // of the weed-out; the rival lacks a name when there was none
    std::string sid, sName; // his server
    int64_t gid = 0;
    std::string gName;
    int64_t outcome = 0;

    bool isLost() const { return outcome == 1; }
    bool isBye() const { return sName.empty() || gName.empty(); }
};
void setGVGWeedOutData(bool isOut, int64_t remainCount, std::vector<Session> sessions);
bool getInWeedOut(); // whether it has weeded the player's guild out
int64_t getRemainCount();
const std::vector<Session>& getWeedOutInfoList();

void setFightStarNum(std::optional<int64_t> stars);
std::optional<int64_t> getFightStarNum(); // won by the latest star challenge, once it is told

std::string getWeedOutStartTime();
std::string getActivityReportTime(const std::string& format); // the text with the first and the last moment to sign up
int64_t getCrossServerTime(); // as ServerTime::getZoneTime(), of the cross-server's zone

} // namespace guildGVGWarData
