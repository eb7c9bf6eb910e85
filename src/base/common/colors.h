// The colours and borders of qualities.
#pragma once

#include "engine/geometry.h"

#include <array>
#include <cstddef>
#include <cstdint>

namespace GEnum {

using engine::Color3;

constexpr std::array<Color3, 8> QualityColor{{{255, 255, 255},
                                              {53, 248, 0},
                                              {2, 134, 235},
                                              {215, 5, 173},
                                              {226, 125, 6},
                                              {255, 255, 0},
                                              {255, 192, 0},
                                              {0, 176, 80}}};
constexpr std::array<Color3, 9> CommonColor{{{255, 255, 255},
                                             {53, 248, 0},
                                             {2, 134, 235},
                                             {215, 5, 173},
                                             {226, 125, 6},
                                             {255, 255, 0},
                                             {255, 192, 0},
                                             {0, 176, 80},
                                             {255, 0, 0}}};
// The same nine for marked-up text.
constexpr std::array<const char*, 9> CommonColorStr{"#ffffff", "#35f800", "#0286eb", "#d705ad", "#e27d06",
                                                    "#ffff00", "#ffc000", "#00B050", "#ff0000"};
// These three count from 1: entry 0 stands for nothing.
constexpr std::array<Color3, 5> CrystalColor{{{}, {2, 134, 235}, {215, 5, 173}, {226, 125, 6}, {53, 248, 0}}};
constexpr std::array<Color3, 5> EquipmentColor{{{}, {34, 172, 56}, {0, 174, 239}, {255, 0, 255}, {247, 185, 62}}};
constexpr std::array<const char*, 6> BorderColor{"",
                                                 "ui/common/border_1.png",
                                                 "ui/common/border_2.png",
                                                 "ui/common/border_3.png",
                                                 "ui/common/border_4.png",
                                                 "ui/common/border_5.png"};

// A colour of one of these tables by a number that came from outside; the first entry when it lies beyond.
template <typename Color, size_t Count>
constexpr Color colorOf(const std::array<Color, Count>& table, int64_t quality) {
    return table[quality >= 0 && quality < static_cast<int64_t>(Count) ? static_cast<size_t>(quality) : 0];
}

} // namespace GEnum
