#include "engine/sectionAnimation.h"

#include "engine/files.h"
#include "engine/log.h"

#include <map>
#include <nlohmann/json.hpp>

namespace engine {

namespace {

struct Section {
    std::vector<std::string> frames;
    double frameSeconds = 0.1;
    bool loops = false;
    std::string next;
    mutable std::vector<Frame> pictures; // of the frames, from its first play on

    void findPictures() const {
        for (size_t i = pictures.size(); i < frames.size(); ++i) {
            Frame frame = frames::find(frames[i]);
            pictures.push_back(frame ? frame : wholeOf(textures::load(frames[i])));
        }
    }
};

} // namespace

struct SectionAnimation::Data {
    Size size;
    Vec2 anchor{0.5F, 0.5F};
    std::map<std::string, Section> sections;

    static std::shared_ptr<const Data> load(const std::string& file);
};

namespace {

using Json = nlohmann::json;

Section sectionOf(const Json& json) {
    return {json.at("frames").get<std::vector<std::string>>(),
            std::max(0.001, json.value("seconds", 0.1)),
            json.value("loop", false),
            json.value("next", ""),
            {}};
}

} // namespace

// Many figures share a file: it is read again only once none of them is left.
std::shared_ptr<const SectionAnimation::Data> SectionAnimation::Data::load(const std::string& file) {
    static std::map<std::string, std::weak_ptr<const Data>> known;
    std::string path = files::find(file);
    if (auto data = known[path].lock())
        return data;
    auto data = std::make_shared<Data>();
    bool isSound = guarded("animation " + file, [&] {
        auto text = files::read(path);
        if (!text)
            return log("no animation {}", file);
        Json json = Json::parse(*text);
        auto size = json.value("size", std::vector<float>{0, 0}),
             anchor = json.value("anchor", std::vector{0.5F, 0.5F});
        data->size = {size.at(0), size.at(1)};
        data->anchor = {anchor.at(0), anchor.at(1)};
        for (auto& [name, section] : json.at("sections").items())
            data->sections[name] = sectionOf(section);
    });
    if (!isSound)
        data = std::make_shared<Data>();
    known[path] = data;
    return data;
}

SectionAnimation::SectionAnimation() = default;
SectionAnimation::~SectionAnimation() = default;

Ref<SectionAnimation> SectionAnimation::create(const std::string& file, int64_t id) {
    auto animation = make<SectionAnimation>();
    animation->data_ = Data::load(file);
    animation->id_ = id;
    animation->setContentSize(animation->data_->size);
    animation->setAnchor(animation->data_->anchor);
    return animation;
}

bool SectionAnimation::hasSection(const std::string& name) const { return data_ && data_->sections.contains(name); }

double SectionAnimation::length(const std::string& section) const {
    if (!hasSection(section))
        return 0;
    const Section& found = data_->sections.at(section);
    return static_cast<double>(found.frames.size()) * found.frameSeconds;
}

void SectionAnimation::onSectionEnd(std::function<void(const std::string& section)> handler) {
    onSectionEnd_ = std::move(handler);
}

namespace {

// Turns the pictures of one section; says itself when the last one has had its time.
class Turning : public Action {
  public:
    Turning(std::shared_ptr<const void> owner, const Section& section, std::function<void()> ended)
        : owner_(std::move(owner))
        , section_(section)
        , ended_(std::move(ended)) {}

    double step(Node& node, double seconds) override {
        passed_ += seconds;
        auto count = section_.pictures.size(), reached = static_cast<size_t>(passed_ / section_.frameSeconds);
        if (reached >= count && !section_.loops) {
            ended_();
            return passed_ - static_cast<double>(count) * section_.frameSeconds;
        }
        if (count > 0 && reached % count != shown_)
            static_cast<Sprite&>(node).showFrame(section_.pictures[shown_ = reached % count]);
        return -1;
    }

  private:
    std::shared_ptr<const void> owner_; // of the section
    const Section& section_;
    std::function<void()> ended_;
    double passed_ = 0;
    size_t shown_ = 0; // play() has shown it
};

} // namespace

void SectionAnimation::play(const std::string& name) {
    if (!hasSection(name))
        return;
    const Section& section = data_->sections.at(name);
    section.findPictures();
    stopAction(OWN_ACTION);
    section_ = name;
    if (!section.pictures.empty())
        showFrame(section.pictures.front());
    runAction(std::make_unique<Turning>(data_, section,
                                        [this, name, next = section.next] {
                                            section_.clear();
                                            onSectionEnd_.call("end of a section", name);
                                            if (section_.empty())
                                                play(next);
                                        }),
              OWN_ACTION);
}

} // namespace engine
