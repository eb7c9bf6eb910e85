#include "client/gameNotice/noticeScene.h"

#include "base/unbuilt.h"

namespace noticeScene {

void getRollNotice(const std::string&) { unbuilt("noticeScene.getRollNotice"); }
void sendNoticeVersionPack(const std::string&) { unbuilt("noticeScene.sendNoticeVersionPack"); }
void openCalendar() { unbuilt("noticeScene.openCalendar"); }

} // namespace noticeScene
