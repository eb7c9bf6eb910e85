#include "client/hero/pet/petWindow.h"

#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/readWhile.h"
#include "client/hero/pet/packetIds.h"
#include "client/hero/pet/petInheritView.h"
#include "client/hero/pet/petRightView.h"
#include "client/hero/pet/petView.h"
#include "client/items/backpack/windowHead.h"

using namespace NetPacketID;
using petData::PetRecord;

namespace {

constexpr float COLUMNS_Y = 20, COLUMNS_HEIGHT = 558;
constexpr float LEFT_X = 17, LEFT_WIDTH = 145, MIDDLE_WIDTH = 525, RIGHT_WIDTH = 288;
constexpr float HEADER_Y = 622, FIRST_BUTTON_X = 30, BUTTON_GAP = 10;

Weak<petWindow> shown;

} // namespace

void petWindow::requestWindow() {
    if (!open())
        askServer(KPetEnterSystemID, PetHandler::SendEnterPetSystem, petData::EnterSystemReceive);
}

void petWindow::createWindow() {
    if (open())
        open()->showPets(); // they have been told again
    else
        engine::runningScene()->addChild(engine::make<petWindow>(), 65535);
}

petWindow* petWindow::open() { return shown.get(); }

petWindow::petWindow()
    : LBaseDlg("ui/common/bg2.png")
    , leftBg_(addColumn(LEFT_X, LEFT_WIDTH, "ui/common/sudoku14.png"))
    , middleBg_(addColumn(LEFT_X + LEFT_WIDTH, MIDDLE_WIDTH, "ui/common/sudoku15.png"))
    , rightBg_(addColumn(LEFT_X + LEFT_WIDTH + MIDDLE_WIDTH, RIGHT_WIDTH, "ui/common/sudoku15.png"))
    , peiYangCostTab_(petData::getPeiYangTiers(playerInfo::getExpLevel())) {
    shown = this;
    addHeader();
    readAnswers();
    showPets();
}

void petWindow::addHeader() {
    auto title = engine::Sprite::create("ui/common/title.png");
    title->put(engine::Sprite::create("ui/pet/title.png"), {title->width() / 2, title->height() / 2});
    bgSprite().put(title, {bgSprite().width() / 2, HEADER_Y});
    addCloseButton(bgSprite(), [this] { free(); });

    float x = FIRST_BUTTON_X;
    auto add = [&](const std::string& skin, std::function<void()> act) {
        auto button = LButton::create(skin + "_upSkin.png", skin + "_downSkin.png");
        button->setTapHandler(std::move(act));
        bgSprite().put(button, {x, HEADER_Y - button->height() / 2});
        x += button->width() + BUTTON_GAP;
    };
    add("ui/pet/beiBao", [this] { openBeiBao(); });
    add("ui/pet/tuJian", petView::openTuJian);
    add("ui/common/btnHelp", petView::openShuoMing);
}

Node& petWindow::addColumn(float x, float width, const char* frame) {
    return bgSprite().put(engine::NineSlice::create(frame, {20, 20, 160, 160}, {width, COLUMNS_HEIGHT}), {x, COLUMNS_Y},
                          {.anchor = {{0, 0}}});
}

void petWindow::readAnswers() {
    readWhile(*this, KPetEnterSystemID, petData::EnterSystemReceive);
    askAgainWhile(*this, PetHandler::SendEnterPetSystem);
    readWhile(*this, KPetInfoUpdateID, petData::receivePetUpdate);
    readWhile(*this, KPetReleaseLifeID, petData::receiveReleaseLife);
    readWhile(*this, KPetXunLianID, petData::receiveXunLian);
    readWhile(*this, KPetJinJieID, petData::receiveJinJie);
    readWhile(*this, KPetPayID, petData::receiveXunLianPay);
    readWhile(*this, KPetPeiYangID, petData::receivePeiYang);
    readWhile(*this, KPetTalentLearningID, petData::receiveTalentLearning);
    readWhile(*this, KPetTalentResetID, petData::receiveTalentReset);
    readWhile(*this, KPetTalentLockID, petData::receivePetTalentLock);
    readWhile(*this, KPetInheritID, petData::receiveInherit);
    readWhile(*this, KPetBeiBaoUpdateID, petData::receivePetBeiBaoUpdate);
}

// --- The selected pet

const PetRecord& petWindow::pet() const {
    static const PetRecord nobody;
    const PetRecord* pet = petData::getPetInfoById(currPetId_);
    return pet ? *pet : nobody;
}

void petWindow::clickHead(int64_t petId) {
    if (petId == currPetId_)
        return;
    currPetId_ = petId;
    heads_->choose(petId);
    showSelected();
}

void petWindow::showSelected() {
    middleBg_.removeAllChildren();
    rightBg_.removeAllChildren();
    stages_ = nullptr;
    training_ = nullptr;
    right_ = nullptr;
    if (!petData::getPetInfoById(currPetId_))
        return;
    stages_ = engine::make<PetStages>(*this);
    middleBg_.put(stages_, {3, COLUMNS_HEIGHT - stages_->height() - 3});
    training_ = engine::make<PetTraining>(*this);
    middleBg_.addChild(training_);
    right_ = engine::make<petRightView>(*this);
    rightBg_.addChild(right_);
}

void petWindow::showPets() {
    leftBg_.removeAllChildren();
    const auto former = std::exchange(heads_, engine::make<PetHeads>(*this, leftBg_.contentSize()));
    leftBg_.addChild(heads_);
    for (auto& [id, pet] : petData::getPetInfo())
        heads_->show(pet);
    const PetRecord* chosen = petData::getPetInfoById(currPetId_);
    chosen ? heads_->showAsIn(*former) : heads_->showTop();
    if (!chosen || chosen->tempId1 != 0) // nothing of it is left to inherit
        petInheritView::closeInheritWindow();
    if (!chosen) { // it has been released
        petRightView::closeXiangXi();
        currPetId_ = petData::getPetInfo().empty() ? 0 : petData::getPetInfo().begin()->first;
    }
    heads_->choose(currPetId_);
    showSelected();
    petRightView::createPeiYangZengZhi(false); // its bars may have grown unheard
}

void petWindow::showPet(int64_t petId) {
    const PetRecord* pet = petData::getPetInfoById(petId);
    if (!pet)
        return;
    heads_->show(*pet);
    if (currPetId_ == 0) // the first one of all
        clickHead(petId);
    if (petId != currPetId_)
        return;
    stages_->show();
    training_->show();
    right_->show();
}
