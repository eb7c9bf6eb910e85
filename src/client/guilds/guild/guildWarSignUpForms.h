// The two windows of signing up to a guild war: what the war is, with the button that signs the player's guild up for
// a fee, and the list of the guilds that take part. The wars on one server and between servers differ in their looks.
#pragma once

#include "base/common/GameString.h"
#include "base/kit/modalWindow.h"
#include "base/ui/UiButton.h"
#include "native/BuffPacket.h"
#include "native/ZQDataList.h"

#include <set>

using native::BuffPacket;

class LButton;

class GuildWarSignUpForm : public ModalWindow {
  public:
    struct Look {
        std::string rules;
        Ref<Node> note; // in the lower panel, placed by its middle
        int64_t signUpId = 0;
        int64_t fee = 0;                                       // gold
        std::string signedUp = text("ClanActivity_butEnter6"); // what the button says then
        bool staysOffWithoutGold = false;                      // until the window is opened again
        void (*openList)() = nullptr;
        void (*openBracket)() = nullptr; // this window is gone by then
    };
    explicit GuildWarSignUpForm(Look look);

    void showSignedUp();
    void showClosed(); // nobody can sign up now

  private:
    void addButtons();
    void signUp();
    void pay();
    void receiveResult(int64_t result);

    Look look_;
    Ref<LButton> signUp_;
    bool isSent_ = false, isSignedUp_ = false;
};

class GuildWarSignUpList : public ModalWindow {
  public:
    struct Column {
        std::string heading;
        float x = 0; // of its middle
        float width = 150;
    };
    struct Look {
        std::vector<Column> columns;
        std::string tip;
        int64_t listId = 0;
        int client = 0;                                                              // whom it asks
        std::vector<std::vector<std::string>> (*read)(BuffPacket& packet) = nullptr; // the rows, by column
    };
    explicit GuildWarSignUpList(const Look& look);

  private:
    void addRow(const std::vector<std::string>& row);

    std::vector<Column> columns_;
    std::set<std::vector<std::string>> listed_;
    Ref<native::ZQDataList> list_;
};
