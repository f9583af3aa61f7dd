#pragma once

#include "skills/steps/shared/CommonStep.h"
#include "skills/steps/shared/ImpactStep.h"

namespace engine {
class SceneObject;
class Transform;
class Tween;
}  // namespace engine

namespace game {

class IUnitObject;

// The blade's flight along a bent path, up to the first enemy. Its tween updates it too, so its clock runs
// twice as fast meanwhile.
class BladeFlightStep : public CommonStep {
 public:
  Ref<Tween> Tweener;
  Ref<SceneObject> mEffect;
  Vector3 mEndPos{0};
  float mChannelTime = 0;  // of the whole flight
  int mRangeId = 0;
  float mTranslate = -0.2f;  // the blade's spin in 1/30 s, in degrees

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;
  void PlayEffect();
  void LoadEffectComplete(const Own<Object>& o, const Value& obj);
  void PlayChannel();
  void OnComplete();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN virtual Own<ImpactStep> TakeImpact();
  HIDDEN Transform* Blade() const;
  HIDDEN void Throw(SceneObject* missile);
  HIDDEN void Land(const Vector3& at);
};

}  // namespace game
