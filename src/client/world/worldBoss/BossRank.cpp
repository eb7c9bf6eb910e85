#include "client/world/worldBoss/BossRank.h"

#include "base/common/GameString.h"
#include "base/kit/readList.h"

namespace BossScene {

namespace {

constexpr size_t SHOWN = 10;
constexpr float ROW = 21, GAP = 8;
constexpr Color3 COLORS[] = {{20, 142, 170}, {0, 255, 0}, {255, 255, 0}}; // of the first three

} // namespace

BossRank::BossRank() { setAnchor(1, 1); }

void BossRank::receive(native::BuffPacket& packet) {
    auto rows = readList(packet, [](native::BuffPacket& packet) {
        Row row{.name = packet.ReadString()};
        row.hurt = packet.ReadUInt32();
        return row;
    });
    if (rows.empty())
        return;
    if (rankingData_.empty()) {
        rankingData_ = std::move(rows);
    } else {
        const auto known = std::ranges::find(rankingData_, rows.front().name, &Row::name);
        known == rankingData_.end() ? rankingData_.push_back(rows.front()) : void(known->hurt = rows.front().hurt);
    }
    std::ranges::stable_sort(rankingData_, std::greater(), &Row::hurt);
    draw();
}

void BossRank::setOwnDamage(int64_t damage) {
    ownDamage_ = damage;
    draw();
}

void BossRank::setMaxHp(int64_t hp) {
    maxHp_ = hp;
    draw();
}

std::string BossRank::share(int64_t damage) const {
    return format("%0.2f", maxHp_ > 0 ? 100.0 * static_cast<double>(damage) / static_cast<double>(maxHp_) : 0.0);
}

void BossRank::draw() {
    constexpr float MARGIN = 8;
    removeAllChildren();
    float y = -MARGIN / 2, width = 0;
    const auto write = [&](const std::string& words, Color3 color) {
        auto line = engine::Label::create(words, {.size = FONT_SMMM_SIZE, .outline = ccBLACK, .outlineWidth = 1});
        line->setColor(color);
        put(line, {-MARGIN, y}, {.anchor = {{1, 1}}, .z = 1});
        y -= ROW;
        width = std::max(width, line->width() + 2 * MARGIN);
    };
    if (ownDamage_)
        write(format(text("BossBattle_tipBossHurtByUser"), *ownDamage_, share(*ownDamage_)), ccLYELLOW);
    if (!rankingData_.empty())
        y -= GAP;
    for (size_t i = 0; i < std::min(SHOWN, rankingData_.size()); ++i) {
        const Row& row = rankingData_[i];
        write(format(text("BossBattle_tipBossHurtByOtherUser"), i + 1, row.name) + "    " +
                  format(text("BossBattle_tipBossHurtByOtherUser2"), row.hurt, share(row.hurt)),
              i < std::size(COLORS) ? COLORS[i] : ccWHITE);
    }
    y -= MARGIN / 2;
    put(engine::ColorLayer::create({0, 0, 0, 205}, {width, -y}), {-width, y}); // it has to be read over any landscape
}

} // namespace BossScene
