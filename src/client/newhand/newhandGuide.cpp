#include "client/newhand/newhandGuide.h"

#include "client/unbuilt.h"

namespace newhandGuide {

void setGuideItem(int64_t, Node*) { unbuilt("newhandGuide.setGuideItem"); }
Node* guideItemOf(int64_t) { return unbuilt<Node*>("newhandGuide.guideItemOf"); }
std::string anchorOf(int64_t) { return unbuilt<std::string>("newhandGuide.anchorOf"); }
void setNewhandTab(int64_t, int64_t) { unbuilt("newhandGuide.setNewhandTab"); }
void clearNewhandTab() { unbuilt("newhandGuide.clearNewhandTab"); }
std::optional<int64_t> getNewhandValue(int64_t) {
    return unbuilt<std::optional<int64_t>>("newhandGuide.getNewhandValue");
}
void setItem(int64_t, Node*) { unbuilt("newhandGuide.setItem"); }
Node* getItem(int64_t) { return unbuilt<Node*>("newhandGuide.getItem"); }

} // namespace newhandGuide
