// A framed column of text buttons, the first row lowest. A tap outside closes it.
//
//     auto menu = LPopMenu::create({{text("Guild_kick"), KICK}, …});
//     menu->onMenuTap = [](int tag) { … };
//     layer->addChild(menu);
//     menu->show();
//     keepOnScreen(*menu);     it knows its size now
#pragma once

#include "base/lib/Common.h"

class LPopMenu : public Node {
  public:
    struct Row {
        std::string text;
        int tag = 0;
    };
    static Ref<LPopMenu> create(std::vector<Row> rows);

    engine::Callback<void(int tag)> onMenuTap;
    void initModel(std::vector<Row> rows) { rows_ = std::move(rows); } // for the next show()
    void show();
    void hide();
    bool isShown() const { return shown_; }
    void setCloseCallBack(std::function<void()> closed) { closed_ = std::move(closed); }

  protected:
    void cleaned() override;

  private:
    std::vector<Row> rows_;
    bool shown_ = false;
    engine::Callback<void()> closed_;
};
