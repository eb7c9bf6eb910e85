#include "client/navigation/MenuBottom.h"

#include "client/unbuilt.h"

namespace MenuBottom {

Ref<Node> createLayer(engine::Scene&) { return unbuilt<Ref<Node>>("MenuBottom.createLayer"); }
bool touchBegan(Vec2) { return unbuilt<bool>("MenuBottom.touchBegan"); }
void rebuildMenuLayerTopPage(bool) { unbuilt("MenuBottom.rebuildMenuLayerTopPage"); }
void rebuildMenuList() { unbuilt("MenuBottom.rebuildMenuList"); }
void releaseResource() { unbuilt("MenuBottom.releaseResource"); }
void removeReceiveRewardMenu() { unbuilt("MenuBottom.removeReceiveRewardMenu"); }
void removeOnLineTiLiMenu() { unbuilt("MenuBottom.removeOnLineTiLiMenu"); }
void runGuideConfig() { unbuilt("MenuBottom.runGuideConfig"); }
void runHelperLabel() { unbuilt("MenuBottom.runHelperLabel"); }
void addNewHandBoult() { unbuilt("MenuBottom.addNewHandBoult"); }
void addBlinkEffectToMenuItem(int64_t) { unbuilt("MenuBottom.addBlinkEffectToMenuItem"); }
void removeBlinkEffectFromMenuItem(int64_t) { unbuilt("MenuBottom.removeBlinkEffectFromMenuItem"); }
void updateMineEffect(bool) { unbuilt("MenuBottom.updateMineEffect"); }
void dealHideBtnEffect() { unbuilt("MenuBottom.dealHideBtnEffect"); }
Node* getMenuItemByID(int64_t) { return unbuilt<Node*>("MenuBottom.getMenuItemByID"); }
Node* hideButton() { return unbuilt<Node*>("MenuBottom.hideButton"); }

} // namespace MenuBottom
