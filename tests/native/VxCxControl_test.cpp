#include "engine/stage.h"
#include "native/UIHelper.h"
#include "native/VxCxControl.h"

using namespace native;

using OlderControls = StageTest;

TEST_F(OlderControls, AButtonNamesItsItemAndAFieldStandsWhereItsRectangleSays) {
    auto window = VxLayer::node("");
    window->setContentSize(400, 300);
    window->setPosition(100, 100);
    scene().addChild(window);

    auto field = CVxEdit::create(*window, {20, 30, 200, 40}); // from the window's upper left corner
    EXPECT_EQ(field->boxOnScreen(), (engine::Rect{120, 330, 200, 40}));
    field->release();
    EXPECT_TRUE(window->children().empty());

    engine::MenuItem* tapped = nullptr;
    auto button = UIHelper::Button("missing.png", "", [&](engine::MenuItem& item) { tapped = &item; });
    button.menu->setPosition(50, 50);
    window->addChild(button.menu);
    tap({150 + button.menu->width() / 2, 150 + button.menu->height() / 2});
    EXPECT_EQ(tapped, button.item);
}
