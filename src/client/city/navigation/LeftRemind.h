// The reminder button on the left edge of the city, and its list of what the player can do now.
#pragma once

#include <cstdint>

namespace LeftRemind {

void setIsEnterMainScene(bool entered);
bool getIsEnterMainScene();
void isShowButton(); // the check on entering the city

void createMenu(); // opens the list
void removeMenuLayer();
void updateCinderella(); // a countdown in the open list has ended
void removeAll();

} // namespace LeftRemind
