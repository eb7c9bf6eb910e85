// What comes up by itself in the city waits until the player has nothing else before him, and then comes alone:
//
//     inTurn(Turn::Cards, introduce);   asked again before it has come, it comes once
#pragma once

#include "engine/scene.h"

enum class Turn { Notice, Cards, Partners }; // who goes first

// The function gives what it has put on the screen, or nothing. The next one waits until that is gone.
void inTurn(Turn turn, engine::Ref<engine::Node> (*show)());

void callInTurn(engine::Scene& city); // while it runs
bool isCityQuiet();                   // the player has nothing before him, and nothing waits to come
