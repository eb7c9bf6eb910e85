#include "client/start/channelLogins/registrationPage.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LProgressAnimation.h"
#include "base/globals.h"
#include "base/net/LoginRequestHandler.h"
#include "client/start/channelLogins/formField.h"
#include "engine/readText.h"

#include <algorithm>
#include <string_view>

namespace {

constexpr std::string_view LETTERS_AND_DIGITS = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

bool consistsOf(std::string_view text, std::string_view more) {
    return !text.empty() && std::ranges::all_of(text, [more](char c) {
        return LETTERS_AND_DIGITS.find(c) != std::string_view::npos || more.find(c) != std::string_view::npos;
    });
}

std::optional<identity::Account> registered; // the last one of this run

} // namespace

namespace checks {

bool isFilled(const std::string& value, const Registration&) { return !value.empty(); }
bool isWord(const std::string& value, const Registration&) { return consistsOf(value, "_"); }
bool isSameAsPassword(const std::string& value, const Registration& all) { return value == all.password; }

// name@domain, then any one character, then the rest of the domain: "a@bcd" passes, "a@bc" does not.
bool isEmail(const std::string& value, const Registration&) {
    const std::string_view text = value;
    const size_t at = text.find('@');
    if (at == std::string_view::npos || !consistsOf(text.substr(0, at), "_.-"))
        return false;
    const std::string_view domain = text.substr(at + 1);
    for (size_t any = 1; any + 1 < domain.size(); ++any)
        if (consistsOf(domain.substr(0, any), "-") && consistsOf(domain.substr(any + 1), "-."))
            return true;
    return false;
}

const std::vector<RegistrationCheck> OF_ACCOUNT{
    {&Registration::account, isFilled, "IDS_EMPTY_NAME"},
    {&Registration::account, isLong<6, 15>, "REGISTER_ACCOUNT_LENGTH_6_TO_15"},
    {&Registration::account, isWord, "REGISTER_ACCOUNT_FORMAT_TIP"},
    {&Registration::password, isFilled, "IDS_EMPTY_PASSWORD"},
    {&Registration::password, isLong<6, 12>, "REGISTER_PASSWORD_LENGTH_6_TO_12"}};
const std::vector<RegistrationCheck> OF_EMAIL{{&Registration::email, isFilled, "IDS_EMAIL_EMPTY"},
                                              {&Registration::email, isEmail, "IDS_EMAIL_ERROR"}};

std::vector<RegistrationCheck> ofAccountAndEmail() {
    auto all = OF_ACCOUNT;
    all.insert(all.end(), OF_EMAIL.begin(), OF_EMAIL.end());
    return all;
}

} // namespace checks

void RegistrationPage::show(OnClose onClose) {
    constexpr float FIRST = 470, APART = 95, BUTTONS = 100;
    LoginRequestHandler::SendHeartbeatPacket(); // requests name the server's time
    onClose_ = std::move(onClose);
    auto dialog = engine::make<LBaseDlg>(look_.background);
    addChild(dialog);
    background_ = Ref<Node>(&dialog->bgSprite());
    for (size_t i = 0; i < look_.fields.size(); ++i)
        addField(look_.fields[i], FIRST - APART * static_cast<float>(i));
    addMore(*background_);
    const float width = background_->width();
    confirm_ = addButton("confirmBtn", {width / 2, BUTTONS}, [this] { confirm(); });
    back_ = addButton("backBtn", {width * 0.75F, BUTTONS}, [this] { back(); });
    back_->setEnabled(false); // some forms have their Register button here, and it may be tapped twice
    back_->delay(0.5, [this] { back_->setEnabled(true); });
    engine::runningScene()->addChild(Ref<Node>(this), 65535);
    check();
}

void RegistrationPage::addField(const RegistrationField& field, float y) {
    auto input = addFormField(*background_, {look_.folder, field.label, y}, field.placeholderKey);
    input->setPassWord(field.isSecret);
    if (*field.hint)
        background_->put(engine::Sprite::create(look_.folder + field.hint),
                         {background_->width() / 2, y - input->height() / 2}, {.anchor = {{0.5F, 1}}});
    inputs_.push_back(input);
}

Ref<LButton> RegistrationPage::addButton(const std::string& name, Vec2 middle, std::function<void()> onTap) {
    const std::string picture = look_.folder + name;
    auto button = LButton::create(picture + "_upSkin.png",
                                  look_.hasPressedFaces ? Picture(picture + "_downSkin.png") : Picture());
    button->setTapHandler(std::move(onTap));
    background_->put(button, middle, {.anchor = {{0.5F, 0.5F}}});
    return button;
}

Registration RegistrationPage::typed() const {
    Registration all;
    for (size_t i = 0; i < inputs_.size(); ++i)
        all.*look_.fields[i].value = look_.fields[i].isSecret ? inputs_[i]->getText() : inputs_[i]->name();
    return all;
}

void RegistrationPage::confirm() {
    const Registration all = typed();
    for (const RegistrationCheck& check : checks())
        if (!check.holds(all.*check.value, all))
            return tell(text(check.otherwise));
    confirm_->setEnabled(false);
    back_->setEnabled(false);
    wheel_ = openProgressWheel(); // goes by itself when nobody answers
    wheel_->onExit([page = Weak<RegistrationPage>(this)] {
        if (page)
            page->letGo();
    });
    send(all);
}

void RegistrationPage::letGo() {
    confirm_->setEnabled(true);
    back_->setEnabled(true);
}

engine::http::Done RegistrationPage::toReceive(const Account& account) {
    return [page = Weak<RegistrationPage>(this), account](const engine::http::Answer& answer) {
        if (!page)
            return;
        page->answered();
        if (!answer.ok())
            return page->tell(text("IDS_NO_ANSWER"));
        page->receive(std::string(engine::withoutBlanks(answer.body)), account); // a line break follows
    };
}

void RegistrationPage::answered() {
    if (wheel_)
        wheel_->removeFromParent();
}

void RegistrationPage::succeeded(const Account& account) {
    registered = account;
    for (const auto& input : inputs_)
        input->setEnabled(false);
    showMessage(text("REGISTER_SUCCESS_MSG"), {.owner = this, .confirm = [this] { back(); }, .onlyOk = true});
}

void RegistrationPage::tell(const std::string& message) {
    const bool isRaised = look_.raisesMessages && isIos();
    showMessage(message, {.offset = {0, isRaised ? 100 * background_->scale() : 0}});
}

void RegistrationPage::back() {
    const Ref<RegistrationPage> self(this);
    removeFromParent();
    if (onClose_)
        onClose_(registered);
}
