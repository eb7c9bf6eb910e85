// One pet passes its level and what it was trained to another: who receives it, what becomes of him, and the request.
#pragma once

#include "base/UiFrame/LButton.h"
#include "base/kit/modalWindow.h"
#include "client/hero/pet/petData.h"

class petWindow;

class petInheritView : public ModalWindow {
  public:
    static void openInheritWindow(petWindow& window); // from the selected pet
    static void closeInheritWindow();

    explicit petInheritView(petWindow& window);

  private:
    enum class Kind { Normal, Perfect };
    void addButtons();
    void createAnotherLayer(); // who can receive it
    void inheritSelect(const petData::PetRecord& pet);
    void updateRight(Kind kind); // what becomes of him
    void cannelFunc();

    petWindow& window_;
    Node& right_;
    Ref<Node> kinds_, answers_; // the buttons that show in turn
    Ref<LButton> confirm_;
    Ref<Node> head_; // the chosen one's
    int64_t inheritId_ = 0;
    Kind inheritType_ = Kind::Normal;
};
