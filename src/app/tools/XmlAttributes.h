#pragma once

#include <string>
#include <unordered_map>

namespace pugi {
class xml_node;
}

namespace game {

// The attributes of an XML element by their names. A script gives a table of texts.
class XmlAttributes : public std::unordered_map<std::string, std::string> {
 public:
  XmlAttributes() = default;
  HIDDEN XmlAttributes(const pugi::xml_node& element);
};

}  // namespace game
