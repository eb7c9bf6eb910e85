// How many: less, the number, more, and the most there can be.
//     auto picker = QuantityPicker::create({.most = left, .onChange = [&](int64_t count) { showPrice(count); }});
#pragma once

#include "base/lib/Common.h"

class LButton;

struct QuantityLook {
    int64_t least = 1;
    int64_t most = 1;
    int64_t value = 1;
    int64_t step = 1;
    std::function<void(int64_t value)> onChange; // after each tap, also one that could change nothing
    std::function<void()> onFull;                // more was asked for than the most
    std::function<void()> onEmpty;               // or less than the least
    std::string less, more, all;                 // pictures of its buttons; otherwise plain ones with a caption
};

class QuantityPicker : public Node {
  public:
    static Ref<QuantityPicker> create(const QuantityLook& look); // placed by its lower left corner

    int64_t value() const { return value_; }
    void setValue(int64_t value); // kept within its ends; tells nobody
    void setMost(int64_t most);

  protected:
    void cleaned() override;

  private:
    void take(int64_t value);

    int64_t least_ = 1, most_ = 1, value_ = 1;
    Ref<engine::Label> number_;
    engine::Callback<void(int64_t)> onChange_;
    engine::Callback<void()> onFull_, onEmpty_;
};
