// Who plays whom: the same id has the same face on all its portraits and on the map.
#pragma once

#include <cstdint>
#include <string>

namespace art {

struct Person {
    std::string id;       // one that the game knows, or the name of a group to choose from
    std::string portrait; // pictures of the package
    std::string face;     // the part of the portrait with the head, where it isn't easily found
    bool isBeast = false; // shown whole: its head may be anywhere
    std::string figure;
    uint32_t colour = 0; // what its team colour becomes
    std::string shoots;  // "bow" or "magic" for one who strikes from afar
};

void readCast(const std::string& file);
const Person& personOf(const std::string& path); // by the id in the file's name

} // namespace art
