// Paying: ask, check the purse, send. The server takes the price; the client only spares the player a refusal.
//
//     spend({.question = format(text("LifeTree_SureSpend"), price), .askKey = "LifeTree_Summon",
//            .price = price, .answer = kLifeTreeLifeTreeLvID, .send = sendSummon});
//
// However quickly the player taps, he pays once until the server answers (sendOnce.h), and once for a double tap
// however quick the answer.
#pragma once

#include "base/UiFrame/LShowMessage.h"
#include "base/net/sendOnce.h"

#include <cstdint>

enum class Purse { DragonCoins, Gold, Stamina, Experience };

struct Spending {
    engine::Node* owner = nullptr; // what "send" uses: the question goes with it
    std::string question;          // "": without a question
    std::string askKey;            // by which the player may tick not to be asked again; "": always asks
    bool startsTicked = false;
    Purse purse = Purse::DragonCoins;
    int64_t price = 0;
    Answers answer; // the packet that tells what has come of it; with that of the next price: together(), paid()
    std::function<void()> send;
};
void spend(const Spending& spending);

bool canPay(Purse purse, int64_t price); // says what is missing when it is not enough

// A message box with a check box not to be asked again, which the player ticks himself; from then on it confirms at
// once. That is kept for good, and for him alone: another one on the same phone is asked. The settings list all such
// questions (csv/shezhi.csv), so that he can have them back.
void askUnlessOff(const std::string& question, const std::string& askKey, MessageOptions options,
                  bool startsTicked = false);
bool asksFirst(const std::string& askKey);
void setAsksFirst(const std::string& askKey, bool asks);
