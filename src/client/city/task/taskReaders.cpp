#include "client/city/task/taskReaders.h"

#include "base/common/GEnum.h"
#include "base/common/SoundPlay.h"
#include "base/common/functionIds.h"
#include "base/common/newhandGuide.h"
#include "base/common/playerInfo.h"
#include "base/core/Stage.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/lib/libAnimation.h"
#include "client/battle/player/GameNpc.h"
#include "client/channels/talkingGame/talkingData.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/city/task/questWalk.h"
#include "client/city/task/taskAutomaticLayer.h"
#include "client/city/task/taskDialogBoxLayer.h"
#include "client/items/backpack/jiuGuanLayer.h"
#include "client/journeys/fightDemo/FightDemoPlayer.h"
#include "client/journeys/instance/InstanceHeroWindow.h"
#include "client/journeys/instance/instanceData.h"

namespace taskData {

using namespace GEnum;

namespace {

constexpr int64_t TOLD_BY_A_BATTLE = 1006; // what Dayang Sari remembers
constexpr int64_t SHOWS_THE_BAG = 2001;
enum Ending : int64_t { HandedIn = 1, GivenUp = 2 };

int64_t submitNpc = 0; // who took back the last quest

const ForgetsPlayer forgets([] { submitNpc = 0; });

bool hasTeam(const TaskRecord& quest) { return playerInfo::getMainCharacter().size() >= heroesFor(quest).value_or(0); }

// Beneath the window that may open with it.
void playEffect(int64_t id, float scale) {
    auto& effect = engine::runningScene()->put(
        libAnimation::createEffect(id), {winSize.width / 2, winSize.height / 1.5F}, {.z = Stage::BENEATH_WINDOWS});
    effect.setScale(scale);
    effect.delay(1, [&effect] { effect.removeFromParent(); });
}

// --- Accepted

// Whom to see first; nobody for a quest that wants a larger team: the tavern opens.
std::optional<int64_t> begin(const TaskRecord& quest) {
    quest.TaskStatus = ETaskStatus::eUnComplete;
    if (quest.TargetCount1.value_or(0) > 0 || quest.TargetCount2.value_or(0) > 0)
        return NPCPortalID;
    if (heroesFor(quest)) {
        if (!hasTeam(quest))
            return {};
        playerInfo::setMainTargetComplete(quest.TaskID); // as when the last of them comes
        quest.TaskStatus = ETaskStatus::eComplete;
        return quest.EndNPC;
    }
    quest.TaskStatus = ETaskStatus::eComplete;
    return isErrand(quest) && quest.StartNPC != quest.EndNPC ? quest.EndNPC : NPCPortalID;
}

void completeErrands(const TaskRecord& accepted) {
    for (const TaskRecord* quest : getCurTask())
        if (isErrand(*quest) && (isStory(*quest) || (quest == &accepted && MainScene::getNPCByID(quest->EndNPC))))
            quest->TaskStatus = ETaskStatus::eComplete;
}

void goOn(const TaskRecord& quest, int64_t npcId) {
    if (!isCityOpen(commonData::getNpcCity(quest.EndNPC)))
        return;
    if (isErrand(quest) && quest.StartNPC == quest.EndNPC) {
        MainScene::FindTarger(quest.EndNPC);
        return;
    }
    int64_t instance = quest.TargetInstance.value_or(0);
    instanceData::setFindInstanceID(instance);
    if (instance > 1000) {
        InstanceHeroWindow::open(playerInfo::getSceneID());
    } else if (quest.TaskID == TOLD_BY_A_BATTLE) {
        FightDemoPlayer::setState(2);
        FightDemoPlayer::isShowFight();
    } else {
        MainScene::FindTarger(npcId);
    }
}

// --- On the way

void restart(const TaskRecord& quest) {
    quest.CompleteCount1 = quest.CompleteCount2 = 0;
    quest.TaskStatus = ETaskStatus::eNoStart;
}

struct Progress {
    int64_t questId = 0;
    int64_t first = 0, second = 0; // how much of each target is done
};

void store(const Progress& progress) {
    const TaskRecord* quest = getTaskInfo(progress.questId);
    if (!quest)
        return;
    if (isStory(*quest))
        playerInfo::setAccpetTaskID(quest->TaskID);
    quest->CompleteCount1 = progress.first;
    quest->CompleteCount2 = progress.second;
    bool done = quest->TargetCount1.value_or(0) <= progress.first &&
                quest->TargetCount2.value_or(0) <= progress.second && hasTeam(*quest);
    quest->TaskStatus = done ? ETaskStatus::eComplete : ETaskStatus::eUnComplete;
    if (done && heroesFor(*quest))
        playerInfo::setMainTargetComplete(quest->TaskID);
    else if (done)
        instanceData::setFindInstanceID(0);
    // An errand is over for him who gave it, and waits for nobody while he who ends it is elsewhere.
    if (done || !isErrand(*quest) || !MainScene::cityRuns())
        return;
    if (MainScene::getNPCByID(quest->EndNPC))
        quest->TaskStatus = ETaskStatus::eComplete;
    else if (MainScene::getNPCByID(quest->StartNPC))
        quest->TaskStatus = ETaskStatus::eClose;
}

} // namespace

void acceptTaskInfo(BuffPacket& packet) {
    const TaskRecord* quest = getTaskInfo(packet.ReadUInt16());
    if (!quest)
        return;
    talkingData::onMissionBegin(quest->TaskID);
    if (isStory(*quest))
        playerInfo::setAccpetTaskID(quest->TaskID);
    std::optional<int64_t> npcId = begin(*quest);
    completeErrands(*quest);
    setCrrTaskTrace(*quest);
    MainScene::bindTaskToNPC();
    taskIconBinding();
    if (!MainScene::cityRuns()) // he has begun something else meanwhile
        return;
    playEffect(8, FS() + 1);
    if (!npcId)
        jiuGuanLayer::pushScene();
    else if (taskDialogBoxLayer::taskCallback())
        goOn(*quest, *npcId);
}

void submitTaskInfo(BuffPacket& packet) {
    const TaskRecord* quest = getTaskInfo(packet.ReadUInt16());
    if (!quest)
        return;
    if (quest->TargetInstance == instanceData::getFindInstanceID())
        instanceData::setFindInstanceID(0);
    quest->TaskStatus = ETaskStatus::eClose;
    talkingData::onMissionEnd(quest->TaskID, " ", HandedIn);
    if (isStory(*quest))
        playerInfo::setMainTargetComplete(quest->TaskID);
    submitNpc = quest->EndNPC;
    MainScene::bindTaskToNPC();
    taskIconBinding();
    playEffect(9, FS() + 0.3F);
}

void hasSubmitedNormalTaskInfo(BuffPacket& packet) {
    std::vector<int64_t> closed;
    int64_t count = packet.ReadInt16();
    for (int64_t left = count; left > 0; --left)
        closed.push_back(packet.ReadUInt16());
    const TaskRecord* last = getTaskInfo(playerInfo::getMainTargetComplete());
    if (count == 0 && last && heroesFor(*last))
        last->TaskStatus = ETaskStatus::eClose;
    for (int64_t id : closed)
        if (const TaskRecord* quest = getTaskInfo(id))
            quest->TaskStatus = ETaskStatus::eClose;
    MainScene::bindTaskToNPC();
}

void updateCurrentTaskInfo(BuffPacket& packet) {
    std::vector<Progress> held;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        int64_t id = packet.ReadUInt16(), first = packet.ReadUInt8();
        held.push_back({id, first, packet.ReadUInt8()});
    }
    if (takeFirstList()) // what isn't on it he has given up as the line broke
        for (const TaskRecord* quest : getCurTask())
            restart(*quest);
    for (const Progress& progress : held)
        store(progress);
    if (!MainScene::cityRuns())
        return;
    MainScene::bindTaskToNPC();
    taskIconBinding();
}

