#pragma once

#include "engine/scene/Component.h"

namespace game {

// For developers: logs each frame which graphics make their canvas build its meshes anew.
class UIBuildRevertCheck : public Component {
 public:
  void OnFrame() override;
  bool ObjectValidForUpdate(Object* element) const;
};

}  // namespace game
