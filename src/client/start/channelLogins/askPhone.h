// Asks the phone's login classes. The answer comes on a frame of its own; from a phone without the class or the method
// it is "". Nothing happens on a phone of the other kind.
#pragma once

#include "native/phone.h"

#include <nlohmann/json_fwd.hpp>

constexpr const char* MAIN_CLASS = "com/kestrune/Morvessa2/Morvessa2";

void askAndroid(const char* className, const char* method, native::phone::Reply reply);
void askAndroid(const char* className, const char* method, std::vector<native::phone::Argument> texts,
                native::phone::Reply reply);
void askIos(const char* className, const char* method, native::phone::FieldsReply reply);
// Of the answer's fields only this one. An answer that is a single text stands under the name "".
void askIos(const char* className, const char* method, const char* field, native::phone::Reply reply);

// A value of an answer as text, whatever it was; "" where it is missing.
std::string member(const nlohmann::json& object, const char* name);
std::string member(const native::phone::Fields& fields, const char* name);
