// Tells the publisher who counts installations that the player has come so far. Other publishers count none.
#pragma once

#include <string>

void appsFlyer(const std::string& eventName, const std::string& eventValue = "1");
