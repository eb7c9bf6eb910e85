#include "client/world/mineWarfare/mineWarData.h"

#include "base/common/ServerTime.h"
#include "base/common/limitIds.h"
#include "base/staticData/configTables.h"

#include <array>
#include <cstdio>

namespace mineWarData {

namespace {

struct Look {
    const char* picture;
    Color3 color;
};
constexpr std::array<Look, 4> LOOKS{{{"ui/mineWarfare/iron.png", {255, 255, 255}},
                                     {"ui/mineWarfare/silver.png", {23, 240, 23}},
                                     {"ui/mineWarfare/gold.png", {8, 8, 245}},
                                     {"ui/mineWarfare/diamond.png", {206, 8, 245}}}};

const Look& lookOf(int64_t type) { return type >= Iron && type <= Diamond ? LOOKS.at(type - Iron) : LOOKS.front(); }

} // namespace

// --- The map

const std::vector<Place>& getPosTab(int64_t area) {
    static const std::vector<Place> first{
        {Diamond, 1, {352, 33}},  {Diamond, 2, {221, 338}}, {Gold, 1, {182, 91}},    {Gold, 2, {247, 601}},
        {Gold, 3, {765, 221}},    {Silver, 1, {421, 319}},  {Silver, 2, {568, 573}}, {Silver, 3, {623, 180}},
        {Silver, 4, {1050, 277}}, {Silver, 5, {883, 60}},   {Iron, 1, {900, 325}},   {Iron, 2, {357, 229}},
        {Iron, 3, {190, 517}},    {Iron, 4, {350, 480}},    {Iron, 5, {714, 563}},   {Iron, 6, {651, 326}},
        {Iron, 7, {560, 462}},    {Iron, 8, {868, 448}},    {Iron, 9, {1037, 127}},  {Iron, 10, {943, 634}}};
    static const std::vector<Place> others{
        {Iron, 1, {352, 33}},   {Iron, 2, {287, 205}},  {Iron, 3, {182, 91}},    {Iron, 4, {247, 601}},
        {Iron, 5, {785, 221}},  {Iron, 6, {421, 219}},  {Iron, 7, {528, 573}},   {Iron, 8, {623, 180}},
        {Iron, 9, {1050, 277}}, {Iron, 10, {883, 60}},  {Iron, 11, {900, 325}},  {Iron, 12, {507, 347}},
        {Iron, 13, {190, 517}}, {Iron, 14, {350, 480}}, {Iron, 15, {714, 563}},  {Iron, 16, {651, 326}},
        {Iron, 17, {590, 462}}, {Iron, 18, {868, 448}}, {Iron, 19, {1037, 127}}, {Iron, 20, {943, 634}}};
    return area <= 1 ? first : others;
}

std::string getPicTab(int64_t type) { return lookOf(type).picture; }
Color3 getColorTab(int64_t type) { return lookOf(type).color; }

// --- The player's level band

int64_t Band::getMineOutputInfo(int64_t type) const {
    const int64_t* value = recordOf(output, type);
    return value ? *value : 0;
}

// A band is four rows, one for each type; the last one says what holds for all.
std::optional<Band> getLevelArea(const ById<commonData::MineArea>& table, int64_t level) {
    constexpr size_t GROUP = 4;
    std::vector<const commonData::MineArea*> group;
    for (const auto& [id, row] : table) {
        group.push_back(row);
        if (group.size() < GROUP)
            continue;
        Band band{.levelType = row->levelType.value_or(0), .areas = row->quyu3.empty() ? 2 : 3};
        for (const auto* one : std::exchange(group, {}))
            band.output[one->type] = one->value;
        long lowest = 0, highest = 0;
        if (row->type != Diamond || std::sscanf(row->levelArea.c_str(), "%ld,%ld", &lowest, &highest) != 2)
            CCLog("kuangzhan CSV Data Error");
        else if (lowest <= level && level <= highest) {
            band.lowest = lowest;
            band.highest = highest;
            return band;
        }
    }
    return std::nullopt;
}

// --- Holding a mine

int64_t Occupation::secondsLeft() const {
    constexpr int64_t MINUTE = 60, LONGEST = 180 * MINUTE, SHORTENED = 20 * MINUTE;
    return std::max<int64_t>(0, begin + LONGEST - SHORTENED * attacks - ServerTime::getServerTime());
}

int64_t Occupation::secondsProtected() const {
    const auto* protection = recordOf(commonData::getFunConfigInfo(), int64_t{GEnum::EFunctionConfig::MineProtectTime});
    if (lastAttack == 0 || !protection)
        return 0;
    return std::max<int64_t>(0, lastAttack + protection->cd - ServerTime::getServerTime());
}

int64_t Occupation::coins(int64_t perMinute) const {
    return std::max<int64_t>(0, ServerTime::getServerTime() - begin) / 60 * perMinute;
}

} // namespace mineWarData
