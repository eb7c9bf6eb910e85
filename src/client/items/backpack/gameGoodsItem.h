// The bag's panels: potions for the hero who is shown, and making an item of others.
#pragma once

#include "base/UiFrame/LButton.h"
#include "base/kit/modalWindow.h"
#include "base/ui/UiHyperLable.h"
#include "client/items/model/packData_recipes.h"

namespace gameGoodsItem {

void drawJinDuTiao(float fraction, Node& barBackground); // fills an experience bar

// Three tabs of six potions. The tab stays the chosen one.
class PotionPanel : public engine::NineSlice {
  public:
    static Ref<PotionPanel> create(); // placed by its lower left corner
    void redraw();

  private:
    struct Row {
        Ref<engine::Sprite> icon;
        Ref<Node> bar;
        Ref<HyperLable> text;
        Ref<LButton> use;
    };
    Row addRow(int64_t row);

    std::vector<Row> rows_;
};

// What a scroll makes, of what, and whether it is there. The window that takes it closes it.
struct CompoundDeeds {
    std::function<void()> compound;
    std::function<void()> compoundAtOnce; // paying for what is missing; none: the player hasn't got that right
    std::function<void(const packData::MaterialEntry& material)> find;
};
Ref<ModalWindow> createCompoundPanel(int64_t scrollTempleId, const packData::CompoundPreview& preview,
                                     const CompoundDeeds& deeds);

// --- Its parts, for other places that make things. Four rows to a view: what is needed, how much of it is there, and
// where more is found; placed by its lower left corner.
Ref<Node> createMaterialList(float width, const std::vector<packData::MaterialEntry>& materials,
                             std::function<void(const packData::MaterialEntry& material)> find);
void addCompoundButtons(Node& panel, float y, bool isFull, const CompoundDeeds& deeds); // side by side in its middle

} // namespace gameGoodsItem
