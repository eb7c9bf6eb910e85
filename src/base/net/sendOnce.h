// What pays, or may not happen twice, goes out once, however quickly it is tapped:
//
//     sendOnce(KPetBuyID, [=] { PetHandler::SendBuy(count); });
//     sendOnce({PID_LIMITS, PID_REFUSED}, sendPurchase);
//
// Nothing more is sent for the same answer until it comes, or half a minute has passed, which the player is told. The
// packet that answers isn't always the request's own. After a lost connection the player's data end the wait: what he
// sees before them is older than what he has paid for.
#pragma once

#include <cstdint>
#include <functional>
#include <initializer_list>
#include <vector>

struct Answers { // any of these packets
    Answers(int64_t id)
        : Answers({id}) {}
    Answers(std::initializer_list<int64_t> ids)
        : ids(ids)
        , ends(ids) {}
    std::vector<int64_t> ids;
    std::vector<int64_t> ends; // the wait for them
    bool needsAll = false;     // each of these, as often as it stands here, not any
};

// For what is answered by two packets, in any order, as a purchase whose price rises with the day's count.
Answers together(int64_t id, int64_t other);
// Together with the purse: for a list or a count, which may also come for another reason.
Answers paid(int64_t id);

enum class Silence { IsTold, IsToldElsewhere }; // as by a wheel that turns meanwhile
bool sendOnce(const Answers& answers, const std::function<void()>& send,
              Silence silence = Silence::IsTold); // whether it went out
bool isAwaited(const Answers& answers);

// For what asks nothing and would be paid again: a tap now may be the second half of the double tap that has sent it,
// or come before the player has seen what the answer has brought.
bool wasJustAnswered(const Answers& answers);

// --- For NetdataHandler
void answerCame(int64_t packetId);
void connectionLost(); // what has become of all that, the player's data tell once it is back
void connectionBack(); // they have half a minute
