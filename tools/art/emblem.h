// What pictures show: swords, coins, arrows, beasts... "resources/emblems.tsv" tells for each phrase of the list's
// descriptions what is painted: pictures of the package, layers of drawn outlines, or "the" and another phrase. A row
// with numbers holds only for the pictures named by them: so each item and each feature gets its own.
#pragma once

#include "look.h"

namespace art {

class Emblems {
  public:
    static void read(const std::string& file);

    // The longest phrase that the description holds; nothing when it holds none.
    static const std::string* sourceOf(const Look& look);
    static std::string originOf(const Look& look); // changes whenever it shows something else

    // Of several, parted by "|", the one of this name.
    static std::string oneOf(const std::string& source, const Look& look);

    static bool draw(Canvas& canvas, const Look& look, Box box, bool framed = false);
};

// Where "@x,y,side" lies in a picture.
Box partOf(const std::string& description);

// A picture of the package, or the part "name@x,y,side" of it; icons lose their black ground, and after "#" stands
// what the red of a beast becomes.
Pixels picked(const std::string& name);

} // namespace art
