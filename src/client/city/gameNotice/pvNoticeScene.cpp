#include "client/city/gameNotice/pvNoticeScene.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LCheckBox.h"
#include "base/common/Record.h"
#include "base/common/ServerTime.h"
#include "base/globals.h"
#include "base/lib/javaInterface.h"
#include "client/offers/vip/noticeWindow.h"
#include "native/settings.h"

namespace pvNoticeScene {

namespace {

constexpr const char* SEEN_ENOUGH = "GameNoticetime"; // of Record: on which day

std::string today() { return ServerTime::dateFormat("%Y%m%d"); }

void openPage() { javaInterface::callBqmCustomerService(native::settings::text("communityUrl").value_or("")); }

} // namespace

void createScene() {
    auto enough = LCheckBox::create(text("gameNoticetab"));
    enough->setFontSize(FSX(12));
    enough->setSelected(false);
    enough->setColor(ccC_020);
    auto window = noticeWindow([enough = enough.get()] {
        if (!enough->isSelected())
            return;
        Record::setString(SEEN_ENOUGH, today());
        Record::flush();
    });
    const Size frame = window->panel().contentSize();
    auto picture = LButton::create("ui/gameNotice/community.png");
    picture->setTapHandler(openPage);
    window->panel().put(picture, {frame.width / 2, frame.height / 2 + 60}, {.anchor = {{0.5F, 0.5F}}});
    window->panel().put(enough, {frame.width / 2, 120});
    window->show();
}

bool isDue() { return Record::getString(SEEN_ENOUGH) != today(); }

} // namespace pvNoticeScene
