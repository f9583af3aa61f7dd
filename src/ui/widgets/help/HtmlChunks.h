#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Markers.h"

namespace game {

// A word or a tag of an HTML text.
struct HIDDEN HtmlChunk {
  bool isTag = false;
  bool afterBlank = false;  // white space parts it from the one before
  std::string text;         // the word, or the tag's name in lower case
  bool closing = false, selfClosing = false;
  std::map<std::string, std::string> attributes;  // by their names in lower case

  std::string Attribute(const std::string& name) const;  // empty when it is absent
};

// Reads any text. White space, comments and declarations belong to no chunk.
HIDDEN std::vector<HtmlChunk> ReadHtmlChunks(std::string_view html);

}  // namespace game
