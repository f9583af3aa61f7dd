#pragma once

#include "engine/scene/Component.h"

namespace game {

// Answers where the ground is and where units may walk.
class NavMeshDataManager : public Component {
 public:
  static inline Ref<NavMeshDataManager> Instance;

  void OnCreated() override;

  READABLE bool ApplyGravity() const;
  void SetApplyGravity(bool value);
  float GetGroundHeight(const Vector3& worldPoint, float upDistance);
};

}  // namespace game
