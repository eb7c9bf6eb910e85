// Rewards that wait: the next online-stamina reward, the pending awards, and what to say once one is claimed.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace recordData {

struct OnlineStrengthReword {
    int64_t time = 0; // of the server, from when it can be claimed
    int64_t tiLi = 0;
};
std::optional<OnlineStrengthReword> getOnlineStrengthReword();
void setOnlineStrengthReword(std::optional<OnlineStrengthReword> reward);

std::optional<int64_t> getReceiveRewardOfType(); // what is being claimed
void setReceiveRewardOfType(std::optional<int64_t> kind);

std::vector<int64_t> getAwardData();               // kinds of GEnum::EAwardList, ascending
std::string receiveRewardPromptInfo(int64_t kind); // "" for kinds without a prompt

} // namespace recordData
