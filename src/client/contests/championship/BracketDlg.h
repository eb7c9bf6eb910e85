// The screen that ContestScene opens: the choice of a group above, that of a round at the left, its pairs
// (BracketPanel.h), and the ways to all else that there is to know.
#pragma once

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "client/contests/championship/contestRecords.h"
#include "client/items/model/packData_tips.h"

#include <map>

struct Contest;

class BracketDlg : public LBaseDlg {
  public:
    explicit BracketDlg(Contest& contest);

    void show(Bracket bracket);
    void showRound(); // of the bracket; anew
    void askAgain();
    void showPlayer(const Contender& player, const packData::GoodTipData& tip);

  private:
    void addHeader();
    void addGroups();
    void addTimes();
    void addRounds();
    void addButtons();
    void chooseGroup(int64_t group);
    void askForBracket();
    void stopWaiting();
    void chooseRound(int64_t round);
    void look(Node& name, const Contender& player);

    Contest& contest_;
    int64_t group_;
    int64_t round_ = 1;
    int page_ = 1; // of its pairs
    Bracket bracket_;
    Ref<Node> groups_; // hidden until the bracket is here: it doesn't say whose it is
    Weak<Node> waiting_;
    Ref<Node> panel_;
    std::vector<Ref<LButton>> rounds_;
    Ref<engine::Sprite> marker_; // beside the chosen round

    // What is known of the players, and whose name was tapped last.
    std::map<Contender, packData::GoodTipData> tips_;
    Contender lookedAt_;
    Weak<Node> name_;
};
