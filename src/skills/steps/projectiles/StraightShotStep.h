#pragma once

#include "skills/steps/projectiles/ProjectileStep.h"

namespace engine {
class Transform;
}  // namespace engine

namespace game {

class IUnitObject;

// A shot that flies straight on until its time is up. The own role's reports a hit in each frame.
class StraightShotStep : public ProjectileStep {
 public:
  Ref<Transform> mTrans;  // from which it leaves

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;
};

}  // namespace game
