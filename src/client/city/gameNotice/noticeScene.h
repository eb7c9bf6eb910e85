// Short notices of the server, and the calendar on which the player signs in each day of the month.
#pragma once

#include <cstdint>
#include <set>
#include <string>

namespace noticeScene {

// --- A strip of text at the foot of the running scene, one at a time
void setImmediatelyInfo(const std::string& text); // an instant notice; the open calendar keeps it off
void getRollNotice(const std::string& text);      // one that comes again and again

// --- The month as the server tells it: days by their number, rewards by how many signed days they take
int64_t getNewCreateDays(); // the first day that counts
const std::set<int64_t>& getCurMonthSignTab();
const std::set<int64_t>& getReceiveGradeTab();
void setMonth(int64_t firstDay, std::set<int64_t> signedDays, std::set<int64_t> claimedRewards);
bool isTodaySigned();
std::set<int64_t> getMissedDays(); // before today, that can still be signed

// --- The requests. Their answers change the month, are told to the player and show in the open calendar.
void sendSignInPack(); // today
void sendSignSupplementPack(int64_t day);
void sendSigninRewardPack(int64_t days);

// --- The calendar
void openCalendar();
bool getOpenNoticeStatus();
void refreshCalendar(); // while it is open

void sendNoticeVersionPack(const std::string& version);

} // namespace noticeScene
