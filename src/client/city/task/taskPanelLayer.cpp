#include "client/city/task/taskPanelLayer.h"

#include "base/UiFrame/LButton.h"
#include "base/common/GEnum.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/dottedList.h"
#include "base/kit/modalWindow.h"
#include "base/kit/restAfterTap.h"
#include "base/kit/tabRow.h"
#include "base/staticData/commonData.h"
#include "base/ui/UiHyperLable.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/task/TaskRequestHandler.h"
#include "client/city/task/questWalk.h"
#include "client/city/task/taskFunAssemble.h"
#include "client/journeys/instance/InstanceHeroWindow.h"
#include "client/journeys/instance/instanceData.h"

namespace {

using taskData::TaskRecord;
using taskData::Tasks;
using namespace GEnum::ETaskStatus;

constexpr size_t ROWS = 4;
constexpr Size ROW{880, 120}, PAGE{900, 500};
constexpr float TEXT = 11; // of rich text, half of what is drawn

class TaskPanel : public ModalWindow {
  public:
    TaskPanel();

  private:
    enum Tab { Held, Acceptable };

    void choose(Tab tab);
    void fill();
    Ref<Node> row(const TaskRecord& quest, size_t number);
    void addButtons(Node& row, const TaskRecord& quest);

    bool mayWalk() const; // says so when not
    void walkTo(int64_t npcId);
    void walkToTarget(const TaskRecord& quest);
    void giveUp(const TaskRecord& quest);

