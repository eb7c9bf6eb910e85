#include "native/Utils.h"

#include "engine/files.h"
#include "engine/log.h"

#include <cstdio>
#include <pugixml.hpp>

namespace native {

struct XmlElement::Node {
    std::shared_ptr<pugi::xml_document> document;
    pugi::xml_node element;
};

namespace {

XmlElement elementOf(const std::shared_ptr<pugi::xml_document>& document, pugi::xml_node element) {
    if (!element)
        return {};
    return {std::make_shared<XmlElement::Node>(XmlElement::Node{document, element})};
}

bool isElement(pugi::xml_node node, const std::string& name) {
    return node.type() == pugi::node_element && (name.empty() || name == node.name());
}

} // namespace

XmlElement::operator bool() const { return node != nullptr; }

std::string XmlElement::Name() const { return node ? node->element.name() : ""; }

std::optional<std::string> XmlElement::Attribute(const std::string& name) const {
    pugi::xml_attribute attribute = node ? node->element.attribute(name.c_str()) : pugi::xml_attribute();
    return attribute ? std::optional<std::string>(attribute.value()) : std::nullopt;
}

std::string XmlElement::Text() const { return node ? node->element.text().get() : ""; }

XmlElement XmlElement::FirstChildElement(const std::string& name) const {
    if (!node)
        return {};
    return elementOf(node->document,
                     node->element.find_child([&](pugi::xml_node child) { return isElement(child, name); }));
}

XmlElement XmlElement::NextSiblingElement(const std::string& name) const {
    if (!node)
        return {};
    pugi::xml_node next = node->element.next_sibling();
    while (next && !isElement(next, name))
        next = next.next_sibling();
    return elementOf(node->document, next);
}

namespace Utils {

void Debug(const std::string& line) { std::fprintf(stderr, "%s\n", line.c_str()); }

std::string GetRootPath() { return engine::files::writableRoot(); }

bool IsFileExit(const std::string& path) { return engine::files::exists(engine::files::find(path)); }

std::string ReadFile(const std::string& path, const std::string&) {
    return engine::files::read(engine::files::find(path)).value_or("");
}

std::string GetSubString(const std::string& text, int characters) {
    auto beginsCharacter = [](char byte) { return (byte & 0xC0) != 0x80; };
    size_t end = 0;
    while (end < text.size() && (characters > 0 || !beginsCharacter(text[end])))
        characters -= beginsCharacter(text[end++]) ? 1 : 0;
    return text.substr(0, end);
}

XmlElement crateXML(const std::string& path) {
    XmlElement root = parseXML(ReadFile(path));
    if (!root)
        engine::log("no XML: {}", path);
    return root;
}

XmlElement parseXML(const std::string& text) {
    auto document = std::make_shared<pugi::xml_document>();
    if (!document->load_buffer(text.data(), text.size()))
        return {};
    return elementOf(document, document->document_element());
}

} // namespace Utils

} // namespace native
