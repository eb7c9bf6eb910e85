// The reminder button on the left edge of the city, and its list of what the player can do now.
#pragma once

#include <cstdint>

namespace LeftRemind {

void setIsEnterMainScene(bool entered);
bool getIsEnterMainScene();
void setLeftMenuUpStatus(bool due); // a battle and the like suspend it with false
void isShowButton();                // the check on entering the city
void menuUpdate(int64_t rowId);     // a row's condition may have changed: a function id, 8888 for mail

void createMenu(); // opens the list
void removeMenuLayer();
void updateCinderella(); // a countdown in the open list has ended
void removeAll();

} // namespace LeftRemind
