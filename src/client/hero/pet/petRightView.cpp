#include "client/hero/pet/petRightView.h"

#include "base/globals.h"
#include "base/kit/tip.h"
#include "base/lib/libAnimation.h"
#include "client/hero/pet/petLook.h"
#include "client/hero/pet/petWindow.h"

using petData::PetRecord;
using petData::PetTemplate;

namespace {

constexpr Size COLUMN{288, 558};
constexpr float MIDDLE = COLUMN.width / 2;
// From the top: cultivation, a heading, talents, a heading, skills.
constexpr float SKILLS_Y = 2, SKILLS_HEADING_Y = 106, TALENTS_Y = 126, TALENTS_HEADING_Y = 392, BARS_Y = 452;
constexpr float CELL = 82, GAP = 5, FIRST_X = (COLUMN.width - 3 * CELL - 2 * GAP) / 2;
constexpr float ICON = 62;
constexpr int64_t TALENT_SLOTS = 6;

Vec2 placeOf(int64_t slot) { // its lower left corner; three in a row
    int64_t i = slot - 1;
    return {FIRST_X + static_cast<float>(i % 3) * (CELL + GAP), i < 3 ? 135.0F : 50.0F};
}

void fit(Node& picture, float width) { picture.setScale(width / picture.width()); }

} // namespace

// --- Cultivation

PeiYangBars::PeiYangBars() {
    setContentSize(280, 100);
    float y = FIRST_Y;
    auto add = [&](const std::string& name, const char* fill) {
        put(petLook::label(name, {249, 255, 125}), {4, y}, {.anchor = {{0, 0.5F}}});
        auto bar = ValueBar::create("ui/pet/color_bg.png", fill);
        put(bar, {276 - bar->width() / 2, y});
        bars_.push_back(bar);
        y -= STEP;
    };
    add(text("IDS_HE_CHENG_LI_LIANG"), "ui/pet/color_red.png");
    add(text("IDS_HE_CHENG_JUE_JI"), "ui/pet/color_green.png");
    add(text("IDS_HE_CHENG_ZHI_LI"), "ui/pet/color_blue.png");
}

void PeiYangBars::show(const PetRecord& pet) {
    auto fill = [](ValueBar& bar, int64_t current, int64_t total) {
        bar.show(current, total, format(text("Pet_Label24"), current, total));
    };
    fill(*bars_[0], pet.currPower, pet.totalPower);
    fill(*bars_[1], pet.currSkill, pet.totalSkill);
    fill(*bars_[2], pet.currZhiLi, pet.totalZhiLi);
}

// --- The column

petRightView::petRightView(petWindow& window)
    : window_(window)
    , bars_(engine::make<PeiYangBars>()) {
    setContentSize(COLUMN);
    put(bars_, {(COLUMN.width - bars_->width()) / 2, BARS_Y});
    auto cultivate = petLook::button("ui/common/smallBtn", text("Pet_Label77"));
    cultivate->setTapHandler([this] { openPeiYang(window_); });
    put(cultivate, {MIDDLE - cultivate->width() / 2, BARS_Y - 42});
    addHeading(TALENTS_HEADING_Y, "ui/pet/talent.png");
    addHeading(SKILLS_HEADING_Y, "ui/pet/skill.png");
    addTalentButtons();
    show();
}

void petRightView::addHeading(float y, const char* title) {
    auto strip = engine::Sprite::create("ui/pet/right_title_bg.png");
    strip->put(engine::Sprite::create(title), {strip->width() / 2, strip->height() / 2});
    put(strip, {MIDDLE, y});
}

void petRightView::show() {
    bars_->show(window_.pet());
    creatTalentList();
    createRightDown();
}

// --- Talents

void petRightView::addTalentButtons() {
    constexpr float SPACE = 30;
    auto learn = petLook::button("ui/common/smallBtn", text("Pet_Label53"));
    learn->setTapHandler([this] { window_.talentStudyFunc(); });
    put(learn, {MIDDLE - SPACE / 2 - learn->width(), TALENTS_Y});
    auto reset = petLook::button("ui/common/smallBtn", text("Common_reset"));
    reset->setTapHandler([this] { window_.talentResetFunc(); });
    put(reset, {MIDDLE + SPACE / 2, TALENTS_Y});
}

void petRightView::creatTalentList() {
    if (talents_)
        talents_->removeFromParent();
    talents_ = Node::create();
    put(talents_, {0, TALENTS_Y});
    talents_->put(petLook::label(format(text("Pet_Label54"), window_.pet().talentPoint), petLook::BLUE), {FIRST_X, 222},
                  {.anchor = {{0, 0}}});
    for (int64_t slot = 1; slot <= TALENT_SLOTS; ++slot)
        talents_->put(createTalent(slot), placeOf(slot));
}

