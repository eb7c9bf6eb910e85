// What is said on the server. People think for a moment before they answer.
#pragma once

#include "localserver/answers/household.h"

#include <deque>

namespace localserver {

struct ChatRoom {
    int64_t entered = 0; // when the player has come; 0: nobody
    int64_t hoursTold = 0;
    bool hasGreeted = false; // the player has heard what was said while he was away

    struct Message {
        bool isOwn = false;
        std::string text;
        int64_t time = 0;
    };
    std::map<int64_t, std::vector<Message>> conversations; // by friend

    std::deque<std::function<Replies()>> soon; // one in each moment
};
inline ChatRoom chatRoom;

void whisper(int64_t citizen, const std::string& text); // to the player, soon

} // namespace localserver