void giveupCurrentTaskInfo(BuffPacket& packet) {
    const TaskRecord* quest = getTaskInfo(packet.ReadUInt16());
    if (!quest)
        return;
    talkingData::onMissionEnd(quest->TaskID, text("TaskWindow_butGiveUpTask"), GivenUp);
    restart(*quest);
    instanceData::setFindInstanceID(0);
    MainScene::bindTaskToNPC();
    if (MainScene::cityRuns())
        taskIconBinding();
}

void updateSubmitLevel() {
    taskIconBinding();
    MainScene::bindTaskToNPC();
    SoundPlay::sceneSoundEffect(3);
    if (playerInfo::getAccpetTaskID() == SHOWS_THE_BAG) {
        newhandGuide::setNewhandTab(EGuideList::OpenGiftbag, 1);
        MenuBottom::addNewHandBoult();
        return;
    }
    const GameNpc* npc = MainScene::getNPCByID(submitNpc);
    if (const Tasks his = npc ? npc->getDisplayTasks() : Tasks{}; !his.empty())
        taskDialogBoxLayer::NpcMessagePenel(submitNpc, his);
}

// --- The city follows

void updateTaskStatus() {
    if (!MainScene::cityRuns())
        return;
    taskIconBinding();
    MainScene::updateAllNPCTaskStatus();
}

void completeTeamQuest() {
    const TaskRecord* quest = getTaskInfo(playerInfo::getAccpetTaskID());
    if (!quest || quest->TaskStatus != ETaskStatus::eUnComplete || !heroesFor(*quest) || !hasTeam(*quest))
        return;
    playerInfo::setMainTargetComplete(quest->TaskID);
    updateTaskStatu(quest->TaskID, ETaskStatus::eComplete);
    taskAutomaticLayer::TaskDataBinding({quest});
}

void taskIconBinding() { taskAutomaticLayer::TaskDataBinding(getCurTask()); }

} // namespace taskData
