#include "client/battle/player/GameNpc.h"

#include "base/common/GEnum.h"
#include "base/lib/libAnimation.h"

#include <map>

using namespace GEnum;

namespace {
const std::map<int64_t, const char*> MARK_SECTIONS{
    {ENPCTaskStatus::eCanAsk, "s6"}, {ENPCTaskStatus::CanSubmit, "s7"}, {ENPCTaskStatus::eCanGet, "s8"}};
constexpr int QUEST_MARK = 2; // its effect

FigureLook lookOf(const commonData::Npc& record) {
    return {.imageId = record.npcImage, .name = record.name, .scale = 1.2F};
}

// Where a quest stands for the mark; the highest of all his quests shows.
int64_t stateOf(const taskData::TaskRecord& quest) {
    switch (quest.TaskStatus) {
    case ETaskStatus::eComplete:
        return ENPCTaskStatus::CanSubmit;
    case ETaskStatus::eNoStart:
        return taskData::checkTaskCanGet(quest) ? ENPCTaskStatus::eCanGet : ENPCTaskStatus::eNULL;
    case ETaskStatus::eUnComplete:
        return ENPCTaskStatus::eCanAsk;
    default:
        return ENPCTaskStatus::eNULL;
    }
}

int urgency(int64_t state) {
    return state == ENPCTaskStatus::CanSubmit ? 3
           : state == ENPCTaskStatus::eCanGet ? 2
           : state == ENPCTaskStatus::eCanAsk ? 1
                                              : 0;
}
} // namespace

Ref<GameNpc> GameNpc::create(const commonData::Npc& record) {
    auto npc = engine::make<GameNpc>(record);
    npc->draw();
    return npc;
}

GameNpc::GameNpc(const commonData::Npc& record)
    : GamePlayer(lookOf(record))
    , record_(record) {
    if (record_.type == ENpcType::eStorekeeper)
        record_.headIcon = 0;
}

void GameNpc::draw() {
    setFigure(look_.imageId);
    if (record_.id != NPCPortalID)
        addShadow();
    float top = role_->height();
    name_ = addName(ccWHITE, record_.name);
    name_->setPosition(width() / 2, (top + 20) * look_.scale - name_->height() / 2);
    if (record_.headIcon <= 0)
        return;
    auto icon = engine::Sprite::create("npcIco/" + std::to_string(record_.headIcon) + ".png");
    icon->setAnchor(0.5F, 0);
    icon->setPosition(width() / 2, name_->position().y + name_->height());
    addChild(icon, 2);
    headIcon_ = icon;
    setContentSize(width(), (top + icon->height()) * look_.scale); // a tap on it means him too
}

void GameNpc::updateNPCStatus() {
    int64_t state = ENPCTaskStatus::eNULL;
    for (int64_t id : tasks_)
        if (const auto* quest = recordOf(taskData::getTaskDataArr(), id);
            quest && urgency(stateOf(*quest)) > urgency(state))
            state = stateOf(*quest);
    drawTaskState(state);
}

void GameNpc::drawTaskState(int64_t state) {
    auto section = MARK_SECTIONS.find(state);
    bool marked = section != MARK_SECTIONS.end();
    if (headIcon_)
        headIcon_->setVisible(!marked);
    if (marked && !mark_) {
        auto mark = libAnimation::createEffect(QUEST_MARK, section->second);
        mark->setAnchor(0.5F, 0);
        mark->setPosition(width() / 2, name_->position().y + name_->height());
        addChild(mark, 3);
        mark_ = mark;
    }
    if (!mark_)
        return;
    mark_->setVisible(marked);
    if (marked)
        mark_->play(section->second);
}

taskData::Tasks GameNpc::getDisplayTasks() const {
    taskData::Tasks shown;
    for (int64_t id : tasks_)
        if (const auto* quest = recordOf(taskData::getTaskDataArr(), id))
            if (quest->TaskStatus != ETaskStatus::eClose &&
                (quest->TaskStatus != ETaskStatus::eNoStart || taskData::checkTaskCanGet(*quest)))
                shown.push_back(quest);
    return shown;
}

bool GameNpc::isHit(Vec2 screenPoint) const {
    Vec2 point = fromScreen(screenPoint);
    return point.x > 0 && point.x < width() && point.y > 0 && point.y < 2 * height();
}
