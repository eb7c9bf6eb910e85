#include "base/staticData/challengeTables.h"

#include "base/staticData/Table.h"
#include "base/staticData/fighterColumns.h"

namespace commonData {

namespace {

Table<DragonLair> dragonLairDataArr{"dragonlair.csv",
                                    {{"mv2_id", &DragonLair::id},
                                     {"mv2_name", &DragonLair::name},
                                     {"mv2_war_Scene", &DragonLair::warScene},
                                     {"mv2_kaiqitiaojian", &DragonLair::kaiqitiaojian},
                                     {"mv2_zhi", &DragonLair::value},
                                     {"mv2_jianglijingyan", &DragonLair::jianglijingyan},
                                     {"mv2_zhandouzhanwei1", &DragonLair::zhandouzhanwei},
                                     {"mv2_warMonster", &DragonLair::warMonster},
                                     {"mv2_dropid", &DragonLair::dropid},
                                     {"mv2_seg", &DragonLair::seg},
                                     {"mv2_x", &DragonLair::x},
                                     {"mv2_y", &DragonLair::y},
                                     {"mv2_direction", &DragonLair::direction}}};

Table<ColosseumStage> colosseumCsvData{"colosseum.csv",
                                       {{"mv2_id", &ColosseumStage::id},
                                        {"mv2_name", &ColosseumStage::name},
                                        {"mv2_lvl", &ColosseumStage::lvl},
                                        {"mv2_bossImage", &ColosseumStage::bossImage},
                                        {"mv2_bossDesc", &ColosseumStage::bossDesc},
                                        {"mv2_zhandouzhanwei", &ColosseumStage::zhanDouZhanWei},
                                        {"mv2_backGround", &ColosseumStage::backGround},
                                        {"mv2_shengwang", &ColosseumStage::shengWang},
                                        {"mv2_rongyu", &ColosseumStage::rongYu},
                                        {"mv2_exp", &ColosseumStage::exp}}};

Table<TowerMonster> wanmodianMonster{"wanmodianmonster.csv",
                                     tables::joined({{"mv2_id", &TowerMonster::id},
                                                     {"mv2_name", &TowerMonster::name},
                                                     {"mv2_type", &TowerMonster::type},
                                                     {"lmv2_level", &TowerMonster::level},
                                                     {"mv2_itemID", &TowerMonster::itemId},
                                                     {"mv2_DiaLuoGaiLv", &TowerMonster::probability},
                                                     {"mv2_DiaoLuoShuLiang", &TowerMonster::quantity},
                                                     {"mv2_mtype", &TowerMonster::mType},
                                                     {"mv2_gwmb_id", &TowerMonster::gwmbId}},
                                                    fighterColumns<TowerMonster>())};
Table<TowerReward> wanmodianReward{"wanmodianreward.csv",
                                   {{"id", &TowerReward::id},
                                    {"cengshu", &TowerReward::cengShu},
                                    {"baoxiangjiangli", &TowerReward::baoXiangJiangLi},
                                    {"mingci", &TowerReward::mingCi},
                                    {"dgreward", &TowerReward::dgreward}}};
Table<TowerFormation> wanmodianZhanWei{
    "wanmodianzhanwei.csv",
    {{"id", &TowerFormation::id}, {"num", &TowerFormation::num}, {"zhanwei", &TowerFormation::zhanWei}}};

Table<Goal> openSystemWardData{"opensystemaward.csv",
                               {{"paixuID", &Goal::paixuID},
                                {"mv2_systemID", &Goal::systemID},
                                {"mv2_TargetDescription", &Goal::targetDescription},
                                {"mv2_OpeningDescription", &Goal::openingDescription},
                                {"mv2_ContentDescription", &Goal::contentDescription},
                                {"mv2_GoldReward", &Goal::gold},
                                {"mv2_HonorReward", &Goal::honor},
                                {"mv2_DragonGoldReward", &Goal::longbi},
                                {"mv2_VipExp", &Goal::vipExp},
                                {"mv2_Image", &Goal::image},
                                {"mv2_Image2", &Goal::image2}}};

struct BetRow {
    std::string levels; // "lowest,highest"
    std::string sixteen, eight, four, two, one;
};
using BetTable = Table<BetRow, List<BetRow>>;
std::vector<tables::Column<BetRow>> betColumns() {
    return {{"jieduan", &BetRow::levels}, {"sixteen", &BetRow::sixteen}, {"eight", &BetRow::eight},
            {"four", &BetRow::four},      {"two", &BetRow::two},         {"one", &BetRow::one}};
}
BetTable championshipGamble{"jinbiaosaixiazhu.csv", betColumns()};
BetTable crossServerGamble{"kuafuxiazhu.csv", betColumns()};

std::map<int64_t, Bets> betsByTier(BetTable& table) {
    std::map<int64_t, Bets> tiers;
    for (const BetRow& row : table.rows())
        if (auto lowest = tables::number(row.levels.substr(0, row.levels.find(','))))
            tiers[static_cast<int64_t>(*lowest / 10)] = {row.sixteen, row.eight, row.four, row.two, row.one};
    return tiers;
}

Table<MineArea> mineWarTab{"kuangzhan.csv",
                           {{"id", &MineArea::id},
                            {"kuangtype", &MineArea::type},
                            {"level", &MineArea::levelType},
                            {"level1", &MineArea::levelArea},
                            {"value", &MineArea::value},
                            {"image", &MineArea::image},
                            {"quyu1", &MineArea::quyu1},
                            {"quyu2", &MineArea::quyu2},
                            {"quyu3", &MineArea::quyu3}}};
Table<Achievement> achievementData{"achievement.csv",
                                   {{"id", &Achievement::id},
                                    {"typeid", &Achievement::typeId},
                                    {"wex", &Achievement::chengJiuId},
                                    {"tiaojian", &Achievement::tiaojian}}};

Table<TeamInstance> groupsCopyCsvData{"teamhouse.csv",
                                      {{"mv2_fubenID", &TeamInstance::FubenID},
                                       {"mv2_fubenLvl", &TeamInstance::FubenLV},
                                       {"mv2_fubenName", &TeamInstance::FubenName},
                                       {"mv2_jianglijingyan", &TeamInstance::FubenExp},
                                       {"mv2_fubendesc", &TeamInstance::Fubendesc},
                                       {"position_x", &TeamInstance::position_x},
                                       {"position_y", &TeamInstance::position_y},
                                       {"title_id", &TeamInstance::title_id},
                                       {"mv2_fubenchangjing", &TeamInstance::fubenchangjing}}};
Table<TeamDrop> groupsdropCsvData{"teamdrop.csv",
                                  {{"mv2_ID", &TeamDrop::ID},
                                   {"fubenID", &TeamDrop::FubenID},
                                   {"type", &TeamDrop::goodID},
                                   {"itemID", &TeamDrop::wupingID},
                                   {"count", &TeamDrop::count}}};

} // namespace

const ById<DragonLair>& getDragonLairData() { return dragonLairDataArr.all(); }
const ById<ColosseumStage>& getColosseumAllData() { return colosseumCsvData.all(); }
const ColosseumStage* getColosseumData(int64_t stageId) { return colosseumCsvData.find(stageId); }
const ById<TowerMonster>& getAllWanmodianMonster() { return wanmodianMonster.all(); }
const ById<TowerReward>& getAllWanmodianReward() { return wanmodianReward.all(); }
const ById<TowerFormation>& getAllWanmodianZhanWei() { return wanmodianZhanWei.all(); }
const ById<Goal>& getOpenSystemWardData() { return openSystemWardData.all(); }

const Bets* getChampionshipGamble(int64_t tier) {
    static const auto tiers = betsByTier(championshipGamble);
    return recordOf(tiers, tier);
}
const Bets* getCrossServerGamble(int64_t tier) {
    static const auto tiers = betsByTier(crossServerGamble);
    return recordOf(tiers, tier);
}
const ById<MineArea>& getMineWarData() { return mineWarTab.all(); }
const ById<Achievement>& getAchievement() { return achievementData.all(); }
const ById<TeamInstance>& getgroupsCopyCsvData() { return groupsCopyCsvData.all(); }
const ById<TeamDrop>& getgroupsdropCsvData() { return groupsdropCsvData.all(); }
List<TeamDrop> getFubendropdata(int64_t teamInstanceId) {
    List<TeamDrop> drops;
    for (auto [id, drop] : getgroupsdropCsvData())
        if (drop->FubenID == teamInstanceId)
            drops.push_back(drop);
    return drops;
}

} // namespace commonData
