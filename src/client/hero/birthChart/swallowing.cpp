#include "client/hero/birthChart/swallowing.h"

#include "base/common/GameString.h"
#include "base/staticData/itemTables.h"

#include <utility>

using commonData::Horoscope;
using horoscopeData::FULL_LEVEL;

namespace {

constexpr int64_t NEBULA_LEVEL = 6; // from which one takes in nebulas

struct Side {
    OwnedHoroscope horoscope;
    const Horoscope& kind;

    bool isNebula() const { return kind.mv2_id == horoscopeData::NEBULA; }
    auto rank() const { return std::pair(kind.mv2_quanlity, kind.mv2_lvl); }
    int64_t expWithin() const { return horoscope.record.exp + (isNebula() ? 0 : kind.mv2_exp); }
};

std::string refusalOf(const Side& lying, const Side& eater, const Side& eaten) {
    if (lying.kind.mv2_lvl >= FULL_LEVEL || eater.kind.mv2_lvl >= FULL_LEVEL)
        return text("AstrologyWindowMediator_FullLevelNoSwallow");
    if (eaten.isNebula() && !eater.isNebula() && eater.kind.mv2_lvl < NEBULA_LEVEL)
        return text("StartAstrologyView_Nebula7");
    return "";
}

std::string questionOf(const Side& eater, const Side& eaten) {
    int64_t gain = eaten.expWithin(), needed = eater.kind.mv2_lvl_up_exp;
    if (needed > 0 && needed <= eater.horoscope.record.exp + gain)
        return format(text("AstrologyWindowMediator_checkSwallowAstrologyAddLev"), eater.kind.mv2_name,
                      eaten.kind.mv2_name, gain, eater.kind.mv2_lvl + 1);
    return format(text("AstrologyWindowMediator_checkSwallowAstrology"), eater.kind.mv2_name, eaten.kind.mv2_name,
                  gain);
}

} // namespace

Swallowing swallowing(const OwnedHoroscope& lying, const OwnedHoroscope& dropped) {
    Side under{lying, *commonData::getHoroscopeById(lying.record.templateId)};
    Side over{dropped, *commonData::getHoroscopeById(dropped.record.templateId)};
    bool droppedEats = under.isNebula() || (!over.isNebula() && under.rank() < over.rank());
    const Side &eater = droppedEats ? over : under, &eaten = droppedEats ? under : over;
    return {refusalOf(under, eater, eaten), eater.horoscope, eaten.horoscope, questionOf(eater, eaten)};
}
