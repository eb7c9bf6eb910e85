// A quest's conversation as its table writes it:  "speech@answer|speech@closing answer"
#pragma once

#include <string>
#include <vector>

struct Conversation {
    struct Page {
        std::string speech;
        std::string answer; // the player's, to this page; "": none is written
    };
    std::vector<Page> pages; // at least one

    static Conversation of(const std::string& written);
};
