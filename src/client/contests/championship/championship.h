// The championship of one server, with its two lists of the strong: king and silver.
#pragma once

#include "client/contests/championship/Contest.h"

extern Contest championship;

inline auto& csController = championship.controller;
inline auto& championshipData = championship.data;
inline auto& championshipScene = championship.scene;
inline auto& csSignWin = championship.signWin;
inline auto& csGambleWin = championship.gambleWin;
inline auto& csMyGambleWin = championship.myGambleWin;
inline auto& csMyRecordWin = championship.myRecordWin;
inline auto& csRepotWin = championship.repotWin;
inline auto& csRankWin = championship.rankWin;
inline auto& csRuleWin = championship.ruleWin;
