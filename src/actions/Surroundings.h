#pragma once

#include "engine/core/Math.h"
#include "engine/core/Value.h"
#include "engine/scene/SceneObject.h"

namespace game {

class IUnitObject;
class RoleObject;

// What the components of a unit keep asking of the managers around it.
class HIDDEN Surroundings {
 public:
  static RoleObject* OwnRole();  // null before there is one
  static bool QualityIs(std::string_view tier);
  static bool InCutscene();
  static bool JoystickMoves();  // the own role

  static Vector3 GroundBelow(const Vector3& point, float upDistance = 0.5f);
  static Vector3 GroundAt(const Vector3& point);  // also above it; the point itself when there is none

  static void Raise(const std::string& event, const Value& argument = {});
  static void PlaySound(int sound, IUnitObject* unit);
  // Give instances back to the pool, and forget them.
  static void Park(Ref<SceneObject>& instance);
  static void Park(std::vector<Ref<SceneObject>>& instances);
};

}  // namespace game
