// Whom a sweep beats, and how many rounds of it the traced quest still needs.
#pragma once

#include "client/journeys/instance/instanceData.h"

struct SweepTarget {
    std::string name;
    int64_t level = 0;
    int64_t number = 0; // beaten in each round
};
using SweepTargets = std::map<int64_t, SweepTarget>; // by monster

SweepTargets sweepTargetsOf(const instanceData::InstanceRecord& instance);
int64_t roundsAskedByQuest(const SweepTargets& targets); // 0: it asks for none of them
