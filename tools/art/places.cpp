/*
 * A table of painted landscapes and the lookup that chooses one of them for a description. An
 * entry joins the phrases it answers to with parts of paintings for the distance, the side and the
 * ground, and with the light and figures laid over them; what it leaves out gets the defaults of
 * Place. The lookup goes through the table from the top, so the order of the entries decides
 * between two that would both fit. A description that fits none gets one of the first entries.
 */
#include "places.h"

namespace art {

namespace {

using namespace painting;

// These are the entries from the green valley to the burning mountain, indexes 0 to 5. An entry
// put in among them pushes the last one out of the choice and changes what descriptions without a
// fitting phrase show, so a new place belongs further down.
constexpr size_t stages = 6; // the first ones stand also for maps that the list doesn't tell apart

// What begins with "mods/" comes from the second package: nothing of the first one may be painted into it.
constexpr Place places[] = {
    {.phrases = "green valley",
     .far = {alps, 0, 80, 1000, 560},
     .beside = {lake, 60, 0, 940, 470, true},
     .ground = {alps, 0, 760, 1000, 240},
     .light = 0xffe0a0,
     .strength = .1},
    {.phrases = "forest",
     .far = {hills, 0, 120, 1000, 560},
     .beside = {keep, 0, 0, 1000, 570},
     .ground = {hills, 0, 785, 580, 215},
     .light = 0xffe0a0,
     .strength = .2},
    {.phrases = "coast with a lighthouse",
     .far = {coast, 0, 160, 1000, 320},
     .ground = {coast, 0, 600, 1000, 400},
     .light = 0xffb060,
     .strength = .2},
    {.phrases = "cursed bay",
     .far = {lake, 0, 0, 1000, 470},
     .beside = {coast, 0, 100, 1000, 500},
     .ground = {coast, 0, 600, 1000, 400, true},
     .light = 0x4070ff,
     .strength = .25},
    {.phrases = "dry plain",
     .far = {plain, 0, 100, 1000, 560},
     .beside = {castle, 0, 100, 1000, 560},
     .ground = {plain, 0, 600, 1000, 400},
     .light = 0xff9040,
     .strength = .25},
    {.phrases = "burning mountain",
     .far = {plain, 0, 100, 1000, 560},
     .beside = {rock, 0, 0, 1000, 530},
     .ground = {plain, 0, 600, 1000, 400},
     .light = 0xff5020,
     .strength = .4},
    {.phrases = "sea of clouds",
     .far = {castle, 0, 0, 1000, 840},
     .light = 0xff9050,
     .strength = .42,
     .front = Place::Clouds},
    {.phrases = "heroes before a mountain gate",
     .far = {alps, 0, 0, 1000, 890},
     .light = 0xffc070,
     .strength = .3,
     .left = "portraits/humans/lieutenant.png",
     .right = "portraits/humans/mage-white+female.png"},
    {.phrases = "another view of the mountain gate",
     .far = {lake, 0, 0, 1000, 930},
     .light = 0xffb060,
     .strength = .2,
     .left = "portraits/elves/marksman+female.png",
     .right = "portraits/humans/marshal.png"},
    {.phrases = "training arena",
     .far = {keep, 0, 0, 1000, 820},
     .light = 0xffd090,
     .strength = .2,
     .front = Place::Terrace},
    {.phrases = "guild battlefield",
     .far = {field, 0, 0, 720, 510},
     .beside = {plain, 0, 60, 1000, 560},
     .ground = {field, 0, 430, 720, 220},
     .light = 0xffb070,
     .strength = .25},
    {.phrases = "duel ground at dusk",
     .far = {castle, 0, 0, 1000, 890},
     .light = 0xff8038,
     .strength = .4,
     .front = Place::Terrace},
    {.phrases = "green grove",
     .far = {grove, 0, 100, 1000, 600},
     .ground = {hills, 0, 785, 580, 215},
     .light = 0xa0ff90,
     .strength = .15},
    {.phrases = "mountain pass",
     .far = {rock, 0, 65, 1000, 400, true},
     .ground = {plain, 0, 600, 1000, 400},
     .light = 0xffb070,
     .strength = .2},
    {.phrases = "den of giants",
     .far = {coast, 0, 100, 1000, 500, true},
     .beside = {rock, 0, 0, 1000, 530, true},
     .ground = {coast, 0, 600, 1000, 400, true},
     .light = 0x8a78b0,
     .strength = .2},
    {.phrases = "terrace of a tall tower, open floor",
     .far = {"mods/fantasycore/images/menus/backgrounds/fire_temple.png"},
     .light = 0xffa860,
     .strength = .1,
     .front = Place::Floor,
     .horizon = .62},
    {.phrases = "terrace of a tall tower", .far = {"mods/fantasycore/images/menus/backgrounds/fire_temple.png"}},
    {.phrases = "cave of blue ice",
     .far = {"mods/fantasycore/images/menus/backgrounds/ice_palace.png"},
     .light = 0x081430,
     .strength = .35},
    {.phrases = "slopes of a mountain", .far = {slopes, 0, 240, 1000, 740}, .beside = {slopes, 0, 420, 780, 580}},
    {.phrases = "hills", .far = {hills, 0, 0, 1000, 1000}, .light = 0xffe0a0, .strength = .2},
};

} // namespace

// The reference points into the constant table and stays good for the whole run, so a caller may
// keep it after the look is gone.
const Place& placeOf(const Look& look) {
    // The terrace with the open floor stands before the plain terrace because its phrase contains
    // the other's words; the other way round, the shorter phrase could take its descriptions.
    for (const Place& place : places)
        if (look.has(place.phrases))
            return place;
    // The number is used as an index without a check, so it has to lie below the table's length.
    return places[look.pick(stages)];
}

} // namespace art
