#include "client/journeys/instance/instanceData.h"

#include "base/common/GEnum.h"
#include "base/common/playerInfo.h"
#include "base/kit/forgetPlayer.h"
#include "client/journeys/instance/InstanceButton.h"

namespace instanceData {

namespace {

constexpr int MOST_LOCKED = 3; // tiles of a city that are listed although nobody can enter yet

struct Walk {
    int64_t id = 0;
    const InstanceRecord* instance = nullptr;
    int64_t groups = 0, beaten = 0;
    Chest chest;
    Settlement settlement;
};
Walk walk;
int64_t findId = 0;

const ForgetsPlayer forgets([] {
    walk = {};
    findId = 0;
});

bool isOpen(const InstanceRecord& instance) {
    if (instance.openCondition == GEnum::EOpenType::Task)
        return playerInfo::getAccpetTaskID() >= instance.conditionValue;
    if (instance.openCondition == GEnum::EOpenType::Level)
        return playerInfo::getExpLevel() >= instance.conditionValue;
    return instance.openCondition == GEnum::EOpenType::Instance &&
           playerInfo::getNormalInstance() >= instance.conditionValue;
}

// Whether the player has come far enough; before his first pass only the first stage of a city counts.
bool isReached(const InstanceRecord& instance) {
    int64_t progress = playerInfo::getNormalInstance();
    return progress > 0 ? progress + 1 >= instance.instanceID : instance.StageLevel == 1;
}

template <typename Use>
void eachOf(int64_t cityId, int64_t type, Use use) {
    for (const InstanceRecord& instance : getInstanceIndexArr())
        if (instance.cityID == cityId && instance.type == type)
            use(instance);
}

} // namespace

int64_t getCityByInstance(int64_t id) {
    const InstanceRecord* instance = getInstanceInfo(id);
    return instance ? instance->cityID : 0;
}

// --- What a city offers

Instances getCrrCityInstanceArr(int64_t cityId) {
    Instances listed;
    int locked = 0;
    eachOf(cityId, GEnum::EInstanceType::Instance, [&](const InstanceRecord& instance) {
        bool open = isOpen(instance);
        if (open) {
            instance.isFind = instance.instanceID == findId;
            instance.pass = instance.instanceID <= playerInfo::getNormalInstance() && instance.score > 0;
        }
        instance.enable = open && isReached(instance);
        if (instance.enable || locked++ < MOST_LOCKED)
            listed.push_back(&instance);
    });
    return listed;
}

Instances getCrrCityHeroArr(int64_t cityId) {
    Instances listed;
    eachOf(cityId, GEnum::EInstanceType::HoreIndstance, [&](const InstanceRecord& instance) {
        instance.isFind = instance.instanceID == findId;
        if (isOpen(instance)) {
            instance.pass = instance.score > 0;
            instance.enable = playerInfo::getEliteInstance() + 1 >= instance.instanceID;
        }
        listed.push_back(&instance);
    });
    return listed;
}

void setFindInstanceID(int64_t id) { findId = id; }
int64_t getFindInstanceID() { return findId; }

Ref<InstanceButton> getInstanceSprite(int64_t id, std::function<void(int64_t)> onTap) {
    auto tile = InstanceButton::create(std::move(onTap));
    if (const InstanceRecord* instance = getInstanceInfo(id))
        tile->setDataName(*instance);
    return tile;
}

// --- The walk

void setEnterInstanceID(int64_t id) {
    walk = {.id = id, .instance = getInstanceInfo(id)};
    if (walk.instance)
        walk.groups = getBossState() ? 1 : walk.instance->isBoss;
}

int64_t getEnterInstanceID() { return walk.id; }
std::optional<int64_t> getInstanceType() { return walk.instance ? walk.instance->type : std::nullopt; }
int64_t getInstanceCityID() { return walk.instance ? walk.instance->warSceneID : 0; }

std::vector<std::string> getFighters() {
    std::vector<std::string> names{playerInfo::getNick()};
    for (const LineupEntry& entry : playerInfo::getEmbattle()) {
        auto partner = playerInfo::getMainCharacter().find(entry.id);
        if (partner == playerInfo::getMainCharacter().end() || partner->second.isMain)
            continue;
        const auto* role = commonData::getRoleInfo(entry.id);
        names.push_back(role ? role->name : partner->second.name);
    }
    return names;
}

int64_t getInstanceMonsterIndex() { return walk.beaten; }

const commonData::Monster* getMonsterInfo() {
    if (!walk.instance || walk.beaten >= 3)
        return nullptr;
    const int64_t groups[] = {walk.instance->war1_image, walk.instance->war2_image, walk.instance->war3_image};
    return commonData::getMonsterInfoByID(groups[walk.beaten]);
}

void MeetMonster() { walk.beaten = std::min(walk.beaten + 1, walk.groups); }
bool isLastMonster() { return walk.beaten > 0 && walk.beaten == walk.groups; }
bool getBossState() { return walk.instance && walk.instance->isBoss == 0; }

void setBaoXiang(Chest chest) { walk.chest = std::move(chest); }
const Chest& getBaoXiang() { return walk.chest; }
void setSettlement(const Settlement& settlement) { walk.settlement = settlement; }
const Settlement& getSettlement() { return walk.settlement; }

// --- Ratings

void setInstanceScore(int64_t id, int64_t score) {
    if (const InstanceRecord* instance = getInstanceInfo(id))
        instance->score = score;
}

void receiveEnterFubenScore(BuffPacket& packet) {
    std::vector<std::pair<int64_t, int64_t>> ratings;
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        int64_t id = packet.ReadUInt16();
        ratings.emplace_back(id, packet.ReadUInt8());
    }
    for (auto [id, score] : ratings)
        setInstanceScore(id, score);
}

} // namespace instanceData
