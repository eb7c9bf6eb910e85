#include "client/luck/grabGame/grabPanel.h"

GrabPanel::GrabPanel(const std::string& titlePicture)
    : ModalWindow({.frame = "ui/christmasactivitywindows/paihang.png", .size = {}}) {
    constexpr float TITLE_FROM_TOP = 44;
    put(engine::NineSlice::create("ui/christmasactivitywindows/rank1_background.png", {}, winSize), {0, 0},
        {.anchor = {{0, 0}}, .z = -1});
    panel().put(engine::Sprite::create("ui/christmasactivitywindows/" + titlePicture),
                {panel().width() / 2, panel().height() - TITLE_FROM_TOP});
}
