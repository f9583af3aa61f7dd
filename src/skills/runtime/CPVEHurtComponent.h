#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

namespace engine {
class Tween;
}  // namespace engine

namespace game {

class IUnitObject;
class SkillActionInfo;

// How a unit takes the hits that the client computes itself: it is launched, slides back or only shows the
// hurt, and the server is told where it ends up.
class CPVEHurtComponent : public Component {
 public:
  Ref<IUnitObject> UnitObject;
  Ref<Tween> tweener;  // the slide

  // A hit from `pos`. `skillEffect` is a SkillActionInfo, or 0.
  void SetSkillHit(const Vector3& pos, int64_t skillId, int skillEffect, int sendIndex, int64_t skillIndex);
  void SetBeHurt(int64_t skillId, const Vector3& startPos, float time, float distance,
                 const std::string& actionName, int sendIndex, int64_t effectId);  // the slide
  Routine DelayPlayBeHurtEffect(float offsetY, Ref<IUnitObject> sender);           // at the end of the frame
  READABLE bool CPVEHurtState() const;  // it reels, and the server's moves and casts don't count
  void Stop();
  void OnMoveComplete();  // does nothing
  void Clear();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN bool React(const Vector3& pos, int64_t skillId, const SkillActionInfo& reaction,
                    int sendIndex);  // whether its place is still to be reported
  HIDDEN bool Launch(int64_t skillId, const std::string& action);  // false for a unit that can't be moved
  HIDDEN void ShowHurt(int64_t skillId, float height);
};

}  // namespace game
