#include "client/city/task/taskDialogBoxLayer.h"

#include "base/UiFrame/LButton.h"
#include "base/common/GEnum.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/core/Stage.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/drama.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/modalWindow.h"
#include "base/lib/libAnimation.h"
#include "base/staticData/commonData.h"
#include "base/ui/UiHyperLable.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/task/TaskRequestHandler.h"
#include "client/city/task/conversation.h"
#include "client/city/task/packetIds.h"
#include "client/city/task/questWalk.h"
#include "client/city/task/taskFunAssemble.h"
#include "client/city/task/taskReaders.h"
#include "client/hero/birthChart/huntScene.h"
#include "client/items/backpack/equipTraderLayer.h"
#include "client/items/backpack/jiuGuanLayer.h"
#include "client/items/backpack/traderData.h"
#include "client/journeys/instance/InstanceHeroWindow.h"
#include "client/journeys/instance/instanceData.h"
#include "client/offers/noviceCard/noviceCardDlg.h"

#include <algorithm>

namespace taskDialogBoxLayer {

using commonData::Npc;
using taskData::TaskRecord;
using taskData::Tasks;
using namespace GEnum;

namespace {

constexpr size_t MOST_QUESTS = 30;
constexpr int64_t LAST_GUIDED_QUEST = 1016;
constexpr int64_t CITY_APART = 50; // between the numbers of people of different cities

// The last dialogue, which may be opened again.
struct Last {
    int64_t npcId = 0;
    Tasks quests;
    int64_t offered = 0;               // of these, when it opened
    const TaskRecord* quest = nullptr; // accepted or handed in
} last;
bool reopens = true; // until the first walk to another city's instance

const ForgetsPlayer forgets([] { last = {}; });

bool offersSeveral() { return last.offered > 1; }

bool endsElsewhere(const TaskRecord& quest) {
    return quest.EndNPC - quest.StartNPC > CITY_APART && quest.TargetType1 != ETaskTargetType::eDialogize;
}

// --- What he is there for

std::string functionText(int64_t kind) {
    switch (kind) {
    case ENpcType::eEquipmentMerchant:
        return text("NPC_EQUIPSTORE_FUNCTION");
    case ENpcType::ePropsMerchant:
        return text("NPC_PROPSTORE_FUNCTION");
    case ENpcType::eCurrencyMerchant:
        return text("NPC_POTION_FUNCTION");
    case ENpcType::eMysteriousBusinessman:
        return text("NPC_BLACKMARKET_FUNCTION");
    case ENpcType::eTavern:
        return text("NPC_PARTNER_FUNCTION");
    case ENpcType::eDiviner:
        return text("NPC_ASTROLOGY_FUNCTION");
    default:
        return "";
    }
}

bool hasFunction(const Npc& npc) {
    constexpr int64_t UNLISTED_ON_IOS = 8;
    return npc.type != ENpcType::eTask && npc.type != ENpcType::eStorekeeper &&
           !(npc.type == UNLISTED_ON_IOS && STORE == "KL" && isIos());
}

void traderLayer(const Npc& npc) {
    using newFunction::judgePlayerFunction;
    const int64_t kind = traderData::npcTypeOf(npc.id);
    switch (kind) {
    case ENpcType::ePropsMerchant:
    case ENpcType::eEquipmentMerchant:
    case ENpcType::eCurrencyMerchant:
        if (kind == ENpcType::ePropsMerchant && !judgePlayerFunction(EFunctionId::PropID_7)) {
            showMessage(text("System_NoOpen"));
            return;
        }
        equipTraderLayer::requestScene(npc.id);
        return;
    case ENpcType::eMysteriousBusinessman:
        if (judgePlayerFunction(EFunctionId::BackMarketID_20))
            traderData::pushMysticalLayer(npc.id);
        else
            showMessage(text("GAMBLE_FUNCTION_NOT_OPEN"));
        return;
    case ENpcType::eTavern:
        jiuGuanLayer::pushScene();
        return;
    case ENpcType::eDiviner:
        if (judgePlayerFunction(EFunctionId::StarID_24))
            huntScene::pushScene();
        else
            showMessage(text("System_NoOpen"));
        return;
    case ENpcType::eRewarder:
        noviceCardDlg::openNoviceScene(0);
        return;
    default:
        return;
    }
}

// --- The box

// The speaker stands at the left; beside him is what he says, and under it what can be answered.
constexpr float SPEAKER = 142, SPEAKER_SCALE = 1.7F;
constexpr Size ROW{704, 73};
constexpr float LIST_LEFT = 284, LIST_BOTTOM = 14, TEXT_SIZE = 26, LARGE = 31, MARGIN = 24;
constexpr Vec2 SPEECH{LIST_LEFT + MARGIN, 310}; // its upper left corner
constexpr float SPEECH_WIDTH = 610;             // up to the close button

class DialogBox : public ModalWindow {
  public:
    DialogBox(const Npc& npc, const Tasks& quests);

