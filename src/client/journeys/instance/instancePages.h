// The tiles of a city's instances, ten to a page. A page gets its tiles when it or its neighbour is first shown. Where
// a quest or an item leads, the window opens on that page, with a mark over the tile.
#pragma once

#include "base/kit/dottedList.h"
#include "client/journeys/instance/InstanceButton.h"

class InstancePages : public Node {
  public:
    using MakeTile = std::function<Ref<InstanceButton>(const instanceData::InstanceRecord& instance)>;
    static constexpr Size SIZE{875, 440};

    // Placed by its lower left corner; the dots hang below.
    static Ref<InstancePages> create(instanceData::Instances instances, MakeTile makeTile, std::string mark);

  protected:
    void cleaned() override { makeTile_ = nullptr; }

  private:
    void draw(int page); // from 1

    instanceData::Instances instances_;
    MakeTile makeTile_;
    std::string mark_;
    const instanceData::InstanceRecord* target_ = nullptr;
    std::vector<Ref<Node>> pages_;
    Ref<DottedList> list_;
};
