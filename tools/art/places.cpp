#include "places.h"

#include <iterator>

namespace art {

namespace {

// What begins with "mods/" comes from the second package: nothing of the first one may be painted into it.
constexpr Place places[] = {
    {"sea of clouds", "story/landscape-castle.jpg", .2, 0xff9050, .42, Place::Clouds},
    {"heroes before a mountain gate", "story/landscape-mountains-04.jpg", .35, 0xffc070, .3, Place::AsItIs,
     "portraits/humans/lieutenant.png", "portraits/humans/mage-white+female.png"},
    {"another view of the mountain gate", "story/landscape-mountains-01.jpg", .4, 0xffb060, .2, Place::AsItIs,
     "portraits/elves/marksman+female.png", "portraits/humans/marshal.png"},
    {"training arena", "story/landscape-hills-02.jpg", .25, 0xffd090, .2, Place::Stone},
    {"guild battlefield", "story/landscape-battlefield_nohumans.jpg", .3, 0xffb070, .25, Place::Earth},
    {"duel ground at dusk", "story/landscape-castle.jpg", .34, 0xff8038, .4, Place::Stone},
    {"green grove", "story/swamp-02.jpg", .5, 0xa0ff90, .15, Place::Earth},
    {.phrases = "terrace of a tall tower, open floor",
     .picture = "mods/fantasycore/images/menus/backgrounds/fire_temple.png",
     .light = 0xffa860,
     .strength = .1,
     .ground = Place::Stone,
     .horizon = .62},
    {.phrases = "terrace of a tall tower", .picture = "mods/fantasycore/images/menus/backgrounds/fire_temple.png"},
    {.phrases = "cave of blue ice",
     .picture = "mods/fantasycore/images/menus/backgrounds/ice_palace.png",
     .light = 0x081430,
     .strength = .35},
    {.phrases = "slopes of a mountain",
     .picture = "story/landscape-mountains-02.jpg",
     .upwards = .95,
     .mirrored = false},
    {"green valley", "story/landscape-mountains-04.jpg", .5, 0xffe0a0, .15, Place::Earth},
    {"forest", "story/landscape-hills-01.jpg", .5, 0xffe0a0, .2, Place::Earth},
    {"coast with a lighthouse", "story/landscape-mountains-03.jpg", .5, 0xffb060, .2, Place::Earth},
    {"cursed bay", "story/landscape-mountains-01.jpg", .5, 0x4070ff, .25, Place::Earth},
    {"dry plain", "story/landscape-plain.jpg", .5, 0xff9040, .25, Place::Earth},
    {"burning mountain", "story/landscape-mountains-05.jpg", .5, 0xff5020, .4, Place::Earth},
    {"hills", "story/landscape-hills-01.jpg", .45, 0xffe0a0, .2, Place::Earth},
};

// Stages that the list doesn't tell apart: each id has one of them.
constexpr Place stages[] = {
    {"", "story/landscape-mountains-04.jpg", .55, 0xffe0a0, .15, Place::Earth},
    {"", "story/landscape-hills-01.jpg", .45, 0xffe0a0, .2, Place::Earth},
    {"", "story/swamp-03.jpg", .5, 0x90ffd0, .1, Place::Earth},
    {"", "story/landscape-mountains-03.jpg", .4, 0xffb060, .2, Place::Earth},
    {"", "story/swamp-01.jpg", .5, 0x80ffc0, .12, Place::Earth},
    {"", "story/landscape-battlefield_nohumans.jpg", .4, 0xd04a20, .35, Place::Earth},
    {"", "story/landscape-mountains-05.jpg", .4, 0x7a50c0, .35, Place::Earth},
    {"", "story/landscape-hills-01.jpg", .6, 0xff9050, .3, Place::Earth},
    {"", "story/landscape-mountains-01.jpg", .5, 0x4070ff, .25, Place::Earth},
    {"", "story/landscape-bridge.jpg", .5, 0x304080, .5, Place::Earth},
};

} // namespace

const Place& placeOf(const Look& look) {
    for (const Place& place : places)
        if (look.has(place.phrases))
            return place;
    return stages[look.pick(std::size(stages))];
}

} // namespace art
