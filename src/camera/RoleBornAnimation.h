#pragma once

#include "camera/CameraAnimBase.h"
#include "engine/core/Nullable.h"
#include "engine/core/math/Curve.h"

namespace engine {
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

class AnimCurvesContainer;

// The camera's flight to the role who arrives in the open world, between two places that the setting
// "ChangeSceneCamera" gives from the role. It stays at the second until he moves off or the player drags.
class RoleBornAnimation : public CameraAnimBase {
 public:
  Vector3 m_TargetLocation{0}, m_OriginalLocation{0};
  Quaternion m_TargetRotation{kNoRotation}, m_OriginalRotation{kNoRotation};
  float m_CurrentTime = 0;
  Nullable<std::vector<float>> m_PointList;  // the start's position and angles, one unused, the end's
  Ref<SceneObject> m_StartPoint, m_EndPoint;
  std::optional<Curve> m_EaseCurve;
  Ref<AnimCurvesContainer> m_AnimContainer;
  float m_OriginalLength = 0;
  float m_AddOffset = 0;  // seconds that the next tick skips

  void InitAnimData(const Value& data) override;  // without its setting or curve, the first tick ends it
  void Play() override;
  void Stop() override;
  void CheckAnimation() override;
  void Tick() override;
  void SetTransformProperties(SceneObject& go, Transform* lParent, const Vector3& lPos, const Vector3& lRot);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Load();
  HIDDEN void RestAsModeDoes(Transform& end);
  HIDDEN Transform& PlaceMarker(Ref<SceneObject>& marker, const char* name, size_t firstValue);
};

}  // namespace game
