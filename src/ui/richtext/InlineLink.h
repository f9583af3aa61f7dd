#pragma once

#include <string>
#include <vector>
#include "engine/core/Object.h"
#include "engine/core/math/Math.h"

namespace game {

// A link in a rich text.
class InlineLink : public Object {
 public:
  // Of a link that is shown: vertices, four for each UTF-16 unit of the output text. Of one that
  // GetTextLinkData has found: UTF-16 units of the tagged text.
  int startIndex = 0, endIndex = 0;
  std::string type, content, param;
  std::vector<Rectangle> boxes;  // in the world, one for each line
  HIDDEN std::vector<Rectangle> localBoxes;
};

}  // namespace game