  private:
    void say(const std::string& speech, int rowsBeneath); // in large letters where there is room for them
    void showRows(const Tasks& quests);
    // With the hand that helps a new player, if it is to be tapped next.
    static Ref<LButton> row(const std::string& caption, bool isGuided, std::function<void()> onTap);

    void getTaskDialogueInfo(const TaskRecord& quest);
    void showPage(const TaskRecord& quest, const Conversation& talk, size_t page);
    void showAnswer(const TaskRecord& quest, const std::string& caption, std::function<void()> onTap);

    void act(const TaskRecord& quest);
    void sendAcceptTask(const TaskRecord& quest);
    void sendSubmitTask(const TaskRecord& quest);
    void goOn(const TaskRecord& quest);

    const Npc& npc_;
    Ref<Node> content_ = Node::create(); // speech and rows
};

DialogBox::DialogBox(const Npc& npc, const Tasks& quests)
    : ModalWindow({.frame = "ui/taskPanel/taskDialog_background.png",
                   .size = {},
                   .closeImage = "ui/common/smallClose_downSkip.png"})
    , npc_(npc) {
    panel().setPosition(winSize.width / 2, panel().height() * panel().scale() / 2 + FS(12));
    panel()
        .put(engine::Sprite::create(format("dialogIco/%d.png", npc.npcImage)), {SPEAKER, 8}, {.anchor = {{0.5F, 0}}})
        .setScale(SPEAKER_SCALE);
    panel().put(content_, {0, 0}, {.z = 1});
    say(npc.talk, 3);
    showRows(quests);
}

void DialogBox::say(const std::string& speech, int rowsBeneath) {
    auto label = engine::Label::create(withName(speech, playerInfo::getNick()), {.size = LARGE}, {SPEECH_WIDTH, 0},
                                       engine::Align::Left);
    constexpr float GAP = 8;
    if (label->height() > SPEECH.y - LIST_BOTTOM - GAP - ROW.height * static_cast<float>(rowsBeneath))
        label->setFontSize(TEXT_SIZE);
    label->setColor(ccYELLOW);
    content_->put(label, SPEECH, {.anchor = {{0, 1}}});
}

Ref<LButton> DialogBox::row(const std::string& caption, bool isGuided, std::function<void()> onTap) {
    auto button = LButton::create("ui/taskPanel/taskChildBack.png", "ui/taskPanel/clickTaskChildBack.png");
    constexpr float HAND = 100, ROOM = ROW.width - 2 * MARGIN - HAND;
    auto label = HyperLable::create(caption, TEXT_SIZE / 2);
    const float scale = std::min(1.0F, ROOM / std::max(1.0F, label->width()));
    label->setScale(scale);
    button->put(label, {MARGIN, (button->height() - label->height() * scale) / 2}, {.z = 1});
    button->setTapHandler(std::move(onTap));
    if (isGuided)
        button->put(libAnimation::createGuideBoult(true), {label->width() * scale + 2 * MARGIN, 12}, {.z = 2});
    return button;
}

void DialogBox::showRows(const Tasks& quests) {
    auto list = native::ZQDataList::create({ROW.width, 3 * ROW.height}, ROW, false);
    for (const TaskRecord* quest : quests) {
        const char* state = quest->TaskStatus == ETaskStatus::eNoStart    ? "TaskInfo_canGet"
                            : quest->TaskStatus == ETaskStatus::eComplete ? "TaskInfo_complete"
                                                                          : "TaskInfo_unComplete";
        list->addDataItem(row(taskFunAssemble::titleOf(*quest) + "  " + text(state),
                              quest == quests.front() && quest->TaskID <= LAST_GUIDED_QUEST,
                              [this, quest] { getTaskDialogueInfo(*quest); }));
    }
    if (hasFunction(npc_)) {
        std::string function = functionText(traderData::npcTypeOf(npc_.id));
        list->addDataItem(row(npc_.name + (function.empty() ? " " : " (" + function + ")"), false, [this] {
            const Npc& npc = npc_;
            close();
            traderLayer(npc);
        }));
    }
    list->reloadData();
    content_->put(list, {LIST_LEFT, LIST_BOTTOM}, {.anchor = {{0, 0}}});
}

// --- A quest's conversation

void DialogBox::showAnswer(const TaskRecord& quest, const std::string& caption, std::function<void()> onTap) {
    content_->put(row(caption, quest.TaskID < LAST_GUIDED_QUEST, std::move(onTap)),
                  {LIST_LEFT, LIST_BOTTOM + ROW.height});
}

void DialogBox::getTaskDialogueInfo(const TaskRecord& quest) {
    if (quest.TaskStatus == ETaskStatus::eUnComplete) {
        content_->removeAllChildren();
        say(quest.UnfinishSpeak, 2);
        showAnswer(quest, text("TaskWindow_unCompleteTask"), [this, &quest] { goOn(quest); });
        instanceData::setFindInstanceID(quest.TargetInstance.value_or(0));
        if (quest.TargetType1 != ETaskTargetType::eDialogize && !endsElsewhere(quest))
            taskData::setCrrTaskTrace(quest);
        return;
    }
    bool isNew = quest.TaskStatus == ETaskStatus::eNoStart;
    showPage(quest, Conversation::of(isNew ? quest.StartNPCSpeak : quest.EndNPCSpeak), 0);
}

void DialogBox::showPage(const TaskRecord& quest, const Conversation& talk, size_t number) {
    content_->removeAllChildren();
    const Conversation::Page& page = talk.pages[number];
    say(page.speech, 2);
    const bool isLast = number + 1 == talk.pages.size();
    std::string answer = withName(page.answer, plain(playerInfo::getNick()));
    if (answer.empty())
        answer =
            text(quest.TaskStatus == ETaskStatus::eNoStart ? "TaskWindow_butAcceptTask" : "TaskWindow_butFinishUpTask");
    showAnswer(quest, answer,
               [this, &quest, talk, number, isLast] { isLast ? act(quest) : showPage(quest, talk, number + 1); });
    if (isLast)
        content_->put(HyperLable::create(taskFunAssemble::rewardOf(quest), 12), {SPEECH.x, LIST_BOTTOM + 24});
}

void DialogBox::act(const TaskRecord& quest) {
    quest.TaskStatus == ETaskStatus::eNoStart ? sendAcceptTask(quest) : sendSubmitTask(quest);
}

void DialogBox::sendAcceptTask(const TaskRecord& quest) {
    if (taskData::getCurTask().size() >= MOST_QUESTS) {
        showMessage(text("TaskWindow_maxTaskValue"));
        return;
    }
    last.quest = &quest;
    close();
    const auto send = [&quest] { TaskRequestHandler::SendAcceptTaskPacket(quest.TaskID); };
    if (!endsElsewhere(quest))
        return askServer(NetPacketID::kAcceptTaskID, send); // its answer leads on
    send();
    reopens = false;
    walkToInstance(quest.TargetInstance.value_or(0));
}

void DialogBox::sendSubmitTask(const TaskRecord& quest) {
    last.quest = &quest;
    close();
    askServer(
        NetPacketID::kSubmitTaskID,
        [&quest] {
            beginSubmission();
            TaskRequestHandler::SendSubmitTaskPacket(quest.TaskID);
        },
        [](BuffPacket&) { submissionAnswered(); });
}

// To what is left to do.
void DialogBox::goOn(const TaskRecord& quest) {
    int64_t instance = quest.TargetInstance.value_or(0);
    if (instance > 1000) {
        close();
        InstanceHeroWindow::open(playerInfo::getSceneID());
    } else if (endsElsewhere(quest)) {
        close();
        reopens = false;
        walkToInstance(instance);
    } else {
        bool isTalk = quest.TargetType1 == ETaskTargetType::eDialogize || instance == 0;
        int64_t npcId = isTalk ? quest.EndNPC : NPCPortalID;
        if (npcId != NPCPortalID && !isCityOpen(commonData::getNpcCity(npcId))) // every city has a portal
            return;
        close();
        MainScene::FindTarger(npcId);
    }
}

// Two quests want a larger team first.
bool openSpecialTask(const Tasks& quests) {
    return std::ranges::any_of(quests, [](const TaskRecord* quest) {
        return heroesFor(*quest) && quest->TaskStatus == ETaskStatus::eUnComplete &&
               playerInfo::getMainCharacter().size() <= *heroesFor(*quest);
    });
}

} // namespace

void NpcMessagePenel(int64_t npcId, const Tasks& quests) {
    const Npc* npc = commonData::getNpcInfoByID(npcId);
    const bool isHere = MainScene::cityRuns() && MainScene::getNPCByID(npcId);
    if (!npc || !isHere || Stage::popUpWindowCount() != 0)
        return;
    MainScene::FindTargerByID(0);
    last = {.npcId = npcId, .quests = taskFunAssemble::taskOrderClearUp(quests), .quest = last.quest};
    last.offered = std::ranges::count_if(last.quests, [&](const TaskRecord* quest) {
        return quest->StartNPC == npcId && quest->TaskStatus == ETaskStatus::eNoStart;
    });
    if (openSpecialTask(last.quests))
        jiuGuanLayer::pushScene();
    else
        openWindow<DialogBox>(*npc, last.quests);
}

bool taskCallback() {
    if (!offersSeveral() || !reopens)
        return true;
    Tasks left = last.quests;
    std::erase_if(left, [](const TaskRecord* quest) {
        switch (quest->TaskStatus) {
        case ETaskStatus::eNoStart:
            return false;
        case ETaskStatus::eComplete:
            return quest->EndNPC != last.npcId;
        case ETaskStatus::eUnComplete:
            return heroesFor(*quest).has_value();
        default:
            return true;
        }
    });
    NpcMessagePenel(last.npcId, left);
    return false;
}

void openAgain() {
    if (!offersSeveral())
        return;
    Tasks left = last.quests;
    std::erase(left, last.quest);
    NpcMessagePenel(last.npcId, left);
}

} // namespace taskDialogBoxLayer
