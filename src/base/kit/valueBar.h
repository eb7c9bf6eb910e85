// A bar with its numbers over it:
//     auto exp = ValueBar::create("ui/pet/exp_background.png", "ui/pet/exp.png");
//     exp->show(30, 120, "30/120");
#pragma once

#include "base/lib/Common.h"
#include "engine/progressFill.h"

class ValueBar : public Node {
  public:
    static Ref<ValueBar> create(const std::string& background, const std::string& fill); // placed by its middle

    void show(int64_t current, int64_t total, const std::string& numbers); // full at most, empty without a total

  private:
    Ref<engine::ProgressFill> fill_;
    Ref<engine::Label> numbers_;
};
