// What a player who has lost may do about it: all rows of the table that are always offered, and two others by chance.
#pragma once

#include <string>
#include <vector>

struct DefeatAdvice {
    std::string caption;
    bool isOpen = false; // he has the feature
    void (*open)() = nullptr;
};
std::vector<DefeatAdvice> defeatAdvice();
