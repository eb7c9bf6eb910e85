// Sharing a victory outside the game, which the server rewards a few times a day.
#pragma once

#include <functional>
#include <string>

bool isSharingRewarded();                                       // not yet as often today as it is
void openShareRewards(std::function<void()> share);             // what there is to win, and the button that shares
void reportShared(const std::string& answer, double after = 0); // of the phone shell: "true" once it was shared
