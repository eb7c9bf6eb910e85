// The top five of this week's ranking, and where the player stands.
#pragma once

namespace weeklyRankingWindow {

void showWeeklyRankingWindow();

} // namespace weeklyRankingWindow
