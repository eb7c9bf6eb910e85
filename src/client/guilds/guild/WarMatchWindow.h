// One match of a guild war: the line-ups of both guilds, strongest first, and the fights so far, each with its replay.
// Who is out is struck through. Both wars are shown by it; each has its own words.
#pragma once

#include "base/kit/modalWindow.h"
#include "client/guilds/guild/WarMatch.h"

class HyperLable;

class WarMatchWindow : public ModalWindow {
  public:
    explicit WarMatchWindow(std::shared_ptr<const WarMatch> match);

    void refresh(const WarMatch* told = nullptr); // once it is open; after each answer, with the match that it tells of

  protected:
    // --- What each war does in its own way
    virtual Ref<Node> nameOf(const WarMatch::Player& player) = 0;
    virtual std::string storyOf(const WarMatch::Fight& fight) const = 0; // marked up
    virtual int64_t askReplay(const std::string& fightId) = 0;           // the ground on which it is shown
    virtual std::string whyNoFights() const { return ""; }

    const WarMatch& match() const { return *match_; }
    static std::string shortened(const std::string& name);

  private:
    struct Row {
        int64_t player;
        Ref<Node> node;
        bool isStruck = false;
    };
    void showHeads();
    void addRosters();
    void addStars(int64_t side);
    void strikeThrough();
    void addFights();
    void replay(const std::string& fightId);

    std::shared_ptr<const WarMatch> match_;
    bool wasDecided_;
    Node& field_;
    bool isTold_ = false;              // since the window is open
    Ref<Node> heads_ = Node::create(); // the guilds with their stars
    std::vector<Row> rows_[2];
    Ref<native::ZQDataList> rosters_[2];
    Ref<native::ZQDataList> fights_;
    Ref<engine::Label> noFights_;
};
