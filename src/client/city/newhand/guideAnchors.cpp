#include "client/city/newhand/guideAnchors.h"

#include "base/common/functionIds.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/city/task/taskAutomaticLayer.h"

#include <array>
#include <map>

namespace newhandGuide {

namespace {

// By their keys, which count from 1.
constexpr std::array<const char*, 13> ANCHORS{"bottom",    "role",      "leftRole",    "leftTiLi", "top",
                                              "leftChat",  "zongXiang", "xiaoZhuShou", "reward",   "rightFuBen",
                                              "leftBoult", "qiangHua",  "fighting"};

const std::map<std::string, std::vector<int64_t>> REACHED_AT{
    {"bottom", {6, 16, 24, 29, 55}},
    {"role", {5, 64}},
    {"leftRole", {7, 20, 26, 34, 63}},
    {"leftTiLi", {9}},
    {"top", {10, 14, 88, 89, 91, 104, 108, 109, 114, 115}},
    {"leftChat", {11}},
    {"zongXiang", {8, 110}},
    {"xiaoZhuShou", {12, 19, 22, 23, 25, 28, 30, 32, 33, 60, 73, 76, 79, 102, 103}},
    {"reward", {17}},
    {"rightFuBen", {21}},
    {"leftBoult", {15, 27}},
    {"qiangHua", {99}},
    {"fighting", {111}}};

// These anchors are entries of the menu.
const std::map<std::string, int64_t> MENU_ANCHORS{{"role", GEnum::EFunctionId::PlayerInfoWinID},
                                                  {"xiaoZhuShou", GEnum::EFunctionId::SignPicsID_14},
                                                  {"reward", GEnum::EFunctionId::ReceiveReward},
                                                  {"qiangHua", GEnum::EFunctionId::IntensifyID_3}};

std::map<std::string, Weak<Node>> anchors;

} // namespace

void setGuideItem(int64_t key, Node* node) {
    if (key >= 1 && key <= static_cast<int64_t>(ANCHORS.size()))
        anchors[ANCHORS[static_cast<size_t>(key) - 1]] = node;
}

std::string anchorOf(int64_t functionId) {
    for (auto& [anchor, ids] : REACHED_AT)
        for (int64_t id : ids)
            if (id == functionId)
                return anchor;
    return "";
}

Node* guideItemOf(int64_t functionId) {
    std::string anchor = anchorOf(functionId);
    if (auto entry = MENU_ANCHORS.find(anchor); entry != MENU_ANCHORS.end())
        return MenuBottom::getMenuItemByID(entry->second);
    if (anchor == "rightFuBen")
        return taskAutomaticLayer::getPathfindingIcon();
    auto node = anchors.find(anchor);
    return node == anchors.end() ? nullptr : node->second.get();
}

} // namespace newhandGuide
