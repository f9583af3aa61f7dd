#pragma once

#include "engine/scene/Component.h"

namespace game {

class UGUIAtlas;
class UVData;

// Knows the sprites of every atlas by name.
class AtlasManager : public Component {
 public:
  static inline Ref<AtlasManager> Instance;

  void OnCreated() override;

  UVData* GetUVData(UGUIAtlas* atlas, const std::string& name);
};

}  // namespace game