Ref<Node> petRightView::createTalent(int64_t slot) {
    const PetRecord& pet = window_.pet();
    auto slots = petData::getTalentKongCount(petData::kindOf(pet).quality);
    auto cell = LButton::create(slot <= slots.fixed ? "ui/common/danyunge_blue.png" : "ui/common/danyunge.png");
    cell->setTapHandler([this, slot](LButton& tapped) { showTalentTip(slot, tapped); });
    Vec2 middle{cell->width() / 2, cell->height() / 2};
    if (slot > slots.open) {
        auto lock = engine::Sprite::create("ui/gem/lock.png");
        fit(*lock, CELL - 8);
        cell->put(lock, middle, {.z = 1});
    } else if (slot <= static_cast<int64_t>(pet.talentInfo.size())) {
        if (const auto* kind = petData::getTalent(pet.talentInfo[slot - 1].tempId)) {
            auto icon = engine::Sprite::create("talentIco/" + std::to_string(kind->icon) + ".png");
            fit(*icon, ICON);
            cell->put(icon, middle, {.z = 1});
        }
        if (pet.talentLock == slot || slot <= slots.fixed) {
            auto badge = engine::Sprite::create("ui/gem/lock.png");
            badge->setScale(0.5F);
            cell->put(badge, {CELL - 18, 18}, {.z = 2});
        }
    }
    return cell;
}

void petRightView::showTalentTip(int64_t slot, Node& tapped) {
    const PetRecord& pet = window_.pet();
    auto slots = petData::getTalentKongCount(petData::kindOf(pet).quality);
    if (slot > slots.open)
        return openTip("", text("Pet_Label70"), tapped);
    if (slot > static_cast<int64_t>(pet.talentInfo.size()))
        return;
    const petData::PetTalentEntry& talent = pet.talentInfo[slot - 1];
    const auto* kind = petData::getTalent(talent.tempId);
    if (!kind)
        return;

    Ref<LButton> button; // one talent can be locked, and unlocked again
    bool isLocked = pet.talentLock == slot;
    if (isLocked || (pet.talentLock == 0 && slot > slots.fixed)) {
        button =
            petLook::button("ui/common/smallBtn", isLocked ? text("Pet_Label56") : text("PolishAttributeItem_lockCb"));
        button->setTapHandler([this, slot, isLocked] {
            ::closeTip();
            window_.talentLockFunc(slot, !isLocked);
        });
    }
    openTip(format(text("Pet_Label55"), kind->name, talent.level), kind->desc, tapped,
            {.button = button, .owner = talents_.get()}); // a reset may empty the slot
}

void petRightView::talentUpEffect(int64_t slot) {
    constexpr int64_t SPARKS = 39;
    auto effect = libAnimation::createEffect2("effect", SPARKS, "s6");
    put(effect, placeOf(slot) + Vec2{CELL / 2, TALENTS_Y + CELL / 2}, {.anchor = {{0.5F, 0.5F}}, .z = 5});
    effect->delay(1, [shown = effect.get()] { shown->removeFromParent(); });
}

// --- Skills, one for each stage

void petRightView::createRightDown() {
    if (skills_)
        skills_->removeFromParent();
    skills_ = Node::create();
    put(skills_, {FIRST_X, SKILLS_Y});
    const PetTemplate& own = petData::kindOf(window_.pet());
    int64_t number = 0;
    for (const PetTemplate* stage : petData::stagesOf(own)) {
        auto cell = LButton::create("ui/common/danyunge.png");
        cell->setTapHandler([id = stage->skillId](LButton& tapped) { showSkillTip(tapped, id); });
        auto icon = engine::Sprite::create("ui/pet/" + std::to_string(stage->skillIcon) + ".png");
        fit(*icon, ICON);
        icon->setGrey(stage->stage != own.stage);
        cell->put(icon, {CELL / 2, CELL / 2}, {.z = 1});
        auto name = petLook::label(format(text("Pet_Label3"), ++number), petLook::DARK_GREEN, FONT_SMMM_SIZE);
        name->setStyle({.font = FONT_NAME, .size = FSX(7), .outline = ccBLACK, .outlineWidth = 1});
        cell->put(name, {CELL / 2, 4}, {.anchor = {{0.5F, 0}}, .z = 2});
        skills_->put(cell, {static_cast<float>(number - 1) * (CELL + GAP), 0});
    }
}
