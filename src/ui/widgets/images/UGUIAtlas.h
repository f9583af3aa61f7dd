#pragma once

#include "engine/assets/Asset.h"
#include "ui/widgets/images/UVData.h"

namespace game {

// The layout of an atlas.
class UGUIAtlas : public Asset {
 public:
  using Sprites = std::unordered_map<std::string, Own<UVData>>;

  // A line for each sprite: "name,x,y,width,height,left,bottom,right,top"; the last four are the border.
  std::vector<std::string> UVS;
  bool Serialized = false;  // UVDic is filled; the client itself asks AtlasManager
  Sprites UVDic;

  void InitSerialize();
  HIDDEN Sprites ReadSprites() const;  // raises an Error for a line that can't be read, or a name used twice
};

}  // namespace game
