/*
 * Looks up an attribute's place in a template and remembers it for each step of reading a row.
 */
#include "config/binary/TbXmlNodeTemplate.h"

namespace game {

int32_t TbXmlNodeTemplate::Find(std::string_view attribute) const {
  if (onAsked) onAsked(name, attribute);
  auto found = attributeNameIndexMapping.find(attribute);
  return found == attributeNameIndexMapping.end() ? -1 : found->second;
}

int32_t TbXmlNodeTemplate::FindNewColumn(size_t step, std::string_view attribute) const {
  if (step >= mColumns.size()) mColumns.resize(step + 1);
  Column& column = mColumns.at(step);  // a script's -1 has made no room
  // The literal's address is the key, and a miss is stored too, as -1.
  column = {attribute.data(), Find(attribute)};
  return column.position;
}

}  // namespace game
