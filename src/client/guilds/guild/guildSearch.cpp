#include "client/guilds/guild/guildSearch.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LCheckBox.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "client/guilds/guild/GuildDataRequestHandler.h"
#include "client/guilds/guild/packetIds.h"
#include "engine/editBox.h"

namespace guildSearch {

namespace {

constexpr Size FRAME{800, 520};
constexpr float LEFT = 40, CAPTION = 165, FIELD_X = 220, BUTTON_X = 600;

// Classes of a size, one of them at most.
class Classes : public Node {
  public:
    Classes(const std::string& caption, std::initializer_list<std::string> names) {
        constexpr float FIRST = 205, GAP = 185;
        putLine(*this, caption + text("IDS_COLON"), {0, 0}, CAPTION, FONT_SM_SIZE, ccLYELLOW, {0, 0.5F});
        for (const std::string& name : names) {
            auto box = LCheckBox::create(name, "ui/common/checkbox_upSkin.png", "ui/common/checkbox_selectedSkin.png",
                                         FONT_SMM_SIZE);
            box->setSelected(false);
            box->setTapHandler([this](LCheckBox& tapped) {
                for (const Ref<LCheckBox>& other : boxes_)
                    if (other.get() != &tapped)
                        other->setSelected(false);
            });
            const float width =
                engine::Label::measure(name, {.size = FONT_SMM_SIZE}).width; // they lie about their middle
            put(box, {FIRST + static_cast<float>(boxes_.size()) * GAP + width / 2, 0});
            boxes_.push_back(box);
        }
    }
    int64_t chosen() const { // from 1 on; 0: none
        const auto box = std::ranges::find_if(boxes_, [](const Ref<LCheckBox>& one) { return one->isSelected(); });
        return box == boxes_.end() ? 0 : box - boxes_.begin() + 1;
    }

  private:
    std::vector<Ref<LCheckBox>> boxes_;
};

class SearchWindow : public ModalWindow {
  public:
    SearchWindow()
        : ModalWindow({.title = text("Myclan_SearchAndSaiXuan"), .size = FRAME}) {
        panel().put(levels_, {LEFT, 230});
        panel().put(sizes_, {LEFT, 165});
        addButton("MyClan_search", {BUTTON_X, 325}, [this] { search(); });
        addButton("GUILD_SearchLabel7", {BUTTON_X, 50}, [this] { filter(); });
    }

  private:
    Ref<engine::EditBox> addField(const char* caption, float y) {
        constexpr Size FIELD{350, 54};
        constexpr int NAME_LENGTH = 12;
        putLine(panel(), text(caption) + text("IDS_COLON"), {LEFT, y}, CAPTION, FONT_SM_SIZE, ccLYELLOW, {0, 0.5F});
        auto field = engine::EditBox::create(FIELD, "ui/common/textInput_background.png");
        field->setMaxLength(NAME_LENGTH);
        panel().put(field, {FIELD_X, y}, {.anchor = {{0, 0.5F}}});
        return field;
    }
    void addButton(const char* caption, Vec2 place, std::function<void()> act) {
        auto button = LButton::create("ui/common/invite_upSkin.png", {.caption = text(caption)});
        button->setTapHandler(std::move(act));
        panel().put(button, place);
    }

    void search() { ask(name_->name(), chairman_->name(), 0, 0, "GUILD_SearchLabel8"); }
    void filter() { ask("", "", levels_->chosen(), sizes_->chosen(), "GUILD_SearchLabel9"); }
    void ask(const std::string& name, const std::string& chairman, int64_t level, int64_t size, const char* missing) {
        if (name.empty() && chairman.empty() && level == 0 && size == 0) {
            showMessage(text(missing));
            return;
        }
        askServer(NetPacketID::PID_GUILD_2283,
                  [&] { GuildDataRequestHandler::requestSearchGuild(name, chairman, level, size); });
        close();
    }

    Ref<engine::EditBox> name_ = addField("MyClan_clan", 390), chairman_ = addField("MyClan_leader", 325);
    Ref<Classes> levels_ = engine::make<Classes>(
        text("GUILD_LEVEL"), std::initializer_list<std::string>{text("GUILD_SearchLabel1"), text("GUILD_SearchLabel2"),
                                                                text("GUILD_SearchLabel3")});
    Ref<Classes> sizes_ =
        engine::make<Classes>(text("GUILD_PersonCount"),
                              std::initializer_list<std::string>{text("GUILD_SearchLabel4"), text("GUILD_SearchLabel5"),
                                                                 text("GUILD_SearchLabel6")});
};

} // namespace

void createWindow(engine::Node& list) {
    list.onClean([window = Weak<Node>(openWindow<SearchWindow>())] {
        if (window)
            window->removeFromParent();
    });
}

} // namespace guildSearch
