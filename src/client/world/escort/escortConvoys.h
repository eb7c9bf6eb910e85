// The convoys on the road, as the server tells of them while the player looks at it.
#pragma once

#include "base/kit/eventBus.h"
#include "native/BuffPacket.h"

#include <cstdint>
#include <map>
#include <string>

using native::BuffPacket;

namespace escortConvoys {

struct Convoy {
    int64_t userID = 0; // its owner
    int64_t level = 0;  // and what he is
    std::string name;
    std::string bangpai;                    // his guild, "" for none
    int64_t object = 1;                     // its grade
    int64_t ljNum = 0;                      // how often it was robbed; twice at most
    int64_t hsTime = 0;                     // when it set out, on the server's clock
    std::string friendName;                 // who guards it, "" for nobody
    int64_t robbery = 0;                    // above 0: the player has robbed it
    int64_t lastGold = 0, lastPrestige = 0; // what the player's own one still carries

    bool isOwn() const;
    bool isExhausted() const { return ljNum >= 2; }
    int64_t secondsLeft() const; // 0 once it is due
    float wayDone() const;       // from 0 to 1
};

const std::map<int64_t, Convoy>& all(); // by owner
const Convoy* find(int64_t userID);
void noteRobbery(int64_t userID, int64_t result); // the player's, of this convoy
void clear();

void receiveEscortList(BuffPacket& packet);
void receiveUpdataHusong(BuffPacket& packet);
void receiveDeleteHusong(BuffPacket& packet);

// Their number is the owner's id.
constexpr const char* NewConvoy = "NewConvoy"; // or one that has changed
constexpr const char* ConvoyGone = "ConvoyGone";
EventBus& events();

} // namespace escortConvoys
