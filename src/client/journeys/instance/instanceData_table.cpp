// The table of instances.
#include "client/journeys/instance/instanceData.h"

#include "base/kit/forgetPlayer.h"
#include "base/lib/Common.h"
#include "base/staticData/Table.h"

namespace instanceData {

namespace {

using Instance = InstanceRecord;

Table<Instance> instances{"fuben.csv",
                          {{"mv2_GUID", &Instance::instanceID},
                           {"mv2_fubenName", &Instance::subName},
                           {"mv2_fubenxuhao", &Instance::StageLevel},
                           {"mv2_changjingID", &Instance::cityID},
                           {"mv2_fubenchangjing", &Instance::warSceneID},
                           {"mv2_type", &Instance::type},
                           {"mv2_boss", &Instance::isBoss},
                           {"mv2_kaiqitiaojian", &Instance::openCondition},
                           {"mv2_zhi", &Instance::conditionValue},
                           {"mv2_fangzhengjianglijiangyan", &Instance::getExp},
                           {"mv2_jiangliyueli", &Instance::getSee},
                           {"mv2_dropmoney", &Instance::getMoney},
                           {"mv2_zhangdou1chushiziyuan", &Instance::war1_image},
                           {"mv2_zhangdou2chushiziyuan", &Instance::war2_image},
                           {"mv2_zhangdou3chushiziyuan", &Instance::war3_image},
                           {"mv2_zhandouzhanwei1", &Instance::positionInfo1},
                           {"mv2_zhandouzhanwei2", &Instance::positionInfo2},
                           {"mv2_zhandouzhanwei3", &Instance::positionInfo3},
                           {"mv2_bosstu", &Instance::bossImage},
                           {"mv2_dropid", &Instance::dropid}}};

const ForgetsPlayer forgets([] {
    for (const Instance& instance : instances.loadedRows()) {
        instance.score = 0;
        instance.pass = instance.enable = instance.isFind = false;
    }
});

} // namespace

const InstanceRecord* getInstanceInfo(int64_t id) {
    const InstanceRecord* instance = instances.find(id);
    if (!instance)
        CCLog("no find instanceID:%s", id);
    return instance;
}
const ById<InstanceRecord>& getInstanceArr() { return instances.all(); }
const std::vector<InstanceRecord>& getInstanceIndexArr() { return instances.rows(); }

} // namespace instanceData
