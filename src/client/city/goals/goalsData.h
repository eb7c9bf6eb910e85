// Goals: the systems that open to the player one after the other, and the award for each one that has.
#pragma once

#include "base/lib/Common.h"
#include "base/staticData/challengeTables.h"

namespace goalsData {

enum class Status { NotOpen = 1, Proceed, Finish, Accepted }; // after the next one; the next; its award waits; taken

struct StatusLook {
    std::string name;
    Color3 color;
};
StatusLook lookOf(Status status);

struct Goal {
    const commonData::Goal* row = nullptr;
    Status status = Status::Proceed;
};
Status getGoalsStatus(int64_t systemId);
std::optional<Goal> current(); // what there is to do: an award to claim, else the next system; none at the very end

struct Panels {
    std::optional<Goal> left;  // the award that waits or was taken last; a beginner's next system
    std::optional<Goal> right; // the system after that
};
Panels panels();

bool accept(int64_t systemId); // its award has been granted; false when none was waiting

// Some awards bring VIP experience. The fourth and the last of them lift the player to another VIP level.
bool liftsVip(int64_t systemId);

} // namespace goalsData
