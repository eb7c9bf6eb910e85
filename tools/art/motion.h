// Animations: named sections of pictures, written as a ".sam" file with its pictures in a folder beside it.
#pragma once

#include "list.h"
#include "pixels.h"

#include <string>
#include <vector>

namespace art {

struct Section {
    std::string name;
    std::vector<Pixels> frames;
    double seconds = .1; // of one frame
    bool loop = true;
    std::string next;
};

struct Motion {
    std::vector<Section> sections;
    double anchorX = .5, anchorY = 0;
    std::string ending = ".png"; // of the pictures
    double enlarged = 1;         // how many times as large as its pictures it is shown
};

// All pictures are of one size; equal ones are written once.
void saveMotion(const Motion& motion, const std::string& folder, const std::string& path);
// One picture with all frames and the table of their places, named kind_id_action_frame as the client asks for them.
void saveSheet(const Motion& motion, const std::string& folder, const std::string& path);

Motion figureOf(const Row& row);  // people and beasts that stand, walk and fight
Motion effectOf(const Row& row);  // lights, arrows, marks
Motion previewOf(const Row& row); // a role in full height, where a player chooses one
Motion cutInOf(const Row& row);   // a main hero's face before he strikes
Motion filmOf(const Row& row);    // the opening

} // namespace art
