#include "base/common/newhandGuide.h"

#include "base/kit/forgetPlayer.h"

#include <map>

namespace newhandGuide {

namespace {
std::map<int64_t, int64_t> steps;
const ForgetsPlayer forgets([] { steps.clear(); });
} // namespace

void setNewhandTab(int64_t key, int64_t step) { steps[key] = step; }
void clearNewhandTab() { steps.clear(); }

std::optional<int64_t> getNewhandValue(int64_t key) {
    auto step = steps.find(key);
    return step == steps.end() ? std::nullopt : std::optional(step->second);
}

} // namespace newhandGuide
