#include "beset/crystalStage.h"

using namespace NetPacketID;

namespace {

TEST_F(WithCrystals, Look) {
    for (auto [width, height] : {std::pair{1024, 768}, {960, 640}, {1136, 640}}) {
        player.restart(format(R"({"width": %d, "height": %d})", width, height));
        enterCity(player);
        openCrystals();
        auto save = [&](const std::string& name) { player.save("crystals-" + name + "-" + std::to_string(width)); };
        save("scene");
        player.tap(picture("beset/8.png"));
        player.wait(0.5);
        save("tip");
        player.tap(text("BesetUserItem_butPolish"));
        player.wait(0.5);
        save("reforge");
        player.tap(text("PolishAttributeWindow_butBatchPolish"));
        player.wait(0.5);
        save("batch");
        player.tap(text("PolishAttributeWindow_butBatchPolish"));
        player.tap("Sahkan");
        player.wait(0.5);
        save("results");
        player.tap(picture("smallClose_downSkip.png"));
        player.tap(text("BesetWindow_butExchange"));
        player.wait(0.5);
        save("shop");
        player.tap(picture("smallClose_downSkip.png"));
        player.tap(text("BesetWindow_changeCharacter"));
        player.wait(0.5);
        save("heroes");
        player.tap("Cempaka");
        player.wait(0.5);
        save("other");
    }
}

} // namespace
