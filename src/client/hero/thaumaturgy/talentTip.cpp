#include "client/hero/thaumaturgy/talentTip.h"

#include "base/globals.h"
#include "base/kit/tip.h"
#include "base/ui/UiHyperLable.h"

void openTalentTip(const thaumaturgyData::TalentRecord& talent, Node& tapped) {
    constexpr float GAP = 8;
    const int64_t level = thaumaturgyData::isOpen(talent) ? talent.level + 1 : talent.requiredLevel;
    const std::string lines[] = {
        format("<font color='#FFC600'>%s</font> (%s)", talent.talentName,
               format(text("TalentWindow_DengJi"), talent.level)),
        format(text("TalentWindow_ZhenJia"), talent.talentName, thaumaturgyData::nextGain(talent)),
        text("RefineWindow_refineShenJiXuQiu"),
        format(text("RefineWindow_refineRenWuDengJi"), level),
        text("TalentWindow_YueLi") + ": " + format("%s", thaumaturgyData::tCostLevel(talent)),
    };
    auto content = Node::create();
    float width = 0, height = 0;
    for (size_t i = std::size(lines); i-- > 0;) { // from the lowest one up
        auto line = HyperLable::create(lines[i]);
        content->put(line, {0, height});
        width = std::max(width, line->width());
        height += line->height() + GAP;
    }
    content->setContentSize(width, height - GAP);
    openTip(content, {.point = tapped.toScreen().apply({tapped.width(), tapped.height()})});
}
