// The parts of the faction battle's window. Each shows what factionData knows when it is told to, and is placed by its
// lower left corner.
#pragma once

#include "base/UiFrame/LCheckBox.h"
#include "client/contests/faction/factionData.h"
#include "native/ZQDataList.h"
#include "native/ZQList.h"

#include <array>
#include <map>

// The three longest winning streaks.
class StreakPanel : public Node {
  public:
    StreakPanel();
    void refresh();

  private:
    Ref<Node> rows_ = Node::create();
};

// What the player himself has reached.
class FiguresPanel : public Node {
  public:
    FiguresPanel();
    void receive(BuffPacket& packet);

  private:
    std::array<engine::Label*, 6> values_{};
};

// The latest reports, of everybody or of the player's own battles only.
class ReportPanel : public Node {
  public:
    ReportPanel();
    void refresh();
    void add(const std::string& report, bool isOwn);

  private:
    void choose(bool showsTotal);
    void addLine(const std::string& report);

    Ref<native::ZQList> lines_;
    Ref<LCheckBox> total_, self_;
};

// Who takes part: two groups by level, one of them open.
class PlayerPanel : public Node {
  public:
    PlayerPanel();
    void refresh();

  private:
    void addHeader(factionData::LevelGroup group, const std::string& levels);
    void selectLevel(factionData::LevelGroup group);
    void arrange();

    factionData::LevelGroup open_ = factionData::FromLevel40;
    std::map<factionData::LevelGroup, Ref<engine::MenuItem>> headers_;
    Ref<native::ZQDataList> list_;
};
