/*
 * Holds the settings of features: use limits, VIP extras, guides, hints, experience, music and the
 * quiz with its prizes. Each Table maps the columns of a CSV file to fields, and columns named
 * without a field serve as keys of the nested maps. Most getters pass on a table or one entry of
 * it, where a pointer may be null. getVipTimesInfo() and getGuideConfigData() instead turn a
 * missing entry into 0 or false.
 */
#include "base/staticData/configTables.h"

#include "base/staticData/Table.h"

namespace commonData {

namespace {

using tables::Amount;

Table<FunctionLimit> functionConfigInfo{"functionconfig.csv",
                                        {{"mv2_key", &FunctionLimit::key},
                                         {"mv2_times", &FunctionLimit::times},
                                         {"mv2_cd", &FunctionLimit::cd},
                                         {"mv2_longBi", &FunctionLimit::longBi},
                                         {"mv2_zengzhangfangshi", &FunctionLimit::zengzhangfangshi},
                                         {"mv2_zengzhangzhi", &FunctionLimit::zengzhangzhi},
                                         {"mv2_des", &FunctionLimit::des},
                                         {"mv2_AppearInAssistant", &FunctionLimit::AppearInAssistant}}};

// Two key columns lead to one number, first the VIP level and then the function's key. A row with
// 3, 7 and 2 makes find(3, 7) point to 2.
Table<Amount, std::map<int64_t, AmountsById>> vipInfo{"vipextratimes.csv",
                                                      {{"mv2_vipLevel"}, {"mv2_key"}, {"mv2_times", &Amount::value}}};

Table<VipSetting> vipSettingInfo{"shezhi.csv",
                                 {{"id", &VipSetting::id},
                                  {"des", &VipSetting::des},
                                  {"is_select", &VipSetting::is_select},
                                  {"ziduan", &VipSetting::ziduan}}};

// condition and value belong together: the first tells what is measured, the second how much of it
// is needed. getGuideConfigData() reads them as such a pair.
Table<GuideConfig> guides{"guideconfig.csv",
                          {{"id", &GuideConfig::id},
                           {"open_condition", &GuideConfig::condition},
                           {"value", &GuideConfig::value},
                           {"menu_swf", &GuideConfig::action},
                           {"location", &GuideConfig::location},
                           {"daohanlan", &GuideConfig::daohanlan},
                           {"pop_id", &GuideConfig::popId},
                           {"peizhi_id", &GuideConfig::peizhi},
                           {"name", &GuideConfig::name},
                           {"des", &GuideConfig::des}}};

// open_condition and pop_id have to stay in front of id, because the leading two columns are the
// keys that getRightTipInfo() searches by. The tip's own id is plain data here.
Table<RightTip, ByTwoIds<RightTip>> rightTipData{"righttip.csv",
                                                 {{"open_condition", &RightTip::openCondition},
                                                  {"pop_id", &RightTip::popId},
                                                  {"id", &RightTip::id},
                                                  {"value", &RightTip::value},
                                                  {"biaoti", &RightTip::biaoti},
                                                  {"des", &RightTip::des},
                                                  {"anniu", &RightTip::anniu},
                                                  {"menuico", &RightTip::menuico}}};

Table<LossTip> lossTips{"warlose.csv",
                        {{"ID", &LossTip::id},
                         {"sysytemID", &LossTip::sysytemId},
                         {"sysytemname", &LossTip::sysytemName},
                         {"random", &LossTip::random}}};

// The single key column leads straight to a number, so the map holds amounts by level and no
// records.
Table<Amount, AmountsById> levels{"exptemplate.csv", {{"mv2_expLevel"}, {"mv2_exp", &Amount::value}}};
Table<Amount, AmountsById> music{"music.csv", {{"map"}, {"music", &Amount::value}}};
// The outer key is the quality and the inner one the max_level of the row, so a lookup needs both
// to reach a value.
Table<Amount, std::map<int64_t, AmountsById>> altarQualityExpData{
    "jitan.csv", {{"mv2_quality"}, {"mv2_max_level"}, {"mv2_value", &Amount::value}}};

Table<Question> adventureQuestionData{"testquestion.csv", {{"QID", &Question::QID}, {"Content", &Question::content}}};
Table<QuestionReply, ByTwoIds<QuestionReply>> questionReplyData{
    "testoption.csv", {{"QID"}, {"OID", &QuestionReply::OID}, {"Content", &QuestionReply::content}}};
// Three levels deep: question, reply, kind of points. One reply can therefore give several kinds
// of points, and pointID refers to an entry of playerPointData.
Table<QuestionPrize, std::map<int64_t, ByTwoIds<QuestionPrize>>> questionPrizeData{
    "testprize.csv", {{"QID"}, {"OID"}, {"PointID", &QuestionPrize::pointID}, {"Value", &QuestionPrize::value}}};

Table<PlayerPoint> playerPointData{"playerpoint.csv",
                                   {{"ID", &PlayerPoint::id},
                                    {"Name", &PlayerPoint::name},
                                    {"Code", &PlayerPoint::code},
                                    {"Description", &PlayerPoint::description}}};

} // namespace

const ById<FunctionLimit>& getFunConfigInfo() { return functionConfigInfo.all(); }
// A level or function without a row counts as 0 extra uses, so the result can be added to a limit
// as it is.
int64_t getVipTimesInfo(int64_t vipLevel, int64_t functionConfigId) {
    const int64_t* times = vipInfo.find(vipLevel, functionConfigId);
    return times ? *times : 0;
}
const ById<VipSetting>& getVipSettingInfo() { return vipSettingInfo.all(); }

const GuideConfig* getGuideConfigInfo(int64_t functionId) { return guides.find(functionId); }
const ById<GuideConfig>& guideConfigData() { return guides.all(); }
// True if the function is tied to a VIP level and the given level reaches it. With value 5, level
// 4 gives false and level 5 true. An unknown function, an empty condition or a condition of
// another kind gives false.
bool getGuideConfigData(int64_t functionId, int64_t vipLevel) {
    // This is the code of the condition, not a level that a player must have.
    constexpr int64_t VIP_LEVEL = 3;
    const GuideConfig* guide = getGuideConfigInfo(functionId);
    return guide && guide->condition == VIP_LEVEL && guide->value <= vipLevel;
}
const RightTip* getRightTipInfo(int64_t openCondition, int64_t popId) {
    return rightTipData.find(openCondition, popId);
}
// With the first key alone, find() gives the whole inner map: the tips of this condition by their
// popId.
const ById<RightTip>* getAllRightTipInfo(int64_t openCondition) { return rightTipData.find(openCondition); }
const ById<LossTip>& warloseData() { return lossTips.all(); }

const AmountsById& levelExpData() { return levels.all(); }
const std::map<int64_t, AmountsById>& getAltarQualityExpData() { return altarQualityExpData.all(); }
const AmountsById& musicMap() { return music.all(); }

const Question* getQuestionData(int64_t QID) { return adventureQuestionData.find(QID); }
const ById<QuestionReply>* getQuestionReplyData(int64_t QID) { return questionReplyData.find(QID); }
// Returns the two inner levels for a question, so the caller picks the reply first and then goes
// through its points.
const ByTwoIds<QuestionPrize>* getQuestionPrizeData(int64_t QID) { return questionPrizeData.find(QID); }
const PlayerPoint* getPlayerPointData(int64_t pointId) { return playerPointData.find(pointId); }

} // namespace commonData
