#include "client/hero/birthChart/horoscopeLook.h"

#include "base/UiFrame/LAnimation.h"
#include "base/UiFrame/LShowInformationDlg.h"
#include "base/common/GameString.h"
#include "base/kit/putLine.h"
#include "base/staticData/itemTables.h"
#include "client/hero/birthChart/horoscopeData.h"

using commonData::Horoscope;

namespace {

std::string titleOf(const std::string& name, const Horoscope& kind) { return format("%s Lv.%s", name, kind.mv2_lvl); }

std::string attributeOf(const Horoscope& kind) {
    return format(text("AstrologyItem_attribute", kind.mv2_shuxing), kind.mv2_shuxing_value);
}

} // namespace

Color3 nameColorOf(const Horoscope& kind) {
    if (kind.mv2_id == horoscopeData::FADED)
        return ccGRAY;
    switch (kind.mv2_quanlity) {
    case 1:
        return {0, 255, 0};
    case 2:
        return {0, 96, 245};
    case 3:
        return {179, 0, 179};
    default:
        return {255, 255, 0};
    }
}

Ref<Node> horoscopeFace(const Horoscope& kind, bool withLevel, Size cell) {
    constexpr float LINE = 17, TEXT_SIZE = 17, ROOM = 92;
    auto face = Node::create();
    face->setContentSize(cell);
    float middle = cell.width / 2;
    face->put(LAnimation::getAstrology(kind.mv2_tupian), {middle, cell.height / 2});
    putLine(*face, kind.mv2_name, {middle, 2}, ROOM, TEXT_SIZE, nameColorOf(kind)).setOutline(ccBLACK);
    if (withLevel)
        putLine(*face, format("Lv.%s", kind.mv2_lvl), {middle, 2 - LINE}, ROOM, TEXT_SIZE).setOutline(ccBLACK);
    return face;
}

void openHoroscopeTip(const HoroscopeRecord& horoscope, Vec2 point) {
    const Horoscope* kind = commonData::getHoroscopeById(horoscope.templateId);
    if (!kind)
        return;
    std::string said = titleOf(kind->mv2_full_name, *kind) + "\n" + text("AstrologyItem_experience");
    if (kind->mv2_id == horoscopeData::NEBULA)
        said += std::to_string(horoscope.exp);
    else
        said += format("%d/%s", horoscope.exp, kind->mv2_lvl_up_exp) + "\n" + attributeOf(*kind);
    showInformationDlg(said, {.point = point});
}

void openHoroscopeTip(const Horoscope& kind, Vec2 point) {
    showInformationDlg(titleOf(kind.mv2_name, kind) + "\n\n" + attributeOf(kind),
                       {.align = engine::Align::Center, .point = point});
}
