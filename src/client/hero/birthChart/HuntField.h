// The field: hunted horoscopes that wait to be picked up or sold, in three rows.
#pragma once

#include "base/UiFrame/LButton.h"

#include <map>

struct Hunted {
    int64_t id = 0;
    int64_t templateId = 0;
};

class HuntField : public Node {
  public:
    explicit HuntField(std::function<void(const Hunted&)> onTap);

    void show(const std::vector<Hunted>& field); // cells stay from one time to the next

    // It goes from the field at once, with a sign of what becomes of it.
    void flyTo(int64_t id, const Node& bag);
    void sell(int64_t id);

  protected:
    void cleaned() override { onTap_ = nullptr; }

  private:
    Ref<LButton> createCell(const Hunted& hunted);
    Ref<LButton> take(int64_t id);

    std::map<int64_t, Ref<LButton>> cells_; // by horoscope
    engine::Callback<void(const Hunted&)> onTap_;
};
