// Finds places for small boxes on a large page and takes them back. The page is cut into shelves, a shelf into boxes
// of about its height.
#pragma once

#include <optional>
#include <vector>

namespace engine {

class Shelves {
  public:
    struct Place {
        int x = 0;
        int y = 0;
    };

    Shelves(int width, int height);
    std::optional<Place> take(int width, int height); // none when it is full
    void giveBack(Place place, int width);

  private:
    struct Gap {
        int x;
        int width;
    };
    struct Shelf {
        int y;
        int height;
        std::vector<Gap> gaps; // from left to right, never touching each other
    };

    bool isEmpty(const Shelf& shelf) const;
    Place takeFrom(Shelf& shelf, std::vector<Gap>::iterator gap, int width);

    int width_;
    std::vector<Shelf> shelves_; // from the top, without gaps between them
};

} // namespace engine
