// What opens over the sheet of a pet: cultivation, details, skills.
#include "base/UiFrame/LCheckBox.h"
#include "base/globals.h"
#include "base/kit/gainNumber.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/tip.h"
#include "base/staticData/characterTables.h"
#include "base/ui/UiHyperLable.h"
#include "client/hero/pet/petLook.h"
#include "client/hero/pet/petRightView.h"
#include "client/hero/pet/petWindow.h"

using petData::PetDetailRecord, petData::PetRecord;

namespace {

// --- Cultivation: four tiers to pay, one or none of them ticked.
class PeiYangWindow : public ModalWindow {
  public:
    explicit PeiYangWindow(petWindow& pets);
    void show(bool withGains);

  private:
    void addTiers();
    void addButtons();
    void peiYangCheckFunc(size_t tier);
    std::optional<size_t> ticked() const;

    petWindow& pets_;
    Ref<PeiYangBars> bars_ = engine::make<PeiYangBars>();
    Ref<Node> gains_ = Node::create();
    PetRecord shown_; // from which gains count: the pet's record may come before the answer
    std::vector<Ref<LCheckBox>> boxes_;
    std::optional<size_t> lastTapped_;
};

constexpr Size FRAME{640, 430};
constexpr float BARS_X = 150, BARS_Y = 250;

Weak<PeiYangWindow> cultivation;
Weak<ModalWindow> details;

PeiYangWindow::PeiYangWindow(petWindow& pets)
    : ModalWindow({.title = text("Pet_Label30"), .size = FRAME, .closeImage = "ui/common/smallClose_downSkip.png"})
    , pets_(pets)
    , shown_(pets.pet()) {
    panel().put(petLook::label(text("Pet_Label31"), petLook::GOLD), {30, BARS_Y + 47}, {.anchor = {{0, 0.5F}}});
    panel().put(bars_, {BARS_X, BARS_Y});
    bars_->show(shown_);
    panel().put(gains_, {BARS_X + bars_->width() + 20, BARS_Y});
    addTiers();
    addButtons();
}

void PeiYangWindow::addTiers() {
    constexpr float LEFT = 70, RIGHT = 350, FIRST_Y = 200, STEP = 50;
    const auto& tiers = pets_.peiYangCostTab();
    for (size_t i = 0; i < tiers.size(); ++i) {
        auto box =
            LCheckBox::create(format(tiers[i].isGold ? text("Pet_Label32") : text("Pet_Label33"), tiers[i].cost));
        box->setFontSize(FONT_SMM_SIZE);
        box->setSelected(i == 0);
        box->setTapHandler([this, i] { peiYangCheckFunc(i); });
        panel().put(box, {(i % 2 == 0 ? LEFT : RIGHT) + box->width() / 2, FIRST_Y - STEP * static_cast<float>(i / 2)});
        boxes_.push_back(box);
    }
}

void PeiYangWindow::addButtons() {
    constexpr float SPACE = 100, Y = 50;
    auto once = petLook::button("ui/common/smallBtn", text("Pet_Label77"));
    once->setTapHandler([this] { pets_.petPeiYang(ticked(), false); });
    auto tenTimes = petLook::button("ui/common/bigBtn", text("Pet_Label38"));
    tenTimes->setTapHandler([this] { pets_.petPeiYang(ticked(), true); });
    float x = (FRAME.width - once->width() - SPACE - tenTimes->width()) / 2;
    panel().put(once, {x, Y});
    panel().put(tenTimes, {x + once->width() + SPACE, Y});
}

// A second tap on the same box leaves none ticked; so does the first one on the box that was ticked at the start.
void PeiYangWindow::peiYangCheckFunc(size_t tier) {
    if (std::exchange(lastTapped_, tier) == tier)
        return;
    for (size_t i = 0; i < boxes_.size(); ++i)
        if (i != tier)
            boxes_[i]->setSelected(false);
    constexpr int64_t FIRST_TEXT = 34;
    showMessage(text("Pet_Label", FIRST_TEXT + static_cast<int64_t>(tier)));
}

std::optional<size_t> PeiYangWindow::ticked() const {
    for (size_t i = 0; i < boxes_.size(); ++i)
        if (boxes_[i]->isSelected())
            return i;
    return std::nullopt;
}

void PeiYangWindow::show(bool withGains) {
    const PetRecord before = std::exchange(shown_, pets_.pet());
    bars_->show(shown_);
    gains_->removeAllChildren();
    if (!withGains)
        return;
    float y = PeiYangBars::FIRST_Y;
    for (auto value : {&PetRecord::currPower, &PetRecord::currSkill, &PetRecord::currZhiLi}) {
        gains_->put(gainNumber(shown_.*value - before.*value), {0, y});
        y -= PeiYangBars::STEP;
    }
}

} // namespace

