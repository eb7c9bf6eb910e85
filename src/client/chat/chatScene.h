// Chat: the public lines, the friends and what they write.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <deque>
#include <map>
#include <optional>
#include <string>
#include <vector>

using native::BuffPacket;

namespace chatScene {

enum LineType : int64_t {
    General = 1, // the tab that shows all; no line is of it
    World,
    Guild,
    Notice,
    GameMaster,
    GuildRecruitment, // this and the next ones carry a link (playerInputDisplay.h)
    EscortSummon,
    EscortSuccess,
    TeamRecruitment,
};

struct Line {
    int64_t _type = Notice;
    std::string _name; // who speaks
    int64_t _id = 0;   // who speaks or is spoken of; a guild; a team's instance
    int64_t _sex = 1;  // 0: a woman
    std::string _text; // of a notice: marked up
    int64_t team = 0;
    bool ownColours = false; // a notice whose text brings them
};
extern std::deque<Line> _pubTalkContainer; // the newest ones, oldest first

struct Channel {
    std::string name;
    const char* colour = ""; // "AC50BD"
};
std::optional<Channel> getChannelInfo(int64_t type);

// --- Friends
struct Friend {
    int64_t _sex = 1;
    int64_t _id = 0;
    std::string _name;
    int64_t _copiesId = 0;
    int64_t _online = 0;
    int64_t _templateId = 0;
};
extern std::vector<Friend> _friendList; // those online first
const Friend* isGoodFriend(int64_t playerId);

struct PrivateMessage {
    std::string _name;
    std::string _text;
    int64_t _time = 0;
};
extern std::map<int64_t, std::vector<PrivateMessage>> conversations; // by friend, oldest message first
extern std::vector<int64_t> newMessages;                             // the sender of each that nobody has seen yet

// --- Requests
void requestFriendList();
void requestOffLineTalk();
void requestTalk(int64_t friendId); // what was said with him
void requestAddFriend(const std::string& name);
void setRequestAddFriend(bool waiting); // the player asked for it himself, so he is told the answer
void requestGiveFlower(int64_t playerId, int64_t offer);

// --- Readers
void setNetCallBack(bool on);                   // of all that follows, but for what the login listens to itself
void callbackReceivePacket(BuffPacket& packet); // what is announced to everybody and becomes a line (chatNotices.h)
void receivePrivateMessage(BuffPacket& packet);
void receiveConversation(BuffPacket& packet); // what was said with a friend
void receiveFollower(BuffPacket& packet);     // somebody has made the player his friend
void receiveFriendList(BuffPacket& packet);   // the login's, as is the next one
void receiveFollowAnswer(BuffPacket& packet);

// --- The screen
void pushScene();
void popScene();                            // closes what of it is open
void openFriend();                          // the friends' side alone, over the running scene
void setSelectedPlayerId(int64_t friendId); // with whom that opens
bool isOpen();
bool isPrivateOpen();     // on the friends' side
void addContent();        // appends the newest line to what it shows
void refreshFriendList(); // draws the friends afresh
void refreshContent();    // draws the conversation afresh
void shakeHead();         // of a friend who has written
void closeAddFriendDlg();
void setUpdateFriendList(bool due); // the rows get their friends' heads when they are next drawn
void setPublicTabReady(bool ready); // the friends' side can be left
void rightShowTalkFriendSprite(const Friend& partner, int64_t level);

} // namespace chatScene
