/*
 * Moves a camera in two legs, first to a point beside the target and then to one before it, while
 * it keeps looking at one point. OnEnabled fixes the three points from where the target stands at
 * that moment, and OnFrame walks them.
 */
#include "camera/addons/AroundToFront.h"

#include "engine/core/math/Motion.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

void AroundToFront::OnCreated() {
  PATCHABLE(this);
  tempOffset = offset;
}

void AroundToFront::OnEnabled() {
  PATCHABLE(this);
  running = true;
  index = 1;
  if (RoleObject* role = UnitObjectManager::Role(); role && !target) target = role->Transform();
  if (!target) return;
  // Starts from tempOffset because `offset` holds a world point after an earlier run, and adding
  // to that would pile up positions.
  offset = tempOffset + target->Position();
  dest = offset + target->Forward() * distance;
  right = offset + target->Right() * distance;
}

void AroundToFront::OnFrame() {
  PATCHABLE(this);
  if (!running || !target) return;
  Transform& eye = GetTransform();
  eye.LookAt(offset);
  auto arrives = [&](const Vector3& goal, float shareOfFrame, float within) {
    eye.SetPosition(motion::Straight(eye.Position(), goal, Time::ShareOfWay(shareOfFrame)));
    return glm::distance(eye.Position(), goal) < within;
  };
  if (index == 1) {
    if (arrives(right, 0.4f, 0.5f)) index = 2;
  } else if (index == 2 && arrives(dest, 0.1f, 0.05f)) {
    running = false;
    index = 0;
  }
}

}  // namespace game
