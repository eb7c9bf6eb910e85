#include "client/city/navigation/LeftRemind.h"

#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/FunctionConfig.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/common/newFunction.h"
#include "base/common/newhandGuide.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/entryChanged.h"
#include "base/lib/libAnimation.h"
#include "base/staticData/commonData.h"
#include "base/ui/UiHyperLable.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/city/navigation/MenuReceiveRewards.h"
#include "client/city/newhand/guideAnchors.h"
#include "client/city/signPics/WorldEvent.h"
#include "client/contests/altar/altarData.h"
#include "client/contests/altar/altarWindow.h"
#include "client/hero/thaumaturgy/thaumaturgyData.h"
#include "client/hero/thaumaturgy/thaumaturgyLayer.h"
#include "client/items/equip/equipStrengthenLayer.h"
#include "client/items/equip/refineTab.h"
#include "client/items/model/packData.h"
#include "client/luck/question/QuestionDlg.h"
#include "client/offers/noviceCard/noviceCardDlg.h"
#include "client/people/email/emailData.h"
#include "client/people/email/emailScene.h"

#include <optional>

namespace LeftRemind {

namespace {

using namespace GEnum::EFunctionId;
namespace limits = GEnum::EFunctionConfig;

constexpr int64_t GIFT_CODE = 8889, SECOND_GIFT_CODE = 8890;
constexpr int BLINK_TAG = 1, GUIDE_ANCHOR = 11, TOUCH = -127;
constexpr Size ROW{500, 72};

// --- The rows. Each says its text while it applies, else nothing.

using Text = std::optional<std::string>;

bool isUnlocked(int64_t id) { return newFunction::judgePlayerFunction(id); }

// The next refine level is within the hero's own and within the player's gold.
bool isRefinable(const GoodRecord& piece, const PartnerRecord& hero) {
    const auto* kind = commonData::getEquimentInfo(piece.wuPingTempleId);
    int64_t next = piece.refiningLevel + 1;
    auto cost = kind ? commonData::getEquipedRefineCost(*kind, next) : std::nullopt;
    return cost && *cost <= playerInfo::getCopperCoin() && next <= hero.expLevel;
}

struct WornPiece {
    int64_t heroId, itemId;
};

// The first one of the line-up that the player can refine.
std::optional<WornPiece> refinable() {
    const auto& worn = playerInfo::getRoleEquipmentList();
    for (auto& [heroId, hero] : playerInfo::getMainCharacter()) {
        if (!worn || !worn->contains(heroId) || !hero.isInGroup)
            continue;
        for (auto& [itemId, piece] : worn->at(heroId))
            if (isRefinable(piece, hero))
                return WornPiece{heroId, itemId};
    }
    return std::nullopt;
}

Text refine() { return isUnlocked(IntensifyID_3) && refinable() ? Text(text("DailyActivity_Refine")) : std::nullopt; }
Text talent() {
    return isUnlocked(DowerID_6) && thaumaturgyData::getTalentCanUpgradeStatus() ? Text(text("DailyActivity_Talent"))
                                                                                 : std::nullopt;
}
Text questions() {
    if (!isUnlocked(CinderellaID_27))
        return std::nullopt;
    int64_t used = std::max<int64_t>(0, FunctionConfig::getHandUsedCount(limits::Test));
    int64_t left = std::max<int64_t>(0, FunctionConfig::getRemainCount(limits::Test));
    return format(text("DailyActivity_Question"), used, used + left);
}
Text arena() {
    int64_t left = FunctionConfig::getRemainCount(limits::ArenaChallenge);
    return isUnlocked(ArenaID_12) && left > 0 ? Text(format(text("DailyActivity_Arena"), left)) : std::nullopt;
}
Text altar() {
    if (!isUnlocked(AltarID_15))
        return std::nullopt;
    int64_t busy = altarData::getSummonedOrCoolDownPillarsNum(), opened = altarData::getOpenedPillarsNum();
    std::string value = format(text("DailyActivity_Altar_Value"), busy, opened);
    return text("DailyActivity_Altar") + (busy < opened ? "<font color='#FFC600'>" + value + "</font>" : value);
}
Text mail() {
    auto summary = emailData::getSummaryData();
    if (summary.count <= 0)
        return std::nullopt;
    return summary.unReadCount > 0 ? format(text("Email_unread"), summary.unReadCount)
                                   : format(text("Email_read"), summary.count);
}
Text giftCode(const char* key) {
    return parentStoreIs({"DOV"}) || (parentStoreIs({"P-Vesk"}) && isIos()) ? std::nullopt : Text(text(key));
}

void answerQuestions() {
    if (FunctionConfig::getRemainCount(limits::Test) == 0)
        return showMessage(text("PRACTICE_REMAIN_COUNT_EQUAL_TO_ZERO"));
    if (FunctionConfig::getRemainCD(limits::Test) == 0) {
        removeMenuLayer();
        QuestionDlg::openQuestionDlg();
    }
}

template <auto Open>
void leaveFor() {
    removeMenuLayer();
    Open();
}

void refineIt() {
    const auto piece = refinable(); // none once the gold has gone
    if (piece)
        packData::setCurrentRoleId(piece->heroId);
    leaveFor<equipStrengthenLayer::pushScene>();
    if (piece)
        refineTab::choose(piece->itemId);
}

struct Row {
    int64_t id;
    const char* icon;
    Text (*text)();
    void (*open)();
};

const Row rows[] = {
    // by id
    {IntensifyID_3, "intensify", refine, refineIt},
    {DowerID_6, "dower", talent, leaveFor<thaumaturgyLayer::pushScene>},
    {ArenaID_12, "arena", arena, leaveFor<WorldEvent::entLink10>},
    {AltarID_15, "altar", altar, leaveFor<altarWindow::showAltarWindow>},
    {CinderellaID_27, "cinderella", questions, answerQuestions},
    {MAIL_REMINDER, "email", mail, leaveFor<emailScene::requestScene>},
    {GIFT_CODE, "cdkey", [] { return giftCode("Gift_TITLE"); },
     [] {
         removeMenuLayer();
         noviceCardDlg::openNoviceScene(GIFT_CODE);
     }},
    {SECOND_GIFT_CODE, "cdkey1", [] { return giftCode("Gift_TITLE2"); },
     [] {
         removeMenuLayer();
         noviceCardDlg::openNoviceScene(SECOND_GIFT_CODE);
     }},
};

bool anyApplies() {
    return std::any_of(std::begin(rows), std::end(rows), [](const Row& row) { return row.text().has_value(); });
}

// --- The button

Weak<LButton> button;
Weak<Node> list;
bool inCity = false;

void refreshBlink() {
    if (!button)
        return;
    button->removeChildByTag(BLINK_TAG);
    if (list || emailData::getSummaryData().unReadCount <= 0)
        return;
    auto blink = libAnimation::create("effect2", 8888);
    blink->setPosition(button->width() / 2, 42);
    button->addChild(blink, 5, BLINK_TAG);
}

void onButton() {
    ScenePlayerManager::stopMoving();
    MenuReceiveRewards::removeAwardLayer();
    list ? removeMenuLayer() : createMenu();
}

void createButton() {
    if (button || !engine::runningScene())
        return;
    constexpr const char* PICTURE = "ui/leftsidebar/leftList_upSkin.png";
    auto created = LButton::create(PICTURE);
    auto mirrored = engine::Sprite::create(PICTURE); // while the list is open
    mirrored->setFlippedX(true);
    created->setSelected(mirrored);
    created->setAnchor(0, 0);
    created->setScale(FS());
    created->setPosition(FSX(5) * FS(), FSY(196) * FS());
    created->setTouchPriority(TOUCH);
    created->setTapHandler(onButton);
    engine::runningScene()->addChild(created, 1);
    newhandGuide::setGuideItem(GUIDE_ANCHOR, created.get());
    button = created;
    refreshBlink();
}

// All rows are looked at, so that one that stops applying does not take the button from the others.
const Hears entries(playerInfo::events(), Event::Event_Entry, [](const EventData& id) {
    if (!inCity || std::ranges::find(rows, id.number(), &Row::id) == std::end(rows))
        return;
    if (anyApplies())
        createButton();
    else
        removeAll();
    refreshBlink();
});

// --- The list

// The text of a row, or the countdown that stands in for it.
Ref<Node> contentOf(const Row& row, const std::string& said) {
    if (row.id == CinderellaID_27 && FunctionConfig::getRemainCount(limits::Test) != 0)
        if (auto cooling = QuestionDlg::coolingTimesLabel(updateCinderella)) {
            auto line = HyperLable::create(text("DailyActivity_QuestionCooling"));
            cooling->setPosition(line->width() + 8, 0);
            line->addChild(cooling);
            return line;
        }
    if (row.id == ArenaID_12 && FunctionConfig::getRemainCD(limits::ArenaChallenge) != 0) {
        auto line = HyperLable::create(text("DailyActivity_ArenaCooling"));
        auto panel = FunctionConfig::regCDPanel(limits::ArenaChallenge, text("Arena_alterCD"),
                                                [](int64_t) { updateCinderella(); });
        if (panel) {
            panel->setPosition(line->width() + 8, 0);
            panel->speedUpButton()->setX(100);
            line->addChild(panel);
        }
        return line;
    }
    return HyperLable::create(said);
}

Ref<Node> createRow(const Row& row, const std::string& said) {
    auto item = Node::create();
    item->setContentSize(ROW);
    auto back = LButton::create("ui/leftsidebar/btn_upSkin.png", "ui/leftsidebar/btn_downSkin.png");
    back->setAnchor(0, 0);
    back->setScaleX(1.7F);
    back->setScaleY(1.33F);
    back->setTapHandler([&row] {
        MenuBottom::dropGuideArrow(row.id);
        row.open();
    });
    back->setTag(static_cast<int>(row.id));
    item->addChild(back);
    auto icon = engine::Sprite::create(std::string("ui/leftsidebar/") + row.icon + ".png");
    icon->setAnchor(0, 0.5F);
    icon->setPosition(10, ROW.height / 2);
    item->addChild(icon, 1);
    auto content = contentOf(row, said);
    content->setAnchor(0, 0.5F);
    content->setPosition(icon->width() + 22, ROW.height / 2);
    item->addChild(content, 1);
    if (row.id == AltarID_15 && newhandGuide::getNewhandValue(AltarID_15) == 1) {
        auto arrow = libAnimation::createGuideBoult(true);
        arrow->setPosition(450, 10);
        item->addChild(arrow, 2);
        newhandGuide::setNewhandTab(AltarID_15, 2);
    }
    return item;
}

} // namespace

void createMenu() {
    std::vector<Ref<Node>> items;
    for (const Row& row : rows)
        if (Text said = row.text())
            items.push_back(createRow(row, *said));
    auto mask = engine::Layer::create(); // a touch beside the list closes it
    mask->setModal(true);
    mask->setTouchHandler([](const engine::Touch& touch) {
        if (touch.phase == engine::Touch::Began)
            removeMenuLayer();
        return true;
    });
    button->parent()->addChild(mask, 65535); // a battle may have begun since it was opened
    list = mask;

    Size size{ROW.width, static_cast<float>(items.size()) * ROW.height + 45};
    auto box = engine::NineSlice::create("ui/common/alert_background.png", {20, 20, 407, 263}, size);
    box->setAnchor(0, 0);
    box->setScale(FS());
    float top = std::max(FSY(280), size.height) * FS();
    box->setPosition(button->position().x + (button->width() - 14) * FS(), top - size.height * FS());
    // Touches on the box are its own.
    box->setTouchHandler([box = box.get()](const engine::Touch& touch) { return box->holds(touch.point); },
                         {.priority = -1});
    mask->addChild(box);
    auto inner = engine::NineSlice::create("ui/common/sudoku2.png", {10, 10, 212, 243}, {476, size.height - 24});
    inner->setPosition(size.width / 2, size.height / 2);
    box->addChild(inner);
    float y = size.height - 22.5F;
    for (auto& item : items) {
        y -= ROW.height;
        item->setPosition(FSX(9), y);
        box->addChild(item, 1);
    }
    button->selected();
    refreshBlink();
}

void removeMenuLayer() {
    if (!list)
        return;
    std::exchange(list, nullptr)->removeFromParent(); // the touch that closes it still holds it
    FunctionConfig::unregCDPanel(limits::Test);
    FunctionConfig::unregCDPanel(limits::ArenaChallenge);
    if (button)
        button->unselected();
    refreshBlink();
}

void setIsEnterMainScene(bool entered) { inCity = entered; }
bool getIsEnterMainScene() { return inCity; }

void isShowButton() {
    if (!inCity || !playerInfo::getRoleEquipmentList())
        return;
    anyApplies() ? createButton() : removeAll();
    refreshBlink(); // there may have been mail in a battle
}

void updateCinderella() {
    if (!list)
        return;
    removeMenuLayer();
    createMenu();
}

void removeAll() {
    removeMenuLayer();
    if (button)
        std::exchange(button, nullptr)->removeFromParent();
}

} // namespace LeftRemind
