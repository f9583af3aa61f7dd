#pragma once

#include <vector>
#include "engine/assets/Asset.h"

namespace game {

// How the links of one type look.
class HrefInfor : public Object {
 public:
  std::string tag;     // the type
  std::string formal;  // {0} is the link's content
  std::string color;
};

// The looks of links, authored as <HrefAsset><Link tag="item" formal="[{0}]" color="#58b858"/></HrefAsset>.
class HrefAsset : public Asset {
 public:
  int ID = -1;  // the number in the links' tags
  std::vector<Own<HrefInfor>> listHresGroup;
};

}  // namespace game
