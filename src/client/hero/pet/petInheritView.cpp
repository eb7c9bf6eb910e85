#include "client/hero/pet/petInheritView.h"

#include "base/common/colors.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/dottedList.h"
#include "base/kit/putLine.h"
#include "base/kit/restAfterTap.h"
#include "client/hero/pet/petLook.h"
#include "client/hero/pet/petWindow.h"

#include <algorithm>

using petData::PetRecord;

namespace {

constexpr Size FRAME{900, 520}, PANEL{380, 330};
constexpr float PANELS_Y = 110, LEFT_X = 40, RIGHT_X = FRAME.width - LEFT_X - PANEL.width, BUTTONS_Y = 40;
constexpr int64_t ROW = 3; // pets on a page

Weak<petInheritView> shown;

Node& addPanel(Node& frame, float x) {
    return frame.put(engine::NineSlice::create("ui/common/sudoku15.png", {20, 20, 160, 160}, PANEL), {x, PANELS_Y},
                     {.anchor = {{0, 0}}});
}

// What a pet is, or will be; values that become higher than those of another are marked.
void createCommonLayer(Node& panel, const PetRecord& pet, int64_t stage, const std::string& heading, Color3 color,
                       const PetRecord* compared = nullptr) {
    const auto& kind = petData::kindOf(pet);
    panel.removeAllChildren();
    panel.put(petLook::label(heading, petLook::GOLD), {PANEL.width / 2, PANEL.height - 28});
    panel.put(engine::Sprite::create(petLook::face(kind.icon)), {90, 225});
    auto mark = [&](const std::string& said, bool isLeft, float y) {
        panel.put(petLook::label(format(said, isLeft ? 1 : 0), ccRYELLOW, FONT_SMMM_SIZE), {160, y},
                  {.anchor = {{0, 0.5F}}});
    };
    mark(text("Pet_Label46"), pet.tempId1 == 0, 245);
    mark(text("Pet_Label47"), pet.tempId2 == 0, 210);
    panel.put(petLook::label(format(text("Pet_Label3"), stage) + " " + kind.name + " " +
                                 format(text("Pet_Label4"), pet.level),
                             GEnum::colorOf(GEnum::QualityColor, kind.quality)),
              {PANEL.width / 2, 145});

    struct Column {
        const std::string& heading;
        int64_t PetRecord::*value;
    };
    const Column columns[] = {{text("IDS_LEVEL_LABEL"), &PetRecord::level},
                              {text("CompoundWindow_LiLiang"), &PetRecord::currPower},
                              {text("CompoundWindow_ZhiLi"), &PetRecord::currZhiLi},
                              {text("CompoundWindow_BiSha"), &PetRecord::currSkill}};
    float width = PANEL.width / static_cast<float>(std::size(columns)), x = width / 2;
    for (const Column& column : columns) {
        putLine(panel, column.heading, {x, 95}, width - 8, FONT_SMMM_SIZE, ccRYELLOW);
        auto& value = panel.put(petLook::label(std::to_string(pet.*column.value), color), {x, 60});
        if (compared && pet.*column.value > compared->*column.value) {
            auto up = engine::Sprite::create("ui/battle/add.png");
            up->setScale(0.5F);
            panel.put(up, {x + value.width() / 2 + 12, 60});
        }
        x += width;
    }
}

// Each pet passes and receives only once: that is not to be spent on nothing.
bool hasGained(const PetRecord& after, const PetRecord& before) {
    constexpr int64_t PetRecord::*VALUES[] = {&PetRecord::level, &PetRecord::currPower, &PetRecord::currSkill,
                                              &PetRecord::currZhiLi};
    return std::ranges::any_of(VALUES, [&](auto value) { return after.*value > before.*value; });
}

} // namespace

void petInheritView::openInheritWindow(petWindow& window) {
    if (shown)
        return;
    if (window.pet().tempId1 != 0)
        showMessage(text("Pet_Label52"));
    else
        shown = openWindow<petInheritView>(window);
}

void petInheritView::closeInheritWindow() {
    if (shown)
        shown->close();
}

petInheritView::petInheritView(petWindow& window)
    : ModalWindow({.title = text("IMPART_TIP"), .size = FRAME})
    , window_(window)
    , right_(addPanel(panel(), RIGHT_X)) {
    const PetRecord& source = window.pet();
    createCommonLayer(addPanel(panel(), LEFT_X), source, petData::kindOf(source).stage, text("IMPART_SOURCE"),
                      petLook::GOLD);
    auto arrow = engine::Sprite::create("ui/pet/next.png");
    arrow->setFlippedX(true);
    panel().put(arrow, {FRAME.width / 2, PANELS_Y + PANEL.height / 2});
    addButtons();
    createAnotherLayer();
}

