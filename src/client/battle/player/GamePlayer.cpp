#include "client/battle/player/GamePlayer.h"

#include "base/common/GEnum.h"
#include "base/common/GameString.h"
#include "base/common/colors.h"
#include "base/lib/libAnimation.h"
#include "base/staticData/commonData.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/channels/platform/Twopackage.h"

#include <cmath>

namespace {

constexpr float WALKING_SPEED = 300; // on the half grid, a second
constexpr Color3 CLAN_COLOR{41, 198, 0}, TITLE_COLOR{226, 125, 6};
constexpr int SHADOW_Z = 0, FIGURE_Z = 1, LABEL_Z = 2, WING_Z = -10;
constexpr double TURN_SECONDS = 0.3;

struct WingOffset {
    float west, east;
};
// How far the wing stands from the middle of the six main roles; other figures wear none.
const std::map<int64_t, WingOffset> WING_OFFSETS{
    {GEnum::EroleId::eWuZun, {-2, 2}}, {GEnum::EroleId::eDouHun, {-2, 2}}, {GEnum::EroleId::eJinLing, {-3, 2}},
    {GEnum::EroleId::eWuShi, {-3, 2}}, {GEnum::EroleId::eDaoShi, {-2, 2}}, {GEnum::EroleId::eShuShi, {-5, 5}}};

void play(engine::SectionAnimation* figure, int64_t section) {
    if (!figure)
        return;
    std::string name = "s" + std::to_string(section);
    if (section == GEnum::EPlayerAction::NoBattleStand && !figure->hasSection(name))
        name = "s1";
    if (figure->hasSection(name))
        figure->play(name);
    else
        CCLog("figure %d has no section %s", figure->id(), name);
}

} // namespace

Ref<GamePlayer> GamePlayer::create(const FigureLook& look) {
    auto player = engine::make<GamePlayer>(look);
    player->draw();
    return player;
}

GamePlayer::GamePlayer(FigureLook look)
    : look_(std::move(look))
    , velocity_(FSX(WALKING_SPEED) * FS())
    , shownFigure_(look_.imageId) {
    setAnchor(0.5F, 0); // it grows about its feet,
    setPlacedByCorner(true);
    setScale(FSS());
}

int64_t GamePlayer::standSection() const { return GEnum::EPlayerAction::NoBattleStand; }

// --- Drawing

void GamePlayer::setFigure(int64_t imageId) {
    if (role_)
        role_->removeFromParent();
    auto figure = libAnimation::createAvatar(imageId);
    if (contentSize() == Size{})
        setContentSize(figure->contentSize());
    figure->setAnchor(0.5F, 0);
    figure->setScale(look_.scale);
    figure->setPosition(width() / 2, 0);
    addChild(figure, FIGURE_Z);
    role_ = figure;
}

void GamePlayer::addShadow() {
    auto shadow = engine::Sprite::create("ui/common/playershodow.png");
    shadow->setPosition(width() / 2, 0);
    addChild(shadow, SHADOW_Z);
}

Ref<engine::Label> GamePlayer::addName(Color3 color, const std::string& text) {
    auto label = engine::Label::create(text, {.size = FONT_SMM_SIZE, .outline = ccBLACK, .outlineWidth = 2});
    label->setColor(color);
    label->setAnchor(0.5F, 0);
    (lifted_ ? *lifted_ : *this).addChild(label, LABEL_Z);
    return label;
}

void GamePlayer::liftNames() {
    constexpr int OVER_ALL = 1 << 20;
    auto over = Node::create();
    over->setContentSize(contentSize());
    over->setAnchor(anchor());
    over->setPlacedByCorner(true);
    over->setScale(scale());
    over->setPosition(position());
    parent()->addChild(over, OVER_ALL);
    onClean([over = over.get()] { over->removeFromParent(); });
    for (const Weak<engine::Label>& label : {name_, clan_, title_})
        if (label)
            over->addChild(Ref<Node>(label.get()), LABEL_Z);
    lifted_ = over;
}

void GamePlayer::setPosition(Vec2 position) {
    Node::setPosition(position);
    if (lifted_)
        lifted_->setPosition(position);
}

void GamePlayer::draw() {
    setFigure(look_.imageId);
    addShadow();
    createAndupdateWing();
    const auto* role = commonData::getRoleInfo(look_.imageId);
    name_ = addName(role ? GEnum::colorOf(GEnum::QualityColor, role->quality) : ccWHITE, look_.name);
    if (!look_.clanName.empty())
        clan_ = addName(CLAN_COLOR, format(text("IDS_NAME_FORMAT"), look_.clanName));
    if (look_.powerId == 1 || look_.powerId == 2)
        title_ = addName(TITLE_COLOR, text("PlayerPower", look_.powerId));
    placeLabels();
    if (look_.playerId != 0)
        updatePetLyaer(ScenePlayerManager::getPlayerPool(look_.playerId));
}

void GamePlayer::placeLabels() {
    if (!name_) // it stands on a map that is already gone
        return;
    float middle = width() / 2;
    auto above = [&](float gap) { return (role_->height() + gap) * look_.scale; };
    if (clan_)
        clan_->setPosition(middle, above(15));
    name_->setPosition(middle, above(clan_ ? 33 : 8));
    if (!title_)
        return;
    constexpr float GAP = 4; // the two share the middle
    title_->setPosition(middle - (name_->width() + GAP) / 2, name_->position().y);
    name_->setX(middle + (title_->width() + GAP) / 2);
}

