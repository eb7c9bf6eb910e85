#include "client/guilds/crossServerGVG/enemyMember.h"

#include "base/UiFrame/LButton.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/kit/tip.h"
#include "base/staticData/commonData.h"
#include "engine/progressFill.h"

namespace {

using guildGVGWarScene::Fighter;
using guildGVGWarScene::Target;

constexpr int64_t STARS = 3;

std::string headOf(int64_t image) { return "headIco/" + std::to_string(image) + ".png"; }
std::string nameOf(const Target& target) { return target.sName + "," + target.pName; }
std::string levelOf(const Target& target) { return format(text("GuildGVG_RoleLevel_Label"), target.pLevel); }

// A hero of his team, with what is left of his health.
Ref<Node> fighterOf(const Fighter& fighter) {
    constexpr float HEAD_Y = 62, BAR_Y = 10;
    auto all = Node::create();
    const auto* role = commonData::getRoleInfo(fighter.pID);
    auto head = engine::Sprite::create(headOf(role ? role->headImageId : fighter.pID));
    head->setScale(0.7F);
    all->put(head, {0, HEAD_Y});
    auto bar = engine::Sprite::create("ui/battle/bgBar.png");
    bar->setScale(0.5F);
    auto health = engine::ProgressFill::create("ui/battle/barRed.png");
    if (fighter.totalVolume > 0)
        health->setPercent(100 * static_cast<float>(fighter.remainingBlood) / static_cast<float>(fighter.totalVolume));
    bar->put(health, {bar->width() / 2, bar->height() / 2}, {.anchor = {{0.5F, 0.5F}}});
    all->put(bar, {0, BAR_Y});
    return all;
}

void openMember(const Target& target, Node& tapped, const std::function<void()>& challenge) {
    constexpr float WIDTH = 500, FIGHTER = 130, LINE = 28, TEAM_Y = 2 * LINE + 8, TEAM_HEIGHT = 104;
    auto content = Node::create();
    content->setContentSize(WIDTH, TEAM_Y + (target.pData.empty() ? 0 : TEAM_HEIGHT));
    const float apart = std::min(FIGHTER, WIDTH / static_cast<float>(std::max<size_t>(1, target.pData.size())));
    float x = apart / 2;
    for (const Fighter& fighter : target.pData) {
        content->put(fighterOf(fighter), {x, TEAM_Y}).setScale(apart / FIGHTER);
        x += apart;
    }
    putLine(*content, nameOf(target) + "  " + levelOf(target), {0, 1.5F * LINE}, WIDTH, FONT_SMM_SIZE, ccLYELLOW,
            {0, 0.5F});
    putLine(*content, text("IDS_COMBAT_EFFECTIVENESS") + std::to_string(target.fightingCapacity), {0, LINE / 2},
            WIDTH / 2, FONT_SMM_SIZE, ccWHITE, {0, 0.5F});
    putLine(*content, text("GuildGVG_ResidueStar_Label") + std::to_string(target.starNum), {WIDTH / 2, LINE / 2},
            WIDTH / 2, FONT_SMM_SIZE, ccWHITE, {0, 0.5F});

    auto button = LButton::create("ui/common/advance_upSkin.png", "ui/common/advance_downSkin.png",
                                  "ui/common/advance_disabledSkin.png", text("Helper_chanllange"));
    button->setEnabled(target.starNum > 0);
    button->setTapHandler(challenge);
    openTip(content, {.point = tapped.toScreen().apply({tapped.width() / 2, 0}),
                      .frame = "ui/common/sudoku5.png",
                      .button = button,
                      .holdsTaps = true,
                      .owner = &tapped});
}

} // namespace

Ref<Node> enemyMember(const Target& target, std::function<void()> challenge) {
    constexpr float STAR_APART = 40, STARS_Y = 126, NAME_Y = -12, LEVEL_Y = -34, WIDTH = 150;
    auto all = Node::create();
    auto head = LButton::create(headOf(target.roleTempleID));
    head->setTapHandler(
        [&target, challenge = std::move(challenge)](LButton& head) { openMember(target, head, challenge); });
    all->put(head, {-head->width() / 2, 0});
    for (int64_t i = 1; i <= STARS; ++i) {
        auto star = engine::Sprite::create(i <= target.starNum ? "ui/bombWindow/star.png" : "ui/bombWindow/bgStar.png");
        star->setScale(0.4F);
        all->put(star, {static_cast<float>(i - 2) * STAR_APART, STARS_Y});
    }
    const engine::TextStyle thinlyEdged{.size = FONT_SMMM_SIZE, .outline = ccBLACK, .outlineWidth = 1};
    putLine(*all, nameOf(target), {0, NAME_Y}, WIDTH, FONT_SMMM_SIZE).setStyle(thinlyEdged);
    putLine(*all, levelOf(target), {0, LEVEL_Y}, WIDTH, FONT_SMMM_SIZE, ccLYELLOW).setStyle(thinlyEdged);
    return all;
}
