// Small services of the device by the names the game calls.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace native {

// An element of an XML document; one that is not there is false and answers with nothing.
class XmlElement {
  public:
    explicit operator bool() const;
    std::string Name() const;
    std::optional<std::string> Attribute(const std::string& name) const;
    std::string Text() const;
    XmlElement FirstChildElement(const std::string& name = "") const;
    XmlElement NextSiblingElement(const std::string& name = "") const;

    struct Node;
    std::shared_ptr<Node> node; // the document's; it lives as long as one of its elements
};

// Paths are full ones or resource names.
namespace Utils {
void Debug(const std::string& line); // to the debug output
std::string GetRootPath();           // the writable root, ending with a separator
bool IsFileExit(const std::string& path);
std::string ReadFile(const std::string& path, const std::string& mode = "rb"); // empty when there is none
std::string GetSubString(const std::string& text, int characters);             // its first characters
XmlElement crateXML(const std::string& path); // the root element; none for a file that is no XML
XmlElement parseXML(const std::string& text);
} // namespace Utils

} // namespace native
