// Notice strips and the sign-in calendar.
#pragma once

#include <string>

namespace noticeScene {

void getRollNotice(const std::string& text);
void sendNoticeVersionPack(const std::string& version);
void openCalendar();

} // namespace noticeScene
