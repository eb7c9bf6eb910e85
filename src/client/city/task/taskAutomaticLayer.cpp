#include "client/city/task/taskAutomaticLayer.h"

#include "base/common/Event.h"
#include "base/common/GEnum.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/lib/libAnimation.h"
#include "base/net/MapRequestHandler.h"
#include "base/staticData/commonData.h"
#include "base/ui/UiButton.h"
#include "base/ui/UiHyperLable.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/mainui/inTurn.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/city/task/questWalk.h"
#include "client/journeys/instance/InstanceButton.h"
#include "client/journeys/instance/instanceData.h"
#include "engine/clock.h"

namespace taskAutomaticLayer {

using taskData::TaskRecord;
using taskData::Tasks;

namespace {

constexpr int TOUCH = -127;
constexpr int64_t LAST_GUIDED_QUEST = 1016;

Weak<Node> layer, icon, followLabel;
const TaskRecord* tracked = nullptr;
int64_t npcId = 0;
bool isFollowing = false;
bool isTooEarly = false; // the icon shows a quest that cannot be accepted yet

const ForgetsPlayer forgets([] {
    tracked = nullptr;
    npcId = 0;
    isFollowing = isTooEarly = false;
});

// --- What it hears

const Hears arrived(playerInfo::events(), Event::Event_Instances, [] {
    followClearup();
    isFollowing = false;
});
const Hears story(playerInfo::events(), Event::Event_StoryTold, [] {
    if (npcId != 0)
        MainScene::FindTarger(npcId);
});

// --- Which quest

bool isHeroic(int64_t instanceId) {
    const auto* instance = instanceData::getInstanceInfo(instanceId);
    return !instance || instance->type == GEnum::EInstanceType::HoreIndstance;
}

// Heroic instances are no place to be led to.
bool canLead(const TaskRecord& quest) {
    int64_t instance = quest.TargetInstance.value_or(0);
    return quest.TaskStatus == GEnum::ETaskStatus::eComplete || instance == 0 || !isHeroic(instance);
}

const TaskRecord* getPriorTask(const Tasks& quests) {
    using namespace GEnum;
    auto isLater = [&](const TaskRecord* quest) {
        return std::ranges::any_of(quests, [&](auto* other) { return other->TaskID == quest->FrontLimitTask; });
    };
    for (int64_t state : {ETaskStatus::eComplete, ETaskStatus::eUnComplete, ETaskStatus::eNoStart}) {
        Tasks eligible;
        for (const TaskRecord* quest : quests)
            if (quest->TaskStatus == state && canLead(*quest) && !isLater(quest))
                eligible.push_back(quest);
        for (int64_t type : {EMissionType::eTrunk, EMissionType::eBranch})
            for (const TaskRecord* quest : eligible)
                if (quest->TaskType == type)
                    return quest;
        if (!eligible.empty())
            return nullptr; // a guild's
    }
    return nullptr;
}

// --- Where it leads

struct Lead {
    int64_t npc = 0;
    int64_t instance = 0;
    std::string mark; // a picture
};

Lead leadOf(const TaskRecord& quest) {
    using namespace GEnum::ETaskStatus;
    if (quest.TaskStatus == eComplete)
        return {.npc = quest.EndNPC, .mark = "ui/taskPanel/question.png"};
    if (quest.TaskStatus == eNoStart)
        return {.npc = quest.StartNPC, .mark = "ui/taskPanel/exclamation.png"};
    if (heroesFor(quest))
        return {.npc = quest.StartNPC};
    if (isErrand(quest) || quest.TargetInstance.value_or(0) == 0)
        return {.npc = quest.EndNPC};
    return {.instance = *quest.TargetInstance};
}

// A second tap, while the player has hardly set out.
bool hasJustGone() {
    const int64_t ago = engine::clock::deviceSeconds() - MainScene::getSaveTime();
    return ago >= 0 && ago <= 2; // the clock may have been set back
}

// --- What is said on the way

std::string targetLine(int64_t type, int64_t id, int64_t done, int64_t count) {
    std::string name;
    if (type == GEnum::ETaskTargetType::eCollectItem) {
        if (const auto* item = commonData::getGoodInfo(id))
            name = item->goodName;
    } else if (const auto* monster = commonData::getMonsterInfoByID(id)) {
        name = monster->name;
    }
    return format("%s:(%d/%d)", name, done, count);
}

std::vector<Ref<Node>> targetLines(const TaskRecord& quest) {
    std::vector<Ref<Node>> lines;
    auto add = [&](auto type, auto id, int64_t done, auto count) {
        if (type.value_or(0) != 0)
            lines.push_back(engine::Label::create(targetLine(*type, id.value_or(0), done, count.value_or(0)), FONT_NAME,
                                                  FONT_SMM_SIZE));
    };
    add(quest.TargetType1, quest.TargetID1, quest.CompleteCount1, quest.TargetCount1);
    add(quest.TargetType2, quest.TargetID2, quest.CompleteCount2, quest.TargetCount2);
    return lines;
}

// A dark box over the lower part of the icon, kept on the screen.
void taskFollow(const std::vector<Ref<Node>>& lines) {
    followClearup();
    if (!icon)
        return;
    constexpr float MARGIN = 10, ABOVE = 34;
    Size size{0, MARGIN};
    for (auto& line : lines)
        size = {std::max(size.width, line->width() + 2 * MARGIN), size.height + line->height()};
    auto box = engine::NineSlice::create("ui/taskPanel/auto_background.png", {5, 5, 163, 30}, size);
    float y = size.height - MARGIN / 2;
    for (auto& line : lines) {
        y -= line->height();
        box->put(line, {MARGIN, y}, {.anchor = {{0, 0}}});
    }
    icon->put(box, {icon->width() - 4, ABOVE}, {.anchor = {{1, 0}}, .z = 1});
    followLabel = box;
}

// --- Taps

void taskTrackingNpc() {
    if (isTooEarly) {
        if (const TaskRecord* next = taskData::getNextMainTaskInfo(playerInfo::getMainTargetComplete()))
            taskFollow({HyperLable::create(format(text("TaskWindow_notTaskDescribe"), next->AccpetLevel))});
        return;
    }
    if (!isCityOpen(commonData::getNpcCity(npcId)) || hasJustGone())
        return;
    MainScene::FindTarger(npcId);
}

void taskCounterpart(int64_t instanceId) {
    if (hasJustGone() || isFollowing)
        return;
    if (engine::runningScene()->tag() == GEnum::EScene::eSociaty) {
        MainScene::replaceScene();
        MapRequestHandler::SendEnterScenePacket(playerInfo::getSceneID(), INIT_PLAYERX, INIT_PLAYERY, true);
    }
    isFollowing = true;
    taskData::setCrrTaskTrace(*tracked);
    taskFollow(targetLines(*tracked));
    constexpr double SECOND_TAP = 0.3; // who stands there already would close the window by it
    layer->delay(SECOND_TAP, [instanceId] { walkToInstance(instanceId); });
}

// --- The icon

Ref<Node> portraitOf(int64_t npc, const std::string& mark) {
    const auto* record = commonData::getNpcInfoByID(npc);
    if (!record)
        return nullptr;
    auto portrait = UiButton::create(format("dialogIco/%d.png", record->npcImage));
    portrait->setTouchPriority(TOUCH);
    portrait->setTapHandler(taskTrackingNpc);
    if (!mark.empty())
        portrait->put(engine::Sprite::create(mark), {portrait->width() - 20, portrait->height() - 26}, {.z = 1});
    return portrait;
}

void show(const Ref<Node>& shown) {
    if (icon)
        icon->removeFromParent();
    icon = shown;
    if (!layer || !shown)
        return;
    shown->setScale(FS());
    layer->put(shown, {winSize.width, winSize.height}, {.anchor = {{1, 1}}});
}

void show(const TaskRecord& quest) {
    Lead lead = leadOf(quest);
    if (isTooEarly) // also one that is held already, when a guild's is complete
        lead = {.npc = quest.StartNPC, .mark = "ui/taskPanel/notCanAccept.png"};
    if (lead.instance != 0) {
        show(instanceData::getInstanceSprite(lead.instance, taskCounterpart));
        return;
    }
    npcId = lead.npc;
    show(portraitOf(npcId, lead.mark));
}

// During the first quests a hand always shows the way on: at the icon, unless another one leads elsewhere, or comes
// into sight with the menu.
void guideNovice() {
    const bool isGuided = libAnimation::isBoultInSight() || MenuBottom::isBarSliding();
    if (!icon || playerInfo::getAccpetTaskID() > LAST_GUIDED_QUEST || !isCityQuiet() || isGuided)
        return;
    auto hand = libAnimation::createGuideBoult(true);
    hand->setRotation(90);
    icon->put(hand, {60, 30}, {.z = 99});
}

} // namespace

void AutomaticPathfinding(engine::Scene& scene) {
    constexpr double LOOK = 0.3;
    auto created = Node::create();
    created->runAction(act::repeatForever(act::sequence(act::delay(LOOK), act::call(guideNovice))));
    scene.addChild(created, 10);
    layer = created;
    icon = nullptr;
}

void TaskDataBinding(const Tasks& quests) {
    tracked = getPriorTask(quests);
    if (!tracked)
        tracked = getPriorTask(taskData::getCanGetTask());
    isTooEarly = !tracked;
    if (tracked && isStory(*tracked))
        taskData::setPlotTaskTrace(*tracked);
    if (const TaskRecord* shown =
            tracked ? tracked : taskData::getNextMainTaskInfo(playerInfo::getMainTargetComplete()))
        show(*shown);
    else
        show(nullptr);
}

Node* getPathfindingIcon() { return icon.get(); }
int64_t getNpcID() { return npcId; }

void followClearup() {
    if (followLabel)
        followLabel->removeFromParent();
}
void setExistFollow(bool exists) { isFollowing = exists; }

} // namespace taskAutomaticLayer
