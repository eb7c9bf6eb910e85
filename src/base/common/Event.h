// The names of the events on the buses of the player model and of a few data modules, with what each carries.
#pragma once

namespace Event {

constexpr const char* Event_TILi = "Event_TILi";               // stamina (action points) changes
constexpr const char* Event_Vip = "Event_Vip";                 // the VIP packet (kLookPlayerVIPInfoID) is read
constexpr const char* Event_JinBi = "Event_JinBi";             // gold changes, before it is stored
constexpr const char* Event_LongBi = "Event_LongBi";           // dragon coins change, before they are stored
constexpr const char* Event_ExpLevel = "Event_ExpLevel";       // the level changes
constexpr const char* Event_ExpVal = "Event_ExpVal";           // experience changes
constexpr const char* Event_HeroCrystal = "Event_HeroCrystal"; // hero crystals change
constexpr const char* Event_GuideConfig = "Event_GuideConfig"; // a feature is newly unlocked
constexpr const char* Event_NewFunction = "Event_NewFunction"; // it stands in all lists of what is open
constexpr const char* Event_Entry = "Event_Entry";             // entryChanged(): with the id of the entry
constexpr const char* Event_MineCalls = "Event_MineCalls";     // true: the last mine is lost; false: the player looks
constexpr const char* Event_AwardTaken = "Event_AwardTaken";   // one of those that waited
constexpr const char* Event_Quests = "Event_Quests";           // the state of a quest
constexpr const char* Event_StoryTold = "Event_StoryTold";     // an introduction is over: the first quests begin
constexpr const char* Event_SentTo = "Event_SentTo";       // the player shall walk to one of the people, with his id
constexpr const char* Event_WalkEnds = "Event_WalkEnds";   // of the own figure. true: where it was going
constexpr const char* Event_Instances = "Event_Instances"; // a window of instances: whoever was led there has arrived
constexpr const char* Event_HeroicSweep = "Event_HeroicSweep";         // its window has closed
constexpr const char* Event_FactionInspired = "Event_FactionInspired"; // with {whether it has worked, percent}
constexpr const char* Event_ForgeLearnt = "Event_ForgeLearnt";         // the forge's guide is through
constexpr const char* Event_MailOpens = "Event_MailOpens";     // the mailbox: events that lie over the city give way
constexpr const char* Event_Buffs = "Event_Buffs";             // one of the buffs has changed
constexpr const char* Event_Leaderboard = "Event_Leaderboard"; // a value that is ranked, with playerInfo::Ranked
constexpr const char* Event_ClanName = "Event_ClanName";       // the guild name changes
constexpr const char* Event_ShengWang = "Event_ShengWang";     // prestige changes, before it is stored
constexpr const char* Event_Fighting_Capacity = "Event_Fighting_Capacity"; // the main city updates the combat power
constexpr const char* Event_Process_Connect_Server = "Event_Process_Connect_Server"; // client 0 has connected
constexpr const char* Event_Special_Helper =
    "Event_Special_Helper"; // the colosseum sweep list or the heroic-instance records change (the main city refreshes
                            // its helper label)
constexpr const char* Event_CrystalShard = "Event_CrystalShard";       // crystal shards change
constexpr const char* Event_Items = "Event_Items";                     // items or what heroes wear change
constexpr const char* Event_Gems = "Event_Gems";                       // the list of the player's gems is read
constexpr const char* Event_Practice = "Event_Practice";               // meditation state changes
constexpr const char* Event_PlayerGuildInfo = "Event_PlayerGuildInfo"; // the player's guild data changes
constexpr const char* Event_GuildMemberInfo = "Event_GuildMemberInfo"; // guild members are read
constexpr const char* Event_FindFlower = "Event_FindFlower";           // flower data is read

} // namespace Event
