#pragma once

#include "engine/scene/Component.h"

namespace game {

class IUnitObject;

// Shows units through what hides them.
class ShadowOcclusion : public Component {
 public:
  static inline Ref<ShadowOcclusion> Instance;

  void SetShadowOcclusionMaterial(SceneObject* go);
  void UndoShadowOcclusionMaterial(IUnitObject* unit);
  void Destroy();
};

}  // namespace game
