// What a tap tells: of an item and what can be done with it, of a reward, of a hero and his skill.
//
//     if (auto tip = packData::getGoodInfo(6150))
//         packAlert::showTip(*tip, *icon);                               beside what was tapped
//     packAlert::btnAlertFun(*tip, panel(), packAlert::getWordPos(cell)); gone with its owner, here a window's panel
//     packAlert::simpleAlert("500 Emas", panel(), point);
//
// One is open at a time, inside the screen. A tap beside it closes it and still reaches what lies there.
#pragma once

#include "base/lib/Common.h"
#include "client/items/model/tipContent.h"

struct BattleValues;

namespace packAlert {

// --- Items. A button closes the tip only where its function does. Points are on the screen.
void btnAlertFun(const packData::GoodTipData& tip, Node& owner, Vec2 point);
void btnAlertFun2(const packData::GoodTipData& offer, Node& owner, Vec2 point); // for an empty worn slot
void showTip(const packData::GoodTipData& tip, Node& tapped);
Vec2 getWordPos(const Node& cell); // where its tip begins: the middle

// --- Texts. An explanation closes also by a tap on it.
void simpleAlert(const std::string& text, Node& owner, Vec2 point, Color3 color = ccWHITE);
void explain(const std::string& text, Node& tapped, Vec2 corner = {}, Color3 color = TIP_PRICE);

void alertClose(); // any of them

// --- A sheet with all that a hero brings to a battle. A new one takes the place of the last.
void alertCharacterAttributeInfo(const BattleValues& hero);
void removeCharaterLayer();

} // namespace packAlert