void GamePlayer::updateClanName(const std::string& name) {
    look_.clanName = name;
    std::string shown = name.empty() ? "" : format(text("IDS_NAME_FORMAT"), name);
    if (name.empty() && clan_)
        clan_->removeFromParent();
    else if (!name.empty() && clan_)
        clan_->setText(shown);
    else if (!name.empty())
        clan_ = addName(CLAN_COLOR, shown);
    placeLabels();
}

void GamePlayer::updatePlayer(int64_t imageId, bool transformed) {
    if (!transformed_ && !transformed)
        return;
    setFigure(imageId);
    transformed_ = transformed;
    shownFigure_ = imageId;
    placeLabels();
    createAndupdateWing();
    libAnimation::setAvatarDirection(*role_, direction_);
    if (moving_)
        Action(GEnum::EPlayerAction::NoBattleRun);
}

// --- Wing and pet

void GamePlayer::createAndupdateWing() {
    if (wing_)
        wing_->removeFromParent();
    int64_t level = look_.playerId != 0 ? ScenePlayerManager::getPlayerWingLev(look_.playerId) : 0;
    if (level == 0 || !WING_OFFSETS.contains(shownFigure_) || !Twopackage::isDownloaded)
        return;
    if (auto wing = libAnimation::create("wing", level)) {
        addChild(wing, WING_Z);
        wing_ = wing;
        placeWing();
    }
}

void GamePlayer::placeWing() {
    if (!wing_)
        return;
    const WingOffset& offset = WING_OFFSETS.at(shownFigure_);
    bool east = direction_ == GEnum::EDirType::East;
    wing_->setPosition(width() / 2 + FSX(east ? offset.east : offset.west), height() * 0.95F);
    libAnimation::setAvatarDirection(*wing_, direction_);
}

void GamePlayer::updatePetLyaer(int64_t petId) {
    if (!Twopackage::isDownloaded)
        return;
    if (pet_)
        pet_->removeFromParent();
    if (petName_)
        petName_->removeFromParent();
    const auto* record = petId != 0 ? commonData::getPetCsvDataById(petId) : nullptr;
    if (!record)
        return;
    auto pet = libAnimation::createAvatar(record->image);
    pet->setAnchor(1, 0);
    addChild(pet, FIGURE_Z);
    pet_ = pet;
    petName_ = addName(GEnum::colorOf(GEnum::QualityColor, record->quality),
                       format(text("Pet_Label75"), look_.name, record->name));
    petName_->setAnchor(1, 0);
    placePet(true);
}

// It follows behind: at the left of one who looks to the right.
void GamePlayer::placePet(bool atOnce) {
    if (!pet_)
        return;
    bool east = direction_ == GEnum::EDirType::East;
    libAnimation::setAvatarDirection(*pet_, east ? GEnum::EDirType::East : GEnum::EDirType::West);
    Vec2 petPlace{-FSX(20), 0}, namePlace{-FSX(20), pet_->height()};
    if (east) {
        petPlace.x = FSX(20) + width() + pet_->width();
        namePlace.x = FSX(20) + width() + petName_->width();
    }
    auto bring = [&](Node& node, Vec2 place) {
        node.stopAction(GEnum::EActionState::eMoveTo);
        if (atOnce)
            node.setPosition(place);
        else
            node.runAction(act::moveTo(TURN_SECONDS, place), GEnum::EActionState::eMoveTo);
    };
    bring(*pet_, petPlace);
    bring(*petName_, namePlace);
}

// --- Moving

void GamePlayer::Action(int64_t section) { play(role_.get(), section); }
void GamePlayer::wingAction(int64_t section) { play(wing_.get(), section); }
void GamePlayer::petAction(int64_t section) { play(pet_.get(), section); }

void GamePlayer::setVelocity(float designSpeed) { velocity_ = FSX(designSpeed) * FS(); }

void GamePlayer::setDir(int64_t direction) {
    libAnimation::setAvatarDirection(*role_, direction);
    if (std::exchange(direction_, direction) == direction)
        return;
    placePet(false);
    placeWing();
}

double GamePlayer::moveTo(Vec2 point, double delay) {
    wingAction(GEnum::EPlayerAction::BatlleAttack);
    if (!std::exchange(moving_, true)) {
        Action(GEnum::EPlayerAction::NoBattleRun);
        petAction(GEnum::EPlayerAction::NoBattleRun);
    }
    stopAllActions();
    Vec2 way = point - feet();
    double seconds = std::hypot(way.x, way.y) / velocity_;
    setDir(way.x > 0 ? GEnum::EDirType::West : GEnum::EDirType::East);
    runAction(act::sequence(act::delay(delay), act::moveTo(seconds, position() + way),
                            act::call([this] { ScenePlayerManager::playerMoveEnd(*this); })),
              GEnum::EActionState::eRunning);
    return seconds;
}

void GamePlayer::StandAction() {
    Action(standSection());
    petAction(GEnum::EPlayerAction::BattleStand);
    wingAction(GEnum::EPlayerAction::BattleStand);
    stopAllActions();
    moving_ = false;
}
