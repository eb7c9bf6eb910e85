#include "client/backpack/packAlert.h"

#include "base/UiFrame/LButton.h"
#include "base/unbuilt.h"

namespace packAlert {

namespace {

Weak<Node> open;

}

void alertClose() {
    if (open)
        open->removeFromParent();
}

// Its name and its buttons so far.
void btnAlertFun(const packData::GoodTipData& tip, Node& parent, Vec2 point) {
    constexpr Size FRAME{252, 200};
    alertClose();
    auto frame = engine::NineSlice::create("ui/common/t.png", {20, 20, 24, 24}, FRAME);
    frame->put(engine::Label::create(tip.name), {FRAME.width / 2, 170});
    float y = 110;
    for (auto& button : tip.buttonTab) {
        auto made = LButton::create("ui/common/20_upSkin.png", {.caption = button.name});
        made->setTapHandler(button.clickFunction);
        frame->put(made, {(FRAME.width - made->width()) / 2, y});
        y -= 43;
    }
    open = &parent.put(frame, parent.fromScreen(point), {.anchor = {{0, 0.5F}}, .z = 65535});
}

void btnAlertFun2(const packData::GoodTipData& tip, Node& parent, Vec2 point) { btnAlertFun(tip, parent, point); }
Vec2 getWordPos(const gameItem& cell) { return cell.toScreen().apply({cell.width() / 2, cell.height() / 2}); }

void simpleAlert(const std::string&, Node&, float, float) { unbuilt("packAlert.simpleAlert"); }
void alertSkill(const std::string&, Node&) { unbuilt("packAlert.alertSkill"); }
void alertCharacterAttributeInfo(const BattleValues&) { unbuilt("packAlert.alertCharacterAttributeInfo"); }

} // namespace packAlert
