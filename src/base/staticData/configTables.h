// How features are set up: limits, VIP extras, guides and hints, levels, music and the daily quiz.
#pragma once

#include "base/staticData/shapes.h"

#include <optional>
#include <string>

namespace commonData {

struct FunctionLimit {
    int64_t key = 0;    // GEnum::EFunctionConfig
    int64_t times = 0;  // a day
    int64_t cd = 0;     // seconds
    int64_t longBi = 0; // dragon coins that clear a whole cooldown
    int64_t zengzhangfangshi = 0;
    int64_t zengzhangzhi = 0;
    std::string des;
    int64_t AppearInAssistant = 0;
};

struct VipSetting { // a check box of the settings screen
    int64_t id = 0;
    std::string des;
    std::optional<int64_t> is_select;
    std::string ziduan; // the local-storage key that it shows and sets
};

struct GuideConfig {                  // a function that opens under a condition
    int64_t id = 0;                   // GEnum::EFunctionId
    std::optional<int64_t> condition; // 3: a VIP level
    int64_t value = 0;
    std::optional<int64_t> action;
    std::string location;
    std::optional<int64_t> daohanlan;
    int64_t popId = 0; // what pops up when it opens, 0 for nothing
    std::optional<int64_t> peizhi;
    std::string name;
    std::string des;
};

struct RightTip {
    int64_t id = 0;
    int64_t openCondition = 0; // 0: the player's level
    int64_t value = 0;
    int64_t popId = 0; // the menu entry that its button opens
    std::string biaoti;
    std::string des;
    std::string anniu;
    std::string menuico;
};

struct LossTip { // a suggestion after a lost battle
    int64_t id = 0;
    int64_t sysytemId = 0; // GEnum::EFunctionId
    std::string sysytemName;
    int64_t random = 0; // 1: always offered
};

struct Question {
    int64_t QID = 0;
    std::string content;
};
struct QuestionReply {
    int64_t OID = 0;
    std::string content;
};
struct QuestionPrize {
    int64_t pointID = 0;
    int64_t value = 0;
};

struct PlayerPoint { // a kind of points that a player earns
    int64_t id = 0;
    std::string name;
    std::string code;
    std::string description;
};

const ById<FunctionLimit>& getFunConfigInfo();
int64_t getVipTimesInfo(int64_t vipLevel, int64_t functionConfigId); // extra uses a day
const ById<VipSetting>& getVipSettingInfo();

const GuideConfig* getGuideConfigInfo(int64_t functionId);
const ById<GuideConfig>& guideConfigData();
bool getGuideConfigData(int64_t functionId, int64_t vipLevel); // whether a VIP convenience is open at that level
const RightTip* getRightTipInfo(int64_t openCondition, int64_t popId);
const ById<RightTip>* getAllRightTipInfo(int64_t openCondition);
const ById<LossTip>& warloseData();

const AmountsById& levelExpData();                              // experience from each level to the next
const std::map<int64_t, AmountsById>& getAltarQualityExpData(); // by quality, then by tens of levels
const AmountsById& musicMap();                                  // the music of each map

const Question* getQuestionData(int64_t QID);
const ById<QuestionReply>* getQuestionReplyData(int64_t QID);
const ByTwoIds<QuestionPrize>* getQuestionPrizeData(int64_t QID); // by reply, then by kind of points
const PlayerPoint* getPlayerPointData(int64_t pointId);

} // namespace commonData
