// The right side of a team room for who has no team: the open ones, and the form that makes another.
#pragma once

#include "base/lib/Common.h"
#include "client/journeys/groupsCopy/GroupsCopyData.h"

constexpr Size TEAM_SIDE{484, 552}; // of the room's right side

class TeamLists : public Node {
  public:
    TeamLists(int64_t instanceId, std::function<void()> onCreate);
    void show(const std::vector<GroupsCopyData::TeamListing>& teams);

  private:
    Ref<Node> rowOf(const GroupsCopyData::TeamListing& team, size_t place) const;

    int64_t instanceId_;
    Ref<Node> list_;
};

class TeamForm : public Node {
  public:
    TeamForm(int64_t instanceId, std::function<void()> onBack);
};
