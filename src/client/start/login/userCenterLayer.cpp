#include "client/start/login/userCenterLayer.h"

#include "client/start/login/accountForm.h"

void userCenterLayer::pushScene() {
    engine::pushScene(makeAccountForm({
        .left = {"ui/register/btnBg.png", "ui/register/btnClickBg.png", "关闭", commPopScene},
        .right = {"ui/register/btnBg.png", "ui/register/btnClickBg.png", "退出", commPopScene},
        .captionKeys = {"IDS_CHANGE_ACCOUNT", "IDS_ALERT_PASSWORD", "IDS_ACCOUNT_SAFETY"},
    }));
}
