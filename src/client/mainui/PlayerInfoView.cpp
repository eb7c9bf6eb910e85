#include "client/mainui/PlayerInfoView.h"

#include "client/unbuilt.h"

engine::Ref<PlayerInfoView> PlayerInfoView::create(engine::Node&, int64_t) {
    return unbuilt<engine::Ref<PlayerInfoView>>("PlayerInfoView.create");
}
void PlayerInfoView::updateShow() { unbuilt("PlayerInfoView.updateShow"); }
void PlayerInfoView::updateFightingNum(int64_t) { unbuilt("PlayerInfoView.updateFightingNum"); }
void PlayerInfoView::addNewhandBoult(int64_t) { unbuilt("PlayerInfoView.addNewhandBoult"); }
void PlayerInfoView::shapesShiftStop() { unbuilt("PlayerInfoView.shapesShiftStop"); }
