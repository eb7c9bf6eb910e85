// The phone around the client: static methods of its Android and iOS classes, the network, the platform.
//
// Whoever answers does so through a queue that the frames empty, so that no scene change loses an answer.
//
// A phone's own side also sees to this:
// - A purchase is ended (finished, consumed) in work that it gives to engine::post() after the reply. By then the
//   receipt is stored; ended earlier, a purchase can be lost with the game.
// - engine/app.cpp opens a window that can be resized. A phone wants full screen there, or keeps its own bars.
// - Android's back key: the game asks to hear of it (setExitCallback) when the login opens. Before that the phone's
//   side ends the game by itself.
// - Android's keyboard: Backspace has to arrive as a key also while nothing has been typed yet. Else it erases
//   nothing that stood in a field before, as the proposed name does.
// - The keyboard neither suggests nor learns what is typed into a text input: it may be a password.
// - Android forgets its reminders when it restarts. The game gives each one once, so the phone's side sets them again.
// - engine::quit() ends main(), but SDL keeps the process. The phone's side ends it, too: exit(0) after main() on iOS,
//   System.exit(0) at the end of the activity's onDestroy() on Android. Else an iPhone stays blank, and Android's next
//   start goes on with the tables from before an update.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <variant>
#include <vector>

namespace native::phone {

enum class Platform { Desktop = 0, Android = 3, IPhone = 4, IPad = 5 };
enum class Network { None = 0, Wifi = 1, Mobile = 2 };

using Reply = std::function<void(const std::string& text)>; // often JSON
struct Secret {
    std::string text; // that no log shows, where no name gives it away
};
using Argument = std::variant<std::string, int64_t, double, bool, Reply, Secret>;

using Fields = std::map<std::string, std::string>;
using FieldsReply = std::function<void(const Fields&)>;

// One static call, as the shell sees it. Exactly one of the two argument forms is used.
struct Call {
    std::string className;
    std::string method;
    std::string signature;           // Android
    std::vector<Argument> arguments; // Android
    Fields fields;                   // iOS
    FieldsReply reply;               // iOS
};

class Shell {
  public:
    virtual ~Shell() = default;
    virtual Platform platform() = 0;
    virtual Network network() = 0;
    virtual std::string language() = 0;      // "en_US", "zh_CN" ...
    virtual bool call(const Call& call) = 0; // false when there is no such class or method
};

void setShell(std::unique_ptr<Shell> shell); // the desktop's own one until then
Shell& shell();

// What the game calls; false when the call could not be made. An answer arrives on a frame.
bool callAndroid(const std::string& className, const std::string& method, std::vector<Argument> arguments,
                 const std::string& signature = ""); // otherwise that of the arguments
bool callIos(const std::string& className, const std::string& method, Fields fields = {}, FieldsReply reply = {});

// A web or store page: what the system may be asked to open. It would open far more.
bool isPage(const std::string& url);

// For tests and the desktop: writes every call down, with secrets masked, and answers as it was told to.
class ScriptedShell : public Shell {
  public:
    Platform platformIs = Platform::IPad;
    Network networkIs = Network::Wifi;
    std::string languageIs = "en_US";
    std::vector<std::string> calls; // "Class.method(argument, ...)"

    // Runs when the method is called; it may use the call's replies at once or later.
    void answer(const std::string& classAndMethod, std::function<void(const Call&)> script);

    Platform platform() override { return platformIs; }
    Network network() override { return networkIs; }
    std::string language() override { return languageIs; }
    bool call(const Call& call) override;

  private:
    std::map<std::string, std::function<void(const Call&)>> scripts_;
};

} // namespace native::phone
