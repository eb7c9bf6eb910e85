#include "localserver/answers/quiz.h"

#include "base/common/limitIds.h"
#include "base/staticData/configTables.h"
#include "client/luck/question/packetIds.h"
#include "localserver/answers/player.h"

namespace localserver {

using namespace NetPacketID;
using GEnum::EFunctionConfig::Test;

namespace {

int64_t question() { // 0: none now
    return quiz.answered < Quiz::QUESTIONS && restLeft(Test) == 0 ? quiz.answered + 1 : 0;
}

const Prepared topic(mQuestionTopic, [](BuffPacket&) { return Reply(mQuestionTopic).u32(question()); });

void grant(int64_t kind, int64_t amount) {
    enum : int64_t { Gold = 1, Experience = 5 };
    if (kind == Gold)
        purse.gold += amount * playerLevel() + 1000;
    if (kind == Experience)
        purse.experience += amount;
}

const Prepared reply(mQuestionReply, [](BuffPacket& request) {
    const int64_t asked = request.ReadUInt32(), answer = request.ReadUInt8();
    const auto* prizes = commonData::getQuestionPrizeData(asked);
    const auto* granted = prizes ? recordOf(*prizes, answer) : nullptr;
    if (asked == 0 || asked != question() || !granted)
        return Replies(Reply(mQuestionReply).u32(asked).u8(answer).u8(0));
    for (const auto& [kind, prize] : *granted)
        grant(kind, prize->value);
    const bool rests = ++quiz.answered % Quiz::BETWEEN_RESTS == 0 && quiz.answered < Quiz::QUESTIONS;
    Replies all{quizToday(rests ? commonData::getFunConfigInfo().at(Test)->cd : 0)};
    all.add(household.tell(Reply(mQuestionReply).u32(asked).u8(answer).u8(1)));
    return all;
});

} // namespace

Reply quizToday(int64_t rest) { return dailyLimit(Test, Quiz::QUESTIONS - quiz.answered, quiz.answered, rest); }

static const EachLogin afresh([](const PlayerData&) { quiz = {}; }, [] { return quizToday(); });

} // namespace localserver
