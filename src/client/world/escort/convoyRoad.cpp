/*
 * Shows convoys as buttons that move along a road with their progress, and opens a tip for a
 * tapped one. Events bring only a user id, and the convoy is looked up again through
 * escortConvoys::find whenever it is needed, so each use must allow for null. travellers_ holds
 * the buttons still under way; a convoy that is gone leaves it at once, while its button rolls to
 * the end and removes itself.
 */
#include "client/world/escort/convoyRoad.h"

#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/tip.h"
#include "base/ui/UiHyperLable.h"
#include "client/world/escort/escortData.h"
#include "client/world/escort/escortResource.h"
#include "client/world/escort/escortRobbery.h"

using escortConvoys::Convoy;

namespace {

constexpr float START = FSX(35), LENGTH = 800; // of the way, in the screen's units
constexpr int LANES = 11;
constexpr float LANE = 35, MIDDLE = DEFAULT_Map_H / 2;
constexpr int TIP_OWNER = 1; // a tip goes with this part of its convoy

// wayDone counts as a fraction: 0.25 stands 200 units after START, and 1 at the end of the way.
float placeOf(const Convoy& convoy) { return START + LENGTH * convoy.wayDone(); }

std::string nameOr(const std::string& name) { return name.empty() ? text("Common_null") : plain(name); }

std::string describe(const Convoy& convoy) {
    const auto loot = escortData::getLoot(convoy.object, convoy.level, playerInfo::getExpLevel());
    // An own convoy shows its stored last gold and prestige; another shows the loot, which also
    // depends on the player's level.
    const std::string reward = convoy.isOwn() ? format(text("Ring_husongTip6"), convoy.lastGold, convoy.lastPrestige)
                                              : format(text("Ring_husongTip3"), loot.gold, loot.prestige);
    std::string words = format(text("Ring_husongTip"), plain(convoy.name), convoy.level, nameOr(convoy.bangpai),
                               escortResource::gradeName(convoy.object), convoy.ljNum,
                               formatTime(convoy.secondsLeft(), "%02d:%02d:%02d"), nameOr(convoy.friendName), reward);
    if (convoy.isExhausted())
        words += "\n" + text("Ring_husongTip5");
    if (convoy.robbery > 0)
        words += "\n" + text("Ring_husongTip4");
    return words;
}

} // namespace

ConvoyRoad::ConvoyRoad() {
    escortConvoys::events().addEventListener(*this, escortConvoys::NewConvoy,
                                             [this](const EventData& convoy) { show(convoy.number()); });
    escortConvoys::events().addEventListener(*this, escortConvoys::ConvoyGone,
                                             [this](const EventData& convoy) { leave(convoy.number()); });
    // The delay comes first, so the first step is a second after the road is built.
    runAction(act::repeatForever(act::sequence(act::delay(1), act::call([this] { advance(); }))));
}

// One that has changed keeps its lane, and stays hidden.
void ConvoyRoad::show(int64_t userID) {
    // The convoy may be gone again by now. A second button for the same id would push the first
    // out of travellers_, and nothing would move it any more.
    if (const Convoy* convoy = escortConvoys::find(userID); convoy && !travellers_.contains(userID))
        add(*convoy);
}

void ConvoyRoad::add(const Convoy& convoy) {
    // The lanes run from 1 to 11 in turn: a count of 10 gives lane 11, and 11 gives lane 1.
    const int lane = ++added_ % LANES + 1;
    auto button = LButton::create(escortResource::roadPicture(convoy.object),
                                  {.down = escortResource::roadPicture(convoy.object, true)});
    // The id is captured and not the convoy, whose record may be gone by the time of the tap.
    button->setTapHandler([this, userID = convoy.userID] { openConvoyTip(userID); });
    button->addChild(Node::create(), 0, TIP_OWNER);
    // Each lane lies 35 units lower than the one before, and its higher z draws it in front.
    put(button, {placeOf(convoy), MIDDLE - static_cast<float>(lane) * LANE}, {.z = lane});
    travellers_[convoy.userID] = {button, convoy.object == escortData::WORST_GRADE};
}

void ConvoyRoad::leave(int64_t userID) {
    auto found = travellers_.find(userID);
    if (found == travellers_.end())
        return;
    // A copy of the reference, because erasing the entry ends the one inside it.
    const Ref<LButton> button = found->second.button;
    travellers_.erase(found);
    // The tip's owner goes first, so the tip does not stay with a button that is rolling out.
    button->removeChildByTag(TIP_OWNER);
    button->setEnabled(false);
    // A move begun by advance may still be running and would compete with the last one.
    button->stopAllActions();
    button->runAction(act::sequence(act::moveTo(1, {START + LENGTH, button->position().y}), act::remove()));
}

void ConvoyRoad::advance() {
    // Each move takes half a second and advance comes once a second, so one move is over before
    // the next begins. A convoy that is no longer found keeps its button where it is until leave
    // is called.
    for (auto& [userID, traveller] : travellers_)
        if (const Convoy* convoy = escortConvoys::find(userID))
            traveller.button->runAction(act::moveTo(0.5, {placeOf(*convoy), traveller.button->position().y}));
}

void ConvoyRoad::toggleLowestGrade() {
    hidesLowestGrade_ = !hidesLowestGrade_;
    // Buttons that are rolling out are no longer in travellers_ and stay as they are.
    for (auto& [userID, traveller] : travellers_)
        if (traveller.isOfLowestGrade)
            traveller.button->setVisible(!hidesLowestGrade_);
}

void ConvoyRoad::openConvoyTip(int64_t userID) {
    constexpr float GAP = 16;
    const Convoy* convoy = escortConvoys::find(userID);
    if (!convoy || convoy->secondsLeft() == 0)
        return;
    // The entry must exist: leave disables the button in the same call that erases it.
    LButton& tapped = *travellers_.at(userID).button;

    auto content = Node::create();
    // Appends a button at the right end of the row and widens the content by it and a gap. Two
    // buttons of 100 stand at 0 and 116 and leave a width of 232.
    auto button = [&](const std::string& caption, std::function<void()> act) {
        auto made = LButton::create("ui/common/tongyong_upSkin.png",
                                    {.down = "ui/common/tongyong_downSkin.png", .caption = caption});
        made->setTapHandler([act = std::move(act)] {
            closeTip();
            if (act)
                act();
        });
        content->put(made, {content->width(), 0});
        content->setContentSize(content->width() + made->width() + GAP, made->height());
    };
    if (!convoy->isExhausted())
        button(text("Ring_lanjiestr"), [userID] { escortRobbery::rob(userID); });
    // The empty function makes this button only close the tip.
    button(text("Ring_cancel"), {});
    auto words = HyperLable::create(describe(*convoy));
    content->put(words, {0, content->height() + GAP});
    // The gap after the last button is taken off, so 232 becomes 216, unless the words are wider.
    // With buttons 40 high and words 60 high, the words stand at 56 and the height is 116.
    content->setContentSize(std::max(content->width() - GAP, words->width()),
                            content->height() + GAP + words->height());

    // A button whose centre is in the left half of the screen gets its tip on the right, starting
    // from its right edge; otherwise the tip starts from the left edge.
    const bool isRight = tapped.boxOnScreen().x + tapped.boxOnScreen().width / 2 <= winSize.width / 2;
    openTip(content, {.point = tapped.toScreen().apply({isRight ? tapped.width() : 0, tapped.height()}),
                      .isRight = isRight,
                      .holdsTaps = true,
                      .owner = tapped.childByTag(TIP_OWNER)});
}
