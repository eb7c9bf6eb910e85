// The head of the large windows around items: on their picture, from its lower left corner.
#pragma once

#include "base/kit/tabRow.h"
#include "base/ui/UiButton.h"

// The pages around the heroes lead to each other, as far as they are open. Each closes itself before, in its own way.
enum class HeadPage { Bag, Forge, Horoscopes };
constexpr const char* Event_ShowHoroscopes = "Event_ShowHoroscopes";
void addPageButtons(Node& panel, HeadPage current, std::function<void()> back, void (*leave)());

Ref<UiButton> addCloseButton(Node& panel, std::function<void()> close); // a tap may miss it a little
void addTitle(Node& panel, const std::string& titlePicture);
Ref<engine::Label> addFact(Node& panel, const std::string& icon, const std::string& words, float x);
Ref<Node> createPurse();                                             // dragon coins and gold, as they change
void addTitleAndPurse(Node& panel, const std::string& titlePicture); // where the player pays
TabRowLook shopTabs();                                               // of the tavern and the merchants
