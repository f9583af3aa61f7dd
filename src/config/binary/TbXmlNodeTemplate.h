#pragma once

#include <cstdint>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace game {

// The pool that an attribute's values stand in.
enum class TB_XML_ATTRIBUTE_TYPE : uint8_t { DOUBLE = 0, STRING = 1 };

// The shape that many elements of a document share: the element's name and its attributes.
class UNPATCHABLE TbXmlNodeTemplate : public Object {
 public:
  uint16_t id = 0;
  std::string_view name;
  Nullable<std::vector<std::string_view>> attributeNames;
  Nullable<std::unordered_map<std::string_view, int32_t>> attributeNameIndexMapping;
  Nullable<std::vector<TB_XML_ATTRIBUTE_TYPE>> attributeTypes;

  // Hears which attributes readers ask for; the check of the content finds by it what nobody reads.
  HIDDEN static inline void (*onAsked)(std::string_view element, std::string_view attribute) = nullptr;

  // The attribute's place in the lists above, -1 when elements of this shape lack it.
  int32_t Find(std::string_view attribute) const;
  // The same for the columns of a row, which are asked for in the same order row after row: `step` counts
  // them, and `attribute` is a literal.
  HIDDEN int32_t FindColumn(size_t step, std::string_view attribute) const {
    if (step < mColumns.size() && mColumns[step].literal == attribute.data()) return mColumns[step].position;
    return FindNewColumn(step, attribute);
  }

 private:
  OPEN_TO_SCRIPTS;

  struct Column {
    const char* literal;
    int32_t position;
  };

  int32_t FindNewColumn(size_t step, std::string_view attribute) const;

  mutable std::vector<Column> mColumns;
};

}  // namespace game
