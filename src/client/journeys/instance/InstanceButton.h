// The tile of an instance: its name, its number or its boss, the stars of the last pass, and a button to sweep it.
#pragma once

#include "base/ui/UiButton.h"
#include "client/journeys/instance/instanceData.h"

class InstanceButton : public Node {
  public:
    using Handler = std::function<void(int64_t instanceId)>;
    static constexpr Size SIZE{175, 220};

    static Ref<InstanceButton> create(Handler onEnter, Handler onSweep = nullptr); // placed by its lower left corner

    void setData(const instanceData::InstanceRecord& instance);     // in a window: what the player may do with it
    void setDataName(const instanceData::InstanceRecord& instance); // elsewhere: always to be tapped, without stars

  protected:
    void cleaned() override { onEnter_ = onSweep_ = nullptr; }

  private:
    void write(const instanceData::InstanceRecord& instance, bool showsBoss, bool greyBoss);
    void addStars(int64_t count);

    int64_t instanceId_ = 0;
    Ref<UiButton> butEnter_, butClearOut_;
    Ref<engine::Label> name_;
    Ref<engine::BitmapLabel> number_;
    Ref<Node> extras_; // boss and stars
    Ref<Node> view_;   // behind the frame of the button
    engine::Callback<void(int64_t)> onEnter_, onSweep_;
};
