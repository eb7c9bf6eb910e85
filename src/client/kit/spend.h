// Paying: ask, check the purse, send. The server takes the price; the client only spares the player a refusal.
//
//     spend({.question = format(text("LifeTree_SureSpend"), price), .askKey = "LifeTree_Summon",
//            .price = price, .send = sendSummon});
#pragma once

#include <cstdint>
#include <functional>
#include <string>

enum class Purse { DragonCoins, Gold, Stamina, Experience };

struct Spending {
    std::string question; // "": without a question
    std::string askKey;   // of Record, off once the player has ticked not to be asked again; "": always asks
    bool startsTicked = false;
    Purse purse = Purse::DragonCoins;
    int64_t price = 0;
    std::function<void()> send;
};
void spend(const Spending& spending);

bool canPay(Purse purse, int64_t price); // says what is missing when it is not enough

// A question with a box not to be asked again, which the key in Record remembers.
void askUnlessOff(const std::string& question, const std::string& askKey, std::function<void()> yes,
                  bool startsTicked = false);
