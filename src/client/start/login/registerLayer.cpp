#include "client/start/login/registerLayer.h"

#include "client/start/login/accountForm.h"

void registerLayer::initAndPush() {
    engine::pushScene(makeAccountForm({
        .left = {"ui/register/backBg.png", "ui/register/clickBackBg.png", " ", commPopScene},
        .right = {"ui/register/submitBg.png", "ui/register/clickSubmitBg.png", " ", [] {}},
        .captionKeys = {"IDS_ACCOUNT_NAME", "IDS_INPUT_PASSWORD", "IDS_AGAIN_INPUT_PASSWORD"},
        .socialFooter = true,
    }));
}
