#include "client/battle/fight/FightPet.h"

#include "base/common/GameString.h"
#include "base/kit/tip.h"
#include "base/staticData/commonData.h"
#include "base/ui/UiButton.h"
#include "client/battle/fight/FightEffect.h"
#include "client/battle/fight/FightScene.h"
#include "client/channels/platform/Twopackage.h"

FightPet::FightPet(const FightPetObject& pet)
    : pet_(pet) {
    const auto* kind = commonData::getPetCsvDataById(pet.templateId);
    std::string picture = "default/fightPetIco.png";
    if (Twopackage::isDownloaded && kind)
        picture = "petIco2/" + std::to_string(kind->icon) + ".png";
    name_ = kind ? kind->name : pet.name;
    auto name = engine::Label::create(name_, FONT_NAME, FSX(10));
    name->setColor(FONT_TITLE_COLOR);
    auto icon = UiButton::create(picture);
    icon->setTapHandler([this] { clickHead(); });
    if (Twopackage::isDownloaded && isOnRight(pet.pos))
        icon->setScaleX(-1);
    icon_ = icon;

    setContentSize(std::max(name->width(), icon->width()), name->height() + icon->height() + 10);
    setAnchor(isOnRight(pet.pos) ? 1 : 0, 1);
    setScale(FS());
    setPosition(isOnRight(pet.pos) ? winSize.width - FS(10) : FS(10), winSize.height - FS(20));
    icon->setAnchor(0.5F, 0);
    icon->setPosition(width() / 2, 0);
    addChild(icon);
    name->setAnchor(0.5F, 0);
    name->setPosition(width() / 2, icon->height() + 10);
    addChild(name);
}

void FightPet::showSkillName(const std::string& name) {
    EffectText::showSkillName(*this, isOnRight(pet_.pos), name, 1.5 * FightScene::speed());
}

engine::SectionAnimation* FightPet::showSkillEffect(int64_t animationId) {
    return playSkillEffect(*this, isOnRight(pet_.pos), animationId);
}

// What its skill does, in a tip under the icon.
void FightPet::clickHead() {
    if (!Twopackage::isDownloaded)
        return Twopackage::isRemindDownload(Twopackage::ConfirmOrCancel);
    FightScene::hideTip();
    constexpr float WIDTH = 300, GAP = 10;
    constexpr size_t MOST_EFFECTS = 2;
    std::vector<Ref<engine::Label>> lines{engine::Label::create(name_, FONT_NAME, FONT_SM_SIZE)};
    lines.front()->setColor(FONT_TITLE_COLOR);
    if (const auto* skill = commonData::getSkillInfo(pet_.skillId))
        for (const std::string& effect : Split(skill->Description, "/n")) {
            if (lines.size() > MOST_EFFECTS)
                break;
            lines.push_back(engine::Label::create(format(text("Pet_Label64"), lines.size(), effect), {.size = FSX(10)},
                                                  {WIDTH, 0}, engine::Align::Left));
            lines.back()->setColor({0, 176, 80});
        }

    auto content = Node::create();
    float height = 0;
    for (auto line = lines.rbegin(); line != lines.rend(); ++line) { // from below
        (*line)->setAnchor(0.5F, 0);
        (*line)->setPosition(WIDTH / 2, height);
        height += (*line)->height() + GAP;
        content->addChild(*line);
    }
    content->setContentSize(WIDTH, height - GAP);
    openTip(content, {.point = icon_->toScreen().apply({icon_->width() / 2, 0})});
}
