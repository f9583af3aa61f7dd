#pragma once

#include <string>
#include <string_view>
#include <vector>
#include "engine/core/Markers.h"

namespace game {

// A tag of rich text: "[2#channel1]" is a picture of atlas 2, "[-1#content_type_param]" a link. Tags don't
// nest, and a missing number is 0.
struct HIDDEN InlineTag {
  struct Link {
    std::string_view content, type, param;  // empty when missing
  };

  size_t begin, end;  // bytes of the text
  int number;
  std::string_view body;

  // A text as a link has it, which an underscore or a bracket would end.
  static std::string LinkContent(std::string text);

  // In their order. What has a number that can't be read is no tag.
  static std::vector<InlineTag> FindAll(std::string_view text);

  bool IsLink() const { return number < 0; }
  Link AsLink() const;
  std::string GroupTag() const;  // of a picture

  // Hands the text's tags to handle(tag), which may append to `output` and then returns true; the others, and
  // all between them, go there as they stand. `handle` gets to append after what precedes the tag.
  template <class Handle>
  static void Rewrite(std::string_view text, std::string& output, Handle handle) {
    size_t last = 0;
    for (const InlineTag& tag : FindAll(text)) {
      output += text.substr(last, tag.begin - last);
      last = handle(tag) ? tag.end : tag.begin;
    }
    output += text.substr(last);
  }
};

}  // namespace game
