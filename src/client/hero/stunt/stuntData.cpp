#include "client/hero/stunt/stuntData.h"

#include "base/kit/forgetPlayer.h"
#include "client/items/model/packData.h"

#include <algorithm>

namespace stuntData {

namespace {

struct State {
    int64_t school = 1, level = 0; // where a newcomer begins, of whom a server may tell nothing
    std::optional<int64_t> toldSoul;
} state;
const ForgetsPlayer forgets([] { state = {}; });

int64_t lastComplete() { return isComplete(state.school) ? state.school : state.school - 1; }

} // namespace

int64_t getSchoolID() { return state.school; }
int64_t getWuHunLevel() { return state.level; }

void setState(int64_t school, int64_t level) {
    state.school = std::clamp<int64_t>(school, 1, LAST_SCHOOL);
    state.level = std::clamp<int64_t>(level, 0, POINTS);
    packData::setSoulSchool(lastComplete());
}

bool isComplete(int64_t school) { return school < state.school || (school == state.school && state.level == POINTS); }

int64_t getRoleStuntID() { return packData::soulSkill(lastComplete()); }
const commonData::Skill* skillOf(int64_t school) { return commonData::getSkillInfo(packData::soulSkill(school)); }

const commonData::SchoolLevel* pointOf(int64_t school, int64_t point) {
    const auto* points = commonData::getSpecialSkill(school);
    return points ? recordOf(*points, point) : nullptr;
}

std::optional<int64_t> getUpdateWuHun() { return state.toldSoul; }
void setUpdateWuHun(int64_t soul) { state.toldSoul = soul; }

} // namespace stuntData
