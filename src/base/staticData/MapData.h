// Walk maps: which cells of a map nobody can walk into, and where its people stand.
#pragma once

#include "engine/node.h"

#include <cstdint>
#include <map>
#include <vector>

namespace MapData {

struct MapNpc {
    int64_t x = 0, y = 0; // of the design's 1024 x 768, from the upper left corner
    int64_t npcID = 0;
};

struct WalkMap {
    int64_t Width = 0, Height = 0;    // in map units; a cell is 24 of them wide and high
    std::map<int64_t, int64_t> Block; // by column, the last of its rows that is blocked, from the top edge on
    std::vector<MapNpc> NPC;
    int64_t ImageType = 0, ImageId = 0;

    bool isBlocked(int64_t column, int64_t row) const;
};

WalkMap getMapData(int64_t mapId); // read afresh; a broken or missing file gives an empty map and a log line

// Where the walker can go when he is sent to a point of the map layer: out of blocked cells, and not past one that
// stands in his way.
engine::Vec2 checkMoveBlock(const WalkMap& map, engine::Vec2 point, engine::Vec2 walker);

} // namespace MapData
