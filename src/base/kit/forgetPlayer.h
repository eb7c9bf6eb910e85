// When a login is accepted, every module that keeps something of a player forgets the one before:
//     static const ForgetsPlayer forgets([] { convoys.clear(); });
#pragma once

struct ForgetsPlayer {
    explicit ForgetsPlayer(void (*forget)());
};

void forgetPlayer(); // the login's, before anything of the new player is stored
