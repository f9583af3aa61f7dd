/*
 * Copies an element's attributes into the map; when a name is repeated, emplace keeps the first
 * value.
 */
#include "app/tools/XmlAttributes.h"

#include <pugixml.hpp>

namespace game {

XmlAttributes::XmlAttributes(const pugi::xml_node& element) {
  for (pugi::xml_attribute attribute : element.attributes()) emplace(attribute.name(), attribute.value());
}

}  // namespace game
