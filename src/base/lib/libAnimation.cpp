/*
 * Plays section animations from ".sam" files and frame animations cut from ".plist" sheets. The
 * first createMC for a kind and id cuts the sheet, registers an animation per action and keeps the
 * average frame size; later calls find these by name. Sheets are noted by kind as they are used,
 * and clearAnimationCache frees them from that list. The guide hand stands apart: its node makes
 * itself the current one on entering a scene and withdraws on leaving, and the other guide
 * functions work on that one.
 */
#include "base/lib/libAnimation.h"

#include "base/common/GEnum.h"

#include <map>
#include <set>

namespace libAnimation {

namespace {

constexpr const char* FALLBACK = "skill/405.sam";
// Both limits are included in the loops of readSheet: actions run from 0 to 10, frame numbers from
// 0 to 50.
constexpr int ACTIONS = 10, FRAMES = 50;
constexpr double FRAME_TIME = 0.1, FADE = 0.4;

std::map<std::string, std::set<std::string>> sheets; // by kind
std::map<std::string, Size> sizes;                   // by kind and id: the average of its frames
Weak<Node> guide;

// Kind "player", id 3 and action 5 give "player_3_5"; readSheet and createMC must build the same
// name, or a registered animation is not found again.
std::string animationName(const std::string& kind, int64_t id, int64_t action) {
    return kind + "_" + std::to_string(id) + "_" + std::to_string(action);
}

// Cuts a sheet into the animations of its actions.
void readSheet(const std::string& sheet, const std::string& kind, int64_t id) {
    if (!engine::frames::addSheet(sheet))
        return;
    Size sum;
    float count = 0;
    for (int64_t action = 0; action <= ACTIONS; ++action) {
        std::string name = animationName(kind, id, action);
        std::vector<engine::Frame> frames;
        for (int number = 0; number <= FRAMES; ++number) {
            engine::Frame frame = engine::frames::find(name + "_" + std::to_string(number) + ".png");
            // The first missing number ends the action, so frames must count up from 0 without a
            // gap: with 0, 1 and 3 in the sheet only two are used. The next action is tried all
            // the same.
            if (!frame)
                break;
            sum = {sum.width + frame.part.width, sum.height + frame.part.height};
            ++count;
            frames.push_back(frame);
        }
        // An action without frames is not registered, so that createMC can tell that it is
        // missing.
        if (!frames.empty())
            engine::animations::add(name, engine::Animation::create(std::move(frames), FRAME_TIME));
    }
    // Without a frame there is nothing to divide by, and the id gets no size. Two frames 40 and 60
    // wide give a width of 50.
    if (count > 0)
        sizes[kind + "_" + std::to_string(id)] = sum * (1 / count);
}

} // namespace

Ref<engine::SectionAnimation> create(const std::string& kind, int64_t id, const std::string& section) {
    std::string file = kind + "/" + std::to_string(id) + ".sam";
    auto animation = engine::SectionAnimation::create(isFileExist(file) ? file : FALLBACK, id);
    if (!section.empty())
        animation->play(section);
    else if (animation->hasSection("s5"))
        animation->play("s5");
    else if (animation->hasSection("s1"))
        animation->play("s1");
    else
        CCLog("ERROR:\tno find section %s ", id);
    return animation;
}

Ref<engine::SectionAnimation> createAvatar(int64_t id) { return create("avatar", id); }
Ref<engine::SectionAnimation> createEffect(int64_t id, const std::string& section) {
    return create("effect", id, section);
}

Ref<engine::SectionAnimation> createSkill(int64_t id) {
    // These ids borrow the file of another skill: 476 plays "skill/117.sam". The table is read
    // once, so an id it leads to is not looked up again.
    static const std::map<int64_t, int64_t> drawnAs{{476, 117}, {421, 408}, {402, 405}, {115, 112}};
    auto other = drawnAs.find(id);
    return create("skill", other == drawnAs.end() ? id : other->second, "s6");
}

void spriteAction(engine::SectionAnimation* animation, int64_t id, const std::string& section) {
    if (animation)
        animation->play(section);
    else
        CCLog("sprite is nil by id %d", id);
}

Ref<engine::Sprite> createMC(const std::string& kind, int64_t id, int64_t action, bool loop,
                             Ref<engine::Sprite> sprite) {
    if (!sprite)
        sprite = engine::Sprite::create();
    std::string sheet = kind + "/" + std::to_string(id) + ".plist";
    bool exists = isFileExist(sheet);
    // Being left out of the list, this sheet stays loaded when clearSkill runs.
    if (exists && !(kind == "skill" && id == 122)) // that one is always needed
        sheets[kind].insert(sheet);
    auto find = [&](int64_t which) { return engine::animations::find(animationName(kind, id, which)); };
    // Finding action 1 or 5 is taken as the sign that this sheet was cut before, which spares
    // reading it again for each sprite.
    if (exists && !find(1) && !find(5))
        readSheet(sheet, kind, id);
    auto animation = find(action);
    // A player sheet that lacks action 5 shows action 1 in its place.
    if (!animation && kind == "player" && action == 5)
        animation = find(1);
    if (animation) {
        // A sprite passed in may still run an earlier animation, and two at once would both change
        // its picture. If the action is not found, the earlier one goes on.
        sprite->stopAllActions();
        sprite->runAction(loop ? act::repeatForever(act::animate(animation))
                               : act::sequence(act::animate(animation), act::fadeOut(FADE)));
    }
    // The average covers every action of the id, so the sprite keeps one size whichever of them
    // plays.
    if (auto size = sizes.find(kind + "_" + std::to_string(id)); size != sizes.end())
        sprite->setContentSize(size->second);
    return sprite;
}

Ref<engine::Sprite> createAstrology(int64_t id) { return createMC("astrology", id, 1, true); }
Ref<engine::Sprite> createStuntBig(int64_t id) { return createMC("stuntb", id, 1, true); }
Ref<engine::Sprite> createStuntSmall(int64_t id) { return createMC("stunts", id, 1, true); }

void setDirection(Node& node, int64_t direction) {
    // This overwrites the node's horizontal scale with 1 or -1; setAvatarDirection flips the
    // picture instead and leaves the scale alone.
    if (direction == GEnum::EDirType::West || direction == GEnum::EDirType::East)
        node.setScaleX(direction == GEnum::EDirType::West ? 1 : -1);
}

void setAvatarDirection(engine::Sprite& avatar, int64_t direction) {
    if (direction == GEnum::EDirType::West || direction == GEnum::EDirType::East)
        avatar.setFlippedX(direction == GEnum::EDirType::East);
}

Ref<Node> createGuideBoult(bool replace) {
    if (replace)
        boultRemove();
    auto pointer = Node::create();
    auto hand = createEffect(33);
    hand->setAnchor(0, 0);
    pointer->setContentSize(hand->contentSize());
    pointer->addChild(hand);
    // The callbacks hold a plain pointer because they belong to the node itself: a Ref in them
    // would keep the node alive for good.
    pointer->onEnter([self = pointer.get()] { guide = self; });
    pointer->onExit([self = pointer.get()] {
        // When a second hand enters before the first leaves, the first must not wipe out the newer
        // entry.
        if (guide == self)
            guide = nullptr;
    });
    return pointer;
}

void boultRemove() {
    if (guide)
        guide->removeFromParent();
}

bool isBoultInSight() {
    if (!guide || !guide->isShown())
        return false;
    // A hand that is partly on the screen counts as seen: a box 50 wide at x = -30 leaves 20 after
    // cutting, one at x = -50 leaves 0.
    const Rect seen = guide->boxOnScreen().cutTo({0, 0, winSize.width, winSize.height});
    return seen.width > 0 && seen.height > 0;
}

void clearAnimationCache(const std::string& kind) {
    // The list is emptied as it is taken, so a second call finds nothing to free until createMC
    // notes a sheet again.
    for (const std::string& sheet : std::exchange(sheets[kind], {})) {
        CCLog("free the frames of %s", sheet);
        engine::frames::removeSheet(sheet);
    }
}

void clearSkill() { clearAnimationCache("skill"); }
void clearAstrology() { clearAnimationCache("astrology"); }
void clearAltar() { clearAnimationCache("altar"); }
void clearStunt() {
    clearAnimationCache("stuntb");
    clearAnimationCache("stunts");
}

} // namespace libAnimation
