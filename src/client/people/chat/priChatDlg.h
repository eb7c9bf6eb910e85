// The private side of the chat: the friends, below them who else has written, and what the player and one of them have
// said to each other. Who has written shakes his head until he is read.
#pragma once

#include "client/people/chat/chatDlg.h"
#include "client/people/chat/chatScene.h"
#include "native/ZQDataList.h"

#include <optional>

class priChatDlg : public chatDlg {
  public:
    priChatDlg();

    bool isWith(int64_t friendId) const { return partner_ && partner_->_id == friendId; }
    void refreshContent() override;
    void addContent() override;
    void refreshFriendList();
    void shakeHead();
    void showLevel(int64_t level); // of the friend in the header, whom the server has told of

  private:
    using Friend = chatScene::Friend;
    struct Row {
        Friend who;
        Ref<Node> item, head, glow;
    };

    bool canSay() override;
    bool say(const std::string& typed) override;

    void addFriendList();
    void addInvitation(Vec2 place);
    Row createRow(const Friend& one) const;
    void choose(const Friend& one);

    void showHeader();
    void addButton(const std::string& caption, float right, void (priChatDlg::*act)());
    void look();
    void follow();
    void unfollow();
    void giveFlower();

    Ref<native::ZQDataList> friendBoxList_;
    std::vector<Row> rows_;
    std::optional<Friend> partner_;
    int64_t shownPartner_ = 0; // whose lines are drawn
    Ref<Node> header_;
    engine::Label* level_ = nullptr; // in the header
};
