// A field that shows one of several texts and opens the list of them below or above itself. Rows count from 1.
#pragma once

#include "base/lib/Common.h"

class LSelectBox : public Node {
  public:
    enum class Opens { Below, Above };
    static Ref<LSelectBox> create(std::vector<std::string> texts, std::function<void(int row)> handler, int index = 1,
                                  Opens direction = Opens::Below, float width = 111);

    void setColors(std::vector<Color3> colors); // one for each text, which are all alike otherwise
    void setSelectIndex(int index);             // tells nobody
    int getSelectIndex() const { return index_; }
    void showPopup();
    void hidePopup();
    void onSelect(int index); // as if its row had been tapped

  protected:
    void cleaned() override { handler_ = nullptr; }

  private:
    Color3 colorOf(int index) const;

    std::vector<std::string> texts_;
    std::vector<Color3> colors_;
    engine::Callback<void(int)> handler_;
    int index_ = 1;
    Opens direction_ = Opens::Below;
    Ref<engine::Label> label_;
    Ref<Node> popup_;
};
