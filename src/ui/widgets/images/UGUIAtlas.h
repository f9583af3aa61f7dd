#pragma once

#include "engine/assets/Asset.h"

namespace game {

// The layout of an atlas, a line for each sprite.
class UGUIAtlas : public Asset {
 public:
  std::vector<std::string> UVS;
};

}  // namespace game
