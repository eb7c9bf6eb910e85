// A feature's entry in the city's menu, and its line among the reminders, show a state of the feature. When that has
// changed, it says so here; the city listens (Event_Entry).
#pragma once

#include <cstdint>

void entryChanged(int64_t id); // GEnum::EFunctionId, or MAIL_REMINDER

constexpr int64_t MAIL_REMINDER = 8888; // which no function stands for
