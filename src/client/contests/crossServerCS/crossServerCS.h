// The championship between servers, with a bracket for each ten levels.
#pragma once

#include "client/contests/championship/Contest.h"

extern Contest crossServerCS;

inline auto& CrossServerController = crossServerCS.controller;
inline auto& CrossServerData = crossServerCS.data;
inline auto& CrossServerScene = crossServerCS.scene;
inline auto& CrossSignWin = crossServerCS.signWin;
inline auto& CrossGambleWin = crossServerCS.gambleWin;
inline auto& CrossMyGambleWin = crossServerCS.myGambleWin;
inline auto& CrossMyRecordWin = crossServerCS.myRecordWin;
inline auto& CrossRepotWin = crossServerCS.repotWin;
inline auto& CrossRankWin = crossServerCS.rankWin;
inline auto& CrossRuleWin = crossServerCS.ruleWin;
