#include "client/city/gameNotice/noticeEnterDlg.h"

#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/lib/libAnimation.h"
#include "client/city/gameNotice/noticeScene.h"

namespace noticeEnterDlg {

namespace {

constexpr int BLINK_TAG = 1;

Weak<LButton> button;

void showIfOpen() {
    if (button)
        button->setVisible(newFunction::judgePlayerFunction(GEnum::EFunctionId::SignInSysID));
}
const Hears functions(playerInfo::events(), Event::Event_NewFunction, showIfOpen);

} // namespace

void createPopupSubnav(engine::Scene& scene) {
    auto created = LButton::create("ui/gameNotice/signIn_upSkin.png", "ui/gameNotice/signIn_downSkin.png");
    created->setScale(FS());
    created->setTouchPriority(-127);
    created->setTapHandler(noticeScene::openCalendar);
    scene.put(created, {FSX(5) * FS(), FSY(156) * FS()}, {.anchor = {{0, 0}}, .z = 1});
    button = created;
    showIfOpen();
    refreshBlink();
    created->runAction(act::repeatForever(act::sequence(act::delay(1), act::call(refreshBlink)))); // a new day begins
}

void refreshBlink() {
    if (!button)
        return;
    const bool blinks = button->childByTag(BLINK_TAG) != nullptr, isSigned = noticeScene::isTodaySigned();
    if (blinks && isSigned)
        button->removeChildByTag(BLINK_TAG);
    if (!blinks && !isSigned)
        button->put(libAnimation::createEffect2("effect2", 8888), {button->width() / 2, button->height() / 2},
                    {.z = 5, .tag = BLINK_TAG});
}

engine::Vec2 place() { return button ? button->toScreen().apply({button->width() / 2, button->height() / 2}) : Vec2{}; }

} // namespace noticeEnterDlg