    const bool isInCity_ = engine::runningScene()->tag() == GEnum::EScene::eMainScene;
    Tab tab_ = Held;
    Tasks quests_;
    Ref<DottedList> list_ = DottedList::create(PAGE, PAGE);
};

TaskPanel::TaskPanel()
    : ModalWindow({.frame = "ui/common/bg2.png", .size = {}}) {
    auto tabs = TabRow::create(
        {{.show = [this] { choose(Held); }, .sign = "ui/taskPanel/received.png"},
         {.show = [this] { choose(Acceptable); }, .sign = "ui/taskPanel/available.png"}},
        {.up = "ui/taskPanel/topBtn_upSkin.png", .chosen = "ui/taskPanel/topBtn_downSkin.png", .gap = 20});
    panel().put(tabs, {panel().width() / 2 - 240, panel().height() - 84});
    panel().put(list_, {(panel().width() - PAGE.width) / 2, 62});
    tabs->choose(Held);
}

void TaskPanel::choose(Tab tab) {
    tab_ = tab;
    quests_ = taskData::getCurTask();
    if (tab == Acceptable)
        quests_ = taskData::checkAddNextMain(quests_, taskData::getCanGetTask());
    fill();
    list_->list().openAt(1);
}

void TaskPanel::fill() {
    quests_ = taskFunAssemble::taskOrderClearUp(quests_);
    list_->clear();
    Ref<Node> page;
    auto addPage = [&] {
        page = Node::create();
        page->setContentSize(PAGE);
        list_->add(page);
    };
    if (quests_.empty()) {
        addPage();
        page->put(engine::Label::create(text(tab_ == Held ? "TaskWindow_noneHeld" : "TaskWindow_noneAcceptable")),
                  {PAGE.width / 2, PAGE.height / 2});
    }
    for (size_t i = 0; i < quests_.size(); ++i) {
        if (i % ROWS == 0)
            addPage();
        float top = PAGE.height - static_cast<float>(i % ROWS) * (ROW.height + 4);
        page->put(row(*quests_[i], i + 1), {PAGE.width / 2, top}, {.anchor = {{0.5F, 1}}});
    }
    list_->reload();
}

// --- A row

Ref<Node> TaskPanel::row(const TaskRecord& quest, size_t number) {
    constexpr float LEFT = 22, TEXT_WIDTH = 640;
    auto row = engine::NineSlice::create(number % 2 == 1 ? "ui/taskPanel/taskcontentbackDeep.png"
                                                         : "ui/taskPanel/taskcontentbackTint.png",
                                         {12, 12, 856, 72}, ROW);
    std::string demand = text("TaskWindow_labTaskDemand") + ": ";
    auto write = [&](const std::string& line, float size, float top) {
        auto label = HyperLable::create(line, size);
        row->put(label, {LEFT, top - label->height()});
    };
    write("<font color='#00FE06'>" + taskFunAssemble::titleOf(quest) + "</font>", TEXT + 1, ROW.height - 10);
    write(demand + "<font color='#E9D984'>" + wrapped(quest.TaskDes, TEXT_WIDTH, TEXT) + "</font>", TEXT,
          ROW.height - 46);
    write(taskFunAssemble::rewardOf(quest), TEXT, ROW.height - 78);
    addButtons(*row, quest);
    return row;
}

void TaskPanel::addButtons(Node& row, const TaskRecord& quest) {
    constexpr float RIGHT = ROW.width - 90;
    auto add = [&](const std::string& caption, float y, std::function<void()> onTap) {
        auto button =
            LButton::create("ui/taskPanel/taskStatus_upSkin.png", "ui/taskPanel/taskStatus_downSkin.png", {}, caption);
        button->setTapHandler(std::move(onTap));
        row.put(button, {RIGHT - button->width() / 2, y - button->height() / 2});
        return button;
    };
    const float middle = ROW.height / 2;
    if (quest.TaskStatus == eComplete) {
        add(text("TaskWindow_butFinishUpTask"), middle, [this, &quest] { walkTo(quest.EndNPC); });
    } else if (quest.TaskStatus == eUnComplete) {
        add(text("TaskWindow_butAutoSeekTask"), middle + 27, [this, &quest] { walkToTarget(quest); });
        // It may have come to lie under the finger that has just given up another.
        restAfterTap(*add(text("TaskWindow_butGiveUpTask"), middle - 27, [this, &quest] { giveUp(quest); }));
    } else if (quest.AccpetLevel <= playerInfo::getExpLevel()) {
        add(text("TaskWindow_butAcceptTask"), middle, [this, &quest] { walkTo(quest.StartNPC); });
    } else if (isStory(quest)) {
        auto label = HyperLable::create(format(text("TaskWindow_butLimitTask"), quest.AccpetLevel), TEXT);
        row.put(label, {RIGHT - label->width() / 2, middle - label->height() / 2});
    }
}

// --- What its buttons do

bool TaskPanel::mayWalk() const {
    if (!isInCity_)
        showMessage(text("ASTRICTMOVE_SCENE"));
    return isInCity_;
}

void TaskPanel::walkTo(int64_t npcId) {
    if (!mayWalk() || !isCityOpen(commonData::getNpcCity(npcId)))
        return;
    close();
    MainScene::FindTarger(npcId);
}

void TaskPanel::walkToTarget(const TaskRecord& quest) {
    if (!mayWalk())
        return;
    const int64_t instance = quest.TargetInstance.value_or(0);
    if (instance == 0) {
        walkTo(heroesFor(quest) ? quest.StartNPC : quest.EndNPC);
        return;
    }
    close();
    taskData::setCrrTaskTrace(quest);
    if (instance < 1000) {
        walkToInstance(instance);
        return;
    }
    int64_t city = instanceData::getCityByInstance(instance);
    if (!isCityOpen(city))
        return;
    instanceData::setFindInstanceID(instance);
    InstanceHeroWindow::open(city);
}

// The server's answer changes the quest itself.
void TaskPanel::giveUp(const TaskRecord& quest) {
    TaskRequestHandler::SendGiveupCurrentTaskPacket(quest.TaskID);
    std::erase(quests_, &quest);
    int page = list_->list().getPageIndex();
    fill();
    list_->list().openAt(page); // or the last one
}

} // namespace

void taskPanelLayer::open() { openWindow<TaskPanel>(); }
