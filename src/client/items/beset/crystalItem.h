// The cell of one crystal: of the crystal bag, of a slot on a weapon, or alone in a window. It shows what it is told.
#pragma once

#include "base/lib/Common.h"
#include "client/items/beset/BesetRequestHandler.h"

class crystalItem : public Node {
  public:
    static Ref<crystalItem> create(int64_t inventory, int64_t pos); // placed by its lower left corner
    static Ref<crystalItem> copyOf(const besetData::CrystalRecord& crystal);

    void show(besetData::CrystalRecord crystal); // an empty record: an open or closed cell
    void removeImage();                          // it is under the finger, until it is shown again

    bool isSlot() const { return inventory_ != besetData::PACK; }
    int64_t pos() const { return pos_; }
    bool hasItem() const { return crystal_.playerCrystalId != 0; }
    const besetData::CrystalRecord& crystal() const { return crystal_; }
    BesetRequestHandler::CrystalPlace place() const { return {inventory_, pos_, crystal_.playerCrystalId}; }

  private:
    int64_t inventory_ = besetData::PACK, pos_ = 0;
    besetData::CrystalRecord crystal_;
    Ref<engine::Sprite> ground_; // a copy has none
    Ref<Node> image_;            // with its name and stars
};

std::string pictureOfCrystal(int64_t crystalId);
Color3 colorOfCrystal(int64_t crystalId);
