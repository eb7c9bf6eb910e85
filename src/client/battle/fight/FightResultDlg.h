// What a battle ends with. The battle scene makes one for each battle (FightScene::setResultDlgCallBack) and the
// feature that fought fills it; its controls leave the battle or replay it. Texts may be marked up, and may be absent.
#pragma once

#include "base/lib/Common.h"

class UiButton;
namespace engine {
class MenuItem;
}

class FightResultDlg : public Node {
  public:
    static Ref<FightResultDlg> create(); // hidden, in the middle of the screen

    bool isHide() const { return !isVisible(); }
    void leaveByButton() { leavesByButton_ = true; } // in place of a tap anywhere, beside the replay

    // --- Victories
    void showWin(); // its light, then the battle is left by itself
    void showWinPvp(const std::string& text = "");

    // --- Defeats
    struct Defeat {
        bool withAdvice = false;       // buttons to what makes the team stronger
        bool isOutOfRounds = false;    // says so in place of the text
        std::function<void()> onClose; // once the battle is left by a tap
    };
    void showLose(const std::string& text, const Defeat& how);
    void showLose(const std::string& text = "") { showLose(text, {}); }

    // --- Neither
    void showMsg(const std::string& text);

    // --- The tower's
    void showWinPandmonium(const std::string& text, int64_t stars, const std::function<void()>& onDone);
    struct Revival {
        int64_t price = 0; // dragon coins
        std::function<void()> send;
    };
    void showPandmonium(const std::string& text, const Revival& revival, const std::function<void()>& onDone);

    void setVisible(bool visible) override;

  private:
    enum class Link { OnButtons, AboveButtons };

    Node& begin(const Ref<Node>& board); // in place of what was shown
    void cover(const std::function<void()>& onTap);
    void uncover();
    std::function<void()> leaving(const std::function<void()>& then); // leaves the battle, then does that
    Ref<UiButton> button(const std::string& skin, const std::string& caption, const std::function<void()>& onTap);

    void addBanner(const std::string& picture, const std::string& text);
    void addControls(Link link, const std::function<void()>& onClose);
    void addReplay(float x);
    void addLeave(float x, const std::function<void()>& onClose);
    void addShareLink(Vec2 place);
    void addAdvice();
    void share();

    Ref<Node> board_;
    bool leavesByButton_ = false;
    Ref<engine::MenuItem> cover_; // over the whole scene; a tap leaves
};
