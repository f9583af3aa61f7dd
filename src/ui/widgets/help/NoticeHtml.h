#pragma once

#include <string>

namespace game {

// Turns the HTML of a notice into the markup of the client's texts: colours, sizes, bold, links and a line
// for each paragraph.
class NoticeHtml {
 public:
  // A source without tags, or without any text, comes back as it is. `picture` is the last image's address.
  static std::string Compile(const std::string& source, std::string& picture);
};

}  // namespace game