void petRightView::openPeiYang(petWindow& window) {
    if (!cultivation)
        cultivation = openWindow<PeiYangWindow>(window);
}

void petRightView::createPeiYangZengZhi(bool withGains) {
    if (cultivation)
        cultivation->show(withGains);
}

// --- Details

void petRightView::openPeiYangXiangXi(const PetDetailRecord& pet) {
    constexpr Size SHEET{620, 500};
    constexpr float LEFT = 60, RIGHT = 330, FIRST_Y = 250, STEP = 33;
    if (details)
        return;
    const auto* known = commonData::getPetCsvDataById(pet.tempId);
    const petData::PetTemplate kind = known ? *known : petData::PetTemplate{};
    details = ModalWindow::open(
        {.title = text("Pet_Label28"), .size = SHEET, .closeImage = "ui/common/smallClose_downSkip.png"});
    Node& panel = details->panel();
    panel.put(engine::Sprite::create(petLook::face(kind.icon)), {LEFT, 310}, {.anchor = {{0, 0}}});
    auto release = petLook::button("ui/common/advance", text("Pet_Label68"));
    release->setTapHandler([id = pet.id] { // whichever is selected since
        if (auto* window = petWindow::open())
            window->releaseLife(id);
    });
    panel.put(release, {SHEET.width - LEFT - release->width(), 335});
    constexpr float NAME_X = LEFT + 120, GAP = 10;
    putLine(panel, format(text("Pet_Label3"), kind.stage) + " " + kind.name, {NAME_X, 360},
            release->position().x - GAP - NAME_X, FONT_SM_SIZE, petLook::DARK_GREEN, {0, 0.5F});
    panel.put(petLook::label(text("Pet_Label29"), petLook::GOLD), {LEFT, 280}, {.anchor = {{0, 0}}});

    struct Row {
        const std::string& left;
        int64_t leftValue;
        const std::string& right;
        int64_t rightValue;
    };
    const Row rows[] = {
        {text("CHARACTER_SX_HP"), pet.hp, text("CHARACTER_BI_SHA"), pet.mustSkill},
        {text("CHARACTER_SX_NORMAL_ATTACK"), pet.commonAttack, text("CHARACTER_SX_NORMAL_DEFENSE"), pet.commonDefense},
        {text("CHARACTER_SX_STUNT_ATTACK"), pet.skillAttack, text("CHARACTER_SX_STUNT_DEFENSE"), pet.skillDefense},
        {text("CHARACTER_SX_SPELL_ATTACK"), pet.magicAttack, text("CHARACTER_SX_SPELL_DEFENSE"), pet.magicDefense},
        {text("CHARACTER_SX_BAO_JI"), pet.cirtHit, text("CHARACTER_SX_REN_XING"), pet.flexibility},
        {text("CHARACTER_SX_MING_ZHONG"), pet.hit, text("CHARACTER_SX_SHAN_BI"), pet.dodge},
        {text("CHARACTER_SX_BENG_JI"), pet.antiBlock, text("CHARACTER_SX_GE_DANG"), pet.block}};
    float y = FIRST_Y;
    for (const Row& row : rows) {
        panel.put(HyperLable::create(format(row.left, row.leftValue)), {LEFT, y}, {.anchor = {{0, 0.5F}}});
        panel.put(HyperLable::create(format(row.right, row.rightValue)), {RIGHT, y}, {.anchor = {{0, 0.5F}}});
        y -= STEP;
    }
}

void petRightView::closeXiangXi() {
    if (details)
        details->close();
}

// --- Skills

void petRightView::showSkillTip(Node& tapped, int64_t skillId) {
    const auto* skill = commonData::getSkillInfo(skillId);
    if (!skill)
        return;
    auto parts = Split(skill->Description, "/n"); // first what it is, then what it does
    openTip(skill->Name, parts.size() > 1 ? parts[1] : skill->Description, tapped);
}