void petInheritView::addButtons() {
    constexpr float SPACE = 60;
    auto addRow = [&](std::vector<Ref<LButton>> buttons) {
        auto row = Node::create();
        float x = 0;
        for (auto& button : buttons) {
            row->put(button, {x, 0});
            x += button->width() + SPACE;
        }
        panel().put(row, {(FRAME.width - x + SPACE) / 2, BUTTONS_Y});
        return row;
    };
    auto button = [](const std::string& caption, std::function<void()> act) {
        auto made = petLook::button("ui/common/bigBtn", caption);
        made->setTapHandler(std::move(act));
        return made;
    };
    constexpr int64_t PERFECT_VIP = 5;
    std::vector<Ref<LButton>> kinds{button(text("IMPART_TIP"), [this] { updateRight(Kind::Normal); })};
    if (playerInfo::getVipInfo().vipLevel >= PERFECT_VIP)
        kinds.push_back(button(text("IMPART_PERFECT_IMPART"), [this] { updateRight(Kind::Perfect); }));
    kinds_ = addRow(kinds);
    confirm_ =
        button(text("Common_comfirm"), [this] { window_.inheritFunc(inheritId_, inheritType_ == Kind::Perfect); });
    answers_ = addRow({confirm_, button(text("Common_cancel"), [this] { cannelFunc(); })});
    answers_->setVisible(false);
}

void petInheritView::createAnotherLayer() {
    constexpr Size LIST{330, 100};
    right_.removeAllChildren();
    right_.put(petLook::label(text("IMPART_TARGET"), petLook::GOLD), {PANEL.width / 2, PANEL.height - 28});
    head_ = engine::Sprite::create("ui/pet/head_background.png");
    right_.put(head_, {PANEL.width / 2, 225});
    right_.put(petLook::label(text("Pet_Label48"), ccRYELLOW, FONT_SMMM_SIZE), {PANEL.width / 2, 143});

    auto list = DottedList::create(LIST, {LIST.width / static_cast<float>(ROW), LIST.height});
    auto receivers = petData::getReceivers(window_.pet());
    for (const PetRecord* pet : receivers) {
        auto icon = LButton::create(petLook::face(petData::kindOf(*pet).icon));
        icon->setTapHandler([this, id = pet->id] {
            if (const PetRecord* chosen = petData::getPetInfoById(id))
                inheritSelect(*chosen);
        });
        list->add(icon);
    }
    list->reload();
    right_.put(list, {(PANEL.width - LIST.width) / 2, 32});
    if (static_cast<int64_t>(receivers.size()) > ROW) { // only a hint
        auto more = engine::Sprite::create("ui/pet/next.png");
        more->setFlippedX(true);
        more->setGrey(true);
        right_.put(more, {PANEL.width - 28, 225});
    }
}

void petInheritView::inheritSelect(const PetRecord& pet) {
    inheritId_ = pet.id;
    head_->removeAllChildren();
    head_->put(engine::Sprite::create(petLook::face(petData::kindOf(pet).icon)),
               {head_->width() / 2, head_->height() / 2});
}

void petInheritView::updateRight(Kind kind) {
    constexpr int64_t SHARE = 60, ALL = 100;
    const PetRecord* receiver = petData::getPetInfoById(inheritId_);
    if (!receiver) {
        showMessage(text("Pet_Label49"));
        return;
    }
    inheritType_ = kind;
    kinds_->setVisible(false);
    answers_->setVisible(true);
    const PetRecord& source = window_.pet();
    auto after = petData::getInheritShowData2(source, *receiver, kind == Kind::Perfect ? ALL : SHARE);
    const bool gains = hasGained(after.pet, *receiver);
    createCommonLayer(right_, after.pet, after.stage, text("IMPART_TARGET"), {53, 248, 0}, gains ? &source : nullptr);
    confirm_->setEnabled(gains);
    for (auto& button : answers_->children())
        restAfterTap(*button);
    if (!gains)
        right_.put(petLook::label(text("Pet_NoGain"), ccRED, FONT_SMMM_SIZE), {PANEL.width / 2, 25});
}

void petInheritView::cannelFunc() {
    inheritId_ = 0;
    answers_->setVisible(false);
    kinds_->setVisible(true);
    restButtonsIn(*kinds_);
    createAnotherLayer();
}
