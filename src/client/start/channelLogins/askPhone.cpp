#include "client/start/channelLogins/askPhone.h"

#include "base/common/GlobalConfig.h"
#include "engine/app.h"

#include <nlohmann/json.hpp>

using namespace native::phone;

void askAndroid(const char* className, const char* method, Reply reply) {
    askAndroid(className, method, {}, std::move(reply));
}

void askAndroid(const char* className, const char* method, std::vector<Argument> texts, Reply reply) {
    if (!isAndroid())
        return;
    texts.emplace_back(reply);
    if (!callAndroid(className, method, std::move(texts)))
        engine::post([reply] { reply(""); });
}

void askIos(const char* className, const char* method, FieldsReply reply) {
    if (isIos() && !callIos(className, method, {}, reply))
        engine::post([reply] { reply({}); });
}

void askIos(const char* className, const char* method, const char* field, Reply reply) {
    askIos(className, method, [field, reply](const Fields& answer) { reply(member(answer, field)); });
}

std::string member(const nlohmann::json& object, const char* name) {
    if (!object.is_object())
        return "";
    auto value = object.find(name);
    if (value == object.end() || value->is_null())
        return "";
    return value->is_string() ? value->get<std::string>() : value->dump();
}

std::string member(const Fields& fields, const char* name) {
    auto value = fields.find(name);
    return value == fields.end() ? "" : value->second;
}
