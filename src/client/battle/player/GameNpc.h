// One of the people of a city, with the mark that says whether he has a quest.
#pragma once

#include "base/common/taskData.h"
#include "base/staticData/commonData.h"
#include "client/battle/player/GamePlayer.h"

#include <set>

class GameNpc : public GamePlayer {
  public:
    static Ref<GameNpc> create(const commonData::Npc& record);

    const commonData::Npc& info() const { return record_; }
    void setNameColor(Color3 color) { name_->setColor(color); }
    void clearTasks() { tasks_.clear(); }
    void addTask(int64_t questId) { tasks_.insert(questId); }
    void updateNPCStatus();                  // the mark, from the states of his quests
    taskData::Tasks getDisplayTasks() const; // those he can talk about
    bool isHit(Vec2 screenPoint) const;      // his box and as much above it
    bool isNamedAt(Vec2 screenPoint) const { return name_->holds(screenPoint); } // it may reach over a neighbour

    explicit GameNpc(const commonData::Npc& record);

  protected:
    void draw() override;

  private:
    void drawTaskState(int64_t state);

    commonData::Npc record_;
    std::set<int64_t> tasks_;
    Weak<Node> headIcon_;
    Weak<engine::SectionAnimation> mark_;
};
