/*
 * Keeps the people of the cast table in two lists, those with an id and those without, and finds
 * one for a picture's path.
 */
#include "cast.h"

#include "list.h"
#include "look.h"

#include <stdexcept>

namespace art {

namespace {
std::vector<Person> known, others;
} // namespace

void readCast(const std::string& file) {
    for (auto& cells : readTable(file)) {
        // What follows the name from '@' on, the sign included, becomes the face; "@beast" sets
        // the flag instead.
        size_t at = cells.at(1).find('@');
        std::string face = at == std::string::npos ? "" : cells[1].substr(at);
        bool isBeast = face == "@beast";
        Person person{cells.at(0),
                      "portraits/" + cells[1].substr(0, at) + ".png",
                      isBeast ? "" : face,
                      isBeast,
                      "units/" + cells.at(2),
                      uint32_t(std::stoul(cells.at(3), nullptr, 16)),
                      cells.size() > 4 ? cells[4] : ""};
        (person.id.empty() ? others : known).push_back(person);
    }
}

// Needs readCast() first. The first matching id wins, and the reference holds until more rows are
// read.
const Person& personOf(const std::string& path) {
    Look look("", path);
    for (const Person& person : known)
        if (person.id == look.id())
            return person;
    if (others.empty())
        throw std::runtime_error("nobody to play " + path);
    return others[look.pick(others.size())];
}

} // namespace art
