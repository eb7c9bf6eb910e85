#include "client/hero/stunt/stuntLayer.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LShowInformationDlg.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/readWhile.h"
#include "base/kit/tip.h"
#include "base/lib/ControlHelper.h"
#include "base/net/NetPacketID.h"
#include "base/net/ReceiveNoticePack.h"
#include "base/net/sendOnce.h"
#include "base/staticData/itemTables.h"
#include "base/ui/UiHyperLable.h"
#include "client/hero/stunt/StuntRequestHandler.h"
#include "client/hero/stunt/packetIds.h"
#include "client/hero/stunt/sPackData.h"
#include "client/hero/stunt/stuntData.h"

#include <cmath>

using namespace NetPacketID;

namespace stuntLayer {

namespace {

// The background is wider than some screens: what every one shows ends here.
constexpr float RIGHT = 1195;

class StuntWindow : public LBaseDlg {
  public:
    StuntWindow();
    void update();

  private:
    void addFooter();
    void showSoul();
    void stuntItemTag();                   // a button for each school so far
    void stuntNineGridItem(int64_t shown); // a school's points
    void addOffer(int64_t point, Node& button);
    void activateSkillIcon(int64_t shown);

    Ref<HyperLable> bloodDebt_ = HyperLable::create("");
    Ref<Node> schools_ = Node::create(), points_ = Node::create();
};

Weak<engine::Scene> scene;
Weak<StuntWindow> window;

constexpr Vec2 MIDDLE{FSX(384), FSY(172)}; // of the points

Vec2 placeOf(int64_t point) {
    constexpr float RADIUS = FSX(100), STEP = 36 * 3.14F / 180, START = 11;
    const float angle = static_cast<float>(point) * STEP + START;
    return {MIDDLE.x - RADIUS * std::cos(angle), MIDDLE.y + RADIUS * std::sin(angle)};
}

std::string gainOf(const commonData::SchoolLevel& point) {
    const auto* property = commonData::getPlayerProperty(point.Property);
    return (property ? property->name : "") + "+" + std::to_string(point.Val);
}

int64_t levelFor(int64_t school) {
    const auto* row = commonData::getSchoolSkill(school);
    return row ? row->ExpLevel : 0;
}

void take(int64_t point, int64_t level, int64_t cost) {
    closeTip();
    if (playerInfo::getExpLevel() < level)
        showMessage(text("Common_tipExpLevelNoEnough"));
    else if (playerInfo::getPIWuHun() < cost)
        showMessage(text("Skill_notEnoughSoul"));
    else
        sendOnce(kStuntUpgradePacket, [=] { StuntRequestHandler::SendAddStuntPacket(point); });
}

// --- The window

StuntWindow::StuntWindow()
    : LBaseDlg("ui/stunt/stunt_background.png") {
    constexpr Vec2 HERO{335, 22};
    auto hero =
        engine::Sprite::create("ui/stunt/arenaBG" + std::to_string(playerInfo::getPlayerTempID()) + "_background.png");
    bgSprite().put(hero, HERO, {.anchor = {{0.5F, 0}}});
    bgSprite().put(engine::Sprite::create("ui/stunt/runes.png"), MIDDLE);
    bgSprite().addChild(schools_);
    bgSprite().addChild(points_);
    addFooter();
    stuntItemTag();
    stuntNineGridItem(stuntData::getSchoolID());
}

void StuntWindow::addFooter() {
    constexpr float MARGIN = 14;
    auto foot = engine::Sprite::create("ui/stunt/footBg.png");
    bgSprite().put(foot, {bgSprite().width() / 2, 0}, {.anchor = {{0.5F, 0}}});
    foot->addChild(bloodDebt_);
    showSoul();
    auto back = LButton::create("ui/stunt/btnBack_upSkin.png", "ui/stunt/btnBack_downSkin.png");
    back->setTapHandler(endToClose);
    bgSprite().put(back, {RIGHT - back->width() - MARGIN, MARGIN}, {.z = 1});
}

void StuntWindow::showSoul() {
    bloodDebt_->setText(format(text("Skill_curSoul"), playerInfo::getPIWuHun()));
    const Node& foot = *bloodDebt_->parent();
    bloodDebt_->setPosition((foot.width() - bloodDebt_->width()) / 2, (foot.height() - bloodDebt_->height()) / 2);
}

void StuntWindow::update() {
    showSoul();
    stuntItemTag();
    stuntNineGridItem(stuntData::getSchoolID());
}

// --- Schools

void StuntWindow::stuntItemTag() {
    constexpr float STEP = FSX(43), Y = 690, BEND = 14;
    constexpr uint8_t DIMMED = 180;
    schools_->removeAllChildren();
    for (int64_t school = 1; school <= stuntData::getSchoolID(); ++school) {
        auto button = engine::MenuItem::ofPictures("stuntb/" + std::to_string(school) + ".png");
        button->onTap([this, school] {
            stuntNineGridItem(school);
            if (const auto* skill = stuntData::skillOf(school))
                showInformationDlg(skill->Name + "\n" + skill->Description);
        });
        button->normal()->setOpacity(stuntData::isComplete(school) ? 255 : DIMMED);
        const auto fromMiddle = static_cast<float>(school - (stuntData::LAST_SCHOOL + 1) / 2);
        schools_->put(button, {bgSprite().width() / 2 + fromMiddle * STEP, Y - BEND * fromMiddle * fromMiddle});
    }
}

// --- The points of one

void StuntWindow::stuntNineGridItem(int64_t shown) {
    closeTip();
    points_->removeAllChildren();
    for (int64_t point = 1; point <= stuntData::POINTS; ++point) {
        auto button = engine::MenuItem::ofPictures("ui/stunt/grid.png");
        const bool isOffered = shown == stuntData::getSchoolID() && point == stuntData::getWuHunLevel() + 1;
        button->setEnabled(isOffered);
        points_->put(button, placeOf(point));
        if (isOffered)
            addOffer(point, *button);
    }
    activateSkillIcon(shown);
}

void StuntWindow::addOffer(int64_t point, Node& button) {
    constexpr Color3 GAIN{1, 251, 252}, LACK{255, 96, 80}; // a red that can be read on the dark sky
    constexpr float ASIDE = 42, LINE = 16, MARGIN = 12, LIFT = 22;
    constexpr int64_t LAST_LEFT = 4, TOP = 5;
    const int64_t school = stuntData::getSchoolID(), level = levelFor(school);
    const auto* row = stuntData::pointOf(school, point);
    if (!row)
        return;
    static_cast<engine::MenuItem&>(button).onTap([point, level, cost = row->Cost] { take(point, level, cost); });

    const bool isLeft = point <= LAST_LEFT;
    const float lift = point == TOP ? LIFT : 0; // over the next point
    auto say = [&](const std::string& words, Color3 color, float y) {
        auto label = engine::Label::create(words, {.size = FONT_SM_SIZE, .outline = ccBLACK, .outlineWidth = 1});
        label->setColor(color);
        if (!isLeft)
            label->setScale(std::min(1.0F, (RIGHT - MARGIN - button.position().x - ASIDE) / label->width()));
        points_->put(label, button.position() + Vec2{isLeft ? -ASIDE : ASIDE, y + lift},
                     {.anchor = {{isLeft ? 1.0F : 0.0F, 0.5F}}, .z = 2});
    };
    say(gainOf(*row), GAIN, LINE);
    if (playerInfo::getExpLevel() < level)
        say(format(text("Skill_notEnoughExpLevel"), level), LACK, -LINE);
    else
        say(format(text("Skill_SoulNeed"), row->Cost), playerInfo::getPIWuHun() < row->Cost ? LACK : ccGREEN, -LINE);
}

void StuntWindow::activateSkillIcon(int64_t shown) {
    constexpr float WITHIN = 0.8F; // the round cell
    const int64_t taken = stuntData::isComplete(shown) ? stuntData::POINTS : stuntData::getWuHunLevel();
    for (int64_t point = 1; point <= taken; ++point) {
        auto icon = engine::MenuItem::ofPictures("stunts/" + std::to_string(shown) + ".png");
        icon->onTap([shown, point, icon = icon.get()] {
            if (const auto* row = stuntData::pointOf(shown, point))
                openTip("", gainOf(*row), *icon, {.isOver = true});
        });
        icon->setScale(WITHIN);
        points_->put(icon, placeOf(point), {.z = 1});
    }
}

} // namespace

// --- Open and closed

void pushScene() {
    if (scene)
        return;
    auto opened = engine::Scene::create();
    scene = opened;
    auto dialog = engine::make<StuntWindow>();
    window = dialog;
    opened->addChild(dialog);
    ControlHelper::addPopFunc(*dialog, endToClose);
    readWhile(*dialog, kStuntUpgradePacket, sPackData::ascensionStunt);
    for (int64_t news : {kStuntCurInfoPacket, NetPacketID::kUpdatePlayerSoulID}) // they may come after the answer
        readWhile(*dialog, news, [](BuffPacket&) { update(); });
    readWhile(*dialog, kStuntActivationPacket, ReceiveNoticePack::stuntNotice);
    engine::pushScene(opened);
}

void endToClose() {
    if (scene && engine::runningScene() == scene.get())
        engine::popScene();
}

void update() {
    if (window)
        window->update();
}

} // namespace stuntLayer
