// What windows about the player's partners share: a portrait with a line under it, and a list to choose one from.
//
//     choosePartner({.title = "ui/advance/title1.png"}, candidates, [this](int64_t id) { showHelper(id); });
#pragma once

#include "base/common/playerInfo.h"
#include "base/kit/modalWindow.h"

Color3 partnerColor(int64_t templateId);     // by his quality
std::string partnerName(int64_t templateId); // the main role's is the player's own
std::string careerOf(int64_t templateId);

Ref<Node> partnerPortrait(int64_t templateId, const std::string& line); // placed by the middle of the picture

struct PartnerChoice {
    std::string title; // a picture
    std::string row = "ui/impart/cell_background.png";
    std::string pressedRow = "ui/impart/selectedCell_background.png";
    float rowHeight = 60;
    Size size{458, 531};
    float scale = FSS(0.9F);
};
// Closes with the choice.
Ref<ModalWindow> choosePartner(const PartnerChoice& look, const std::vector<int64_t>& partners,
                               std::function<void(int64_t templateId)> chosen);
