// The player's pets, as household.h has his items; each login starts them afresh.
#pragma once

#include "client/hero/pet/petData.h"
#include "localserver/answers/household.h"

namespace localserver {

using Pet = petData::PetRecord;

struct Stable {
    std::map<int64_t, Pet> pets;
    int64_t freeTrainings = 3;                 // that are left today
    int64_t charmsBought = 0, pillsBought = 0; // today

    const Pet* follower() const; // none when all rest
    int64_t power() const;       // that it adds to the team
};
inline Stable stable;
Reply petUpdate(const Pet& pet); // all of it
Reply followerOnMap();

} // namespace localserver
