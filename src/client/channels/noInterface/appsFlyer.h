#pragma once

#include <string>

// Tells the publisher who counts installations that the player has come so far. Other publishers count none.
void appsFlyer(const std::string& eventName, const std::string& eventValue = "1");
