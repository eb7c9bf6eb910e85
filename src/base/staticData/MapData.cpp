#include "base/staticData/MapData.h"

#include "base/lib/Common.h"
#include "engine/log.h"
#include "native/BuffPacket.h"

#include <cmath>

namespace MapData {

namespace {

constexpr int64_t BLOCK_COLUMN = 2; // the kind of layer whose items are blocked columns; the others hold people

void readLayer(native::BuffPacket& file, WalkMap& map) {
    int64_t kind = file.ReadInt8();
    for (int64_t items = file.ReadInt32(); items > 0; --items) {
        if (kind == BLOCK_COLUMN) {
            int64_t column = file.ReadInt16(), lastRow = file.ReadInt16();
            auto& blocked = map.Block.try_emplace(column, lastRow).first->second;
            blocked = std::max(blocked, lastRow);
        } else {
            file.ReadInt8();
            file.ReadInt32();
            file.ReadInt16();
            file.ReadInt16();
            MapNpc& npc = map.NPC.emplace_back();
            npc.x = file.ReadInt16();
            npc.y = file.ReadInt16();
            npc.npcID = file.ReadInt32();
        }
    }
}

WalkMap readMap(native::BuffPacket& file) {
    WalkMap map;
    map.Width = file.ReadInt16();
    map.Height = file.ReadInt16();
    file.ReadInt16();
    file.ReadInt16();
    for (int64_t images = file.ReadInt16(); images > 0; --images) {
        map.ImageType = file.ReadInt8();
        map.ImageId = file.ReadInt32();
    }
    for (int64_t layers = file.ReadInt8(); layers > 0; --layers)
        readLayer(file, map);
    return map;
}

// The cells of a map on its layer, which is two windows wide and one high. Rows count from the top.
struct Grid {
    float cellWidth, cellHeight;

    explicit Grid(const WalkMap& map)
        : cellWidth(48 * winSize.width / static_cast<float>(map.Width))
        , cellHeight(24 * winSize.height / static_cast<float>(map.Height)) {}

    int64_t column(Vec2 point) const { return static_cast<int64_t>(std::floor(point.x / cellWidth)); }
    int64_t row(Vec2 point) const { return static_cast<int64_t>(std::floor((winSize.height - point.y) / cellHeight)); }
    int64_t rows() const { return static_cast<int64_t>(winSize.height / cellHeight); }
};

// The first free row at or below a cell; 0 when that is its own or there is none.
int64_t freeRowBelow(const WalkMap& map, const Grid& grid, int64_t column, int64_t row) {
    if (!map.isBlocked(column, row))
        return 0;
    int64_t free = map.Block.at(column) + 1;
    return free <= grid.rows() ? free : 0;
}

// The last free column on the way along a row; 0 when nothing stands in it.
int64_t columnBeforeBlock(const WalkMap& map, int64_t from, int64_t to, int64_t row) {
    int64_t step = to < from ? -1 : 1;
    for (int64_t column = from + step; step * (to - column) >= 0; column += step)
        if (map.isBlocked(column, row))
            return column - step;
    return 0;
}

} // namespace

bool WalkMap::isBlocked(int64_t column, int64_t row) const {
    auto blocked = Block.find(column);
    return row >= 0 && blocked != Block.end() && row <= blocked->second;
}

WalkMap getMapData(int64_t mapId) {
    std::string name = format("mapdata/%d.wmd", mapId);
    auto file = native::BuffPacket::CreateFromFile(P(name));
    try {
        return readMap(file);
    } catch (const native::PacketTooShort&) {
        engine::log("no whole map in {}", name);
        return {};
    }
}

Vec2 checkMoveBlock(const WalkMap& map, Vec2 point, Vec2 walker) {
    if (map.Width <= 0 || map.Height <= 0)
        return point;
    Grid grid(map);
    int64_t column = grid.column(point);
    int64_t newRow = freeRowBelow(map, grid, column, grid.row(point));
    int64_t newColumn = columnBeforeBlock(map, grid.column(walker), column, grid.row(walker));
    if (newColumn != 0)
        point.x = std::max(0.0F, static_cast<float>(newColumn) * grid.cellWidth);
    if (newRow != 0)
        point.y = std::max(0.0F, winSize.height - static_cast<float>(newRow) * grid.cellHeight);
    return point;
}

} // namespace MapData
