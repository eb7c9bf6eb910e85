// The links behind some lines of the server: a row each.
#pragma once

#include "client/chat/chatScene.h"

struct ChatLink {
    int64_t type;    // of the line
    const char* key; // of the link's text
    void (*follow)(const chatScene::Line& line);
    bool onlyWhereChatIs = false; // not over the street
};
const ChatLink* chatLinkOf(int64_t lineType); // none for what players say
