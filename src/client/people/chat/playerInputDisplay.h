// Lays out chat lines: the speaker as a link, the text cut where a row is full, and the link that some lines of the
// server carry: apply to a guild, join the escort, join a team.
#pragma once

#include "base/lib/Common.h"
#include "client/people/chat/chatScene.h"

namespace playerInputDisplay {

// A line of the public chat in rows of a width. Notices are laid out by createNotice().
Ref<Node> createWorldChatMultiLineLabel(const chatScene::Line& line, float width, bool inTicker);
Ref<Node> createNotice(const chatScene::Line& line, float width);
Ref<Node> createPrivateChatLabel(const chatScene::PrivateMessage& message);

// The text with line feeds, so that no line is wider than that; markup takes no room and stays whole.
std::string dealString(std::string_view text, float width);

// A row's texts, cut behind its last blank, else between any two characters; the first row has less room.
std::vector<std::string> cutIntoRows(std::string_view text, float firstRoom, float width);

// The link behind a line of the server; players' lines have none.
struct Link {
    int64_t type;    // of the line
    const char* key; // of the link's text
    void (*follow)(const chatScene::Line& line);
    bool onlyWhereChatIs = false; // not over the street
};
const Link* linkOf(int64_t lineType);

void receiveJoinTeam(BuffPacket& packet);

} // namespace playerInputDisplay
