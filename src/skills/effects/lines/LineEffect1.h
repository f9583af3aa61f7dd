#pragma once

#include "skills/effects/IEffect.h"

namespace engine {
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

// A beam from chest to chest; a boss's line to its target runs from foot to foot.
class LineEffect1 : public IEffect {
 public:
  LineEffect1() = default;
  explicit LineEffect1(bool isBossLine);

  bool IsBossLine = false;
  Ref<Transform> mSenderTrans, mReceiverTrans;
  Ref<SceneObject> mEffect1;
  Ref<Transform> mStart1, mEnd1;

  void OnInit() override;
  void OnUpdate() override;
  void OnDestroy() override;
  void SetIUnit();  // looks for the units and points that it still lacks

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN Beam TheBeam() { return {mEffect1, mStart1, mEnd1, mSenderTrans, mReceiverTrans}; }
};

}  // namespace game
