#include "engine/shelves.h"

#include <algorithm>

namespace engine {

Shelves::Shelves(int width, int height)
    : width_(width)
    , shelves_{{0, height, {{0, width}}}} {}

bool Shelves::isEmpty(const Shelf& shelf) const { return shelf.gaps.size() == 1 && shelf.gaps.front().width == width_; }

Shelves::Place Shelves::takeFrom(Shelf& shelf, std::vector<Gap>::iterator gap, int width) {
    Place place{gap->x, shelf.y};
    gap->x += width;
    gap->width -= width;
    if (gap->width == 0)
        shelf.gaps.erase(gap);
    return place;
}

std::optional<Shelves::Place> Shelves::take(int width, int height) {
    auto gapOf = [&](Shelf& shelf) {
        return std::find_if(shelf.gaps.begin(), shelf.gaps.end(), [&](const Gap& gap) { return gap.width >= width; });
    };
    const int rounded = (height + 3) / 4 * 4; // so that glyphs of almost one height share a shelf
    Shelf* roomy = nullptr;
    Shelf* empty = nullptr;
    for (Shelf& shelf : shelves_) {
        if (shelf.height < height || gapOf(shelf) == shelf.gaps.end())
            continue;
        if (isEmpty(shelf)) {
            if (!empty || shelf.height < empty->height)
                empty = &shelf;
        } else if (!roomy || shelf.height < roomy->height) {
            roomy = &shelf;
        }
    }
    bool fits = roomy && roomy->height <= rounded + rounded / 4;
    if (!fits && empty) {
        if (empty->height > rounded) {
            Shelf rest{empty->y + rounded, empty->height - rounded, {{0, width_}}};
            empty->height = rounded;
            auto at = shelves_.begin() + (empty - shelves_.data());
            empty = &*std::prev(shelves_.insert(std::next(at), std::move(rest)));
        }
        roomy = empty;
    }
    if (!roomy)
        return std::nullopt;
    return takeFrom(*roomy, gapOf(*roomy), width);
}

void Shelves::giveBack(Place place, int width) {
    auto shelf = std::find_if(shelves_.begin(), shelves_.end(), [&](const Shelf& s) { return s.y == place.y; });
    auto& gaps = shelf->gaps;
    auto next = std::find_if(gaps.begin(), gaps.end(), [&](const Gap& gap) { return gap.x > place.x; });
    next = gaps.insert(next, {place.x, width});
    if (auto after = std::next(next); after != gaps.end() && next->x + next->width == after->x) {
        next->width += after->width;
        gaps.erase(after);
    }
    if (next != gaps.begin())
        if (auto before = std::prev(next); before->x + before->width == next->x) {
            before->width += next->width;
            gaps.erase(next);
        }
    // Empty shelves that touch become one again, ready for boxes of any height.
    if (!isEmpty(*shelf))
        return;
    if (auto after = std::next(shelf); after != shelves_.end() && isEmpty(*after)) {
        shelf->height += after->height;
        shelves_.erase(after);
    }
    if (shelf != shelves_.begin())
        if (auto before = std::prev(shelf); isEmpty(*before)) {
            before->height += shelf->height;
            shelves_.erase(shelf);
        }
}

} // namespace engine
