#include "client/journeys/instance/InstanceDrama.h"

#include "base/common/taskData.h"
#include "base/kit/forgetPlayer.h"
#include "client/journeys/instance/InstanceScene.h"
#include "client/journeys/instance/instanceData.h"

namespace InstanceDrama {

namespace {

struct Story {
    int64_t id = 0;
    std::vector<DramaStep> steps; // until the last of them is told
    size_t from = 0;
    Part part = BeforeBattles;
};
Story story;
int64_t lastShown = 0;
Weak<StoryTelling> telling;

const ForgetsPlayer forgets([] {
    story = {};
    lastShown = 0;
});

bool isMark(const DramaStep& step) { return step.type == "battle" || step.type == "end"; }

} // namespace

bool hasDrama() {
    story = {};
    const taskData::TaskRecord* quest = taskData::getPlotTaskTrace();
    const int64_t id = quest ? quest->StoryXML.value_or(0) : 0;
    if (id <= 0 || id == lastShown || quest->TargetInstance != instanceData::getEnterInstanceID())
        return false;
    story = {.id = id, .steps = readDrama(id)};
    return !story.steps.empty();
}

bool isShowDrama(Part part) {
    const auto& steps = story.steps;
    story.part = part;
    if (part == BeforeBattles) {
        story.from = 0;
        return !steps.empty() && steps.front().type != "end";
    }
    story.from = std::find_if(steps.begin(), steps.end(), isMark) - steps.begin() + 1;
    return story.from < steps.size();
}

void createDrama(const StoryGround& ground) {
    lastShown = story.id;
    const std::vector<DramaStep> steps(story.steps.begin() + static_cast<int64_t>(story.from), story.steps.end());
    tell(ground, steps, [](bool toldAll) {
        if (toldAll)
            story.steps.clear();
        if (story.part == BeforeBattles)
            InstanceScene::formationMonster();
        else
            InstanceScene::dramaEnd();
    });
}

void tell(const StoryGround& ground, std::vector<DramaStep> steps, StoryTelling::OnEnd onEnd) {
    telling = StoryTelling::begin(ground, std::move(steps), std::move(onEnd));
}

// Also beneath a battle, and when the scene comes back from it, which enters before what is in it.
bool getDramaStart() { return telling && telling->parent(); }

} // namespace InstanceDrama
