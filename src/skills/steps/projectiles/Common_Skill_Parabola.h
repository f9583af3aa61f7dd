#pragma once

#include "skills/steps/ISkillStep.h"
#include "skills/steps/projectiles/ProjectileStep.h"

namespace engine {
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

class IUnitObject;

// An arrow or a throw, up to the first enemy that it touches. It flies an arc to a point, or straight and
// after a unit. The clip event that makes it fills the first fields before OnInit.
class Common_Skill_Parabola : public ProjectileStep {
 public:
  STEP_TYPE(Common_Skill_Parabola, "Skill_Parabola");

  float mDiatancePer = 0;  // the throw as a share of the longest
  float mMaxDistance = 0;
  Vector3 mEndPos{0};
  Ref<IUnitObject> mFollowTarget;
  bool mLeft = false, mRight = false;  // a side shot of a volley, which never homes

  bool mIsFollow = false;                  // straight; otherwise the arc
  float mFlyHeight = 0, mRotateX = 0;      // of the arc
  float mHurtRangeW = 2, mHurtRangeH = 4;  // half the width and length of the box round mHurtTrans
  Ref<Transform> mEmitTrans, mHurtTrans;
  Vector3 mStartPos{0};

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;
  void PlayEffect() override;
  void LoadEffectComplete(SceneObject* go) override;
  void Fly() override;
  IUnitObject* CheckHurt();  // the first enemy that it touches
  void CheckRoleHurt();
  void Send2Server(IUnitObject& unit);
  void ParabolaEndCallBack();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Hit(IUnitObject& unit);
  HIDDEN void Aim(Transform& missile);
  HIDDEN void BeginArc(SceneObject& missile);
  HIDDEN bool Touches(const Transform& missile, IUnitObject& unit) const;
};

}  // namespace game
