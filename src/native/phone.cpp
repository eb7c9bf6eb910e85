#include "native/phone.h"

#include "engine/app.h"
#include "engine/log.h"
#include "native/settings.h"
#include "native/testPurchases.h"

#include <SDL.h>
#include <algorithm>
#include <array>
#include <cctype>

namespace native::phone {

namespace {

std::string describe(const Argument& argument) {
    struct {
        std::string operator()(const std::string& text) const { return text; }
        std::string operator()(int64_t number) const { return fmt::format("{}", number); }
        std::string operator()(double number) const { return fmt::format("{}", number); }
        std::string operator()(bool flag) const { return flag ? "true" : "false"; }
        std::string operator()(const Reply&) const { return "<reply>"; }
        std::string operator()(const Secret&) const { return "***"; }
    } words;
    return std::visit(words, argument);
}

// A name as in "pwd", "appKey" or "sessionId".
bool isSecret(std::string name) {
    std::ranges::transform(name, name.begin(), [](unsigned char c) { return std::tolower(c); });
    static constexpr std::array ANYWHERE = {"pass", "token", "secret", "receipt", "sign", "session"};
    static constexpr std::array AT_END = {"pw", "pwd", "key"};
    return std::ranges::any_of(ANYWHERE, [&](const char* word) { return name.find(word) != name.npos; }) ||
           std::ranges::any_of(AT_END, [&](const char* word) { return name.ends_with(word); });
}

// Without the values that a name, in a field, a form or JSON, gives away as a secret. Goes through a text once, however
// long it is.
std::string withoutSecrets(std::string_view text) {
    constexpr std::string_view BLANKS = " \t\r\n";
    std::string shown;
    for (size_t sign; (sign = text.find_first_of("=:")) != text.npos;) {
        std::string_view before = text.substr(0, sign);
        before = before.substr(0, before.find_last_not_of(BLANKS) + 1);
        if (before.ends_with('"'))
            before.remove_suffix(1);
        auto isLetter = [](unsigned char c) { return std::isalpha(c) != 0; };
        auto start = std::find_if_not(before.rbegin(), before.rend(), isLetter).base();
        size_t value = std::min(text.find_first_not_of(BLANKS, sign + 1), text.size());
        shown += text.substr(0, value);
        text.remove_prefix(value);
        if (!isSecret(std::string(start, before.end())))
            continue;
        size_t closing = text.starts_with('"') ? text.find('"', 1) : text.npos;
        text.remove_prefix(closing != text.npos ? closing + 1 : std::min(text.find_first_of(",&})"), text.size()));
        shown += "***";
    }
    return shown.append(text);
}

std::string describe(const Call& call) {
    std::vector<std::string> arguments;
    for (const Argument& argument : call.arguments)
        arguments.push_back(describe(argument));
    for (const auto& [name, value] : call.fields)
        arguments.push_back(fmt::format("{}={}", name, value));
    const std::string all = fmt::format("{}", fmt::join(arguments, ", "));
    return fmt::format("{}.{}({})", call.className, call.method, withoutSecrets(all));
}

// Stands for the phone that the settings name, at home. It opens pages and knows nothing else of a phone.
class DesktopShell : public Shell {
  public:
    Platform platform() override {
        std::string name = settings::text("platform").value_or("ipad");
        return name == "android" ? Platform::Android : name == "iphone" ? Platform::IPhone : Platform::IPad;
    }
    Network network() override { return Network::Wifi; }
    std::string language() override { return "en_US"; }
    bool call(const Call& call) override {
        engine::log("phone: {}", describe(call));
        if (call.method == "openUrl" && call.fields.contains("url"))
            return open(call.fields.at("url"));
        if (call.method.starts_with("openBrowser") && !call.arguments.empty())
            return open(describe(call.arguments[0]));
        return sellForTest(call);
    }

  private:
    static bool open(const std::string& url) { return isPage(url) && SDL_OpenURL(url.c_str()) == 0; }
};

std::string signatureOf(const std::vector<Argument>& arguments) {
    struct {
        std::string operator()(const std::string&) const { return "Ljava/lang/String;"; }
        std::string operator()(const Secret&) const { return "Ljava/lang/String;"; }
        std::string operator()(int64_t) const { return "I"; }
        std::string operator()(double) const { return "D"; }
        std::string operator()(bool) const { return "Z"; }
        std::string operator()(const Reply&) const { return "I"; } // travels by its number
    } type;
    std::string types;
    for (const Argument& argument : arguments)
        types += std::visit(type, argument);
    return "(" + types + ")V";
}

std::unique_ptr<Shell> current;

// An answer may come at any time, even inside the call; the game hears it on a frame of its own.
template <typename Answer>
std::function<void(const Answer&)> onFrame(std::function<void(const Answer&)> reply) {
    if (!reply)
        return reply;
    auto kept = std::make_shared<std::function<void(const Answer&)>>(std::move(reply));
    return [kept](const Answer& answer) { engine::post([kept, answer] { (*kept)(answer); }); };
}

} // namespace

void setShell(std::unique_ptr<Shell> shell) { current = std::move(shell); }

Shell& shell() {
    if (!current)
        current = std::make_unique<DesktopShell>();
    return *current;
}

bool callAndroid(const std::string& className, const std::string& method, std::vector<Argument> arguments,
                 const std::string& signature) {
    for (Argument& argument : arguments)
        if (auto* reply = std::get_if<Reply>(&argument))
            *reply = onFrame(std::move(*reply));
    return shell().call({.className = className,
                         .method = method,
                         .signature = signature.empty() ? signatureOf(arguments) : signature,
                         .arguments = std::move(arguments)});
}

bool callIos(const std::string& className, const std::string& method, Fields fields, FieldsReply reply) {
    return shell().call(
        {.className = className, .method = method, .fields = std::move(fields), .reply = onFrame(std::move(reply))});
}

bool isPage(const std::string& url) {
    static constexpr std::array SCHEMES = {"https", "http", "market", "itms-apps", "itms-appss", "itms"};
    size_t end = url.find("://");
    std::string scheme = url.substr(0, end);
    std::ranges::transform(scheme, scheme.begin(), [](unsigned char c) { return std::tolower(c); });
    return end != url.npos && std::ranges::find(SCHEMES, scheme) != SCHEMES.end();
}

void ScriptedShell::answer(const std::string& classAndMethod, std::function<void(const Call&)> script) {
    scripts_[classAndMethod] = std::move(script);
}

bool ScriptedShell::call(const Call& call) {
    calls.push_back(describe(call));
    if (auto script = scripts_.find(call.className + "." + call.method); script != scripts_.end())
        script->second(call);
    return true;
}

} // namespace native::phone
