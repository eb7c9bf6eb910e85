// The right side of a team room for who has a team: its members, and what its leader or a member can do.
#pragma once

#include "base/lib/Common.h"
#include "client/journeys/groupsCopy/GroupsCopyData.h"

class TeamPanel : public Node {
  public:
    TeamPanel(const GroupsCopyData::TeamState& team, std::function<void()> onLeave);
    bool isLeader() const { return isLeader_; }
    bool isOwnReady() const { return isOwnReady_; } // a member who has said so

  private:
    void addRow(const GroupsCopyData::TeamMember& member, float y);
    void addControls(Node& frame, const GroupsCopyData::TeamMember& member);

    int64_t leader_;
    bool isLeader_;
    bool isOwnReady_ = false;
};
