#pragma once

#include <string>
#include <unordered_map>

#include "engine/scene/Component.h"
#include "ui/widgets/images/UGUIAtlas.h"
#include "ui/widgets/images/UVData.h"

namespace game {

// Knows the sprites of every atlas by name.
class AtlasManager : public Component {
 public:
  static inline Ref<AtlasManager> Instance;

  void OnCreated() override;

  // Null for an unknown name. Raises an Error for a layout that can't be read.
  UVData* GetUVData(UGUIAtlas* atlas, const std::string& name);

 private:
  OPEN_TO_SCRIPTS;

  std::unordered_map<Own<UGUIAtlas>, UGUIAtlas::Sprites> UVDic;
};

}  // namespace game
