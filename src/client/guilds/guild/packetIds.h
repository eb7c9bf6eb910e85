#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t PID_GUILD_2201 = 2201;
constexpr int64_t PID_GUILD_2202 = 2202;
constexpr int64_t PID_GUILD_2203 = 2203;
constexpr int64_t PID_GUILD_2204 = 2204;
constexpr int64_t PID_GUILD_2205 = 2205;
constexpr int64_t PID_GUILD_2206 = 2206;
constexpr int64_t PID_GUILD_2207 = 2207;
constexpr int64_t PID_GUILD_2208 = 2208;
constexpr int64_t PID_GUILD_2209 = 2209;
constexpr int64_t PID_GUILD_2210 = 2210;
constexpr int64_t PID_GUILD_2211 = 2211;
constexpr int64_t PID_GUILD_2212 = 2212;
constexpr int64_t PID_GUILD_2213 = 2213;
constexpr int64_t PID_GUILD_2214 = 2214;
constexpr int64_t PID_GUILD_2215 = 2215;
constexpr int64_t PID_GUILD_2217 = 2217;
constexpr int64_t PID_RAIDER_2220 = 2220;
constexpr int64_t PID_RAIDER_2221 = 2221;
constexpr int64_t PID_RAIDER_2222 = 2222;
constexpr int64_t PID_RAIDER_2225 = 2225;
constexpr int64_t PID_SACRIFICE_2230 = 2230;
constexpr int64_t PID_SACRIFICE_2231 = 2231;
constexpr int64_t PID_SEALFIEND_2240 = 2240;
constexpr int64_t PID_SEALFIEND_2241 = 2241;
constexpr int64_t PID_SEALFIEND_2242 = 2242;
constexpr int64_t PID_SEALFIEND_2243 = 2243;
constexpr int64_t PID_SEALFIEND_2244 = 2244;
constexpr int64_t kGuildHallEnterID = 2250;
constexpr int64_t PID_GUILD_2261 = 2261;
constexpr int64_t PID_GUILD_2262 = 2262;
constexpr int64_t PID_GUILD_2263 = 2263;
constexpr int64_t PID_GUILD_2264 = 2264;
constexpr int64_t PID_GUILD_2265 = 2265;
constexpr int64_t PID_GUILD_2269 = 2269;
constexpr int64_t PID_GUILD_2272 = 2272;
constexpr int64_t PID_GUILD_2282 = 2282;
constexpr int64_t PID_GUILD_2283 = 2283;

} // namespace NetPacketID
