// The left and the middle column of the pet window: the pets as heads; the stages of the selected one's kind; its
// training, which becomes an advancement once its level is full. Each shows what petData says of the pet by then.
#pragma once

#include "base/UiFrame/LButton.h"
#include "base/kit/valueBar.h"
#include "client/hero/pet/petData.h"
#include "native/widgets.h"

class petWindow;

class PetHeads : public Node {
  public:
    PetHeads(petWindow& window, Size column);

    void show(const petData::PetRecord& pet); // one that isn't there yet comes last
    void choose(int64_t petId);
    void showTop() { list_->showTop(); }
    void showAsIn(const PetHeads& former) { list_->setOffset(former.list_->offset()); }

  private:
    struct Head {
        Ref<Node> content, frame;
    };
    Head& headOf(int64_t petId);

    petWindow& window_;
    Ref<native::ZQList> list_;
    std::map<int64_t, Head> heads_;
};

class PetStages : public Node {
  public:
    explicit PetStages(petWindow& window);

    void show(); // turns to the pet's own stage when it has just reached it

  private:
    Ref<Node> createPet(const petData::PetTemplate& stage, int number);
    void createPetInfo(Node& page, const petData::PetTemplate& stage);
    void addButtons(Node& page);
    void showArrows(int page);
    int ownPage() const;

    petWindow& window_;
    std::vector<const petData::PetTemplate*> stages_;
    std::vector<Ref<Node>> infos_; // by stage
    Ref<native::ZQDataList> pages_;
    Ref<LButton> upBtn_, downBtn_;
    int ownPage_ = 1;
};

class PetTraining : public Node {
  public:
    explicit PetTraining(petWindow& window);

    void show();

  private:
    void addTrainingButtons();
    void addAdvancementButtons();
    void createXunLianXiaoHao(const petData::XunLianData& data); // what it costs

    petWindow& window_;
    Ref<engine::Label> level_, caption_;
    Ref<ValueBar> bar_;
    Ref<Node> cost_;
    Ref<Node> training_, paid_, advancement_; // what shows in turn
    Ref<LButton> free_;
    const Node* buttons_ = nullptr; // that show
};

namespace petView {

void xunLianPayWindow(bool ofPills); // buys charms or pills
void openShuoMing();                 // how it all works
void openTuJian();                   // the picture book

} // namespace petView
