#include "client/luck/question/QuestionDlg.h"

#include "base/common/FunctionConfig.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/readWhile.h"
#include "base/net/request.h"
#include "client/luck/question/packetIds.h"

using GEnum::EFunctionConfig::Test;

namespace {

constexpr int64_t FIRST = 1, SECOND = 2; // answers

void sendTopicPack() { sendRequest(NetPacketID::mQuestionTopic, u8(0)); }

// The question that a reply names; none when the server has no more, or one that the tables lack.
const commonData::Question* abtainTopicPack(BuffPacket& packet) {
    const int64_t questionID = packet.ReadUInt32();
    return commonData::getQuestionReplyData(questionID) ? commonData::getQuestionData(questionID) : nullptr;
}

// What an answer has earned: always two prizes.
std::string prizesOf(int64_t questionID, int64_t answer) {
    constexpr int64_t GOLD = 1, LEAST_GOLD = 1000;
    const auto* answers = commonData::getQuestionPrizeData(questionID);
    const auto* prizes = answers ? recordOf(*answers, answer) : nullptr;
    if (!prizes || prizes->size() < 2)
        return "";
    const auto wordsOf = [](const commonData::QuestionPrize& prize) {
        const auto* kind = commonData::getPlayerPointData(prize.pointID);
        return std::pair(kind ? kind->name : "",
                         prize.pointID == GOLD ? prize.value * playerInfo::getExpLevel() + LEAST_GOLD : prize.value);
    };
    const auto [firstKind, first] = wordsOf(*prizes->begin()->second);
    const auto [secondKind, second] = wordsOf(*std::next(prizes->begin())->second);
    return format(text("DailyActivity_QuestionPrize"), firstKind, first, secondKind, second);
}

class QuestionWindow : public ModalWindow {
  public:
    explicit QuestionWindow(const commonData::Question& question);

  private:
    void addAnswer(int64_t answer, float y);
    void addConfirm();
    void ask(const commonData::Question& question);
    void btnSelectClick(int64_t answer);
    void sendReplyPack();
    void replyTopicPack(BuffPacket& packet);
    void askForNext();

    struct Answer {
        engine::Label* words;
        Ref<engine::Sprite> mark;
    };
    int64_t questionID_ = 0;
    int64_t selected_ = FIRST;
    engine::Label* question_ = nullptr;
    std::map<int64_t, Answer> answers_;
};

constexpr Color3 INK{40, 30, 24};
constexpr float LEFT = 130;

QuestionWindow::QuestionWindow(const commonData::Question& question)
    : ModalWindow({.frame = "ui/question/question_background.png", .size = {}}) {
    constexpr Size QUESTION{500, 105};
    constexpr float QUESTION_TOP = 410, FIRST_Y = 260, SECOND_Y = 190;
    auto words =
        engine::Label::create("", {.font = FONT_NAME, .size = FONT_SM_SIZE}, {QUESTION.width, 0}, engine::Align::Left);
    words->setColor(INK);
    question_ = &panel().put(words, {LEFT, QUESTION_TOP}, {.anchor = {{0, 1}}});
    addAnswer(FIRST, FIRST_Y);
    addAnswer(SECOND, SECOND_Y);
    addConfirm();
    ask(question);
    askAgainWhile(*this, [this] { askForNext(); }); // the server may have counted an answer to this one
}

// The whole row takes the tap.
void QuestionWindow::addAnswer(int64_t answer, float y) {
    constexpr Size ROW{500, 60};
    constexpr float RING = 18, WORDS = 50, ROOM = 410;
    auto row = engine::MenuItem::area(ROW);
    row->put(engine::Sprite::create("ui/backpack/btnNormal.png"), {RING, ROW.height / 2});
    auto mark = engine::Sprite::create("ui/backpack/btnSelect.png");
    row->put(mark, {RING, ROW.height / 2});
    auto words = engine::Label::create("", {.font = FONT_NAME, .size = FONT_SMM_SIZE}, {ROOM, 0}, engine::Align::Left);
    words->setColor(INK);
    row->put(words, {WORDS, ROW.height / 2}, {.anchor = {{0, 0.5F}}});
    row->onTap([this, answer] { btnSelectClick(answer); });
    panel().put(row, {LEFT, y}, {.anchor = {{0, 0.5F}}});
    answers_[answer] = {words.get(), mark};
}

void QuestionWindow::addConfirm() {
    constexpr float Y = 90;
    auto confirm = UiButton::create("ui/question/confirmBtn.png");
    confirm->setTapHandler([this] { sendReplyPack(); });
    panel().put(confirm, {(panel().width() - confirm->width()) / 2, Y});
}

void QuestionWindow::ask(const commonData::Question& question) {
    if (std::exchange(questionID_, question.QID) == question.QID) // told again: what is chosen stays so
        return;
    question_->setText(question.content);
    const auto& replies = *commonData::getQuestionReplyData(questionID_);
    for (auto& [answer, shown] : answers_) {
        const auto* reply = recordOf(replies, answer);
        shown.words->setText(reply ? reply->content : "");
    }
    btnSelectClick(FIRST);
}

void QuestionWindow::btnSelectClick(int64_t answer) {
    selected_ = answer;
    for (auto& [other, shown] : answers_)
        shown.mark->setVisible(other == answer);
}

void QuestionWindow::sendReplyPack() {
    askServer(
        *this, NetPacketID::mQuestionReply,
        [this] { sendRequest(NetPacketID::mQuestionReply, u32(questionID_), u8(selected_)); },
        [this](BuffPacket& packet) { replyTopicPack(packet); });
}

void QuestionWindow::replyTopicPack(BuffPacket& packet) {
    constexpr int64_t GRANTED = 1;
    const int64_t questionID = packet.ReadUInt32(), answer = packet.ReadUInt8(), result = packet.ReadUInt8();
    if (result != GRANTED)
        return showMessage(text("Question_Refused"));
    if (const std::string prizes = prizesOf(questionID, answer); !prizes.empty())
        showMessage(prizes);
    if (newFunction::judgePlayerFunction(GEnum::EFunctionId::QuestionID_82_VIP5) &&
        FunctionConfig::getRemainCount(Test) > 0)
        askForNext();
    else
        close();
}

void QuestionWindow::askForNext() {
    askServer(*this, NetPacketID::mQuestionTopic, sendTopicPack, [this](BuffPacket& packet) {
        const auto* next = abtainTopicPack(packet);
        next ? ask(*next) : close();
    });
}

} // namespace

namespace QuestionDlg {

void openQuestionDlg() {
    askServer(NetPacketID::mQuestionTopic, sendTopicPack, [](BuffPacket& packet) {
        if (const auto* question = abtainTopicPack(packet))
            openWindow<QuestionWindow>(*question);
        else
            showMessage(text("Question_None"));
    });
}

Ref<Node> coolingTimesLabel(std::function<void()> onEnd) {
    if (FunctionConfig::getRemainCD(Test) == 0)
        return nullptr;
    constexpr float BESIDE_TIME = 100;
    auto panel =
        FunctionConfig::regCDPanel(Test, text("Arena_alterCD"), [onEnd = std::move(onEnd)](int64_t) { onEnd(); });
    panel->speedUpButton()->setX(BESIDE_TIME);
    return panel;
}

} // namespace QuestionDlg
