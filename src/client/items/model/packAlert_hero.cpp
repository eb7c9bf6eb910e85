// The sheet with a hero's battle values.
#include "base/kit/modalWindow.h"
#include "client/items/model/battleValues.h"
#include "client/items/model/heroSheet.h"
#include "client/items/model/packAlert.h"
#include "client/items/model/packData.h"

namespace packAlert {

namespace {
Weak<ModalWindow> sheet;
}

void alertCharacterAttributeInfo(const BattleValues& hero) {
    removeCharaterLayer();
    auto opened = ModalWindow::open(
        {.centre = {15, 15, 417, 273}, .size = HERO_SHEET, .closeImage = "ui/common/smallClose_downSkip.png"});
    const auto own = packData::getRole(hero.roleId);
    fillHeroSheet(opened->panel(), hero, own ? own->sx.back().skillId : 0);
    sheet = opened;
}

void removeCharaterLayer() {
    if (sheet)
        sheet->close();
}

} // namespace packAlert
