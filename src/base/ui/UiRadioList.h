// Options under each other, of which one is chosen. They count from 1, the top one.
#pragma once

#include "base/lib/Common.h"
#include "engine/menu.h"

class UiRadioList : public Node {
  public:
    static Ref<UiRadioList> create(const std::vector<std::string>& texts, std::function<void(int index)> onChange,
                                   Color3 textColor = ccWHITE);
    void setColors(Color3 chosen, Color3 others);      // of the texts
    int getSelectedIndex() const { return selected_; } // 0 before the first tap, though the top one looks chosen

  protected:
    void cleaned() override { onChange_ = nullptr; }

  private:
    void show(int index);

    std::vector<Ref<engine::MenuItem>> options_;
    std::vector<Ref<engine::Label>> labels_;
    engine::Callback<void(int)> onChange_;
    Color3 chosen_, others_;
    int selected_ = 0;
};
