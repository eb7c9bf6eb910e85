// The text of a cooldown, with a button to cut it short if it is wanted. Its owner counts; the panel shows.
#pragma once

#include "base/ui/UiButton.h"
#include "base/ui/UiHyperLable.h"

class UiCDPanel : public Node {
  public:
    // The handler gets the panel's tag, which says whose cooldown it is.
    static Ref<UiCDPanel> create(bool withSpeedUp = false, std::function<void(int tag)> onSpeedUp = nullptr);

    void updateCD(double seconds) { label_->setText(changeCDToStr(seconds)); }
    UiButton* speedUpButton() const { return speedUp_.get(); }

    // "05:09", "1:05:09", or with the days in front: CDPanel_Label, which begins with their number and Flower_Time_Day.
    static std::string changeCDToStr(double seconds);

  private:
    Ref<HyperLable> label_;
    Ref<UiButton> speedUp_;
};
