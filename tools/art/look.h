// Understands how the list describes a picture: its colours, what is written on it, what it shows.
#pragma once

#include "canvas.h"

#include <optional>
#include <string>
#include <vector>

namespace art {

struct Look {
    std::string text;  // the description without what is written on the picture
    std::string words; // what is written on the picture
    std::string name;  // the file's name without folder and ending: the same name looks the same everywhere

    Look(const std::string& description, const std::string& path);

    bool has(const std::string& phrase) const;                   // as whole words; several phrases are parted by "|"
    Colour ground(const std::string& otherwise = "brown") const; // the colour of the thing itself
    Colour rim(const std::string& otherwise = "bronze") const;   // that of its rim, edge or frame
    Colour ink(const std::string& otherwise = "gold") const;     // that of its words
    double number(const std::string& before, double otherwise, const std::string& after = "") const;
    std::string id() const; // the number in the name, or the name without "_upSkin"; pressed and at rest it is the same
    size_t pick(size_t count) const; // one of so many, always the same for an id
};

Colour colourNamed(const std::string& name);
bool isColour(const std::string& name);

} // namespace art
