#include "client/offers/superValue/PlayerInfo.h"

#include "base/UiFrame/LAnimation.h"
#include "base/kit/modalWindow.h"
#include "base/staticData/characterTables.h"
#include "client/items/model/tipContent.h"

void PlayerInfo::createWindow(int64_t roleTemplateId) {
    constexpr Size WINDOW{640, 400};
    constexpr Vec2 FEET{130, 110}, SHEET{240, 190};
    constexpr float SHEET_WIDTH = 370;
    constexpr int64_t HERO = packData::EGoodType::Hero;
    auto window = ModalWindow::open({.size = WINDOW});
    window->panel().put(LAnimation::getNpc(commonData::getRoleImageID(roleTemplateId)), FEET);
    if (auto sheet = tipContent({.goodType = HERO, .goodId = roleTemplateId})) {
        sheet->setScale(std::min(1.0F, SHEET_WIDTH / sheet->width()));
        window->panel().put(sheet, SHEET, {.anchor = {{0, 0.5F}}});
    }
}
