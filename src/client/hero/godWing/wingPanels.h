// The parts of the wing screen. Each shows the wing that godWingData keeps, and is placed by its lower left corner.
#pragma once

#include "base/kit/valueBar.h"
#include "client/hero/godWing/godWingData.h"
#include "native/ZQDataList.h"

class HyperLable;

// The player's figure with the wing of each level, a page for each.
class WingPages : public Node {
  public:
    WingPages();
    void turnToOwn();

  private:
    Ref<Node> createPage(int64_t level);
    void showWaysBack();

    Ref<native::ZQDataList> list_;
    std::vector<Ref<Node>> waysBack_; // by level: to the own wing's page
};

// What the wing adds, and beside that what the last step has brought.
class WingStats : public Node {
  public:
    WingStats();
    void show();
    void showGains(const std::optional<godWingData::Property>& gains);

  private:
    std::vector<Ref<HyperLable>> lines_;
    Ref<Node> gains_ = Node::create();
};

// Level and stars, and what can be done next: activate, strengthen or level up.
class WingProgress : public Node {
  public:
    WingProgress();
    void show(); // leaves the stars: those gained are lit one by one
    void lightStar(int64_t index);

  private:
    void addHeading();
    void addStrengthening();
    Ref<Node> createStep(const std::string& button, void (*request)());

    Ref<Node> level_ = Node::create();
    Ref<engine::Label> starsTitle_;
    std::vector<Ref<Node>> tStarIcon_;
    Ref<Node> notOpenNode_, notFullLevelNode_ = Node::create(), fullLevelNode_, levelMax_;
    Ref<ValueBar> exp_;
    Ref<engine::Label> fragments_;
};
