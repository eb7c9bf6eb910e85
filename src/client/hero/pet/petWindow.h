// The pet window: the pets at the left, the selected one's stages and training in the middle (petView.h), its
// cultivation, talents and skills at the right (petRightView.h). What its buttons ask of the server is here.
#pragma once

#include "base/UiFrame/LBaseDlg.h"
#include "client/hero/pet/PetHandler.h"
#include "client/hero/pet/petData.h"

class PetHeads;
class PetStages;
class PetTraining;
class petRightView;

class petWindow : public LBaseDlg {
  public:
    static void requestWindow(); // asks for the pets; the answer opens it
    static void createWindow();
    static petWindow* open(); // none while it is closed

    petWindow();

    const petData::PetRecord& pet() const; // the selected one; an empty record without any
    void clickHead(int64_t petId);         // selects it

    const std::vector<petData::PeiYangTier>& peiYangCostTab() const { return peiYangCostTab_; }

    // --- What readers tell it
    void showPets();                                     // others have come or gone; the selection stays
    void showPet(int64_t petId);                         // one has changed or come; the selection stays
    petRightView* right() const { return right_.get(); } // none while no pet is selected

    void releaseLife(int64_t petId); // asks first
    void restAfterChange();          // other buttons have come where a quick finger still taps

    // --- What its controls do with the selected pet. They say what is missing instead of asking for it.
    void lookPeiYangXiangXi();
    void chuZhanOrXiuXiFunc(bool follows);
    void clickXunLian(PetHandler::Training kind);
    void freeXunLian();
    void clickJinJie(int64_t kind);
    void petPeiYang(std::optional<size_t> tier, bool tenTimes);
    void talentStudyFunc();
    void talentResetFunc();
    void talentLockFunc(int64_t slot, bool locks);
    void inheritFunc(int64_t receiver, bool isPerfect);
    void openBeiBao();

  private:
    void train(PetHandler::Training kind);
    void addHeader();
    Node& addColumn(float x, float width, const char* frame);
    void readAnswers();
    void showSelected(); // anew
    bool isExecute();    // training and cultivation wait for each other

    Node& leftBg_;
    Node& middleBg_;
    Node& rightBg_;
    Ref<PetHeads> heads_;
    Ref<PetStages> stages_;
    Ref<PetTraining> training_;
    Ref<petRightView> right_;
    int64_t currPetId_ = 0;
    std::vector<petData::PeiYangTier> peiYangCostTab_; // as of the level at which it was opened
};
