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
std::vector<Friend> partners(); // the friends, and who else has written to the player

struct PrivateMessage {
    std::string _name;
    std::string _text;
    int64_t _time = 0;
};
extern std::map<int64_t, std::vector<PrivateMessage>> conversations; // by friend, oldest message first
extern std::vector<int64_t> newMessages;                             // the sender of each that nobody has seen yet
void rememberOwn(int64_t friendId, const std::string& said);
void markRead(int64_t friendId);
void markUnread(); // on the chat's button, when somebody still waits to be read
bool unmark();     // whether there was a mark

// --- Requests. What begins with a slash is a command for the server, whoever it was typed to.
bool sendTalkText(const std::string& typed, int64_t channel);     // to everybody or the guild; false: not now, and told
bool sendPrivateText(const std::string& typed, int64_t friendId); // false: it was a command, and he won't hear it
void requestFriendList();
void requestOffLineTalk();
void requestTalk(int64_t friendId); // what was said with him
void requestAddFriend(const std::string& name);
void setRequestAddFriend(bool waiting); // the player asks for it himself, so he is told the answer
void requestGiveFlower(int64_t playerId, int64_t offer);

// --- Readers
void callbackReceivePacket(BuffPacket& packet); // what is announced to everybody and becomes a line (chatNotices.h)
void receivePrivateMessage(BuffPacket& packet);
void receiveConversation(BuffPacket& packet); // what was said with a friend
void receiveFollower(BuffPacket& packet);     // somebody has made the player his friend
void receiveFriendList(BuffPacket& packet);
void receiveFollowAnswer(BuffPacket& packet);

// --- The screen, over the running scene. It has two sides, of which one is open.
void pushScene(); // the private side when somebody has written, otherwise the public one
void openPublic();
void openPrivate(); // tells the player when he cannot have friends yet
void openFriend();  // the same for who has some
void popScene();    // closes what of it is open
bool isOpen();
void setSelectedPlayerId(int64_t friendId); // with whom the private side opens
int64_t getSelectedPlayerId();              // 0: nobody yet
void setTextInputState(bool visible);       // of the field to write in, while a dialog lies over it

// --- What the readers tell it
bool isPrivateOpen();
bool isTalkingTo(int64_t friendId); // he is the one whom the private side shows
void addContent();                  // appends the newest line to what it shows
void refreshContent();              // draws the lines or the conversation afresh
void refreshFriendList();
void shakeHead();                              // of each friend who waits to be read
void rightShowTalkFriendSprite(int64_t level); // of him with whom the player talks

} // namespace chatScene
